/// <summary>
/// Controls a game on its game screen: sets it up, handles the moves, and ends it according to the rules of its mode.
/// </summary>
/// <remarks>
/// Runs before other components, because those on the screen read the game's state in their first frame.
/// </remarks>
[FrameOrder(-50)]
public sealed partial class GameControllerVexo : BaseGameController
{
    const string TutorialKey = "game_GameStateVexo_tutorial";
    static readonly Coord nowhere = new(-1, -1);

    static GameControllerVexo() => Statics.OnReset(static () => GameCycleEvents = new());

    /// <summary>The lifecycle events of all games.</summary>
    public static GameCycleEvents GameCycleEvents { get; private set; } = new();

    /// <summary>
    /// The delay of a cleared tile's animation, in seconds per tile of distance from where the clear started.
    /// </summary>
    public float explodeTileDelay = 0.035f;
    public GameScreenBottomContainer gameScreenBottomContainer = null!;
    public readonly WiredEvent onFigureSpawn = new();
    public readonly WiredEvent onFigurePickedUp = new();
    public readonly WiredEvent onFigureReturnedToPool = new();
    public readonly WiredEvent onFigurePlacedSound = new();
    public readonly WiredEvent onFigureClearedSound = new();
    public GameScoringController scoringController = null!;
    /// <summary>Buttons that are disabled while a lost game is being continued.</summary>
    public List<Button> buttonsToHideOnGameEnd = [];
    public RocketAnimationHelper? rocketAnimationHelper;
    /// <summary>The sparks emitted when a combo clears tiles, or when a power-up places a tile.</summary>
    public ParticleSystem clearSparks = null!;
    public UIStateBool? AvailableToPlayUIState;
    public GameGoalsViewController gameGoalsViewController = null!;
    public ProgressionEventGameScreenThemedContainer eventGameScreenThemedContainer = null!;

    LayoutConfigProvider layoutConfigProvider = null!;
    IAllShapesPlaceableRuleConfig allShapesPlaceableRuleConfig = null!;
    ISavedValue<GameStateVexo> currentSavedGameState = null!;
    IGameStateSaveFactory gameStateSaveFactory = null!;
    GameModeSessionCounter sessions = null!;
    SignalBus signals = null!;
    TilesGrid tilesGrid = null!;
    IPositionsProvider positionsProvider = null!;
    IShapeFillDataProvider shapeFillDataProvider = null!;
    ClassicGameUtil classicGameUtil = null!;
    IReadOnlyList<IGameLogicModifier> logicModifiers = [];
    IReadOnlyList<IGameControllerLateInitAction> lateInitActions = [];
    IReadOnlyList<ITilePlacementProcessor> tilePlacementProcessors = [];
    LazyInject<CollectEventsGameIntent> lazyCollectEventsGameIntent = null!;
    CollectionEventsProgressView collectionProgressView = null!;
    IBoardModel boardModel = null!;
    IRemoteConfig remoteConfig = null!;
    IHapticFeedbackInGameController hapticFeedback = null!;
    LazyInject<IDebugGesturesDetector> debugGesturesDetector = null!;
    IGameplayAnalyticsController gameplayAnalytics = null!;
    /// <summary>Whether the current round has started and ended. Other features share this.</summary>
    GameCycleEventsStateInfo cycle = null!;
    LazyInject<GeneralPopupSequenceManager> popupSequence = null!;
    IAdManager ads = null!;

    readonly IntObserved streakCounter = new(0);
    readonly List<Animator> gridAnimators = [];
    GameTutorialController tutorial = null!;
    SerializableRandom gameRandomGenerator = new();
    ISavedValue<GameStateVexo> gameState = null!;
    IFigureItemProvider figureItemProvider = null!;
    GameTimer? gameTimer;
    List<AbstractNewGameProcessor> newGameProcessors = [];
    List<AbstractMergeTilesProcessor> mergeProcessors = [];
    List<AbstractWinProcessor> winProcessors = [];
    Coord lastTargetedCoords = nowhere;

