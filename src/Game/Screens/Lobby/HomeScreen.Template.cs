using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class HomeScreen
{
    public static SceneObject Build()
    {
        var page = Page("HomeScreen").Add(out HomeScreen screen).With(
            Box("Content").Fill().Add(out ShrinkToHeight size).With(
                Title("Zorvane", Huge).Pin(Align.Center, 0, TitleScreen.NameY),
                Classic(screen).Pin(Align.Center, 0, 255),
                MainButton("Play", size: Large).Term("Lobby/Play").Size(440, 142).Pin(Align.Center, 0, -165).Get(out screen.playText)
                    .OnClick(screen, static s => s.PlayClassic()),
                Scores().Pin(Align.Center, 0, -480)),
            RoundButton(Icons.Menu).Pin(Align.TopLeft, Edge, 60).OnClick(screen, static s => s.OpenSettings()));
        size.neededHeight = TitleScreen.Height;
        return page;
    }

    /// <summary>The game to go on with, or what a game is about.</summary>
    static SceneObject Classic(HomeScreen screen) => MeadowButton("Classic").OnClick(screen, static s => s.PlayClassic()).With(
        Column(
            Title("Classic").Term("Lobby/Classic"),
            Paragraph("", Small).Term("Lobby/Classic/New").Width(390).Tinted(Ink).Aligned(Align.TopLeft).Add(out TextParameters _).Get(out screen.classicText)
        ).AsColumn(spacing: 0, align: Align.TopLeft).Pin(Align.TopLeft, 60, 40),
        QuietButton("New game", size: Normal).Term("Settings/NewGame").Height(96).Pin(Align.BottomLeft, 60, 48)
            .Get(out screen.newGame).OnClick(screen, static s => s.PlayNewClassic()),
        Card("Frame").Size(464, 464).Pin(Align.Right, 48).With(BoardPicture.Build(424).Pin(Align.Center).Get(out screen.board)));

    static SceneObject Scores() => Card("Scores").Size(984, 330).With(
        Row(Art(Icons.Crown).Tinted(Gold), Text("Your best").Grow().Term("Lobby/Best/AllTime"), Score(Large, ScoreInfo.ScoreType.AllTime))
            .Width(888).Pin(Align.Top, 0, 36),
        Divider().Size(888, 4).Pin(Align.Top, 0, 138),
        Row(
            Period("Today", ScoreInfo.ScoreType.Today), Period("This week", ScoreInfo.ScoreType.ThisWeek),
            Period("This month", ScoreInfo.ScoreType.ThisMonth), Period("This year", ScoreInfo.ScoreType.ThisYear)
        ).AsRow(spacing: 0).Pin(Align.Bottom, 0, 36));

    static SceneObject Period(string words, ScoreInfo.ScoreType period) =>
        Column(Score(Medium, period), Note(words).Term($"Lobby/Best/{period}")).AsColumn(spacing: 0).Width(222);

    static SceneObject Score(float size, ScoreInfo.ScoreType period)
    {
        var score = Title("0", size).Named("Score").Add(out UserStatsScoreNotificationDisplayer record);
        record.scoreType = period;
        return score;
    }
}
