using Newtonsoft.Json;

// Setup: resuming a saved game or starting a new one. Also controls the game timer.
public sealed partial class GameControllerVexo
{
    bool IsTutorial => GameIntent.Tutorial;

    /// <summary>Whether a saved game is only resumed if its level has not changed since the game was started.</summary>
    bool UsesLevelIdentity => CurrentGameMode != GameLogic.GameMode.Classic && !IsTutorial;

    protected override void OnCreated()
    {
        screen = GetInParents<GameScreen>()!;
        tutorial = Get<GameTutorialController>()!;
    }

    protected override void OnFirstFrame()
    {
        ResetLastTargetedCoords();
        ResolveStateAndInfo();
        LoadBoard();
        LayOutScreen();
        SetUpField();
        ListenToInput();
        gameplayAnalytics.LoggingInit();
        PrepareGame();

        scoringController.Initialize(this, screen.Rectangle, GameLogicProvider.GetScoreMultiplier());
        gameGoalsViewController.Initialize(this, screen.IsNeedShowGameStartPopup());
        eventGameScreenThemedContainer.Initialize(CurrentGameMode);
        GameRewardsController = new();
        GameRewardsController.Initialize();

        Log.Guard(() => debugGesturesDetector.Value!.GestureSymbolDetected += OnDebugGesture);
        if (!IsTutorial) Log.Guard(CountGameStart);
        Log.Guard(screen.OnControllerReady);
        foreach (var action in lateInitActions) Log.Guard(action.OnLateInit);
        Initialized = true;
    }

    /// <summary>Updates the counters that determine when popups and ads may appear.</summary>
    void CountGameStart()
    {
        PopupsGeneralShowManager.IncrementGameStartNumber(CurrentGameMode);
        ZorvaneGameStartCounterBySession.Instance.IncrementGameStartCounter(GameIntent.NewGame);
        popupSequence.Value!.IncrementGameStartCount();
    }

    protected override void OnDestroyed()
    {
        if (GetState() is { } state) state.OnAvailabilityChanged -= SetAvailabilityUIState;
        Log.Guard(() => debugGesturesDetector.Value!.GestureSymbolDetected -= OnDebugGesture);
    }

    protected override void OnAppFocus(bool focused) => GameTimerStateChange(focused && EnabledState.Value);

    /// <summary>
    /// Takes the saved state and the rules of the game from the intent. Fills in defaults for whichever is missing.
    /// </summary>
    void ResolveStateAndInfo()
    {
        gameState = GameIntent.State
            ?? (IsTutorial ? gameStateSaveFactory.Create(TutorialKey, new()) : currentSavedGameState);
        GameInfo = GameIntent.Info ?? classicGameUtil.CreateGameInfo();
        if (IsTutorial) gameState.SetValue(new());   // the tutorial always starts afresh

        GameLogicProvider = GameInfo.GameLogicComponentsProvider;
        GameIntent.State = gameState;
        GameIntent.Info = GameInfo;
    }

    /// <summary>Loads the board layout. If that of a saved game cannot be loaded, a new game starts instead.</summary>
    void LoadBoard()
    {
        try
        {
            boardModel.Initialize(new(GameIntent.NewGame, IsTutorial, gameState.Value?.BoardId));
        }
        catch (Exception e) when (!GameIntent.NewGame && !IsTutorial)
        {
            ZorvaneLogger.LogError(
                $"Failed to load the saved board, starting a new game: {e.Message}", ZorvaneLogger.Context.Game);
            GameIntent.NewGame = true;
            boardModel.Initialize(new(IsNewGame: true, IsTutorial: false, BoardId: null));
        }
    }

    void LayOutScreen()
    {
        screen.ReserveBannerArea();
        gameScreenBottomContainer.InitLayout(this);
        Layout.RebuildNow(Rectangle);
    }

    /// <summary>Creates the cells of the board, and connects it to the tiles and the tutorial.</summary>
    void SetUpField()
    {
        gemsConfig = GameIntent.GemsConfig ?? gemsConfig;
        var collectionEvent = lazyCollectEventsGameIntent.Value;
        tileCreator.Initialize(gemsConfig, collectionEvent?.Objective, collectionEvent?.Assets, collectionProgressView);

        var isMinigame = CurrentGameMode == GameLogic.GameMode.Minigame;
        IRegionCreator regionCreator = isMinigame ? new RegionCreatorNoMatches() : new RegionCreator();
        fieldController.Initialize(tilesGrid.TilesCount, tileCreator, regionCreator, tilePlacementProcessors);
        tutorial.Initialize(this, fieldController);
    }

