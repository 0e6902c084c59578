/*
 * Builds the object tree of the classic tab and fills the fields that ClassicScreen later reads.
 * Build creates the all-time score first, because it serves twice: as the heading of the game
 * widget and as the last entry of the score list. BuildScores then adds a row for each shorter
 * period through Period. SetScores later fills these views by index, so their order matters.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ClassicScreen
{
    public static SceneObject Build(bool hasBackButton)
    {
        var page = RootPage("ClassicScreen").Add(out ClassicScreen screen);

        var title = Title("Classic", Huge).Term("Lobby/Classic");
        var record = Record(out var best);
        var classic = ClassicWidget.Build(record).Get(out screen.classic);
        var plants = CollectionEventWidgetView.Build().Get(out CollectionEventWidgetView plantsWidget);
        var scores = BuildScores(screen, best);
        // The fixed height leaves 214 for the plants: 484 less the 246 of the scores card and the
        // spacing of 24. If one of these changes, the others must be adapted.
        var cards = Column(plants, scores).AsColumn(spacing: 24).Size(984, 484).Pin(Align.Center, 0, -468);

        var journey = JourneyWidget.BuildButton().Pin(Align.Top, -72, 60).Get(out JourneyWidget journeyWidget);
        screen.screenWidgets = [screen.classic, journeyWidget, plantsWidget];

        var content = LobbyContent.Build(title).With(classic, cards);
        screen.AddTabContent(content, hasBackButton, journey);
        return page;
    }

    /// <summary>Creates the card with the high scores of the current periods.</summary>
    /// <param name="best">The all-time high score, which is shown elsewhere.</param>
    static SceneObject BuildScores(ClassicScreen screen, StatsScoreView best)
    {
        // The percentiles view must be assigned before the rows are built, because Period passes
        // it to each row's percentile element.
        var card = Card("Scores").Size(984, 246).AsColumn(spacing: 6).Padded(Edge, Edge, 20, 20)
            .Add(out screen.percentiles);

        var today = Period(screen, "Today", ScoreInfo.ScoreType.Today, out var todayScore, out var todayShare);
        var week = Period(screen, "This week", ScoreInfo.ScoreType.ThisWeek, out var weekScore, out var weekShare);
        var month = Period(screen, "This month", ScoreInfo.ScoreType.ThisMonth, out var monthScore, out var monthShare);
        var year = Period(screen, "This year", ScoreInfo.ScoreType.ThisYear, out var yearScore, out var yearShare);
        // SetScores gives record i of GetScoresSorted to entry i, so the all-time score must stay
        // last. The bars follow the same order without it: with 500 points today and a best of
        // 2,000, the first bar is filled to 0.25.
        screen.scoresSorted = [todayScore, weekScore, monthScore, yearScore, best];
        screen.shares = [todayShare, weekShare, monthShare, yearShare];
        return card.With(today, week, month, year);
    }

    static SceneObject Record(out StatsScoreView score)
    {
        var crown = Art(Icons.Crown).Tinted(Gold).Size(42, 42);
        var caption = Text("Your best").Term("Lobby/Best/AllTime");
        var number = Title("0", Large).Named("Score").Get(out TextLabel text);
        var record = Column(Row(crown, caption), number).AsColumn(spacing: 0, align: Align.TopLeft).Add(out score);
        score.scoreText = text;
        return record;
    }

    static SceneObject Period(
        ClassicScreen screen, string words, ScoreInfo.ScoreType type, out StatsScoreView score, out Slider share)
    {
        // The name of the enum member is part of the translation key: ThisWeek becomes
        // Lobby/Best/ThisWeek. Renaming a member changes the key.
        var name = Text(words).Term($"Lobby/Best/{type}").Fitted().Width(250);
        var bar = Progress(height: 24).Pin(Align.Center).FillWidth().Get(out share);
        var barPlace = Box("Share").Height(44).FillRest().With(bar);
        var percentile = StatPercentileElement.Build(type, screen.percentiles);
        var number = Title("0", Normal).Named("Score").Width(170).Aligned(Align.Right).Get(out TextLabel text);

        var line = Row(name, barPlace, percentile, number).Width(888).Add(out score);
        score.scoreText = text;
        return line;
    }
}
