using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A badge that draws attention to the minigames until the player has opened one.</summary>
public sealed class SettingsTooltip : BaseObservationalNotificationDisplayer
{
    public UIStateBool enabledState = [];

    LazyInject<INotificationStateProvider> minigameBadgeState = null!;
    ISavedValue<MinigameData> minigameData = null!;
    LazyInject<IMinigameAnalytics> minigameAnalytics = null!;
    INavigation navigation = null!;
    IScreenData? parentScreenData;

    /// <summary>
    /// The minigames' services are injected lazily, so that the screen still opens, without the badge, if they cannot
    /// be created.
    /// </summary>
    [Inject]
    void Construct(
        LazyInject<INotificationStateProvider> minigameBadgeState,
        ISavedValue<MinigameData> minigameData,
        LazyInject<IMinigameAnalytics> minigameAnalytics,
        INavigation navigation)
    {
        this.minigameBadgeState = minigameBadgeState;
        this.minigameData = minigameData;
        this.minigameAnalytics = minigameAnalytics;
        this.navigation = navigation;
    }

    /// <summary>Creates the badge at the corner of its button.</summary>
    public static SceneObject Build()
    {
        var place = Box("New").Size(0, 0).Floating().Pin(Align.TopRight, 12, 12).Add(out SettingsTooltip tooltip);
        var badge = Badge("1").Pin(Align.Center).Hidden();
        tooltip.enabledState = new() { { Bool.False }, { Bool.True, badge } };
        return place.With(badge);
    }

    protected override IValueObserved GetSubscribingValueObserved() => minigameData;

    protected override void OnCreated() => parentScreenData = GetInParents<IScreenData>();

    protected override void UpdateValue()
    {
        enabledState.SetState(minigameBadgeState.Value!.ShouldNotificationBeDisplayed());
        TryLogNotificationVisibilityAnalytics();
    }

    protected override void Subscribe()
    {
        base.Subscribe();
        navigation.ScreenPushed += OnScreenChanged;
        navigation.ScreenResumed += OnScreenChanged;
    }

    protected override void Unsubscribe()
    {
        navigation.ScreenPushed -= OnScreenChanged;
        navigation.ScreenResumed -= OnScreenChanged;
        base.Unsubscribe();
    }

    void OnScreenChanged(UIScreenWithoutIntent screen) => TryLogNotificationVisibilityAnalytics();

    /// <summary>Logs the first time the badge is actually visible. Done once per install.</summary>
    void TryLogNotificationVisibilityAnalytics()
    {
        if (minigameData.Value!.WasNotificationBadgeDisplayed) return;
        if (!minigameBadgeState.Value!.ShouldNotificationBeDisplayed()) return;
        if (parentScreenData is null || !parentScreenData.Screen().IsActive()) return;

        minigameAnalytics.Value!.LogNotificationBadgeDisplayedFirstTime(parentScreenData.ScreenName());
        minigameData.ChangeValue(static data => data.WasNotificationBadgeDisplayed = true);
    }
}