    void ListenToInput()
    {
        foreach (var figure in figureControllers)
        {
            figure.PointerUp += OnFigureReleased;
            figure.Dragging += OnFigureDragging;
            figure.DraggingChange += OnFigureDraggingChange;
        }
        EnabledState.OnChange += OnEnabledChanged;
    }

    /// <summary>Pauses or resumes the timer, and cancels the current drag when input is blocked.</summary>
    void OnEnabledChanged(bool enabled)
    {
        GameTimerStateChange(enabled);
        if (!enabled) DropDragging();
    }

    /// <summary>
    /// In the tutorial, starts the first lesson, which sets up its own board. Otherwise, sets up a regular game.
    /// </summary>
    void PrepareGame()
    {
        if (IsTutorial && tutorial.TryToStartNextTutorial()) return;
        SetupGameField(gameState.Value, forceNewGame: GameIntent.NewGame);
    }

    /// <summary>
    /// Resumes a game from its state. Starts a new one if that is not possible or <paramref name="forceNewGame"/> is
    /// set.
    /// </summary>
    public void SetupGameField(GameStateVexo? state, bool forceNewGame)
    {
        state?.MigrateData();
        ClearTiles();

        if (forceNewGame || !TryResume(state))
        {
            GameIntent.NewGame = true;
            StartNewGame();
        }

        CloseUnneededLetterBoxes(animated: false);
        // Old records may have expired since the game was saved, so its score may be a new record now.
        if (IsHighScoresRecorded()) SavesManager.StatsInfo.ChangeValue(stats => stats.CheckScoreAndSave(Score));
        gameTimer = new(GetGameLengthOnContinue());
        StateSave();
    }

    void ClearTiles()
    {
        fieldController.Clear();
        foreach (var figure in figureControllers) figure.ClearTiles(destroyObjects: true);
    }

    /// <summary>
    /// Tries to resume a saved game. Returns false if there is none, its level has changed since it was started, or the
    /// save is damaged.
    /// </summary>
    bool TryResume(GameStateVexo? state)
    {
        if (state is null || !state.IsActiveState()) return false;
        if (UsesLevelIdentity && !GameLogicProvider.CheckLevelIdentity()) return false;

        try
        {
            Resume(state);
            return true;
        }
        catch (Exception e)
        {
            ZorvaneLogger.LogError(
                $"Failed to resume the saved game, starting a new one: {e.Message}", ZorvaneLogger.Context.Game);
            ClearTiles();
            return false;
        }
    }

    void Resume(GameStateVexo state)
    {
        if (state.FieldData?.Size != fieldController.Size || state.figures.Length != figureControllers.Length)
        {
            throw new InvalidDataException($"The save does not match the board \"{boardModel.BoardConfig.BoardId}\"");
        }

        UseState(state, state.LoadRandomState());
        fieldController.LoadSavedState(state.FieldData);
        FigureBank.LoadFigures(state.figures, GetUncollectedTilesIds());
        SortFieldCells();
    }

    void StartNewGame()
    {
        gameplayAnalytics.LoggingTimeReset();
        var state = new GameStateVexo(GameLogicProvider.GetRandomSeed(), GameInfo.ScoreMode);
        UseState(state, random: new(state.Seed));

        foreach (var rule in newGameProcessors) rule.PrepareBoard(fieldController, gameRandomGenerator);
        ResetModeView();
        SortFieldCells();
        DealFigures();
        gameScreenBottomContainer.RestoreFiguresView();   // hides the bank until the game starts
        if (!UsesLevelIdentity) return;

        GameLogicProvider.SaveLevelIdentity();
        if (Logger.LogLevel >= LogLevel.Info)
        {
            var json = JsonConvert.SerializeObject(state);
            ZorvaneLogger.Log($"Finish StateNewGame (gameState: {json})", ZorvaneLogger.Context.Game);
        }
    }

    /// <summary>Makes this the saved state of the game, and creates the bank and the rules for it.</summary>
    void UseState(GameStateVexo state, SerializableRandom random)
    {
        gameState.SetValue(state);
        state.OnAvailabilityChanged += SetAvailabilityUIState;
        SetAvailabilityUIState(state.AvailableToPlay);

        gameRandomGenerator = random;
        CreateFigureBank();
        InitGameProcessors(state);
    }

