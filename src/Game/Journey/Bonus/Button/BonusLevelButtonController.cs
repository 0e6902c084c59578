using Zorvane.Scripts.Managers.BonusLevels;

namespace Zorvane.Scripts.Screens;

/// <summary>Keeps the bonus levels button on this object up to date and handles its clicks.</summary>
public sealed class BonusLevelButtonController : Component
{
    /// <summary>
    /// Whether the button is also shown in the new navigation, where the awards have their own screen.
    /// </summary>
    public bool isNewNavigationButton;

    IBonusLevelsManager bonusLevels = null!;
    IJourneyManager journey = null!;
    LazyInject<IBonusLevelsPopupController> popup = null!;
    IRemoteConfig remoteConfig = null!;
    IAnalytics analytics = null!;
    SignalBus signals = null!;

    /// <summary>The button on this object. Null until the first frame.</summary>
    IBonusButtonView? view;
    /// <summary>
    /// Whether the button is on the journey's page, or in the popup that introduces the bonus levels.
    /// </summary>
    bool isOnSupportedScreen;

    [Inject]
    void Construct(
        IBonusLevelsManager bonusLevels,
        IJourneyManager journey,
        LazyInject<IBonusLevelsPopupController> popup,
        IRemoteConfig remoteConfig,
        IAnalytics analytics,
        SignalBus signals)
    {
        this.bonusLevels = bonusLevels;
        this.journey = journey;
        this.popup = popup;
        this.remoteConfig = remoteConfig;
        this.analytics = analytics;
        this.signals = signals;
    }

    protected override void OnFirstFrame()
    {
        view = Get<IBonusButtonView>()!;
        isOnSupportedScreen = GetInParents<ProgressionEventNavigationScreen>() is not null
            || GetInParents<BonusLevelsFtuePopup>() is not null;

        remoteConfig.Updated += Refresh;
        view.OnBonusButtonClickCallback += HandleClick;
        journey.ActiveJourneyUpdated += OnJourneyUpdated;
        signals.Subscribe<LobbyScreenShownSignal>(OnLobbyShown);
        Refresh();
    }

    protected override void OnDestroyed()
    {
        if (view is null) return;

        remoteConfig.Updated -= Refresh;
        view.OnBonusButtonClickCallback -= HandleClick;
        journey.ActiveJourneyUpdated -= OnJourneyUpdated;
        signals.Unsubscribe<LobbyScreenShownSignal>(OnLobbyShown);
    }

    BonusButtonState GetButtonViewState()
    {
        var isForOldNavigation = ZorvaneConfig.NewNavigationEnabled && !isNewNavigationButton;
        if (isForOldNavigation || !isOnSupportedScreen) return BonusButtonState.Off;
        if (!bonusLevels.AreBonusLevelsConfigured()) return BonusButtonState.Off;

        return bonusLevels.AreBonusLevelsUnlocked() ? BonusButtonState.Active : BonusButtonState.Locked;
    }

    void OnJourneyUpdated(ZorvaneProgressionEventData updated) => Refresh();
    void OnLobbyShown(LobbyScreenShownSignal shown) => Refresh();
    void Refresh() => view!.SetState(GetButtonViewState());

    /// <summary>Opens the bonus levels. While they are locked, the button itself shows how to unlock them.</summary>
    void HandleClick()
    {
        if (bonusLevels.AreBonusLevelsUnlocked()) popup.Value!.OpenPopup();
        else analytics.LogScreenInteraction("bonus_levels", ScreenNames.ProgressionEventMap, gameType: null);
    }
}
