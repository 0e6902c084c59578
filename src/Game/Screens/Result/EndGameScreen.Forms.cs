using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

// The templates for the different ways in which a game can end.
public sealed partial class EndGameScreen
{
    enum Ending { Won, Lost, CanPlayOn }

    static readonly ScoreInfo.ScoreType[] records =
    [
        ScoreInfo.ScoreType.Today,
        ScoreInfo.ScoreType.ThisWeek,
        ScoreInfo.ScoreType.ThisMonth,
        ScoreInfo.ScoreType.ThisYear,
        ScoreInfo.ScoreType.AllTime,
    ];
    static readonly GameLogic.GameMode[] levelModes =
        [GameLogic.GameMode.Journey, GameLogic.GameMode.BonusLevel, GameLogic.GameMode.DailyChallenge];
    static readonly GameLogic.ScoreMode[] goals = [GameLogic.ScoreMode.TargetScore, GameLogic.ScoreMode.TilesCollect];

    public static void Register()
    {
        RegisterClassicForms();
        foreach (var mode in levelModes)
        {
            foreach (var goal in goals) RegisterLevelForms(mode, goal);
        }
        RegisterPictureForm(Ending.Won);
        RegisterPictureForm(Ending.Lost);
    }

    static void RegisterClassicForms()
    {
        Register("EndGameScreen", static name => BuildClassic(name, ScoreInfo.ScoreType.None, NewGame));
        DebugNavigationOpenScreen.BindScreen(static () => DebugGame.End(GameLogic.ScoreMode.Basic, win: false));

        foreach (var record in records)
        {
            Register(NameOf(record), name => BuildClassic(name, record, NewGame));
            DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(GameLogic.ScoreMode.Basic, win: false, record));
        }