    void SetAvailabilityUIState(bool available) => AvailableToPlayUIState?.SetState(available);

    void CreateFigureBank()
    {
        // A negative number from a damaged save would make every deal fail.
        var bankNumber = Math.Max(GetState()!.BankNumber, 0);
        var tileSize = fieldController.TileSize;
        FigureBank = new(figureControllers, tileCreator, fieldController, bankNumber, tileSize, remoteConfig);
        FigureBank.OnBankNumberChanged += number =>
        {
            GetState()!.BankNumber = number;
            GameCycleEvents.RaiseBankCountUpdated(number);
        };
    }

    /// <summary>
    /// Creates the rules of the game mode, lets other features add their own, and creates the figure provider.
    /// </summary>
    void InitGameProcessors(GameStateVexo state)
    {
        var figureRules = GameLogicProvider.CreateFigureRules();
        newGameProcessors = GameLogicProvider.CreateNewGameProcessor();
        mergeProcessors = GameLogicProvider.CreateMergeTilesProcessors();
        winProcessors = GameLogicProvider.CreateWinProcessors();
        GameLogicProvider.PopulateDataProvider(GameInitDataMap);

        // A modifier that throws must not prevent a saved game from being resumed.
        var rules = new GameLogicProcessorCollection(figureRules, winProcessors, mergeProcessors, newGameProcessors);
        foreach (var modifier in logicModifiers) Log.Guard(() => modifier.Modify(CurrentGameMode, rules));

        figureItemProvider = CurrentGameMode == GameLogic.GameMode.Minigame
            ? CreateShapeFillProvider(state)
            : CreateFigureItemProvider(state, figureRules);
    }

    ShapeFillFigureItemProvider CreateShapeFillProvider(GameStateVexo state)
    {
        var figures = shapeFillDataProvider.Get().FigureSetWithCoords.Figures;
        return new(figures, new Random(state.Seed));
    }

    FigureItemProvider CreateFigureItemProvider(GameStateVexo state, List<AbstractFiguresProcessor> figureRules)
    {
        var handlers = new FigureGenerationHandlerProvider(
            new(state, fieldController, gameRandomGenerator, CurrentGameMode, allShapesPlaceableRuleConfig));
        AbstractFigurePostProcessor[] postProcessors =
        [
            new EnsureShapeIsPlaceableIfForced(fieldController),
            new EnsureAtLeastOneFigurePlaceable(fieldController),
            new LogFigureItemInfo(ZorvaneConfig.FiguresShapeMap),
        ];

        var args = new FigureItemProviderArgs(
            FiguresToGenerate: figureControllers.Length,
            gameRandomGenerator,
            state,
            GameLogicProvider.GetFigureSet(),
            handlers,
            figureRules,
            postProcessors);
        return new(args);
    }

    /// <summary>
    /// Returns how long the game has been played. Falls back to the preferences, where earlier versions stored this.
    /// </summary>
    float GetGameLengthOnContinue()
    {
        var length = GetState()?.GameLength ?? 0;
        if (GameIntent.NewGame || length != 0) return length;
        return Prefs.GetFloat("TIMELOG_GameTimer_" + GameLogicProvider.GetLevelId());
    }

    /// <summary>
    /// Starts or pauses the game timer, which only runs between the first move and the end of the game. Pausing also
    /// saves the game, including the time played.
    /// </summary>
    public void GameTimerStateChange(bool isOn)
    {
        if (gameTimer is null || !cycle.GameStartLogged) return;

        if (isOn && FinalResult is null)
        {
            gameTimer.Start();
            return;
        }

        gameTimer.Pause();
        StateSave();
    }

    /// <summary>
    /// Starts the game. Called after all pre-game popups have closed. A resumed game without possible moves ends here.
    /// </summary>
    public void PlayGameStart()
    {
        hasBegun = true;
        PlayStartAnimation();
        ShowFirstFigures();
        CheckStep();
        GameCycleEvents.RaiseGameStartSequenceCompleted();
    }

    void OnDebugGesture(string gesture)
    {
        if (gesture == "SpawnNewFigures") DebugRefreshFigures();
    }

    public void DebugRefreshFigures()
    {
        foreach (var figure in figureControllers) figure.ClearTiles(destroyObjects: true);
        SpawnNewFigures();
    }
}
