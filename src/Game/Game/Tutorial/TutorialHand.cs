using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

/// <summary>An animated hand that repeatedly drags a translucent copy of a figure to its target.</summary>
public sealed class TutorialHand : Component
{
    const float RestScale = 0.5f;

    static readonly Clip lead = new Clip("Lead", 3, loop: true)
        .Alpha("", new(0, 0), new(0.5f, 0), new(0.75f, 1), new(2.2f, 1), new(2.5f, 0))
        .Scale("Hand", new(0, 1.25f), new(0.75f, 1.25f), new(0.95f, 1), new(2.05f, 1), new(2.2f, 1.2f))
        .Float<TutorialHand>(
            "", static hand => hand.Lift, static (hand, lift) => hand.Lift = lift,
            new(0, 0), new(0.95f, 0), new(1.15f, 1))
        .Float<TutorialHand>(
            "", static hand => hand.Progress, static (hand, progress) => hand.Progress = progress,
            new(0, 0), new(1, 0), new(1.95f, 1, Ease.InOutQuad));

    static readonly Clip vanish = new Clip("Vanish", 0.15f).Alpha("", new ClipKey(0.15f, 0));

    public ClipPlayer player = null!;
    public Rectangle figureHolder = null!;
    public SceneObject tileTemplate = null!;

    Vector3 from;
    Vector3 to;
    /// <summary>How far the figure is above the hand when it has been picked up.</summary>
    float height;
    float progress;
    float lift;

    /// <summary>How far the hand has moved towards the target, from 0 to 1.</summary>
    float Progress
    {
        get => progress;
        set
        {
            progress = value;
            Rectangle.LocalPosition = Vector3.Lerp(from, to, progress);
        }
    }

    /// <summary>How far the figure has been picked up, from 0 to 1.</summary>
    float Lift
    {
        get => lift;
        set
        {
            lift = value;
            figureHolder.AnchoredPosition = new(0, height * lift);
            figureHolder.LocalScale = new(float.Lerp(RestScale, 1, lift));
        }
    }

    /// <summary>Builds the hand, which is initially invisible.</summary>
    public static SceneObject Build()
    {
        var root = Box("Guide").Add(out TutorialHand hand).Add(out hand.player).Add(out CanvasGroup group);
        group.Alpha = 0;
        hand.tileTemplate = Art(Tiles.Plain, "Tile").Tinted(Color.White with { A = 0.6f });

        var figure = Box("Figure").Get(out hand.figureHolder);
        return root.With(figure, Hand());
    }

    /// <summary>
    /// Shows how to drag the figure from its slot to the board, with its lower left corner at the target.
    /// </summary>
    public void Show(FigureController figure, FieldController field, Coord target)
    {
        var cells = figure.FigureItem!.GetSizeByCurrentRotation();
        var half = new Vector2(cells.X, cells.Y) / 2;
        var tile = field.TileSize;
        height = figure.VerticalOffset + (half.Y - 0.5f) * tile.Y;

        var parent = Rectangle.Parent!;
        var placeOnField = field.GetTilePosition(target, half) - field.FieldTransform.Size / 2;
        var place = parent.ToLocal(field.FieldTransform.ToWorld(new(placeOnField, 0)));
        from = parent.ToLocal(figure.Rectangle.Parent!.WorldPosition);
        to = place - new Vector3(0, height, 0);

        foreach (var old in figureHolder.Object.Children) old.Destroy();
        foreach (var cell in figure.FigureItem.AsCoordsWithRotation()!)
        {
            var shown = tileTemplate.Instantiate(figureHolder.Object).Size(tile.X, tile.Y);
            shown.Rectangle.AnchoredPosition = (new Vector2(cell.X + 0.5f, cell.Y + 0.5f) - half) * tile;
        }

        player.Stop();
        player.Play(lead);
    }

    public void Hide() => player.Play(vanish);
}
