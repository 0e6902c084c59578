namespace Zorvane.Scripts.Screens;

/// <summary>The popups that tell of a journey: that it begins, ends soon, or is over.</summary>
public abstract partial class PopupProgressionEventsBase : UIScreen<PopupProgressionEventsBase.PopupProgressionEventIntent>
{
    public enum PopupType { Surfacing = 0, NotLongLeft = 1 }

    /// <param name="SaveData">What the player did on the journey.</param>
    /// <param name="Config">The look of the journey.</param>
    /// <param name="Trigger">What brought the popup up.</param>
    public sealed record PopupProgressionEventIntent(
        ProgressionEventSaveData SaveData, ProgressionEventsConfig Config, JourneySurfacingTriggerType Trigger,
        string? AnalyticsSourceScreen)
    {
        bool? debugHasAwards;

        /// <summary>The player won medallions on the journey.</summary>
        public bool HasAwards() => debugHasAwards ?? SaveData.CollectibleAwards.Count > 0;

        /// <summary>For testers, whose journey may be another.</summary>
        public PopupProgressionEventIntent SetDebugAwardsState(bool hasAwards)
        {
            debugHasAwards = hasAwards;
            return this;
        }
    }

    /// <summary>Holds what the journey decorates its popups with.</summary>
    public SceneObject? DecorationParent;
    public Localized? EventNameText, headerLocalization, messageLocalization;
    public TimerView? timerView;
    /// <summary>A journey without an end has no timer.</summary>
    public UIStateBool timeViewEnabled = [];

    IZorvaneNavigation zorvaneNavigation = null!;
    IJourneySaveManager saves = null!;

    protected IRemoteConfig RemoteConfig { get; private set; } = null!;
    protected IJourneyManager Journey { get; private set; } = null!;
    protected ProgressionEventSaveData SaveData => Intent!.SaveData;

    [Inject]
    void Construct(
        IRemoteConfig remoteConfig, IZorvaneNavigation zorvaneNavigation, IJourneyManager journey, IJourneySaveManager saves) =>
        (RemoteConfig, this.zorvaneNavigation, Journey, this.saves) = (remoteConfig, zorvaneNavigation, journey, saves);

    /// <summary>The word that tells the popups apart in the analytics.</summary>
    protected abstract string GetDetails();

    /// <summary>Without one of its own a popup is decorated like the one that begins the journey.</summary>
    protected virtual SceneObject? GetPopupDecoration() => null;

    /// <summary>What the journey itself says in the popup; without a translation the popup's own words stay.</summary>
    protected abstract (string? Heading, string? Message) GetTerms();

    /// <summary>The player has seen the popup and is not to see it again.</summary>
    protected abstract void Remember(ref ProgressionEventsSave.EventState state);

    /// <summary>The journey's own template for the popup, if its bundle brings one.</summary>
    protected abstract SceneObject? ChooseTemplate(ProgressionEventPopupsConfig popups);

    public override SceneObject? ScreenTemplateOverride(PopupProgressionEventIntent? intent) =>
        SingleInstance<ProgressionEventManager>.Instance?.ProgressionEventConfigManager.GetPopupsConfig(intent?.SaveData.AssetBundlePopups)
            is { } popups ? ChooseTemplate(popups) : null;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        Object.ReloadTextFontRecursive();
        if (DecorationParent.Alive()) (GetPopupDecoration() ?? Intent!.Config.surfacingPopupDecoration)?.Instantiate(DecorationParent);
        if (EventNameText.Alive()) EventNameText.Say(SaveData.TitleTranslationKey, SaveData.TitleTranslationText);
        timeViewEnabled.SetState(SaveData.IsEventEndTimeSet());
        if (timerView.Alive()) timerView.Init(SaveData.EndTime);
        var (heading, message) = GetTerms();
        Say(headerLocalization, heading);
        Say(messageLocalization, message);
        saves.SaveEventState(SaveData.Id, Remember);
    }

    public virtual void OnClickPlayButton() => OpenProgressionEventScreen(ProgressionEventMapIntent.ScreenTabs.Map, isEventFinished: false);

    protected void OpenProgressionEventScreen(ProgressionEventMapIntent.ScreenTabs tab, bool isEventFinished)
    {
        if (!this.IsActive()) return;
        SDK.Analytics.SetScreenSource(ScreenNameDetailed());
        if (tab == ProgressionEventMapIntent.ScreenTabs.Map
            && Navigation?.Stack is [.., ProgressionEventNavigationScreen { Map: { } map }, _])
        {
            map.TellOpenedFrom(ScreenNameDetailed());
            Close();
        }
        else zorvaneNavigation.SwitchToProgressionScreen(new() { ScreenTab = tab, IsEventFinished = isEventFinished }, animated: false);
    }

    static void Say(Localized? text, string? term)
    {
        if (text.Alive() && Localization.Translate(term) is { Length: > 0 }) text.Term = term;
    }
}
