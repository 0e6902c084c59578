using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>Runs the lessons of the tutorial in order. Inactive in regular games.</summary>
public sealed class GameTutorialController : Component
{
    const float NextLessonDelay = 0.5f;
    const float EndDelay = 1;
    /// <summary>The delay between the last move and the final page, in seconds.</summary>
    const float FinalPageDelay = 0.4f;
    /// <summary>
    /// How long the score popup of the previous lesson stays at the start of a lesson, in seconds.
    /// </summary>
    const float PopupSeconds = 0.3f;
    /// <summary>The delay before the tiles of a new lesson appear, in seconds.</summary>
    const float TilesDelay = 0.42f;
    /// <summary>The further delay for each cell between a tile and the middle of the board, in seconds.</summary>
    const float TileDelay = 0.04f;
    const float TileSeconds = 0.25f;

    /// <summary>The analytics events for completing each lesson.</summary>
    static readonly string[] finishedSteps =
        ["onboarding_complete_row", "onboarding_complete_column", "onboarding_complete_region"];

    public TutorialScene[] tutorialScenes = [];

    GameControllerVexo controller = null!;
    FieldController fieldController = null!;
    GameScreenTutorial? gameScreen;
    LazyInject<ITutorialManager> tutorialManager = null!;
    IGameplayAnalyticsController gameplayAnalyticsController = null!;

    readonly List<BaseTile> tilesHinted = [];
    readonly UpdateTimeout layoutRefreshChecker = new(0.1f);
    /// <summary>The index of the lesson that was started last, or -1 if there has been none.</summary>
    int lesson = -1;
    /// <summary>The index of the next move within the lesson.</summary>
    int moveNumber;
    bool requiredRefresh;
    bool hasBegun;
    bool isEnded;

    [Inject]
    void Construct(
        LazyInject<ITutorialManager> tutorialManager, IGameplayAnalyticsController gameplayAnalyticsController)
    {
        this.tutorialManager = tutorialManager;
        this.gameplayAnalyticsController = gameplayAnalyticsController;
    }

    /// <summary>The lesson that was started last, or null if there has been none.</summary>
    public TutorialScene? Scene => tutorialScenes.ElementAtOrDefault(lesson);
    /// <summary>The move that the player has to make, or null if any move is allowed.</summary>
    public TutorialScene.Move? Move => Scene?.Moves.ElementAtOrDefault(moveNumber);
    public bool IsSceneActive => Scene is not null;
    public bool IsMoveActive => Move is not null;

    bool HasNextLesson => lesson + 1 < tutorialScenes.Length;

    protected override void OnCreated() => gameScreen = GetInParents<GameScreenTutorial>();

    public void Initialize(GameControllerVexo gameController, FieldController fieldController)
    {
        controller = gameController;
        this.fieldController = fieldController;
        if (gameScreen is null) return;

        foreach (var figure in controller.figureControllers) figure.DraggingChange += (_, _) => Refresh();
        controller.EnabledState.OnChange += _ => Refresh();
        GameControllerVexo.GameCycleEvents.GameStartSequenceCompleted += Begin;
    }

    protected override void OnDestroyed() => GameControllerVexo.GameCycleEvents.GameStartSequenceCompleted -= Begin;

    /// <summary>
    /// Shows the hand once the game has started. If it appeared earlier, its animation would be cut off and restarted.
    /// </summary>
    void Begin()
    {
        GameControllerVexo.GameCycleEvents.GameStartSequenceCompleted -= Begin;
        hasBegun = true;
        Refresh();
    }

    /// <summary>Starts the next lesson. Returns false if there is none left.</summary>
    public bool TryToStartNextTutorial()
    {
        if (!HasNextLesson) return false;

        lesson++;
        moveNumber = 0;
        gameScreen?.SetTutorialPage(lesson);
        controller.SetupGameField(Scene!.CreateState(), forceNewGame: false);
        Tweens.After(this, PopupSeconds, controller.scoringController.ClosePopupSoon);
        ShowBoard();
        RequestMove();
        return true;
    }

    /// <summary>Returns whether the lesson allows the figure to be placed on these cells.</summary>
    public bool IsMoveAllowed(List<Coord> coords, FigureController figure) =>
        Move is null || (CornerOf(coords) == Move.Target && figure.Index == Move.Figure);

