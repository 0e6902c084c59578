using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class HomeScreen
{
    public static SceneObject Build()
    {
        var page = Page("HomeScreen").Add(out HomeScreen screen).With(
            TitleScreen.Content().With(
                Title("Zorvane", Huge).Pin(Align.Center, 0, TitleScreen.NameY),
                ClassicWidget.Build(Title("Classic").Term("Lobby/Classic")).Get(out screen.classic),
                JourneyWidget.Build().Hidden().Get(out screen.journey),
                DailyChallengeWidget.BuildCard().Pin(Align.Center, 0, -370).Get(out screen.daily),
                Row(Best(screen).Grow().Get(out SceneObject best), ClassicWidget.BuildCard().Grow().Hidden().Get(out screen.classicCard))
                    .Named("Cards").AsRow(stretch: true).Size(984, 136).Pin(Align.Center, 0, -609)),
            RoundButton(Icons.Menu).With(SettingsTooltip.Build()).Pin(Align.TopLeft, Edge, 60).OnClick(screen, static s => s.OpenSettings()),
            CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Lobby).Pin(Align.TopRight, Edge, 66));
        ProgressionEventNavigation.Build(LobbyScreen.Home).SetParent(page);
        screen.screenWidgets = [screen.journey, screen.classic, screen.classicCard, screen.daily];
        // A journey that runs goes before the classic game.
        screen.journey.journeyRuns = new()
        {
            { Bool.True, screen.journey.Object, screen.classicCard.Object }, { Bool.False, screen.classic.Object, best },
        };
        return page;
    }

    /// <summary>The score to beat, and the way to all of them.</summary>
    static SceneObject Best(HomeScreen screen)
    {
        var card = Raised(Glaze.Quiet, "Best", corner: 40).Height(136).OnClick(screen, static s => s.OpenScores()).With(
            Art(Icons.Crown).Tinted(Gold).Size(90, 90),
            Column(Text("Your best").Term("Lobby/Best/AllTime"), BestScore(Medium, ScoreInfo.ScoreType.AllTime))
                .AsColumn(spacing: 0, align: Align.Left).Width(360).Get(out SceneObject best),
            Column(Text("Today").Term("Lobby/Best/Today"), BestScore(Medium, ScoreInfo.ScoreType.Today))
                .AsColumn(spacing: 0, align: Align.Left).Width(270).Get(out SceneObject today),
            Title("Set your first record", Medium).Term("Game/Best/First").Wrapped().Width(648).Aligned(Align.Left).Hidden()
                .Get(out SceneObject invitation),
            Art(Icons.Forward).Tinted(QuietInk).Size(60, 60));
        screen.hasRecord = new() { { Bool.True, best, today }, { Bool.False, invitation } };
        return card;
    }

    static SceneObject BestScore(float size, ScoreInfo.ScoreType period)
    {
        var score = Title("0", size).Named("Score").Add(out UserStatsScoreNotificationDisplayer record);
        record.scoreType = period;
        return score;
    }
}
