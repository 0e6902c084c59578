/*
 * Plays the win effect once, on the component's first frame, if there is a game. Init lays the
 * effect container over the board and turns the stored outline into pathPoints, which the line and
 * the spark both follow. PlayAnimation then starts tweens that run side by side and are kept in
 * step by edgeTracerDuration. Init has to come first, because the path depends on the container's
 * final position and size.
 */
using System.Numerics;
using CorvantisUILine = Zorvane.Scripts.UI.BundleObject.CorvantisUILine;

namespace Zorvane.Scripts.Animation;

/// <summary>
/// Sends a spark around the edge of a won board, trailed by a line of light, while rings ripple across the board.
/// </summary>
public sealed class EndGameShortWinAnimation : Component
{
    const int CellsAcross = 9;

    public BoardEdgeAnimationSettings boardSettings = null!;
    /// <summary>The container of the effects. It is resized to cover the board.</summary>
    public Rectangle boardContainer = null!;
    /// <summary>The spark that runs along the edge.</summary>
    public Rectangle edgeTracerContainer = null!;
    public CorvantisUILine line = null!;
    /// <summary>The ring that moves outwards.</summary>
    public Image frameRippleImage = null!;
    /// <summary>The ring that grows.</summary>
    public Image frameRippleImage2 = null!;
    /// <summary>
    /// Sets the pace of all tweens here, in seconds. With 1, the spark, line and rings run from 0
    /// to 1, the lights fade until 1.25 and the line until 1.5.
    /// </summary>
    public float edgeTracerDuration = 1;
    public Ease edgeTracerEase = Ease.InOutSine;

    GameControllerWrapper game = null!;
    Vector2[] pathPoints = [];

    [Inject]
    void Construct(GameControllerWrapper game) => this.game = game;

    protected override void OnFirstFrame()
    {
        if (game.Instance is not { } won) return;

        Init(won.FieldController.gridContainer);
        PlayAnimation();
    }

    void Init(Rectangle board)
    {
        PlaceOver(board);
        // The settings object keeps the parsed points, so the JSON is read only while the list is
        // empty.
        if (boardSettings.edgePoints.Count == 0) boardSettings.Init();
        frameRippleImage.Sprite = boardSettings.shapeSDFTexture;
        frameRippleImage2.Sprite = boardSettings.shapeSDFTexture;

        // Converts outline units to container units, then moves the origin from the lower-left
        // corner to the centre. With a multiplier of 100, the outline is 900 wide; on a 1080 x
        // 1080 container the scale is 1.2, and the point (450, 0) becomes (0, -540). The scale
        // comes from the width alone and also applies to the height.
        var scale = boardContainer.Size.X / (boardSettings.boardSizeMultiplier * CellsAcross);
        pathPoints = [.. boardSettings.edgePoints.Select(point => point * scale - boardContainer.Size / 2)];
        line.SetControlPoints(pathPoints);
    }

    void PlaceOver(Rectangle board)
    {
        var area = board.WorldArea();
        var parent = boardContainer.Parent!;
        // Position and size are set in the parent's space, so both corners are converted before
        // they are subtracted. Corners (-540, -300) and (540, 780) give the centre (0, 240) and a
        // size of 1080 x 1080.
        var from = parent.ToLocal(new(area.X, area.Y, 0));
        var to = parent.ToLocal(new(area.X + area.Width, area.Y + area.Height, 0));

        boardContainer.LocalPosition = (from + to) / 2;
        boardContainer.SetSize(Axis.Horizontal, to.X - from.X);
        boardContainer.SetSize(Axis.Vertical, to.Y - from.Y);
    }

    void PlayAnimation()
    {
        RunAlongEdge();
        SpreadRings();

        Graphic[] lights = [frameRippleImage2, .. edgeTracerContainer.Object.GetAllInChildren<Graphic>()];
        foreach (var light in lights) Tweens.Fade(light, 0, edgeTracerDuration / 4).Delay(edgeTracerDuration);

        Sounds.Win.Play();
    }

    /// <summary>Moves the spark once around the board. The line follows it, then fades out.</summary>
    void RunAlongEdge()
    {
        // The spark's path needs world positions, while the line takes the same points in local
        // ones.
        Vector3[] pathPointsWorld = [.. pathPoints.Select(point => boardContainer.ToWorld(point.AsVector3()))];
        Tweens.Path(edgeTracerContainer, PathKind.Line, pathPointsWorld, edgeTracerDuration).Ease(edgeTracerEase);

        // Duration and ease must match those of the spark's path, or the head of the line drifts
        // away from the spark.
        Tweens.Value(line, static () => 0, offset => line.HeadOffset = offset, to: 1, edgeTracerDuration)
            .Ease(edgeTracerEase)
            .OnComplete(() => Tweens.Fade(line.Get<CanvasGroup>()!, 0, edgeTracerDuration / 2));
    }

    void SpreadRings()
    {
        var adjustment = frameRippleImage.Material!.GetVector("_Adjustment");
        Tweens.Value(frameRippleImage, static () => 0, SetProgress, to: 1, edgeTracerDuration);

        void SetProgress(float progress)
        {
            // Only Z changes; the other components keep the values read before the tween. At
            // progress 0.5, Z is 0.5 and the second ring's scale factor is 1, on its way from 0.5
            // to 1.5.
            frameRippleImage.Material!.Set("_Adjustment", adjustment with { Z = progress });
            frameRippleImage2.Material!.Set("_ScaleFactor", progress + 0.5f);
        }
    }
}
