using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Tells on the settings button that there is a game behind it which the player does not know yet.</summary>
public sealed class SettingsTooltip : BaseObservationalNotificationDisplayer
{
    public UIStateBool enabledState = [];

    LazyInject<INotificationStateProvider> notificationState = null!;
    ISavedValue<MinigameData> minigameData = null!;
    LazyInject<IMinigameAnalytics> minigameAnalytics = null!;
    INavigation navigation = null!;
    IScreenData? parentScreenData;

    /// <summary>A screen comes without this hint rather than not at all.</summary>
    [Inject]
    void Construct(
        LazyInject<INotificationStateProvider> notificationState, ISavedValue<MinigameData> minigameData,
        LazyInject<IMinigameAnalytics> minigameAnalytics, INavigation navigation) =>
        (this.notificationState, this.minigameData, this.minigameAnalytics, this.navigation) =
        (notificationState, minigameData, minigameAnalytics, navigation);

    /// <summary>Lies on the corner of its button.</summary>
    public static SceneObject Build()
    {
        var place = Box("New").Size(0, 0).Apart().Pin(Align.TopRight, 12, 12).Add(out SettingsTooltip tooltip)
            .With(Badge("1").Pin(Align.Center).Get(out SceneObject badge));
        tooltip.enabledState = new() { { Bool.False }, { Bool.True, badge } };
        badge.SetActive(false);
        return place;
    }

    protected override IValueObserved GetSubscribingValueObserved() => minigameData;

    protected override void OnCreated() => parentScreenData = GetInParents<IScreenData>();

    protected override void UpdateValue()
    {
        enabledState.SetState(notificationState.Value!.ShouldNotificationBeDisplayed());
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

    /// <summary>Once in the player's life, on the screen where it is really seen.</summary>
    void TryLogNotificationVisibilityAnalytics()
    {
        if (minigameData.Value!.WasNotificationBadgeDisplayed || !notificationState.Value!.ShouldNotificationBeDisplayed()
            || parentScreenData is null || !parentScreenData.Screen().IsActive()) return;
        minigameAnalytics.Value!.LogNotificationBadgeDisplayedFirstTime(parentScreenData.ScreenName());
        minigameData.ChangeValue(static data => data.WasNotificationBadgeDisplayed = true);
    }
}
