namespace Zorvane.Scripts.Screens;

/// <summary>
/// Base class for the popups that tell the player that a journey has started, will end soon or is over.
/// </summary>
public abstract partial class PopupProgressionEventsBase
    : UIScreen<PopupProgressionEventsBase.PopupProgressionEventIntent>
{
    public enum PopupType { Surfacing = 0, NotLongLeft = 1 }

    /// <param name="SaveData">The player's progress in the journey.</param>
    /// <param name="Config">The journey's main assets.</param>
    /// <param name="Trigger">What triggered the popup.</param>
    public sealed record PopupProgressionEventIntent(
        ProgressionEventSaveData SaveData,
        ProgressionEventsConfig Config,
        JourneySurfacingTriggerType Trigger,
        string? AnalyticsSourceScreen)
    {
        bool? debugHasAwards;

        /// <summary>Whether the player has won medallions in the journey.</summary>
        public bool HasAwards() => debugHasAwards ?? SaveData.CollectibleAwards.Count > 0;

        /// <summary>Overrides the result of <see cref="HasAwards"/>, for testing.</summary>
        public PopupProgressionEventIntent SetDebugAwardsState(bool hasAwards)
        {
            debugHasAwards = hasAwards;
            return this;
        }
    }

    /// <summary>The parent of the journey's decoration.</summary>
    public SceneObject? DecorationParent;
    public Localized? EventNameText;
    public Localized? headerLocalization;
    public Localized? messageLocalization;
    public TimerView? timerView;
    /// <summary>Hides the timer if the journey has no end time.</summary>
    public UIStateBool timeViewEnabled = [];

    IZorvaneNavigation zorvaneNavigation = null!;
    IJourneySaveManager saves = null!;

    protected IRemoteConfig RemoteConfig { get; private set; } = null!;
    protected IJourneyManager Journey { get; private set; } = null!;
    protected ProgressionEventSaveData SaveData => Intent!.SaveData;

    [Inject]
    void Construct(
        IRemoteConfig remoteConfig,
        IZorvaneNavigation zorvaneNavigation,
        IJourneyManager journey,
        IJourneySaveManager saves)
    {
        RemoteConfig = remoteConfig;
        this.zorvaneNavigation = zorvaneNavigation;
        Journey = journey;
        this.saves = saves;
    }

    /// <summary>Returns the name that identifies the popup in analytics.</summary>
    protected abstract string GetDetails();

    /// <summary>Returns the popup's own decoration, or null to use the decoration of the start popup.</summary>
    protected virtual SceneObject? GetPopupDecoration() => null;

    /// <summary>
    /// Returns the translation keys of the journey's own texts. If a key has no translation, the default text is used.
    /// </summary>
    protected abstract (string? Heading, string? Message) GetTerms();

    /// <summary>Records that the player has seen the popup, so that it is not shown again.</summary>
    protected abstract void Remember(ref ProgressionEventsSave.EventState state);

    /// <summary>Returns the journey's own template for the popup, or null if its bundle has none.</summary>
    protected abstract SceneObject? ChooseTemplate(ProgressionEventPopupsConfig popups);

    public override SceneObject? ScreenTemplateOverride(PopupProgressionEventIntent? intent)
    {
        var configs = SingleInstance<ProgressionEventManager>.Instance?.ProgressionEventConfigManager;
        var popups = configs?.GetPopupsConfig(intent?.SaveData.AssetBundlePopups);
        return popups is null ? null : ChooseTemplate(popups);
    }

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        Object.ReloadTextFontRecursive();

        if (DecorationParent.Alive())
        {
            var decoration = GetPopupDecoration() ?? Intent!.Config.surfacingPopupDecoration;
            decoration?.Instantiate(DecorationParent);
        }
        if (EventNameText.Alive())
        {
            EventNameText.SetTermOrText(SaveData.TitleTranslationKey, SaveData.TitleTranslationText);
        }
        timeViewEnabled.SetState(SaveData.IsEventEndTimeSet());
        if (timerView.Alive()) timerView.Init(SaveData.EndTime);

        var (heading, message) = GetTerms();
        SetTermIfTranslated(headerLocalization, heading);
        SetTermIfTranslated(messageLocalization, message);
        saves.SaveEventState(SaveData.Id, Remember);
    }

    public virtual void OnClickPlayButton() =>
        OpenProgressionEventScreen(ProgressionEventMapIntent.ScreenTabs.Map, isEventFinished: false);

    protected void OpenProgressionEventScreen(ProgressionEventMapIntent.ScreenTabs tab, bool isEventFinished)
    {
        if (!this.IsActive()) return;

        SDK.Analytics.SetScreenSource(ScreenNameDetailed());
        var opensMap = tab == ProgressionEventMapIntent.ScreenTabs.Map;
        if (opensMap && Navigation?.Stack is [.., ProgressionEventNavigationScreen { Map: { } map }, _])
        {
            // The map is already open below the popup.
            map.LogOpenedFrom(ScreenNameDetailed());
            Close();
            return;
        }

        var intent = new ProgressionEventMapIntent { ScreenTab = tab, IsEventFinished = isEventFinished };
        zorvaneNavigation.SwitchToProgressionScreen(intent, animated: false);
    }

    static void SetTermIfTranslated(Localized? text, string? term)
    {
        if (text.Alive() && Localization.Translate(term) is { Length: > 0 }) text.Term = term;
    }
}
