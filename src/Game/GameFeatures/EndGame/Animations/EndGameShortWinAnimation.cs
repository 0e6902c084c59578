using System.Numerics;
using CorvantisUILine = Zorvane.Scripts.UI.BundleObject.CorvantisUILine;

namespace Zorvane.Scripts.Animation;

/// <summary>Lets a spark run around the board of a won game, with a line of light behind it and rings inside.</summary>
public sealed class EndGameShortWinAnimation : Component
{
    const int CornerPoints = 8;

    /// <summary>Laid over the board.</summary>
    public Rectangle boardContainer = null!;
    /// <summary>The spark.</summary>
    public Rectangle edgeTracerContainer = null!;
    public CorvantisUILine line = null!;
    /// <summary>Show the rings: one runs outwards, the other grows.</summary>
    public Image frameRippleImage = null!, frameRippleImage2 = null!;
    public float edgeTracerDuration = 1;
    public Ease edgeTracerEase = Ease.InOutSine;
    /// <summary>How far the way lies outside of the board, and how round its corners are.</summary>
    public float margin, corner;

    GameControllerWrapper game = null!;

    [Inject]
    void Construct(GameControllerWrapper game) => this.game = game;

    protected override void OnFirstFrame()
    {
        if (game.Instance is not { } won) return;
        PlaceOver(won.FieldController.gridContainer);
        PlayAnimation();
    }

    void PlaceOver(Rectangle board)
    {
        var (area, parent) = (board.WorldArea(), boardContainer.Parent!);
        var (from, to) = (parent.ToLocal(new(area.X, area.Y, 0)), parent.ToLocal(new(area.X + area.Width, area.Y + area.Height, 0)));
        boardContainer.LocalPosition = (from + to) / 2;
        boardContainer.SetSize(Axis.Horizontal, to.X - from.X);
        boardContainer.SetSize(Axis.Vertical, to.Y - from.Y);
    }

    void PlayAnimation()
    {
        var way = GetWay(boardContainer.Size / 2 + new Vector2(margin));
        line.SetControlPoints(way);
        Tweens.Path(edgeTracerContainer, PathKind.Line, [.. way.Select(place => boardContainer.ToWorld(place.AsVector3()))], edgeTracerDuration)
            .Ease(edgeTracerEase);
        Tweens.Value(line, static () => 0, shown => line.HeadOffset = shown, 1, edgeTracerDuration).Ease(edgeTracerEase)
            .OnComplete(() => Tweens.Fade(line.Get<CanvasGroup>()!, 0, edgeTracerDuration / 2));
        var ring = frameRippleImage.Material!.GetVector("_Adjustment");
        Tweens.Value(frameRippleImage, static () => 0, t =>
        {
            frameRippleImage.Material.Set("_Adjustment", ring with { Z = t });
            frameRippleImage2.Material!.Set("_ScaleFactor", t + 0.5f);
        }, 1, edgeTracerDuration);
        foreach (var light in (Graphic[])[frameRippleImage2, .. edgeTracerContainer.Object.GetAllInChildren<Graphic>()])
            Tweens.Fade(light, 0, edgeTracerDuration / 4).Delay(edgeTracerDuration);
        Sounds.Win.Play();
    }

    /// <summary>Clockwise around the board, from the middle of its upper edge.</summary>
    Vector2[] GetWay(Vector2 half)
    {
        var way = new List<Vector2> { new(0, half.Y) };
        for (var turn = 0; turn < 4; turn++)
        {
            Vector2 side = turn switch { 0 => new(1, 1), 1 => new(1, -1), 2 => new(-1, -1), _ => new(-1, 1) };
            var centre = (half - new Vector2(corner)) * side;
            for (var i = 0; i <= CornerPoints; i++)
            {
                var (sin, cos) = MathF.SinCos((turn + (float)i / CornerPoints) * MathF.PI / 2);
                way.Add(centre + corner * new Vector2(sin, cos));
            }
        }
        way.Add(way[0]);
        return [.. way];
    }
}