    /// <summary>Returns whether the lesson allows this move. If so, advances to its next move.</summary>
    public bool CheckMove(List<Coord> coords, FigureController figure)
    {
        if (Move is null) return true;

        ZorvaneLogger.Log($"CheckMove {CornerOf(coords)}", ZorvaneLogger.Context.Game);
        if (!IsMoveAllowed(coords, figure)) return false;

        moveNumber++;
        RequestMove();
        return true;
    }

    /// <summary>
    /// Completes the current lesson. After a short delay, the next lesson starts or the tutorial ends.
    /// </summary>
    public void FinishTutorial() => Run(AdvanceToNextLesson());

    /// <summary>Ends the tutorial after the player has completed or skipped it.</summary>
    public void EndTutorial()
    {
        if (isEnded) return;

        isEnded = true;
        tutorialManager.Value!.CompleteOnboardingTutorial("Tutorial");
    }

    protected override void OnRectangleChanged() => requiredRefresh = true;

    protected override void OnLateFrame()
    {
        if (requiredRefresh && IsSceneActive && layoutRefreshChecker.Check) Refresh();
    }

    IEnumerator AdvanceToNextLesson()
    {
        if (!HasNextLesson && gameScreen is not null)
        {
            Tweens.After(this, FinalPageDelay, () => gameScreen.SetTutorialPage(lesson + 1));
        }
        yield return Wait.Seconds(HasNextLesson ? NextLessonDelay : EndDelay);

        ZorvaneAnalytics.Instance.LogTutorialEvent(finishedSteps.ElementAtOrDefault(lesson) ?? "");
        if (!TryToStartNextTutorial()) EndTutorial();
    }

    /// <summary>Shows the board and the bank of a new lesson. The tiles grow in from the middle of the board.</summary>
    void ShowBoard()
    {
        var middle = new Vector2(fieldController.Size.X - 1, fieldController.Size.Y - 1) / 2;
        foreach (var cell in fieldController.Sockets)
        {
            if (cell.Tile is not { } tile) continue;

            var distance = Vector2.Distance(middle, new(cell.Coordinate.X, cell.Coordinate.Y));
            Tweens.Scale(tile.Rectangle, 1, TileSeconds).From(0).Delay(TilesDelay + distance * TileDelay);
        }
        controller.gameScreenBottomContainer.ShowFigureContainers();
    }

    static Coord CornerOf(List<Coord> cells) => new(cells.Min(static cell => cell.X), cells.Min(static cell => cell.Y));

    /// <summary>
    /// Leaves only the figure of the next move active. After the last move of a lesson, nothing changes.
    /// </summary>
    void RequestMove()
    {
        if (Move is { } move)
        {
            foreach (var figure in controller.figureControllers) figure.Inactive = figure.Index != move.Figure;
        }
        Refresh();
    }

    /// <summary>
    /// Updates the hints for the current move. The hand is only shown while the player can pick up a figure. Tiles that
    /// stay hinted are not reset, so that their animation continues.
    /// </summary>
    void Refresh()
    {
        requiredRefresh = false;
        gameScreen?.hand.Hide();

        var figure = Move is null ? null : controller.figureControllers[Move.Figure];
        HintTiles(figure?.Tiles ?? []);

        using var _ = Borrow.List<Coord>(out var cells);
        if (figure?.FigureItem is { } item)
        {
            var fits = fieldController.TryFillPlaceFigure(cells, item, Move!.Target);
            if (!fits)
            {
                gameplayAnalyticsController.LoggingCrashOnTutorial(item.Name, item.AsCoordsWithRotation()?.Count ?? 0);
            }
        }
        foreach (var cell in fieldController.Sockets)
        {
            fieldController.SetSocketHint(cell.Coordinate, cells.Contains(cell.Coordinate));
        }

        var canMove = cells.Count > 0 && hasBegun && controller.IsCanStartDragging();
        if (canMove) gameScreen?.hand.Show(figure!, fieldController, Move!.Target);
    }

    void HintTiles(List<BaseTile> tiles)
    {
        foreach (var tile in tilesHinted)
        {
            if (tile.Alive() && !tiles.Contains(tile)) tile.SetHint(false);
        }

        tilesHinted.Clear();
        tilesHinted.AddRange(tiles);
        foreach (var tile in tilesHinted) tile.SetHint(true);
    }
}
