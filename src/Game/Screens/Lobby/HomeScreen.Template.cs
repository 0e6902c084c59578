using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class HomeScreen
{
    public static SceneObject Build()
    {
        var page = RootPage("HomeScreen").Add(out HomeScreen screen).With(
            LobbyContent.Build(Title("Zorvane", Huge)).With(
                ClassicWidget.Build(Title("Classic").Term("Lobby/Classic")).Get(out screen.classic),
                JourneyWidget.Build().Hidden().Get(out screen.journey),
                DailyChallengeWidget.BuildCard().Pin(Align.Center, 0, -396).Get(out screen.daily),
                Row(
                    BestScoresCard(screen, out var scores, out var invitation).Grow().Get(out SceneObject best),
                    ClassicWidget.BuildCard(Row(
                        Art(Icons.Crown).Tinted(Gold).Size(54, 54), BestScore(ScoreInfo.ScoreType.AllTime)).AsRow(spacing: 12)
                        .Get(out SceneObject record)).Grow().Hidden().Get(out screen.classicCard)
                ).Named("Cards").AsRow(stretch: true).Size(984, 142).Pin(Align.Center, 0, -660)),
            RoundButton(Icons.Menu).With(SettingsTooltip.Build())
                .Pin(Align.TopLeft, Edge, 60).OnClick(screen, static s => s.OpenSettings()),
            CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Lobby).Pin(Align.TopRight, Edge, 66));
        ProgressionEventNavigation.Build(LobbyScreen.Home).SetParent(page);
        screen.screenWidgets = [screen.journey, screen.classic, screen.classicCard, screen.daily];
        screen.hasRecord = new() { { Bool.True, [.. scores, record] }, { Bool.False, invitation } };
        // While a journey is running, its widget replaces that of the classic game, which is then shown as a small
        // card.
        screen.journey.journeyRunningState = new()
        {
            { Bool.True, screen.journey.Object, screen.classicCard.Object }, { Bool.False, screen.classic.Object, best },
        };
        return page;
    }

    /// <summary>Creates a card with the best scores. Pressing it opens the full list.</summary>
    /// <param name="scores">Shown if the player has any scores.</param>
    /// <param name="invitation">Shown otherwise.</param>
    static SceneObject BestScoresCard(HomeScreen screen, out SceneObject[] scores, out SceneObject invitation)
    {
        var card = Raised(ButtonStyle.Quiet, "Best", corner: 40).OnClick(screen, static s => s.OpenScores()).With(
            Art(Icons.Crown).Tinted(Gold).Size(90, 90),
            Column(Text("Your best").Term("Lobby/Best/AllTime"), BestScore(ScoreInfo.ScoreType.AllTime))
                .AsColumn(spacing: 0, align: Align.Left).Width(360).Get(out SceneObject best),
            Column(Text("Today").Term("Lobby/Best/Today"), BestScore(ScoreInfo.ScoreType.Today))
                .AsColumn(spacing: 0, align: Align.Left).Width(270).Get(out SceneObject today),
            Title("Set your first record", Medium).Term("Game/Best/First").Wrapped()
                .Width(648).Aligned(Align.Left).Hidden().Get(out invitation),
            Art(Icons.Forward).Tinted(QuietInk).Size(60, 60));
        scores = [best, today];
        return card;
    }

    static SceneObject BestScore(ScoreInfo.ScoreType period)
    {
        var score = Title("0", Medium).Named("Score").Add(out UserStatsScoreNotificationDisplayer record);
        record.scoreType = period;
        return score;
    }
}