    /// <summary>Whether the game accepts input.</summary>
    public BoolObserved EnabledState { get; } = new(true);
    /// <summary>Whether the game has been set up.</summary>
    public bool Initialized { get; private set; }
    public IGameLogicComponentsProvider GameLogicProvider { get; private set; } = null!;
    public GameInfo GameInfo { get; private set; } = null!;
    public GameInitDataMap GameInitDataMap { get; } = new();
    /// <summary>The result of the game; null while it is running.</summary>
    public GameFinalResult? FinalResult { get; private set; }
    public FigureBank FigureBank { get; private set; } = null!;
    public GameRewardsController GameRewardsController { get; private set; } = null!;
    /// <summary>The data for the popup that shows the goal of a new game.</summary>
    public PopupGameStartIntent PopupGameStartIntent =>
        new(winProcessors, tileCreator, gameGoalsViewController, GameIntent.SpecialLevelConfig.GamePopups);

    /// <summary>
    /// Raised when a figure has been placed on the board for good, before anything is cleared or scored.
    /// </summary>
    public event Action<FigureController>? OnFigureLeftBank;
    /// <summary>Raised after the placement of a figure has been scored.</summary>
    public event Action? OnFigurePlacement;

    [Inject]
    void Construct(
        LayoutConfigProvider layoutConfigProvider,
        IAllShapesPlaceableRuleConfig allShapesPlaceableRuleConfig,
        ISavedValue<GameStateVexo> currentSavedGameState,
        IGameStateSaveFactory gameStateSaveFactory,
        GameModeSessionCounter sessions,
        SignalBus signals,
        TilesGrid tilesGrid,
        IPositionsProvider positionsProvider,
        IShapeFillDataProvider shapeFillDataProvider,
        ClassicGameUtil classicGameUtil,
        IReadOnlyList<IGameLogicModifier> logicModifiers,
        LazyInject<CollectEventsGameIntent> lazyCollectEventsGameIntent,
        CollectionEventsProgressView collectionProgressView,
        IReadOnlyList<IGameControllerLateInitAction> lateInitActions,
        IReadOnlyList<ITilePlacementProcessor> tilePlacementProcessors,
        IBoardModel boardModel,
        IRemoteConfig remoteConfig,
        IHapticFeedbackInGameController hapticFeedback,
        LazyInject<IDebugGesturesDetector> debugGesturesDetector,
        IGameplayAnalyticsController gameplayAnalytics,
        GameCycleEventsStateInfo cycle,
        LazyInject<GeneralPopupSequenceManager> popupSequence,
        IAdManager ads)
    {
        this.layoutConfigProvider = layoutConfigProvider;
        this.allShapesPlaceableRuleConfig = allShapesPlaceableRuleConfig;
        this.currentSavedGameState = currentSavedGameState;
        this.gameStateSaveFactory = gameStateSaveFactory;
        this.sessions = sessions;
        this.signals = signals;
        this.tilesGrid = tilesGrid;
        this.positionsProvider = positionsProvider;
        this.shapeFillDataProvider = shapeFillDataProvider;
        this.classicGameUtil = classicGameUtil;
        this.logicModifiers = logicModifiers;
        this.lazyCollectEventsGameIntent = lazyCollectEventsGameIntent;
        this.collectionProgressView = collectionProgressView;
        this.lateInitActions = lateInitActions;
        this.tilePlacementProcessors = tilePlacementProcessors;
        this.boardModel = boardModel;
        this.remoteConfig = remoteConfig;
        this.hapticFeedback = hapticFeedback;
        this.debugGesturesDetector = debugGesturesDetector;
        this.gameplayAnalytics = gameplayAnalytics;
        this.cycle = cycle;
        this.popupSequence = popupSequence;
        this.ads = ads;
    }

    public FigureController[] figureControllers => gameScreenBottomContainer.figureControllers;
    public FigureController[] GetFigureControllers() => figureControllers;
    public GameGoalsViewController GetGameGoalsViewController() => gameGoalsViewController;
    public BoardBounds BoardBounds => fieldController.BoardBounds;
    public TilesGrid TilesGrid => tilesGrid;

