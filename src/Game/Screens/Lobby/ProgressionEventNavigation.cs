using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// The lobby's tab bar. Each tab has its own instance, but the transitions make it look like a single bar that stays in
/// place.
/// </summary>
public sealed class ProgressionEventNavigation : Component
{
    const float FadeInSeconds = 0.16f;
    const float FadeOutSeconds = 0.06f;
    /// <summary>
    /// How long it takes to highlight the selected button. Short, because the next tab's bar soon replaces this one.
    /// </summary>
    const float HighlightSeconds = 0.1f;

    /// <summary>The last frame in which any tab's bar was visible.</summary>
    static int lastVisibleFrame;

    /// <summary>The glow that invites the player to the journey.</summary>
    public SceneObject glowAvailable = null!;
    /// <summary>The buttons of all possible tabs. Those of unavailable tabs are hidden.</summary>
    public Dictionary<LobbyScreen, SceneObject> buttons = [];
    /// <summary>The tab whose screen contains this bar.</summary>
    public LobbyScreen current;
    public CanvasGroup canvasGroup = null!;

    IZorvaneNavigation navigation = null!;
    LazyInject<IJourneyManager> journey = null!;
    LazyInject<IMissionsEntryPoint> missions = null!;

    static ProgressionEventNavigation() => Statics.OnReset(static () => lastVisibleFrame = 0);

    public static SceneObject Build(LobbyScreen current)
    {
        var bar = TabBar().Add(out ProgressionEventNavigation navigation)
            .Add(out navigation.canvasGroup).Add(out GroupFadeLayer _);

        var home = BuildTab(Icons.Home, "Home").OnClick(navigation, static n => n.OnClickHomeButton());
        var journey = BuildTab(Icons.Flag, "Journey").OnClick(navigation, static n => n.OnClickJourneyButton())
            .With(Glow(150).Pin(Align.Top, 0, -11).Hidden().Get(out navigation.glowAvailable));
        navigation.glowAvailable.MoveFirst();   // behind the icon
        var classic = BuildTab(Icons.Classic, "Classic").OnClick(navigation, static n => n.OnClickClassicButton())
            .With(CollectionEventTabSign.Build().Pin(Align.Top, 54, 39));
        var daily = BuildTab(Icons.Daily, "Daily").OnClick(navigation, static n => n.OnClickDailyButton());
        var missions = BuildMissionsTab(navigation);

        navigation.buttons = new()
        {
            [LobbyScreen.Home] = home,
            [LobbyScreen.ProgressionEvent] = journey,
            [LobbyScreen.Classic] = classic,
            [LobbyScreen.Daily] = daily,
            [LobbyScreen.Missions] = missions,
        };
        navigation.current = current;
        navigation.buttons[current].Get<TabFace>()!.IsSelected = true;
        return bar.With(home, journey, classic, daily, missions);
    }

    static SceneObject BuildMissionsTab(ProgressionEventNavigation navigation)
    {
        var tab = BuildTab(Icons.Star, "Missions").OnClick(navigation, static n => n.OnClickMissionsButton())
            .Add(out TutorialTarget target);
        target.key = ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey;

        var taskButton = TaskButtonView.Build().Size(92, 92).Pin(Align.Top, 0, 16);
        var tooltip = MissionsTooltip.Build().Pin(Align.Top, 54, 12);
        return tab.With(taskButton, tooltip);
    }

    static SceneObject BuildTab(Sprite icon, string text) =>
        Tab(icon, text).Named($"{text}Tab").Term($"Lobby/Tab/{text}");

    [Inject]
    void Construct(
        IZorvaneNavigation navigation, LazyInject<IJourneyManager> journey, LazyInject<IMissionsEntryPoint> missions)
    {
        this.navigation = navigation;
        this.journey = journey;
        this.missions = missions;
    }

    public void OnClickHomeButton() => Open(LobbyScreen.Home);
    public void OnClickClassicButton() => Open(LobbyScreen.Classic);
    public void OnClickDailyButton() => Open(LobbyScreen.Daily);
    public void OnClickMissionsButton() => Open(LobbyScreen.Missions);

    /// <summary>Opens the journey, or closes the awards screen on top of it.</summary>
    public void OnClickJourneyButton() =>
        navigation.PushLobby(fade: false, LobbyScreen.ProgressionEvent, animated: true, source: "", skipPopups: false);

    protected override void OnFirstFrame()
    {
        foreach (var (tab, button) in buttons) button.SetActive(IsAvailable(tab));
        UpdateJourneyGlow();

        // Fade in only if the previous screen had no tab bar.
        if (lastVisibleFrame < Time.Frame - 1) Tweens.Fade(canvasGroup, 1, FadeInSeconds).From(0);
    }

    /// <summary>Highlights the next tab's button, or fades out if the next screen has no tab bar.</summary>
    public void PlayLeaveAnimation()
    {
        // Either the next tab is about to open, or the page below becomes visible again.
        var nextPage = ZorvaneNavigation.Instance!.PendingTemplate
            ?? GetInParents<UIScreenWithoutIntent>()?.FindPage(above: false)?.Object;
        var nextBar = nextPage?.GetInChildren<ProgressionEventNavigation>(withInactive: true);
        if (nextBar is null)
        {
            Tweens.Fade(canvasGroup, 0, FadeOutSeconds);
            return;
        }

        foreach (var (tab, button) in buttons)
        {
            button.Get<TabFace>()!.Select(tab == nextBar.current, HighlightSeconds);
        }
    }

    protected override void OnLateFrame() => lastVisibleFrame = Time.Frame;

    protected override void OnEnabled() => Run(UpdateEverySecond());

    /// <summary>
    /// Updates the buttons while the bar is visible, because the missions may load and a journey may begin only after
    /// the lobby has opened. Once the journey's button glows, it does so until the bar is hidden.
    /// </summary>
    IEnumerator UpdateEverySecond()
    {
        yield return null;   // the services may not be available yet
        UpdateJourneyGlow();
        while (true)
        {
            ShowAvailableTabs();
            yield return Wait.Seconds(1);
            if (!glowAvailable.ActiveSelf) UpdateJourneyGlow();
        }
    }

    /// <summary>
    /// Shows the tabs that have become available. Does not hide any, because the others would move under the player's
    /// finger.
    /// </summary>
    void ShowAvailableTabs()
    {
        foreach (var (tab, button) in buttons)
        {
            if (IsAvailable(tab)) button.SetActive(true);
        }
    }

    void UpdateJourneyGlow()
    {
        var canGlow = current != LobbyScreen.ProgressionEvent && LobbyTabs.Has(LobbyScreen.ProgressionEvent);
        glowAvailable.SetActive(canGlow && journey.Value!.CheckTabToGlow());
    }

    bool IsAvailable(LobbyScreen tab)
    {
        if (!LobbyTabs.Has(tab)) return false;
        return tab != LobbyScreen.Missions || missions.Value!.MissionsEnabled;
    }

    /// <summary>Opens a tab, unless it is already shown.</summary>
    void Open(LobbyScreen tab)
    {
        if (tab == current) return;

        // The journey's awards can be stacked on top of its map. PushLobby closes both, LobbyTabs only the top screen.
        if (navigation.Stack.Count > 1)
        {
            navigation.PushLobby(fade: false, tab, animated: true, source: "", skipPopups: false);
            return;
        }

        var newNavigation = tab != LobbyScreen.Home && ZorvaneConfig.NewNavigationEnabled;
        LobbyTabs.Open(tab, navigation, skipPopups: false, newNavigation);
    }
}
