/*
 * Builds the home tab with everything it may show, and leaves it to two state tables to choose
 * what is visible. The journey's table swaps the large classic widget for the journey, and the
 * best scores for the small classic card. The other, hasRecord, swaps scores for an invitation and
 * is set by HomeScreen.Refresh. The Board property follows the same choice, so it refers to the
 * classic widget that is in use.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class HomeScreen
{
    public static SceneObject Build()
    {
        var page = RootPage("HomeScreen").Add(out HomeScreen screen);
        var classic = ClassicWidget.Build(Title("Classic").Term("Lobby/Classic")).Get(out screen.classic);
        var journey = JourneyWidget.Build().Hidden().Get(out screen.journey);
        var daily = DailyChallengeWidget.BuildCard().Pin(Align.Center, 0, -396).Get(out screen.daily);

        var bestScores = BestScoresCard(screen, out var scores, out var invitation).Grow();
        var crown = Art(Icons.Crown).Tinted(Gold).Size(54, 54);
        var record = Row(crown, BestScore(ScoreInfo.ScoreType.AllTime)).AsRow(spacing: 12);
        var classicCard = ClassicWidget.BuildCard(record).Grow().Hidden().Get(out screen.classicCard);
        // The journey's state shows one of these two cards at a time. Both can grow, so the
        // visible one can use the full width of 984.
        var cards = Row(bestScores, classicCard).Named("Cards").AsRow(stretch: true).Size(984, 142)
            .Pin(Align.Center, 0, -660);

        screen.screenWidgets = [screen.journey, screen.classic, screen.classicCard, screen.daily];
        // The record on the small classic card is listed with the scores, so a player without a
        // high score doesn't see a crown with a zero there.
        screen.hasRecord = new() { { Bool.True, [.. scores, record] }, { Bool.False, invitation } };
        // While a journey is running, its widget replaces that of the classic game, which is then shown as a small
        // card.
        screen.journey.journeyRunningState = new()
        {
            { Bool.True, journey, classicCard },
            { Bool.False, classic, bestScores },
        };

        var content = LobbyContent.Build(Title("Zorvane", Huge)).With(classic, journey, daily, cards);
        screen.AddTabContent(content);
        return page;
    }

    /// <summary>Creates a card with the best scores. Pressing it opens the full list.</summary>
    /// <param name="scores">Shown if the player has any scores.</param>
    /// <param name="invitation">Shown otherwise.</param>
    static SceneObject BestScoresCard(HomeScreen screen, out SceneObject[] scores, out SceneObject invitation)
    {
        var card = Raised(ButtonStyle.Quiet, "Best", corner: 40).OnClick(screen, static s => s.OpenScores());
        var crown = Art(Icons.Crown).Tinted(Gold).Size(90, 90);
        var best = Column(Text("Your best").Term("Lobby/Best/AllTime"), BestScore(ScoreInfo.ScoreType.AllTime))
            .AsColumn(spacing: 0, align: Align.Left).Width(360);
        var today = Column(Text("Today").Term("Lobby/Best/Today"), BestScore(ScoreInfo.ScoreType.Today))
            .AsColumn(spacing: 0, align: Align.Left).Width(270);
        scores = [best, today];

        // Takes the place of both score columns, so its width of 648 is close to their combined
        // 360 and 270.
        invitation = Title("Set your first record", Medium).Term("Game/Best/First")
            .Wrapped().Width(648).Aligned(Align.Left).Hidden();
        var arrow = Art(Icons.Forward).Tinted(QuietInk).Size(60, 60);
        return card.With(crown, best, today, invitation, arrow);
    }

    /// <summary>
    /// Each call creates a separate object, so the all-time score can be on both cards at once.
    /// </summary>
    static SceneObject BestScore(ScoreInfo.ScoreType period)
    {
        var score = Title("0", Medium).Named("Score").Add(out UserStatsScoreNotificationDisplayer record);
        record.scoreType = period;
        return score;
    }
}