    public GameStateVexo? GetState() => gameState?.Value;
    public int Score => GetState()?.Score ?? 0;
    /// <summary>The last record that the player has beaten in this game.</summary>
    public ScoreInfo.ScoreType LastBeatenScoreType => scoringController.LastBeatenScoreType;
    public ScoreInfo.ScoreType BeatenScoreType => LastBeatenScoreType;

    /// <summary>
    /// Returns how many items have been collected, by tile id. Plain tiles are not counted. The dictionary is a copy.
    /// </summary>
    public Dictionary<int, int> GemsCollected() => GetState()?.GetCollectedTilesDictionaryCopy() ?? [];

    /// <summary>
    /// Returns whether high scores are recorded. This is only the case in classic games, outside tutorial scenes.
    /// </summary>
    public bool IsHighScoresRecorded() => CurrentGameMode == GameLogic.GameMode.Classic && !tutorial.IsSceneActive;

    public bool IsCanStartDragging() =>
        EnabledState.Value && !Array.Exists(figureControllers, static figure => figure.IsDragging);

    /// <summary>Cancels the current drag. Returns false if no figure is being dragged.</summary>
    public bool DropDragging()
    {
        foreach (var figure in figureControllers)
        {
            var wasDragged = figure.DropDragging();
            if (!wasDragged) continue;

            foreach (var tile in figure.Tiles) tile.Highlighted.Value = false;
            return true;
        }
        return false;
    }

    /// <summary>Resets the display of the game's goals.</summary>
    public void ResetModeView() => gameGoalsViewController.ResetViews(this);

    /// <summary>Forgets the cell over which a figure was last dragged.</summary>
    public void ResetLastTargetedCoords() => lastTargetedCoords = nowhere;

    public bool CheckFigureCanPlace(FigureItem figure) => fieldController.CanPlaceFigure(figure);

    /// <summary>Updates the order in which the tiles on the board are drawn.</summary>
    public void SortFieldCells() => fieldController.SortTiles(fieldUIElements);

    /// <summary>Enables or disables all animators on the board.</summary>
    public void SetFieldAnimatorsState(bool enabled)
    {
        gridAnimators.Clear();
        tilesGrid.Object.CollectInChildren(gridAnimators, withInactive: true);
        foreach (var animator in gridAnimators) animator.Enabled = enabled;
    }

    /// <summary>
    /// Starts a round, unless it has already started. The first round begins with the first move or power-up, and each
    /// play-on begins another. A game can only be resumed if its first round has started.
    /// </summary>
    public void StartRound()
    {
        if (cycle.GameStartLogged) return;

        cycle.GameStartLogged = true;
        cycle.GameEndLogged = false;
        GetState()!.HasGameStarted = true;
        GameTimerStateChange(true);
        if (IsTutorial) return;

        // A failure in one of these steps must not prevent the move from being scored.
        Log.Guard(CountStartForFigureGeneration);
        Log.Guard(gameplayAnalytics.LoggingStartGame);
        GameCycleEvents.RaiseGameStarted(GameLogicProvider);
    }

    /// <summary>
    /// Counts the start of the game. Which figures are generated depends on how often the player has started games.
    /// </summary>
    void CountStartForFigureGeneration()
    {
        var lastEndReason = GameIntent.LastGameResult?.GameEndReason;
        sessions.OnGameStarted(CurrentGameMode, GameIntent.NewGame, GameIntent.Retry, lastEndReason);

        var sessionCount = sessions.GetSessionCount(CurrentGameMode);
        var levelId = GameLogicProvider.GetLevelId();
        var attempts = GameLevelStatsManager.Instance.GetLevelNumberOfAttemptsForCurrentSession(levelId);
        FigureGenerationOnGameStart(sessionCount, attempts);
    }

    /// <summary>Notifies the figure generation that the game has started.</summary>
    public void FigureGenerationOnGameStart(int sessionsCount, int levelAttempts) =>
        figureItemProvider.FigureGenerationHandlerProvider.OnGameStarted(sessionsCount, levelAttempts);
}
