namespace Zorvane.Scripts.DebugTools;

/// <summary>Starts and ends games, so that testers can see screens that only appear during or after a game.</summary>
public static class DebugGame
{
    /// <summary>All score modes that a game can have.</summary>
    public static readonly IReadOnlyList<GameLogic.ScoreMode> Goals =
    [
        GameLogic.ScoreMode.Basic,
        GameLogic.ScoreMode.TargetScore,
        GameLogic.ScoreMode.TilesCollect,
        GameLogic.ScoreMode.ShapeFill,
    ];

    const string Source = "Debug";
    const int ClassicScore = 1240;

    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    /// <summary>
    /// Opens a game and completes when the player can make a move. The player's saved classic game is not affected.
    /// </summary>
    /// <param name="mode">The mode of the level. Journey levels can be continued after a loss.</param>
    public static async Task<GameControllerVexo> Open(
        GameLogic.ScoreMode goal, GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel)
    {
        if (goal == GameLogic.ScoreMode.ShapeFill) Scene.Container.Resolve<IMinigamesManager>().OpenNext();
        else Navigation.PushNewGameWithoutAD(CreateIntent(goal, mode));

        var game = Navigation.Stack.OfType<GameScreen>().Last().GameController;
        var isReady = false;
        GameControllerVexo.GameCycleEvents.GameStartSequenceCompleted += OnStartSequenceCompleted;
        try { await WaitDuringGame(game, () => isReady); }
        finally { GameControllerVexo.GameCycleEvents.GameStartSequenceCompleted -= OnStartSequenceCompleted; }
        return game;

        void OnStartSequenceCompleted() => isReady = true;
    }

    /// <summary>Opens a game, ends it as won or lost, and completes when the result is shown.</summary>
    public static async Task<EndGameScreen> End(
        GameLogic.ScoreMode goal,
        bool win,
        ScoreInfo.ScoreType record = ScoreInfo.ScoreType.None,
        GameLogic.GameMode mode = GameLogic.GameMode.BonusLevel)
    {
        var game = await Open(goal, mode);
        game.scoringController.LastBeatenScoreType = record;
        SimulateProgress(game, win);
        game.DebugEndGame(win);
        await WaitDuringGame(game, static () => Navigation.Stack is [.., EndGameScreen]);
        return (EndGameScreen)Navigation.Stack[^1];
    }

    /// <summary>
    /// Sets the score and the number of collected tiles. If there are targets for these, they are fully reached for a
    /// win, and half reached for a loss.
    /// </summary>
    static void SimulateProgress(GameControllerVexo game, bool win)
    {
        var state = game.GetState()!;
        state.Score = ClassicScore;
        foreach (var goal in game.PopupGameStartIntent.WinProcessors)
        {
            if (goal is TargetScoreWinProcessor score) state.Score = Reach(score.ScoreToWin);
            else if (goal is TilesCollectWinProcessor tiles)
            {
                foreach (var (tile, amount) in tiles.WinConditions) state.RecordTileCollection(tile, Reach(amount));
            }
        }

        int Reach(int target) => win ? target : target / 2;
    }

    /// <summary>
    /// Waits until the condition is met. If the tester closes the game first, throws in order to cancel all remaining
    /// steps.
    /// </summary>
    static async Task WaitDuringGame(GameControllerVexo game, Func<bool> condition)
    {
        while (!condition())
        {
            if (!game.screen.IsOpen()) throw new OperationCanceledException("The game was closed");
            await Time.NextFrame();
        }
    }

    /// <summary>Creates the intent for the tutorial in the player's first game.</summary>
    public static GameIntent CreateTutorialIntent() => new()
    {
        Info = Scene.Container.Resolve<ClassicGameUtil>().CreateGameInfo(),
        NewGame = true,
        Tutorial = true,
        ScreenName = Source,
    };

    static GameIntent CreateIntent(GameLogic.ScoreMode goal, GameLogic.GameMode levelMode)
    {
        var intent = goal switch
        {
            GameLogic.ScoreMode.TargetScore => CreateLevelIntent("Heart", levelMode),
            GameLogic.ScoreMode.TilesCollect => CreateLevelIntent("Gems", levelMode),
            _ => CreateClassicIntent(),
        };
        if (levelMode == GameLogic.GameMode.DailyChallenge)
        {
            intent.Challenge = ZorvaneDailyChallengeManager.Instance.GetTodayChallenge();
            intent.GemsConfig = ZorvaneDailyChallengeGemsHolder.GetGemsConfig();
        }
        intent.NewGame = true;
        intent.ForceRestrictShowPopupGameStart = true;
        intent.SkipPopups = true;

        foreach (var key in intent.Info!.GameLogicComponentsProvider.GetAvailableForTutorialMechanics())
        {
            ZorvaneTutorialManager.SeeTutorial(key);
        }
        return intent;
    }

    static GameIntent CreateLevelIntent(string level, GameLogic.GameMode mode) =>
        Scene.Container.Resolve<SampleLevels>().CreateIntent(level, Source, mode);

    static GameIntent CreateClassicIntent() => new()
    {
        Info = Scene.Container.Resolve<ClassicGameUtil>().CreateGameInfo(),
        State = Scene.Container.Resolve<IGameStateSaveFactory>().Create("game_debug", new()),
        ScreenName = Source,
    };
}
