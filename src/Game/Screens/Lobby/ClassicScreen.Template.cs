using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ClassicScreen
{
    public static SceneObject Build()
    {
        var page = RootPage("ClassicScreen").Add(out ClassicScreen screen).With(
            LobbyContent.Build(Title("Classic", Huge).Term("Lobby/Classic")).With(
                ClassicWidget.Build(Record(out var best)).Get(out screen.classic),
                Column(
                    CollectionEventWidgetView.Build().Get(out CollectionEventWidgetView events),
                    Card("Scores").Size(984, 246).AsColumn(spacing: 6).Padded(Edge, Edge, 20, 20).Add(out screen.percentiles).With(
                        Period(screen.percentiles, "Today", ScoreInfo.ScoreType.Today, out var today, out var todaysShare),
                        Period(screen.percentiles, "This week", ScoreInfo.ScoreType.ThisWeek, out var week, out var weeksShare),
                        Period(screen.percentiles, "This month", ScoreInfo.ScoreType.ThisMonth, out var month, out var monthsShare),
                        Period(screen.percentiles, "This year", ScoreInfo.ScoreType.ThisYear, out var year, out var yearsShare))
                ).AsColumn(spacing: 24).Size(984, 484).Pin(Align.Center, 0, -468)),
            RoundButton(Icons.Menu).With(SettingsTooltip.Build())
                .Pin(Align.TopLeft, Edge, 60).OnClick(screen, static s => s.OpenSettings()),
            JourneyWidget.BuildButton().Pin(Align.Top, -72, 60).Get(out JourneyWidget journey),
            CoinsCurrencyDisplayer.Build(CoinsCurrencyDisplayer.DisplayPlace.Lobby).Pin(Align.TopRight, Edge, 66));
        ProgressionEventNavigation.Build(LobbyScreen.Classic).SetParent(page);
        screen.screenWidgets = [screen.classic, journey, events];
        screen.scoresSorted = [today, week, month, year, best];
        screen.shares = [todaysShare, weeksShare, monthsShare, yearsShare];
        return page;
    }

    static SceneObject Record(out StatsScoreView score)
    {
        var record = Column(
            Row(Art(Icons.Crown).Tinted(Gold).Size(42, 42), Text("Your best").Term("Lobby/Best/AllTime")),
            Title("0", Large).Named("Score").Get(out TextLabel text)).AsColumn(spacing: 0, align: Align.TopLeft).Add(out score);
        score.scoreText = text;
        return record;
    }

    static SceneObject Period(
        StatPercentilesView percentiles, string words, ScoreInfo.ScoreType period, out StatsScoreView score, out Slider share)
    {
        var line = Row(
            Text(words).Term($"Lobby/Best/{period}").Width(250),
            Box("Share").Height(44).FillRest().With(Progress().FillWidth().Get(out share)),
            StatPercentileElement.Build(period, percentiles),
            Title("0", Normal).Named("Score").Width(170).Aligned(Align.Right).Get(out TextLabel text)).Width(888).Add(out score);
        score.scoreText = text;
        return line;
    }
}
