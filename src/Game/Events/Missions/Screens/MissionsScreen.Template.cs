using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class MissionsScreen
{
    /// <summary>The height of the list, which is between the player's level and the lobby tab bar.</summary>
    const float ListHeight = 1110;

    public static SceneObject Build()
    {
        var page = RootPage("MissionsScreen").Add(out MissionsScreen screen).Add(out screen.screenView).With(
            LobbyContent.Build(Title("Missions", Huge).Term("Lobby/Tab/Missions")).With(
                Row(Note("New ones in").Term("Missions/Next"), TimerView.Build(Small).Get(out screen.screenView.timerView))
                    .AsRow(spacing: 12)
                    .Pin(Align.Center, 0, 560).Get(out screen.screenView.timerRow),
                MissionsLevelView.Build(out var levelUp).Pin(Align.Center, 0, 446).Get(out MissionsLevelView level),
                Scroll("List").Size(1080, ListHeight).Pin(Align.Center, 0, -195).AsColumn(spacing: 18, around: 12).With(
                    Paragraph("New missions are on their way.").Term("Missions/None").Width(984).Hidden().Get(out SceneObject none),
                    MissionsListView.Build(hasButtons: true).Get(out screen.screenView.listView))),
            RoundButton(Icons.Menu).With(SettingsTooltip.Build())
                .Pin(Align.TopLeft, Edge, 60).OnClick(screen, static s => s.OpenSettings()),
            RoundButton(Icons.Help).Pin(Align.TopLeft, Edge + 120, 60).OnClick(screen, static s => s.OnClickTutorialButton()),
            CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Lobby).Pin(Align.TopRight, Edge, 66));
        ProgressionEventNavigation.Build(LobbyScreen.Missions).SetParent(page);
        MissionsScreenView.BuildStars(screen.screenView, level).SetParent(page);
        levelUp.SetParent(page);
        screen.screenView.listView.emptyNote = none;
        return page;
    }
}
