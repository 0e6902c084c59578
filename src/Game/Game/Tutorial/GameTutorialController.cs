using System.Collections;
using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Runs the lessons of the tutorial in order. Each of them is a <see cref="TutorialScene"/>. Inactive in regular games.
/// </summary>
public sealed class GameTutorialController : Component
{
    /// <summary>The delay between the last move of a lesson and the next lesson, in seconds.</summary>
    const float NextLessonDelay = 0.5f;
    /// <summary>The delay between the last move and the end of the tutorial, in seconds.</summary>
    const float EndDelay = 1;
    /// <summary>The delay between the last move and the final page, in seconds.</summary>
    const float FinalPageDelay = 0.4f;
    /// <summary>
    /// How long the score popup of the previous lesson stays at the start of a lesson, in seconds.
    /// </summary>
    const float PopupSeconds = 0.3f;
    /// <summary>The delay before the first tiles of a new lesson appear, in seconds.</summary>
    const float FirstTileDelay = 0.42f;
    /// <summary>The further delay for each cell between a tile and the middle of the board, in seconds.</summary>
    const float DelayPerCell = 0.04f;
    const float TileSeconds = 0.25f;

    /// <summary>The lessons, in order.</summary>
    public TutorialScene[] tutorialScenes = [];

    GameControllerVexo controller = null!;
    FieldController fieldController = null!;
    /// <summary>The tutorial's screen, or null in a regular game.</summary>
    GameScreenTutorial? gameScreen;
    LazyInject<ITutorialManager> tutorialManager = null!;
    IGameplayAnalyticsController gameplayAnalyticsController = null!;

    readonly List<BaseTile> tilesHinted = [];
    /// <summary>Limits how often the hints are updated while the layout changes.</summary>
    readonly UpdateTimeout refreshInterval = new(0.1f);
    /// <summary>The index of the lesson that was started last, or -1 if there has been none.</summary>
    int lessonIndex = -1;
    /// <summary>The index of the next move within the lesson.</summary>
    int moveNumber;
    /// <summary>Whether the layout has changed since the hints were last updated.</summary>
    bool needsRefresh;
    /// <summary>Whether the game has started. The hand is not shown before.</summary>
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
    public TutorialScene? Scene => tutorialScenes.ElementAtOrDefault(lessonIndex);
    /// <summary>The move that the player has to make, or null if any move is allowed.</summary>
    public TutorialScene.Move? Move => Scene?.Moves.ElementAtOrDefault(moveNumber);
    public bool IsSceneActive => Scene is not null;
    public bool IsMoveActive => Move is not null;

    bool HasNextLesson => lessonIndex + 1 < tutorialScenes.Length;

    protected override void OnCreated() => gameScreen = GetInParents<GameScreenTutorial>();

    public void Initialize(GameControllerVexo gameController, FieldController fieldController)
    {
        controller = gameController;
        this.fieldController = fieldController;
        if (gameScreen is null) return;

        foreach (var figure in controller.figureControllers) figure.DraggingChange += (_, _) => RefreshHints();
        controller.EnabledState.OnChange += _ => RefreshHints();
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
        RefreshHints();
    }

    /// <summary>Starts the next lesson. Returns false if there is none left.</summary>
    public bool TryToStartNextTutorial()
    {
        if (!HasNextLesson) return false;

        lessonIndex++;
        moveNumber = 0;
        gameScreen?.SetTutorialPage(lessonIndex);
        controller.SetupGameField(Scene!.CreateState(), forceNewGame: false);
        Tweens.After(this, PopupSeconds, controller.scoringController.ClosePopupSoon);
        ShowBoard();
        RequestMove();
        return true;
    }

    /// <summary>Returns whether the lesson allows the figure to be placed on these cells.</summary>
    public bool IsMoveAllowed(List<Coord> coords, FigureController figure) =>
        Move is null || (CornerOf(coords) == Move.Target && figure.Index == Move.Figure);

    /// <summary>
    /// Advances the lesson if this is the move that it asks for. Returns false if the player must not make the move.
    /// </summary>
    public bool CheckMove(List<Coord> coords, FigureController figure)
    {
        if (Move is null) return true;

        ZorvaneLogger.Log($"CheckMove {CornerOf(coords)}", ZorvaneLogger.Context.Game);
        if (!IsMoveAllowed(coords, figure)) return false;

        moveNumber++;
        RequestMove();   // the figure is not on the board yet, so the next move must already fit
        return true;
    }

    /// <summary>
    /// Completes the current lesson, not the whole tutorial. The next lesson starts after a short delay. If there is
    /// none, the tutorial ends.
    /// </summary>
    public void FinishTutorial() => Run(AdvanceToNextLesson());

    /// <summary>Ends the tutorial after the player has completed or skipped it.</summary>
    public void EndTutorial()
    {
        if (isEnded) return;

        isEnded = true;
        tutorialManager.Value!.CompleteOnboardingTutorial("Tutorial");
    }

    protected override void OnRectangleChanged() => needsRefresh = true;

    protected override void OnLateFrame()
    {
        // Reading Check restarts the interval, so do it last.
        if (needsRefresh && IsSceneActive && refreshInterval.Check) RefreshHints();
    }

    IEnumerator AdvanceToNextLesson()
    {
        if (!HasNextLesson && gameScreen is not null)
        {
            Tweens.After(this, FinalPageDelay, () => gameScreen.SetTutorialPage(lessonIndex + 1));
        }
        yield return Wait.Seconds(HasNextLesson ? NextLessonDelay : EndDelay);

        ZorvaneAnalytics.Instance.LogTutorialEvent(Scene!.CompletionEvent);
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
            Tweens.Scale(tile.Rectangle, 1, TileSeconds).From(0).Delay(FirstTileDelay + distance * DelayPerCell);
        }
        controller.gameScreenBottomContainer.ShowFigureContainers();
    }

    static Coord CornerOf(List<Coord> cells) => new(cells.Min(static cell => cell.X), cells.Min(static cell => cell.Y));

    /// <summary>
    /// Shows the next move, and leaves only its figure active. After the last move of a lesson, the hints disappear and
    /// the figures stay as they are.
    /// </summary>
    void RequestMove()
    {
        if (Move is { } move)
        {
            foreach (var figure in controller.figureControllers) figure.Inactive = figure.Index != move.Figure;
        }
        RefreshHints();
    }

    /// <summary>
    /// Updates the hints for the current move. The hand is only shown while the player can pick up a figure. Tiles that
    /// stay hinted are not reset, so that their animation continues.
    /// </summary>
    void RefreshHints()
    {
        needsRefresh = false;
        gameScreen?.hand.Hide();

        var figure = Move is null ? null : controller.figureControllers[Move.Figure];
        HintTiles(figure?.Tiles ?? []);

        using var _ = Borrow.List<Coord>(out var targetCells);
        if (figure?.FigureItem is { } item)
        {
            var fits = fieldController.TryFillPlaceFigure(targetCells, item, Move!.Target);
            if (!fits)
            {
                // The player cannot make the move, so the tutorial is stuck.
                gameplayAnalyticsController.LoggingCrashOnTutorial(item.Name, item.AsCoordsWithRotation()?.Count ?? 0);
            }
        }
        foreach (var cell in fieldController.Sockets)
        {
            fieldController.SetSocketHint(cell.Coordinate, targetCells.Contains(cell.Coordinate));
        }

        var canMove = targetCells.Count > 0 && hasBegun && controller.IsCanStartDragging();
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
