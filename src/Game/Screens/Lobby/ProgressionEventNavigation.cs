using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The bar that leads from tab to tab of the lobby.</summary>
public sealed class ProgressionEventNavigation : Component
{
    /// <summary>One button of the bar for each tab that there may be.</summary>
    public sealed record Place(LobbyScreen Tab, SceneObject Button);

    /// <summary>Something is new on the journey.</summary>
    public SceneObject glowAvailable = null!;
    public IReadOnlyList<Place> places = [];
    /// <summary>The tab on which the bar lies.</summary>
    public LobbyScreen current;

    IZorvaneNavigation navigation = null!;
    LazyInject<IJourneyManager> journey = null!;
    LazyInject<IMissionsEntryPoint> missions = null!;

    public static SceneObject Build(LobbyScreen current)
    {
        var bar = TabBar().Add(out ProgressionEventNavigation navigation);
        navigation.current = current;
        navigation.places =
        [
            Add(LobbyScreen.Home, Icons.Home, "Home", static n => n.OnClickHomeButton()),
            Add(LobbyScreen.ProgressionEvent, Icons.Flag, "Journey", static n => n.OnClickJourneyButton()),
            Add(LobbyScreen.Classic, Icons.Classic, "Classic", static n => n.OnClickClassicButton()),
            Add(LobbyScreen.Daily, Icons.Daily, "Daily", static n => n.OnClickDailyButton()),
            Add(LobbyScreen.Missions, Icons.Star, "Missions", static n => n.OnClickMissionsButton()),
        ];
        navigation.places[1].Button.With(Badge("!").Pin(Align.Top, 54, 12).Hidden().Get(out navigation.glowAvailable));
        return bar;

        Place Add(LobbyScreen tab, Sprite icon, string text, Action<ProgressionEventNavigation> open)
        {
            var button = Tab(icon, text).Term($"Lobby/Tab/{text}").Add(out Button _).OnClick(navigation, open);
            button.Get<TabFace>()!.IsChosen = tab == current;
            bar.With(button);
            return new(tab, button);
        }
    }

    [Inject]
    void Construct(IZorvaneNavigation navigation, LazyInject<IJourneyManager> journey, LazyInject<IMissionsEntryPoint> missions) =>
        (this.navigation, this.journey, this.missions) = (navigation, journey, missions);

    public void OnClickHomeButton() => Open(LobbyScreen.Home);
    public void OnClickJourneyButton() => Open(LobbyScreen.ProgressionEvent);
    public void OnClickClassicButton() => Open(LobbyScreen.Classic);
    public void OnClickDailyButton() => Open(LobbyScreen.Daily);
    public void OnClickMissionsButton() => Open(LobbyScreen.Missions);

    protected override void OnFirstFrame()
    {
        foreach (var (tab, button) in places)
            button.SetActive(LobbyTabs.Has(tab) && (tab != LobbyScreen.Missions || missions.Value!.MissionsEnabled));
    }

    protected override void OnEnabled() => Run(WatchJourney());

    /// <summary>Until there is something new once.</summary>
    IEnumerator WatchJourney()
    {
        yield return null;
        while (!glowAvailable.ActiveSelf && LobbyTabs.Has(LobbyScreen.ProgressionEvent))
        {
            glowAvailable.SetActive(journey.Value!.CheckTabToGlow());
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>The tab that is shown stays as it is.</summary>
    void Open(LobbyScreen tab)
    {
        if (tab != current) navigation.PushLobby(fade: false, tab, animated: true, source: "", skipPopups: false);
    }
}
