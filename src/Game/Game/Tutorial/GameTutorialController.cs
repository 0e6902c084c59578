using System.Collections;
using System.Numerics;
using Zorvane.Analytics;
using Zorvane.Engine;
using Zorvane.Scripts.Helpers;
using Zorvane.Scripts.Managers.Analytics;

namespace Zorvane.Scripts.Game;

/// <summary>Plays the lessons of the first game, one after the other; idle in every other game.</summary>
public sealed class GameTutorialController : Component
{
    const float SceneSeconds = 0.5f, LastSceneSeconds = 1;
    static readonly string[] finishedSteps = ["onboarding_complete_row", "onboarding_complete_column", "onboarding_complete_region"];

    public TutorialScene[] tutorialScenes = [];

    readonly List<BaseTile> tilesHinted = [];
    readonly UpdateTimeout layoutRefreshChecker = new(0.1f);
    GameControllerVexo controller = null!;
    FieldController fieldController = null!;
    GameScreenTutorial? gameScreen;
    ITutorialManager tutorialManager = null!;
    IGameplayAnalyticsController gameplayAnalyticsController = null!;
    int tutorialSceneStep, moveNumber;
    bool requiredRefresh, isEnded;

    [Inject]
    void Construct(ITutorialManager tutorialManager, IGameplayAnalyticsController gameplayAnalyticsController) =>
        (this.tutorialManager, this.gameplayAnalyticsController) = (tutorialManager, gameplayAnalyticsController);

    /// <summary>The lesson that runs, if any.</summary>
    public TutorialScene? Scene { get; private set; }
    /// <summary>The move that the player is to make; none while every move is allowed.</summary>
    public TutorialScene.Move? Move { get; private set; }
    public bool IsSceneActive => Scene is not null;
    public bool IsMoveActive => Move is not null;

    protected override void OnCreated() => gameScreen = GetInParents<GameScreenTutorial>();

    public void Initialize(GameControllerVexo gameController, FieldController fieldController)
    {
        (controller, this.fieldController) = (gameController, fieldController);
        if (gameScreen is null) return;
        foreach (var figure in controller.figureControllers) figure.DraggingChange += (_, isDragged) => Guide(!isDragged);
    }

    /// <summary>Starts the next lesson; false when none is left.</summary>
    public bool TryToStartNextTutorial()
    {
        if (tutorialSceneStep >= tutorialScenes.Length) return false;
        SetScene(tutorialScenes[tutorialSceneStep]);
        tutorialSceneStep++;
        return true;
    }

    /// <summary>Whether these cells and this figure are the move that is asked for, which is then done.</summary>
    public bool CheckMove(List<Coord> coords, FigureController figure)
    {
        if (Move is null) return true;
        var corner = new Coord(coords.Min(static cell => cell.X), coords.Min(static cell => cell.Y));
        ZorvaneLogger.Log($"CheckMove {corner}", ZorvaneLogger.Context.Game);
        if (corner != Move.Target || figure.Index != Move.Figure) return false;
        moveNumber++;
        SetSceneMove(Scene?.Moves.ElementAtOrDefault(moveNumber));
        return true;
    }

    /// <summary>The lesson is learnt: the next one follows after a moment, or the first real game.</summary>
    public void FinishTutorial() => Run(GoOn());

    /// <summary>The player knows enough, or thinks so.</summary>
    public void EndTutorial()
    {
        if (isEnded) return;
        isEnded = true;
        tutorialManager.CompleteOnboardingTutorial("Tutorial");
    }

    /// <summary>Nothing to stop: the hints have animations of their own.</summary>
    public void StopHighlightAnimation() { }

    protected override void OnRectangleChanged() => requiredRefresh = IsSceneActive;

    protected override void OnLateFrame()
    {
        if (requiredRefresh && layoutRefreshChecker.Check) Refresh();
    }

    IEnumerator GoOn()
    {
        yield return Wait.Seconds(tutorialSceneStep < tutorialScenes.Length ? SceneSeconds : LastSceneSeconds);
        ZorvaneAnalytics.LogTutorialEvent(finishedSteps.ElementAtOrDefault(tutorialSceneStep - 1) ?? "");
        if (!TryToStartNextTutorial()) EndTutorial();
    }

    void SetScene(TutorialScene scene)
    {
        gameScreen?.SetTutorialPage(tutorialSceneStep);
        Scene = scene;
        moveNumber = 0;
        controller.SetupGameField(scene.CreateState(), hardNewGame: false);
        SetSceneMove(scene.Moves.FirstOrDefault());
    }

    void SetSceneMove(TutorialScene.Move? move)
    {
        Move = move;
        if (move is not null)
            foreach (var figure in controller.figureControllers) figure.Inactive = figure.Index != move.Figure;
        Refresh();
    }

    void Refresh()
    {
        requiredRefresh = false;
        ClearHints();
        if (Move is not null) DrawHints(Move);
        Guide(true);
    }

    void ClearHints()
    {
        fieldController.DisableSocketsHints();
        foreach (var tile in tilesHinted)
            if (tile.Alive()) tile.SetHint(false);
        tilesHinted.Clear();
    }

    void DrawHints(TutorialScene.Move move)
    {
        var figure = controller.figureControllers[move.Figure];
        tilesHinted.AddRange(figure.Tiles);
        foreach (var tile in tilesHinted) tile.SetHint(true);
        using var _ = Borrow.List<Coord>(out var cells);
        if (figure.FigureItem is not { } item) return;
        if (!fieldController.TryFillPlaceFigure(cells, item, move.Target))
            gameplayAnalyticsController.LoggingCrashOnTutorial(item.Name, item.AsCoordsWithRotation()?.Count ?? 0);
        foreach (var cell in cells) fieldController.SetSocketHint(cell, true);
    }

    /// <summary>The hand shows the way as long as the player carries nothing.</summary>
    void Guide(bool isWanted)
    {
        if (gameScreen is null) return;
        gameScreen.hand.Hide();
        if (!isWanted || Move is null || controller.figureControllers[Move.Figure] is not { FigureItem: { } item } figure) return;
        using var _ = Borrow.List<Coord>(out var cells);
        if (!fieldController.TryFillPlaceFigure(cells, item, Move.Target)) return;
        var target = Vector3.Zero;
        foreach (var cell in cells) target += fieldController.GetSocket(cell)!.Rectangle.WorldPosition / cells.Count;
        gameScreen.hand.Show(figure.Rectangle.Parent!.WorldPosition, target);
    }
}
