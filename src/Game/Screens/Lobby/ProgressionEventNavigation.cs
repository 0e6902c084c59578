using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The bar that leads from tab to tab of the lobby. It lies beside what changes between the tabs, and seems to stay.</summary>
public sealed class ProgressionEventNavigation : Component
{
    const float ComingSeconds = 0.16f, LeavingSeconds = 0.06f;
    /// <summary>By then the next tab has come, whose bar goes on from here.</summary>
    const float ChoosingSeconds = 0.1f;

    /// <summary>The last frame that showed a bar, on whatever tab.</summary>
    static int lastSeen;

    /// <summary>Something is new on the journey.</summary>
    public SceneObject glowAvailable = null!;
    /// <summary>The tabs that there may be, each with its button.</summary>
    public LobbyScreen[] tabs = [];
    public SceneObject[] buttons = [];
    /// <summary>The tab on which the bar lies.</summary>
    public LobbyScreen current;
    public CanvasGroup whole = null!;

    IZorvaneNavigation navigation = null!;
    LazyInject<IJourneyManager> journey = null!;
    LazyInject<IMissionsEntryPoint> missions = null!;

    static ProgressionEventNavigation() => Statics.OnReset(static () => lastSeen = 0);

    public static SceneObject Build(LobbyScreen current)
    {
        var bar = TabBar().Add(out ProgressionEventNavigation navigation).Add(out navigation.whole).Add(out FadesAsOne _);
        navigation.current = current;
        (navigation.tabs, navigation.buttons) =
        (
            [LobbyScreen.Home, LobbyScreen.ProgressionEvent, LobbyScreen.Classic, LobbyScreen.Daily, LobbyScreen.Missions],
            [
                Place(Icons.Home, "Home").OnClick(navigation, static n => n.OnClickHomeButton()),
                Place(Icons.Flag, "Journey").OnClick(navigation, static n => n.OnClickJourneyButton())
                    .With(Glow(150).Pin(Align.Top, 0, -11).Hidden().Get(out navigation.glowAvailable)),
                Place(Icons.Classic, "Classic").OnClick(navigation, static n => n.OnClickClassicButton())
                    .With(CollectionEventTabSign.Build().Pin(Align.Top, 54, 39)),
                Place(Icons.Daily, "Daily").OnClick(navigation, static n => n.OnClickDailyButton()),
                Place(Icons.Star, "Missions").OnClick(navigation, static n => n.OnClickMissionsButton())
                    .Add(out TutorialTarget missionsTarget)
                    .With(TaskButtonView.Build().Size(92, 92).Pin(Align.Top, 0, 16), MissionsTooltip.Build().Pin(Align.Top, 54, 12)),
            ]);
        navigation.glowAvailable.MoveFirst();
        missionsTarget.key = ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey;
        navigation.buttons[Array.IndexOf(navigation.tabs, current)].Get<TabFace>()!.IsChosen = true;
        return bar.With(navigation.buttons);
    }

    static SceneObject Place(Sprite icon, string text) => Tab(icon, text).Named($"{text}Tab").Term($"Lobby/Tab/{text}");

    [Inject]
    void Construct(IZorvaneNavigation navigation, LazyInject<IJourneyManager> journey, LazyInject<IMissionsEntryPoint> missions) =>
        (this.navigation, this.journey, this.missions) = (navigation, journey, missions);

    public void OnClickHomeButton() => Open(LobbyScreen.Home, newNavigation: false);
    public void OnClickClassicButton() => Open(LobbyScreen.Classic, ZorvaneConfig.NewNavigationEnabled);
    public void OnClickDailyButton() => Open(LobbyScreen.Daily, ZorvaneConfig.NewNavigationEnabled);
    public void OnClickMissionsButton() => Open(LobbyScreen.Missions, ZorvaneConfig.NewNavigationEnabled);

    /// <summary>From the journey's awards it leads back to the map.</summary>
    public void OnClickJourneyButton() =>
        navigation.PushLobby(fade: false, LobbyScreen.ProgressionEvent, animated: true, source: "", skipPopups: false);

    protected override void OnFirstFrame()
    {
        MarkJourney();
        for (var i = 0; i < tabs.Length; i++)
            buttons[i].SetActive(LobbyTabs.Has(tabs[i]) && (tabs[i] != LobbyScreen.Missions || missions.Value!.MissionsEnabled));
        // It can only seem to stay where there was one.
        if (lastSeen < Time.Frame - 1) Tweens.Fade(whole, 1, ComingSeconds).From(0);
    }

    /// <summary>Shows already which tab follows, or goes with the things of this one where the next screen has no bar.</summary>
    public void Leave()
    {
        var page = ZorvaneNavigation.Instance!.Coming ?? GetInParents<UIScreenWithoutIntent>()?.FindPage(above: false)?.Object;
        if (page?.GetInChildren<ProgressionEventNavigation>(inactive: true) is not { } next)
            Tweens.Fade(whole, 0, LeavingSeconds);
        else
            for (var i = 0; i < tabs.Length; i++) buttons[i].Get<TabFace>()!.Choose(tabs[i] == next.current, ChoosingSeconds);
    }

    protected override void OnLateFrame() => lastSeen = Time.Frame;

    protected override void OnEnabled()
    {
        Run(WatchJourney());
        Run(WaitForMissions());
    }

    /// <summary>
    /// Checks every second whether there is news of the journey, and then marks its tab. On that tab itself there is no mark.
    /// </summary>
    IEnumerator WatchJourney()
    {
        yield return null;
        for (MarkJourney(); !glowAvailable.ActiveSelf && current != LobbyScreen.ProgressionEvent; MarkJourney())
            yield return Wait.Seconds(1);
    }

    void MarkJourney() => glowAvailable.SetActive(
        current != LobbyScreen.ProgressionEvent && LobbyTabs.Has(LobbyScreen.ProgressionEvent) && journey.Value!.CheckTabToGlow());

    /// <summary>A new player's first missions come while the lobby is open, or while a game lies over it.</summary>
    IEnumerator WaitForMissions()
    {
        yield return null;
        var button = buttons[Array.IndexOf(tabs, LobbyScreen.Missions)];
        while (!button.ActiveSelf && LobbyTabs.Has(LobbyScreen.Missions))
        {
            button.SetActive(missions.Value!.MissionsEnabled);
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Leads to a tab, unless it is the one that is shown already.</summary>
    void Open(LobbyScreen tab, bool newNavigation)
    {
        if (tab == current) return;
        // The awards of the journey lie above its map, which goes along with them.
        if (navigation.Stack.Count > 1) navigation.PushLobby(fade: false, tab, animated: true, source: "", skipPopups: false);
        else LobbyTabs.Open(tab, navigation, skipPopups: false, newNavigation);
    }
}
