using Zorvane.Scripts.Orlwin;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class EndGameScreen
{
    /// <summary>What the screen needs from the number of the level down to the way home.</summary>
    const float Height = 1680;
    const float CountAt = 0.45f, CountSeconds = 0.9f;
    /// <summary>The light turns ever slower, until nothing on the screen moves.</summary>
    const float LightSeconds = 10;

    static readonly AnimatorGraph
        quiet = Motion(lightAt: null), festive = Motion(lightAt: 0.7f), record = Motion(lightAt: CountAt + CountSeconds);

    /// <summary>The result of a classic game without a record.</summary>
    public static SceneObject Build() =>
        Build("EndGameScreen", ["Result/Done/1", "Result/Done/2", "Result/Done/3"], Score(isBest: false), NewGame, quiet);

    static SceneObject BuildRecord(string name, ScoreInfo.ScoreType period)
    {
        var isBest = period == ScoreInfo.ScoreType.AllTime;
        return Build(name, [$"Result/Record/{period}"], Score(isBest), NewGame, isBest ? record : quiet);
    }

    static SceneObject BuildLevel(
        string name, bool isWon, GameLogic.ScoreMode mode, Func<EndGameScreen, SceneObject>? choices = null) => isWon
        ? Build(name, mode == GameLogic.ScoreMode.ShapeFill ? ["Result/Picture"] : ["Result/Won/1", "Result/Won/2"], Goal(mode), Onward, festive)
        : Build(name, ["Result/Lost/1", "Result/Lost/2"], Goal(mode), choices ?? Retry, quiet);

    static SceneObject Build(
        string name, string[] headers, SceneObject? outcome, Func<EndGameScreen, SceneObject> buildChoices, AnimatorGraph motion)
    {
        // Without numbers to show, the board itself is what counts.
        var (boardSide, boardY, outcomeY) = outcome is null ? (820, 160, 160) : (600, 30, outcome.Get<TargetScoreSlider>() is null ? 540 : 450);
        var page = Page(name).Add(out EndGameScreen screen).Glows(out var fire).With(
            OrlwinPopupUIStates.Build().Get(out screen.presenter),
            Box("Content").Fill().Add(out ShrinkToHeight size).With(
                Box("Light").Add(out CanvasGroup light).Pin(Align.Center, 0, outcomeY)
                    .With(Rays(outcome is null ? 1600 : 1000).Get(out TransformRotator turning)),
                Sparks(30).Pin(Align.Center, 0, outcomeY).Get(out screen.sparks),
                Box("Outcome").Fill().Add(out CanvasGroup _).With(
                    Text("").Tinted(QuietInk).Term("Result/Level").Pin(Align.Center, 0, 786).Add(out screen.levelText),
                    Title("").Term(headers[0]).Pin(Align.Center, 0, 720).Get(out screen.headerText),
                    (outcome ?? Box()).Pin(Align.Center, 0, outcomeY)),
                Box("Board").Size(boardSide, boardSide).Pin(Align.Center, 0, boardY).Add(out screen.snapshotHolder).Add(out screen.boardTravel),
                ShareButtonUI.Build().Pin(Align.Center, 400, 720).Get(out screen.shareButton),
                buildChoices(screen).Named("Choices").Add(out CanvasGroup _).Pin(Align.Center, 0, -510)));
        (light.Alpha, turning.Enabled) = (0, false);
        (screen.sparks.StartSpeed, screen.sparks.StartLifetime, screen.sparks.StartSize) = (800, 0.9f, 52);
        page.Get<Animator>()!.Graph = motion;
        screen.boardTravel.cells = screen.boardTravel.Rectangle;
        size.neededHeight = Height;
        screen.specialStyleState = new() { { SpecialLevelConfig.StyleVariant.None, [] }, { SpecialLevelConfig.StyleVariant.Fire, fire } };
        screen.headerMessages = headers;
        // Only a picture has no numbers, and its game ends without an animation.
        screen.lookSeconds = outcome is null ? 0.5f : 0;
        screen.scoreText = page.GetInChildren<CorvantisValueLabel>(inactive: true);
        screen.tilesCollectPanel = page.GetInChildren<TilesCollectCounterPanel>(inactive: true);
        screen.targetScoreSlider = page.GetInChildren<TargetScoreSlider>(inactive: true);
        screen.scoreText?.onValueChanged.Wire(screen, static s => s.TickCount());
        return page;
    }

    /// <summary>The score with the best one below it, or with a crown where it is the best.</summary>
    static SceneObject Score(bool isBest)
    {
        var score = Title("0", Huge).Named("Score").Counting();
        score.Get<CorvantisValueLabel>()!.duration = CountSeconds;
        var crown = Art(Icons.Crown).Tinted(Gold);
        return Column(score, isBest ? crown.Size(72, 72) : Row(
            crown, Text("Best").Tinted(QuietInk).Term("Result/Best"), Title("0", Medium).Add(out MaxScoreCurrencyNotificationDisplayer _)
        ).AsRow(spacing: 18)).AsColumn(spacing: 0);
    }

    /// <summary>How far the player came.</summary>
    static SceneObject? Goal(GameLogic.ScoreMode mode) => mode switch
    {
        GameLogic.ScoreMode.TargetScore => TargetScoreSlider.Build(scoreY: 110),
        GameLogic.ScoreMode.TilesCollect => TilesCollectCounterPanel.Build(),
        _ => null,
    };

    static SceneObject NewGame(EndGameScreen screen) => Choices(
        MainButton("Play again", size: Large).Term("Result/NewGame").Width(500).OnClick(screen, static s => s.OnClickNewGame()),
        QuietButton("Home", Icons.Home).Term("Result/Home").OnClick(screen, static s => s.OnBackButton()));

    static SceneObject Retry(EndGameScreen screen) => Choices(
        MainButton("Try again", size: Large).Term("Result/Retry").Width(500).OnClick(screen, static s => s.OnClickRetry()),
        QuietButton("Home", Icons.Home).Term("Result/Home").OnClick(screen, static s => s.OnBackButton()));

    /// <summary>To go on is what a player wants who has just lost.</summary>
    static SceneObject PlayOn(EndGameScreen screen) => Choices(
        PlayOnButton.Build().Get(out screen.playOnButton),
        Row(
            QuietButton("Try again").Term("Result/Retry").OnClick(screen, static s => s.OnClickRetry()),
            QuietButton("Home", Icons.Home).Term("Result/Home").OnClick(screen, static s => s.OnBackButton())));

    static SceneObject Onward(EndGameScreen screen) => Choices(
        MainButton("Continue", size: Large).Term("Result/Continue").Width(500).OnClick(screen, static s => s.OnBackButton()),
        QuietButton("Once more", Icons.Restart).Term("Result/Repeat").OnClick(screen, static s => s.OnClickRetry()));

    static SceneObject Choices(SceneObject main, SceneObject other) => Column(main.Height(142), other).AsColumn(spacing: 36);

    /// <summary>The board of the game shrinks into its place while everything else comes. Light follows what is to be celebrated.</summary>
    static AnimatorGraph Motion(float? lightAt)
    {
        const string content = "Things/Content/";
        const float length = 0.7f;
        var opening = new Clip("Opening", length)
            .Alpha("Ground", new(0, 0), new(0.2f, 1))
            .Float<BoardSnapshot>(content + "Board", static board => board.Colour, static (board, value) => board.Colour = value,
                new(0, 0), new(0.12f, 0), new(0.6f, 1, Ease.Linear))
            .Alpha(content + "Outcome", new(0, 0), new(0.36f, 0), new(0.54f, 1))
            .Alpha(content + "Choices", new(0, 0), new(0.4f, 0), new(0.6f, 1))
            .Call<EndGameScreen>(CountAt, static s => s.CountScore());
        BoardTravel.Lead(opening, content + "Board", new(0, 0), new(0.12f, 0), new(0.6f, 1, Ease.InOutCubic));
        if (lightAt is not { } at) return PageMotion(opening);
        at -= length;
        return PageMotion(opening, idle: new Clip("Idle", at + LightSeconds)
            .Alpha(content + "Light", new(0, 0), new(at, 0), new(at + 0.6f, 0.85f))
            .Turn(content + "Light/Rays", new(0, 0), new(at, 0), new(at + LightSeconds, -90))
            .Call<EndGameScreen>(at, static s => s.Celebrate()));
    }
}
