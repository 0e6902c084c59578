using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

// The forms of this screen: a template for each way in which a game can end. They differ in the parts that are created
// here, while EndGameScreen.Template.cs puts the parts together and animates them.
public sealed partial class EndGameScreen
{
    enum Ending { Won, Lost, CanPlayOn }

    /// <summary>The high scores that a classic game can beat, each with a form of its own.</summary>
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
    static readonly GameLogic.ScoreMode[] levelGoals =
        [GameLogic.ScoreMode.TargetScore, GameLogic.ScoreMode.TilesCollect];

    public static void Register()
    {
        RegisterClassicForms();
        foreach (var mode in levelModes)
        {
            foreach (var goal in levelGoals) RegisterLevelForms(mode, goal);
        }
        RegisterPictureForm(isWon: true);
        RegisterPictureForm(isWon: false);
    }

    static void RegisterClassicForms()
    {
        RegisterForm(nameof(EndGameScreen), static name => BuildClassic(name, ScoreInfo.ScoreType.None));
        DebugNavigationOpenScreen.BindScreen(static () => DebugGame.End(GameLogic.ScoreMode.Basic, win: false));

        foreach (var record in records)
        {
            RegisterForm(NameOf(record), name => BuildClassic(name, record));
            DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(GameLogic.ScoreMode.Basic, win: false, record));
        }