        var offerForm = NameOf(GameLogic.GameMode.Classic, GameLogic.ScoreMode.Basic, Ending.CanPlayOn);
        Register(offerForm, static name =>
            BuildClassic(name, ScoreInfo.ScoreType.None, static screen => PlayOn(screen, Home(screen))));
    }

    static void RegisterLevelForms(GameLogic.GameMode mode, GameLogic.ScoreMode goal)
    {
        foreach (var ending in Enum.GetValues<Ending>())
        {
            // Lost bonus levels cannot be continued.
            if (mode == GameLogic.GameMode.BonusLevel && ending == Ending.CanPlayOn) continue;
            Register(NameOf(mode, goal, ending), name => BuildLevel(name, mode, goal, ending));
        }

        DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(goal, win: true, mode: mode));
        DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(goal, win: false, mode: mode));
    }

    static void RegisterPictureForm(Ending ending)
    {
        var form = NameOf(GameLogic.GameMode.Minigame, GameLogic.ScoreMode.ShapeFill, ending);
        Register(form, name => BuildPicture(name, ending));
        DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(GameLogic.ScoreMode.ShapeFill, ending == Ending.Won));
    }

    /// <summary>Returns the template for the game's ending, or null to use the default one.</summary>
    public override SceneObject? ScreenTemplateOverride(GameFinalResult? result)
    {
        if (result is null) return null;

        SceneObject? form;
        if (result.Success)
        {
            form = Find(Ending.Won);
        }
        else
        {
            form = result.Game.GameIntent.PlayOnIsAvailable ? Find(Ending.CanPlayOn) : null;
            form ??= Find(Ending.Lost);
        }
        return form ?? Templates.Find(NameOf(result.HighScoreType));

        SceneObject? Find(Ending ending) => Templates.Find(NameOf(result.GameMode, result.Mode, ending));
    }

    static void Register(string name, Func<string, SceneObject> build) =>
        Templates.Register<EndGameScreen>(name, () => build(name));

    static string NameOf(ScoreInfo.ScoreType record) => $"EndGameScreen{record}";
    static string NameOf(GameLogic.GameMode mode, GameLogic.ScoreMode goal, Ending ending) =>
        $"EndGameScreen{mode}{goal}{ending}";

    static SceneObject BuildClassic(string name, ScoreInfo.ScoreType beaten, Func<EndGameScreen, SceneObject> choices)
    {
        string[] headers = beaten == ScoreInfo.ScoreType.None
            ? ["Result/Done/1", "Result/Done/2", "Result/Done/3"]
            : [$"Result/Record/{beaten}"];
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
        string[] headers = isWon ? ["Result/Won/1", "Result/Won/2"] : ["Result/Lost/1", "Result/Lost/2"];
        var outcome = goal == GameLogic.ScoreMode.TargetScore
            ? TargetScoreSlider.Build(scoreY: 110)
            : TilesCollectCounterPanel.Build(y: -56);
        var motion = isWon ? festiveMotion : quietMotion;

        var isOffer = mode == GameLogic.GameMode.Journey && ending == Ending.CanPlayOn;
        var height = isOffer ? OfferHeight : Height;
        return Build(name, Caption(mode, isWon), headers, outcome, motion, ChoicesAfter(mode, ending), height);
    }

    /// <summary>Returns the method that creates the player's choices after a level.</summary>
    static Func<EndGameScreen, SceneObject> ChoicesAfter(GameLogic.GameMode mode, Ending ending)
    {
        var isChallenge = mode == GameLogic.GameMode.DailyChallenge;
        return ending switch
        {
            Ending.CanPlayOn when mode == GameLogic.GameMode.Journey => static screen => PlayOn(screen, Map(screen)),
            Ending.CanPlayOn => static screen => PlayOn(screen, Home(screen)),
            Ending.Lost => isChallenge ? RetryChallenge : RetryLevel,
            _ => isChallenge ? ToCalendar : NextLevel,
        };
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

        var parts = beaten == ScoreInfo.ScoreType.AllTime ? Column(GoldenCrown(150), score) : Column(score, Best());
        var column = parts.Named("Result").AsColumn(spacing: 0);
        return beaten == ScoreInfo.ScoreType.None ? column : column.With(PercentilesUIEndgamePopupView.Build(beaten));
    }

    /// <summary>Creates the line with the all-time high score.</summary>
    static SceneObject Best()
    {
        var crown = Art(Icons.Crown).Tinted(Gold);
        var text = Text("Best").Tinted(QuietInk).Term("Result/Best");
        var number = Title("0", Medium).Add(out MaxScoreCurrencyNotificationDisplayer _);
        return Row(crown, text, number).AsRow(spacing: 18);
    }

    static SceneObject? Caption(GameLogic.GameMode mode, bool isWon)
    {
        if (mode == GameLogic.GameMode.DailyChallenge) return null;

        var level = Text("").Tinted(QuietInk).Term("Result/Level").Add(out TextParameters _);
        var canPassBest = mode == GameLogic.GameMode.Journey && isWon;
        return canPassBest ? Row(level, PassedLevelBadge()).AsRow(spacing: 18) : level;
    }

    /// <summary>Creates the badge for passing the best level of an earlier journey.</summary>
    static SceneObject PassedLevelBadge()
    {
        var flag = Art(Icons.Flag).Tinted(Gold).Size(44, 44);
        var last = Text("").Tinted(QuietInk).Term("Result/Further/Last");
        var ever = Text("").Tinted(QuietInk).Term("Result/Further/Ever");
        var whole = Row(flag, last, ever).AsRow(spacing: 12).Hidden().Add(out BestLevelBadge badge);
        badge.bestLevelBadgeState = new()
        {
            { BestLevelBadgeState.None },
            { BestLevelBadgeState.PreviousBest, whole, last },
            { BestLevelBadgeState.BestEver, whole, ever },
        };
        return whole;
    }

    static SceneObject NewGame(EndGameScreen screen)
    {
        var newGameButton = MainButton("Play again", size: Large).Term("Result/NewGame").Width(500)
            .OnClick(screen, static s => s.OnClickNewGame());
        var challengeButton = ButtonDailyChallenge.Build().OnClick(screen, static s => s.OnClickDailyChallenge())
            .Hidden().Get(out screen.dailyChallengeButton);
        screen.dailyChallengeButtonState = new() { { Bool.False }, { Bool.True, challengeButton } };
        return Choices(newGameButton, Row(challengeButton, Home(screen)));
    }

    static SceneObject RetryLevel(EndGameScreen screen) => Choices(Retry(screen), Map(screen), PlayerCount(screen));
    static SceneObject RetryChallenge(EndGameScreen screen) => Choices(Retry(screen), Home(screen));

    static SceneObject RetryPicture(EndGameScreen screen)
    {
        var continueButton = QuietButton("Continue").Term("Result/Continue")
            .OnClick(screen, static s => s.OnClickContinue());
        return Choices(Retry(screen), continueButton);
    }

    /// <summary>Creates the choices after a lost game that can be continued.</summary>
    static SceneObject PlayOn(EndGameScreen screen, SceneObject exitButton)
    {
        var playOnButton = PlayOnButton.Build().Get(out screen.playOnButton);
        var retryButton = QuietButton("Try again").Term("Result/Retry")
            .OnClick(screen, static s => s.OnClickRetry());
        return Choices(playOnButton, Row(retryButton, exitButton), PlayerCount(screen));
    }

    /// <summary>
    /// Creates the choices after a won journey or bonus level. The main button opens either the next level or the map.
    /// </summary>
    static SceneObject NextLevel(EndGameScreen screen)
    {
        var nextButton = MainButton("Next level", size: Large).Term("Result/NextLevel").Width(500)
            .OnClick(screen, static s => s.OnClickPlayNextLevel());
        var toMapButton = MainButton("Go to map", size: Large).Term("Result/ToMap").Width(500)
            .OnClick(screen, static s => s.OnClickPlayNextLevel());
        var mapButton = Map(screen);
        screen.continuationButtonsState = new()
        {
            { Bool.False, nextButton, mapButton },
            { Bool.True, toMapButton },
        };
        return Choices(Row(nextButton, toMapButton), mapButton, PlayerCount(screen));
    }

    static SceneObject ToCalendar(EndGameScreen screen)
    {
        var gem = Box("Gem").Size(96, 96);
        var button = MainButton("Go to calendar", size: Large).Term("Result/ToCalendar").With(gem)
            .OnClick(screen, static s => s.OnClickCollectButton());
        gem.MoveFirst();
        screen.gemParents = [gem];
        return Choices(button, Home(screen));
    }

    static SceneObject FinishPicture(EndGameScreen screen)
    {
        var continueButton = MainButton("Continue", size: Large).Term("Result/Continue").Width(500)
            .OnClick(screen, static s => s.OnClickContinue());
        var replayButton = QuietButton("Replay", Icons.Restart).Term("Result/Repeat")
            .OnClick(screen, static s => s.OnClickRetry());
        return Choices(continueButton, replayButton);
    }

    static SceneObject Retry(EndGameScreen screen) => MainButton("Try again", size: Large).Term("Result/Retry")
        .Width(500).OnClick(screen, static s => s.OnClickRetry());

    static SceneObject Home(EndGameScreen screen) =>
        QuietButton("Home", Icons.Home).Term("Result/Home").OnClick(screen, static s => s.OnBackButton());

    static SceneObject Map(EndGameScreen screen) =>
        QuietButton("Map", Icons.Flag).Term("Result/Map").OnClick(screen, static s => s.OnClickMap());

    static SceneObject PlayerCount(EndGameScreen screen) =>
        SocialValidationSticker.Build().Get(out screen.socialValidationSticker);

    static SceneObject Choices(SceneObject main, params ReadOnlySpan<SceneObject> others)
    {
        foreach (var button in main.GetAllInChildren<Button>(withInactive: true)) button.Object.Height(142);
        return Column(main).With(others).AsColumn(spacing: 30);
    }
}
