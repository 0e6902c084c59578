using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

// The templates for the different ways in which a game can end.
public sealed partial class EndGameScreen
{
    enum Ending { Won, Lost, CanPlayOn }

    static readonly ScoreInfo.ScoreType[] records =
    [
        ScoreInfo.ScoreType.Today, ScoreInfo.ScoreType.ThisWeek, ScoreInfo.ScoreType.ThisMonth, ScoreInfo.ScoreType.ThisYear,
        ScoreInfo.ScoreType.AllTime,
    ];
    static readonly GameLogic.GameMode[] levelModes =
        [GameLogic.GameMode.Journey, GameLogic.GameMode.BonusLevel, GameLogic.GameMode.DailyChallenge];
    static readonly GameLogic.ScoreMode[] goals = [GameLogic.ScoreMode.TargetScore, GameLogic.ScoreMode.TilesCollect];

    public static void Register()
    {
        Templates.Register<EndGameScreen>("EndGameScreen", static () => BuildClassic("EndGameScreen", ScoreInfo.ScoreType.None, NewGame));
        DebugNavigationOpenScreen.BindScreen(static () => DebugGame.End(GameLogic.ScoreMode.Basic, win: false));
        foreach (var record in records)
        {
            Register(NameOf(record), name => BuildClassic(name, record, NewGame));
            DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(GameLogic.ScoreMode.Basic, win: false, record));
        }
        Register(NameOf(GameLogic.GameMode.Classic, GameLogic.ScoreMode.Basic, Ending.CanPlayOn),
            static name => BuildClassic(name, ScoreInfo.ScoreType.None, static screen => PlayOn(screen, Home(screen))));
        foreach (var mode in levelModes)
        {
            foreach (var goal in goals)
            {
                foreach (var ending in Enum.GetValues<Ending>())
                {
                    if (mode != GameLogic.GameMode.BonusLevel || ending != Ending.CanPlayOn)   // lost bonus levels cannot be continued
                    {
                        Register(NameOf(mode, goal, ending), name => BuildLevel(name, mode, goal, ending));
                    }
                }
                DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(goal, win: true, mode: mode));
                DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(goal, win: false, mode: mode));
            }
        }
        foreach (var ending in (Ending[])[Ending.Won, Ending.Lost])
        {
            Register(NameOf(GameLogic.GameMode.Minigame, GameLogic.ScoreMode.ShapeFill, ending), name => BuildPicture(name, ending));
            DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(GameLogic.ScoreMode.ShapeFill, ending == Ending.Won));
        }
    }

    /// <summary>Returns the template for the game's ending, or null to use the default one.</summary>
    public override SceneObject? ScreenTemplateOverride(GameFinalResult? result)
    {
        if (result is null) return null;
        var form = result.Success ? Find(Ending.Won)
            : (result.Game.GameIntent.PlayOnIsAvailable ? Find(Ending.CanPlayOn) : null) ?? Find(Ending.Lost);
        return form ?? Templates.Find(NameOf(result.HighScoreType));

        SceneObject? Find(Ending ending) => Templates.Find(NameOf(result.GameMode, result.Mode, ending));
    }

    static void Register(string name, Func<string, SceneObject> build) => Templates.Register<EndGameScreen>(name, () => build(name));

    static string NameOf(ScoreInfo.ScoreType record) => $"EndGameScreen{record}";
    static string NameOf(GameLogic.GameMode mode, GameLogic.ScoreMode goal, Ending ending) => $"EndGameScreen{mode}{goal}{ending}";

    static SceneObject BuildClassic(string name, ScoreInfo.ScoreType beaten, Func<EndGameScreen, SceneObject> choices)
    {
        string[] headers = beaten == ScoreInfo.ScoreType.None
            ? ["Result/Done/1", "Result/Done/2", "Result/Done/3"] : [$"Result/Record/{beaten}"];
        var motion = beaten switch
        {
            ScoreInfo.ScoreType.None => quietMotion,
            ScoreInfo.ScoreType.AllTime => allTimeRecordMotion,
            _ => periodRecordMotion,
        };
        return Build(name, caption: null, headers, Score(beaten), motion, choices);
    }

    static SceneObject BuildLevel(string name, GameLogic.GameMode mode, GameLogic.ScoreMode goal, Ending ending)
    {
        var isWon = ending == Ending.Won;
        var outcome = goal == GameLogic.ScoreMode.TargetScore
            ? TargetScoreSlider.Build(scoreY: 110) : TilesCollectCounterPanel.Build(y: -56);
        return Build(
            name, Caption(mode, isWon), isWon ? ["Result/Won/1", "Result/Won/2"] : ["Result/Lost/1", "Result/Lost/2"], outcome,
            isWon ? festiveMotion : quietMotion, ending switch
            {
                Ending.CanPlayOn => screen => PlayOn(screen, mode == GameLogic.GameMode.Journey ? Map(screen) : Home(screen)),
                Ending.Lost => mode == GameLogic.GameMode.DailyChallenge ? RetryChallenge : RetryLevel,
                _ => mode == GameLogic.GameMode.DailyChallenge ? ToCalendar : NextLevel,
            }, mode == GameLogic.GameMode.Journey && ending == Ending.CanPlayOn ? OfferHeight : Height);
    }

    static SceneObject BuildPicture(string name, Ending ending) => ending == Ending.Won
        ? Build(name, caption: null, ["Result/Picture"], outcome: null, festiveMotion, FinishPicture)
        : Build(name, caption: null, ["Result/Lost/1", "Result/Lost/2"], outcome: null, quietMotion, RetryPicture);

    /// <summary>
    /// Creates the score, with the all-time high score below it. If the score itself is the new all-time high score, it
    /// has a crown above it instead. A new high score of any period is shown with its percentile, if available.
    /// </summary>
    static SceneObject Score(ScoreInfo.ScoreType beaten)
    {
        var score = Title("0", Huge).Named("Score").Counting();
        score.Get<CorvantisValueLabel>()!.duration = CountSeconds;
        var column = (beaten == ScoreInfo.ScoreType.AllTime ? Column(GoldenCrown(150), score) : Column(score, Row(
            Art(Icons.Crown).Tinted(Gold), Text("Best").Tinted(QuietInk).Term("Result/Best"),
            Title("0", Medium).Add(out MaxScoreCurrencyNotificationDisplayer _)
        ).AsRow(spacing: 18))).Named("Result").AsColumn(spacing: 0);
        return beaten == ScoreInfo.ScoreType.None ? column : column.With(PercentilesUIEndgamePopupView.Build(beaten));
    }

    static SceneObject? Caption(GameLogic.GameMode mode, bool isWon)
    {
        if (mode == GameLogic.GameMode.DailyChallenge) return null;
        var level = Text("").Tinted(QuietInk).Term("Result/Level").Add(out TextParameters _);
        return mode == GameLogic.GameMode.Journey && isWon ? Row(level, PassedLevelBadge()).AsRow(spacing: 18) : level;
    }

    /// <summary>Creates the badge for passing the best level of an earlier journey.</summary>
    static SceneObject PassedLevelBadge()
    {
        var whole = Row(
            Art(Icons.Flag).Tinted(Gold).Size(44, 44), Text("").Tinted(QuietInk).Term("Result/Further/Last").Get(out SceneObject last),
            Text("").Tinted(QuietInk).Term("Result/Further/Ever").Get(out SceneObject ever))
            .AsRow(spacing: 12).Hidden().Add(out BestLevelBadge badge);
        badge.bestLevelBadgeState = new()
        {
            { BestLevelBadgeState.None }, { BestLevelBadgeState.PreviousBest, whole, last }, { BestLevelBadgeState.BestEver, whole, ever },
        };
        return whole;
    }

    static SceneObject NewGame(EndGameScreen screen)
    {
        var choices = Choices(
            MainButton("Play again", size: Large).Term("Result/NewGame").Width(500).OnClick(screen, static s => s.OnClickNewGame()),
            Row(
                ButtonDailyChallenge.Build().OnClick(screen, static s => s.OnClickDailyChallenge())
                    .Hidden().Get(out screen.dailyChallengeButton),
                Home(screen)));
        screen.dailyChallengeButtonState = new() { { Bool.False }, { Bool.True, screen.dailyChallengeButton.Object } };
        return choices;
    }

    static SceneObject RetryLevel(EndGameScreen screen) => Choices(Retry(screen), Map(screen), PlayerCount(screen));
    static SceneObject RetryChallenge(EndGameScreen screen) => Choices(Retry(screen), Home(screen));
    static SceneObject RetryPicture(EndGameScreen screen) => Choices(
        Retry(screen), QuietButton("Continue").Term("Result/Continue").OnClick(screen, static s => s.OnClickContinue()));

    /// <summary>Creates the choices after a lost game that can be continued.</summary>
    static SceneObject PlayOn(EndGameScreen screen, SceneObject exitButton) => Choices(
        PlayOnButton.Build().Get(out screen.playOnButton),
        Row(QuietButton("Try again").Term("Result/Retry").OnClick(screen, static s => s.OnClickRetry()), exitButton), PlayerCount(screen));

    /// <summary>
    /// Creates the choices after a won journey or bonus level. The main button opens either the next level or the map.
    /// </summary>
    static SceneObject NextLevel(EndGameScreen screen)
    {
        var choices = Choices(
            Row(
                MainButton("Next level", size: Large).Term("Result/NextLevel")
                    .Width(500).OnClick(screen, static s => s.OnClickPlayNextLevel())
                    .Get(out SceneObject next),
                MainButton("Go to map", size: Large).Term("Result/ToMap").Width(500).OnClick(screen, static s => s.OnClickPlayNextLevel())
                    .Get(out SceneObject toMap)),
            Map(screen).Get(out SceneObject map), PlayerCount(screen));
        screen.continuationButtonsState = new() { { Bool.False, next, map }, { Bool.True, toMap } };
        return choices;
    }

    static SceneObject ToCalendar(EndGameScreen screen)
    {
        var button = MainButton("Go to calendar", size: Large).Term("Result/ToCalendar")
            .With(Box("Gem").Size(96, 96).Get(out SceneObject gem))
            .OnClick(screen, static s => s.OnClickCollectButton());
        gem.MoveFirst();
        screen.gemParents = [gem];
        return Choices(button, Home(screen));
    }

    static SceneObject FinishPicture(EndGameScreen screen) => Choices(
        MainButton("Continue", size: Large).Term("Result/Continue").Width(500).OnClick(screen, static s => s.OnClickContinue()),
        QuietButton("Replay", Icons.Restart).Term("Result/Repeat").OnClick(screen, static s => s.OnClickRetry()));

    static SceneObject Retry(EndGameScreen screen) =>
        MainButton("Try again", size: Large).Term("Result/Retry").Width(500).OnClick(screen, static s => s.OnClickRetry());
    static SceneObject Home(EndGameScreen screen) =>
        QuietButton("Home", Icons.Home).Term("Result/Home").OnClick(screen, static s => s.OnBackButton());
    static SceneObject Map(EndGameScreen screen) =>
        QuietButton("Map", Icons.Flag).Term("Result/Map").OnClick(screen, static s => s.OnClickMap());
    static SceneObject PlayerCount(EndGameScreen screen) => SocialValidationSticker.Build().Get(out screen.socialValidationSticker);

    static SceneObject Choices(SceneObject main, params ReadOnlySpan<SceneObject> others)
    {
        foreach (var button in main.GetAllInChildren<Button>(withInactive: true)) button.Object.Height(142);
        return Column(main).With(others).AsColumn(spacing: 30);
    }
}
