using System.Numerics;

namespace Zorvane.Scripts.Game.ShapeFill;

/// <summary>
/// The board of shape-fill games, where a picture covers the cells and every figure has a single correct position.
/// </summary>
public sealed partial class ShapeFillFieldController : FieldController
{
    const int SparksPerTile = 4;

    /// <summary>The inner shadow along the edge of the board.</summary>
    public Rectangle bevelFrameShadowTemplate = null!;
    /// <summary>The sparks emitted when a figure is placed correctly.</summary>
    public ParticleSystem sparks = null!;

    /// <summary>The figures that were last placed in the wrong position, with the cells they covered there.</summary>
    readonly Dictionary<FigureController, Coord[]> misplaced = [];

    /// <summary>
    /// Places a figure. A misplaced figure can still be moved, and returns to the bank if another one is placed over
    /// it.
    /// </summary>
    public override Vector3 PlaceFigureToField(FigureController figureController, Coord offset)
    {
        using var _ = Borrow.List<Coord>(out var targets);
        TryFillPlaceFigure(targets, figureController.FigureItem!, offset);

        misplaced.Remove(figureController);
        ReturnMisplacedFigures(targets);

        if (figureController.FigureItem!.TargetCoord == offset)
        {
            foreach (var target in targets) sparks.Emit(SparksPerTile, GetSocket(target)!.Rectangle.WorldCenter);
            return base.PlaceFigureToField(figureController, offset);
        }

        misplaced.Add(figureController, [.. targets]);
        var firstTile = figureController.GetSocketsInOrder().First().Rectangle.WorldPosition;
        var firstCell = GetSocket(targets[0])!.Rectangle.WorldPosition;
        figureController.Rectangle.WorldPosition += firstCell - firstTile;
        figureController.SetOnGridState();
        return figureController.Rectangle.WorldPosition;
    }

    /// <summary>Returns all misplaced figures that cover any of these cells to the bank.</summary>
    void ReturnMisplacedFigures(List<Coord> cells)
    {
        var figures = misplaced.Where(figure => figure.Value.Any(cells.Contains)).ToArray();
        foreach (var (figure, _) in figures)
        {
            misplaced.Remove(figure);
            figure.ReturnFigureToFigureBank();
        }
    }

    protected override void SetupSocket(Socket cell) => TileMapper.SetPosInChildren(cell, cell.Coordinate);

    protected override void SetupTile(BaseTile view, Coord position)
    {
        base.SetupTile(view, position);
        TileMapper.SetPosInChildren(view, position);
    }

    protected override void OnSocketsInitialized()
    {
        bevelFrameShadowTemplate.Object.SetParent(fieldTransform.Object);
        bevelFrameShadowTemplate.OffsetMin = Vector2.Zero;
        bevelFrameShadowTemplate.OffsetMax = Vector2.Zero;
    }
}