        var playOnForm = NameOf(GameLogic.GameMode.Classic, GameLogic.ScoreMode.Basic, Ending.CanPlayOn);
        RegisterForm(playOnForm, static name => BuildClassic(name, ScoreInfo.ScoreType.None, canPlayOn: true));
    }

    static void RegisterLevelForms(GameLogic.GameMode mode, GameLogic.ScoreMode goal)
    {
        foreach (var ending in Enum.GetValues<Ending>())
        {
            // Lost bonus levels cannot be continued.
            if (mode == GameLogic.GameMode.BonusLevel && ending == Ending.CanPlayOn) continue;
            RegisterForm(NameOf(mode, goal, ending), name => BuildLevel(name, mode, goal, ending));
        }

        DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(goal, win: true, mode: mode));
        DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(goal, win: false, mode: mode));
    }

    static void RegisterPictureForm(bool isWon)
    {
        var ending = isWon ? Ending.Won : Ending.Lost;
        var form = NameOf(GameLogic.GameMode.Minigame, GameLogic.ScoreMode.ShapeFill, ending);
        RegisterForm(form, name => BuildPicture(name, isWon));
        DebugNavigationOpenScreen.BindScreen(() => DebugGame.End(GameLogic.ScoreMode.ShapeFill, isWon));
    }

    /// <summary>Returns the template for the game's ending, or null to use the default one.</summary>
    public override SceneObject? ScreenTemplateOverride(GameFinalResult? result)
    {
        if (result is null) return null;

        var canPlayOn = !result.Success && result.Game.GameIntent.PlayOnIsAvailable;
        var form = canPlayOn ? Find(Ending.CanPlayOn) : null;
        form ??= Find(result.Success ? Ending.Won : Ending.Lost);

        // Finished classic games have a form for each record instead.
        return form ?? Templates.Find(NameOf(result.HighScoreType));

        SceneObject? Find(Ending ending) => Templates.Find(NameOf(result.GameMode, result.Mode, ending));
    }

    static void RegisterForm(string name, Func<string, SceneObject> build) =>
        Templates.Register<EndGameScreen>(name, () => build(name));

    static string NameOf(ScoreInfo.ScoreType record) => $"EndGameScreen{record}";
    static string NameOf(GameLogic.GameMode mode, GameLogic.ScoreMode goal, Ending ending) =>
        $"EndGameScreen{mode}{goal}{ending}";

    /// <param name="record">The high score that the game has beaten, if any.</param>
    static SceneObject BuildClassic(string name, ScoreInfo.ScoreType record, bool canPlayOn = false)
    {
        string[] headers = record == ScoreInfo.ScoreType.None
            ? ["Result/Done/1", "Result/Done/2", "Result/Done/3"]
            : [$"Result/Record/{record}"];
        var motion = record switch
        {
            ScoreInfo.ScoreType.None => quietMotion,
            ScoreInfo.ScoreType.AllTime => allTimeRecordMotion,
            _ => periodRecordMotion,
        };
        var layout = record == ScoreInfo.ScoreType.AllTime ? crownLayout : scoreLayout;

        var screen = CreateScreen(name, headers, motion);
        var score = Score(screen, record);
        var choices = canPlayOn ? PlayOnChoices(screen, HomeButton(screen)) : NewGameChoices(screen);
        return AddContent(screen, layout, isWon: false, caption: Nothing(), score, choices);
    }

    static SceneObject BuildLevel(string name, GameLogic.GameMode mode, GameLogic.ScoreMode goal, Ending ending)
    {
        var isWon = ending == Ending.Won;
        string[] headers = isWon ? ["Result/Won/1", "Result/Won/2"] : ["Result/Lost/1", "Result/Lost/2"];
        var layout = goal == GameLogic.ScoreMode.TargetScore ? targetScoreLayout : tilesLayout;
        // The offer to continue a journey level needs more space below the board.
        var hasJourneyOffer = mode == GameLogic.GameMode.Journey && ending == Ending.CanPlayOn;
        if (hasJourneyOffer) layout = layout with { Height = 2020 };

        var screen = CreateScreen(name, headers, isWon ? festiveMotion : quietMotion);
        var caption = Caption(screen, mode, isWon);
        var goals = Goals(screen, goal);
        var choices = ChoicesAfter(screen, mode, ending);
        return AddContent(screen, layout, isWon, caption, goals, choices);
    }

    static SceneObject BuildPicture(string name, bool isWon)
    {
        string[] headers = isWon ? ["Result/Picture"] : ["Result/Lost/1", "Result/Lost/2"];
        var screen = CreateScreen(name, headers, isWon ? festiveMotion : quietMotion);
        var choices = isWon ? PictureWonChoices(screen) : PictureLostChoices(screen);
        return AddContent(screen, pictureLayout, isWon, caption: Nothing(), outcome: Nothing(), choices);
    }

    /// <summary>
    /// Creates the score, with the all-time high score below it. If the score itself is the new all-time high score, it
    /// has a crown above it instead. A new high score of any period is shown with its percentile, if available.
    /// </summary>
    static SceneObject Score(EndGameScreen screen, ScoreInfo.ScoreType record)
    {
        var score = Title("0", Huge).Named("Score").Counting().Get(out screen.scoreText);
        screen.scoreText.duration = CountSeconds;
        screen.scoreText.onValueChanged.Wire(screen, static s => s.PlayCountTick());

        var parts = record == ScoreInfo.ScoreType.AllTime ? Column(GoldenCrown(150), score) : Column(score, Best());
        var column = parts.Named("Outcome").AsColumn(spacing: 0);
        return record == ScoreInfo.ScoreType.None ? column : column.With(PercentilesUIEndgamePopupView.Build(record));
    }

    /// <summary>Creates the line with the all-time high score.</summary>
    static SceneObject Best()
    {
        var crown = Art(Icons.Crown).Tinted(Gold);
        var text = Text("Best").Tinted(QuietInk).Term("Result/Best");
        var number = Title("0", Medium).Add(out MaxScoreCurrencyNotificationDisplayer _);
        return Row(crown, text, number).AsRow(spacing: 18);
    }

    /// <summary>Creates the level's goals and the player's progress towards them.</summary>
    static SceneObject Goals(EndGameScreen screen, GameLogic.ScoreMode goal)
    {
        if (goal == GameLogic.ScoreMode.TilesCollect)
        {
            return TilesCollectCounterPanel.Build(y: -56).Get(out screen.tilesCollectPanel);
        }

        // Levels with a target score can have tiles to collect as well.
        return TargetScoreSlider.Build(scoreY: 110)
            .Get(out screen.targetScoreSlider).Get(out screen.tilesCollectPanel);
    }

    /// <summary>Creates the line with the level number, which daily challenges do not have.</summary>
    static SceneObject Caption(EndGameScreen screen, GameLogic.GameMode mode, bool isWon)
    {
        if (mode == GameLogic.GameMode.DailyChallenge) return Nothing();

        var level = Text("").Tinted(QuietInk).Term("Result/Level").Add(out screen.levelText);
        var canPassBest = mode == GameLogic.GameMode.Journey && isWon;
        return canPassBest ? Row(level, PassedLevelBadge(screen)).AsRow(spacing: 18) : level;
    }

    /// <summary>Creates the badge for passing the best level of an earlier journey.</summary>
    static SceneObject PassedLevelBadge(EndGameScreen screen)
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
        screen.bestLevelBadges = [badge];
        return whole;
    }

    static SceneObject Nothing() => Box();

    static SceneObject ChoicesAfter(EndGameScreen screen, GameLogic.GameMode mode, Ending ending)
    {
        var isChallenge = mode == GameLogic.GameMode.DailyChallenge;
        return ending switch
        {
            Ending.Won => isChallenge ? ChallengeWonChoices(screen) : LevelWonChoices(screen),
            Ending.Lost => isChallenge ? ChallengeLostChoices(screen) : LevelLostChoices(screen),
            _ => PlayOnChoices(screen, exitButton: isChallenge ? HomeButton(screen) : MapButton(screen)),
        };
    }

    static SceneObject NewGameChoices(EndGameScreen screen)
    {
        var newGameButton = MainButton("Play again", size: Large).Term("Result/NewGame").Width(500)
            .OnClick(screen, static s => s.OnClickNewGame());
        var challengeButton = ButtonDailyChallenge.Build().OnClick(screen, static s => s.OnClickDailyChallenge())
            .Hidden().Get(out screen.dailyChallengeButton);
        screen.dailyChallengeButtonState = new() { { Bool.False }, { Bool.True, challengeButton } };
        return Choices(newGameButton, Row(challengeButton, HomeButton(screen)));
    }

    static SceneObject LevelLostChoices(EndGameScreen screen) =>
        Choices(RetryButton(screen), MapButton(screen), PlayerCount(screen));

    static SceneObject ChallengeLostChoices(EndGameScreen screen) =>
        Choices(RetryButton(screen), HomeButton(screen));

    static SceneObject PictureLostChoices(EndGameScreen screen)
    {
        var continueButton = QuietButton("Continue").Term("Result/Continue")
            .OnClick(screen, static s => s.OnClickContinue());
        return Choices(RetryButton(screen), continueButton);
    }

    /// <summary>Creates the choices after a lost game that can be continued.</summary>
    static SceneObject PlayOnChoices(EndGameScreen screen, SceneObject exitButton)
    {
        var playOnButton = PlayOnButton.Build().Get(out screen.playOnButton);
        var retryButton = QuietButton("Try again").Term("Result/Retry")
            .OnClick(screen, static s => s.OnClickRetry());
        return Choices(playOnButton, Row(retryButton, exitButton), PlayerCount(screen));
    }

    /// <summary>Creates the choices after a won journey or bonus level.</summary>
    static SceneObject LevelWonChoices(EndGameScreen screen)
    {
        // Only one of these two is visible. OnClickPlayNextLevel opens the level or the map accordingly.
        var nextButton = MainButton("Next level", size: Large).Term("Result/NextLevel").Width(500)
            .OnClick(screen, static s => s.OnClickPlayNextLevel());
        var toMapButton = MainButton("Go to map", size: Large).Term("Result/ToMap").Width(500)
            .OnClick(screen, static s => s.OnClickPlayNextLevel());
        var mapButton = MapButton(screen);
        screen.continuationButtonsState = new()
        {
            { Bool.False, nextButton, mapButton },
            { Bool.True, toMapButton },
        };
        return Choices(Row(nextButton, toMapButton), mapButton, PlayerCount(screen));
    }

    static SceneObject ChallengeWonChoices(EndGameScreen screen)
    {
        var gem = Box("Gem").Size(96, 96);
        var button = MainButton("Go to calendar", size: Large).Term("Result/ToCalendar").With(gem)
            .OnClick(screen, static s => s.OnClickCollectButton());
        gem.MoveFirst();   // to the left of the text
        screen.gemParents = [gem];
        return Choices(button, HomeButton(screen));
    }

    static SceneObject PictureWonChoices(EndGameScreen screen)
    {
        var continueButton = MainButton("Continue", size: Large).Term("Result/Continue").Width(500)
            .OnClick(screen, static s => s.OnClickContinue());
        var replayButton = QuietButton("Replay", Icons.Restart).Term("Result/Repeat")
            .OnClick(screen, static s => s.OnClickRetry());
        return Choices(continueButton, replayButton);
    }

    static SceneObject RetryButton(EndGameScreen screen) =>
        MainButton("Try again", size: Large).Term("Result/Retry").Width(500)
            .OnClick(screen, static s => s.OnClickRetry());

    static SceneObject HomeButton(EndGameScreen screen) =>
        QuietButton("Home", Icons.Home).Term("Result/Home").OnClick(screen, static s => s.OnBackButton());

    static SceneObject MapButton(EndGameScreen screen) =>
        QuietButton("Map", Icons.Flag).Term("Result/Map").OnClick(screen, static s => s.OnClickMap());

    /// <summary>Creates the line with the number of other players on the level.</summary>
    static SceneObject PlayerCount(EndGameScreen screen) =>
        SocialValidationSticker.Build().Get(out screen.socialValidationSticker);

    /// <summary>Puts the choices below one another and makes the buttons of the main one taller.</summary>
    static SceneObject Choices(SceneObject main, params ReadOnlySpan<SceneObject> others)
    {
        foreach (var button in main.GetAllInChildren<Button>(withInactive: true)) button.Object.Height(142);
        return Column(main).With(others).AsColumn(spacing: 30);
    }
}
