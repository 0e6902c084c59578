using SkiaSharp;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>A static image of a board.</summary>
public sealed class BoardPicture : Component
{
    /// <summary>The side of a box of empty cells with the same colour, in cells.</summary>
    const int BoxSide = 3;
    /// <summary>The distance between neighbouring cells, which includes the gap.</summary>
    const float CellStep = 100;
    const float Gap = 7;
    const float CellSide = CellStep - Gap;
    const float Corner = 14;

    public Image picture = null!;

    public static SceneObject Build(float side, string name = "Board") =>
        new SceneObject(name).Size(side, side).Add(out BoardPicture board).Add(out board.picture);

    public void Show(FieldData board)
    {
        Show(board.Size, GetTile);

        Slab? GetTile(Coord cell) => board.GetSocketData(cell) switch
        {
            { IsEmpty: true } => null,
            { OverlayTileData: null, TileData.Type: TileType.Simple } => Slab.Green,
            _ => Slab.Gold,
        };
    }

    /// <summary>
    /// Shows a board described as text, one string per row from top to bottom: G is a green tile, Y a golden one.
    /// </summary>
    public void Show(IReadOnlyList<string> rows)
    {
        Show(new(rows[0].Length, rows.Count), GetTile);

        Slab? GetTile(Coord cell) => rows[rows.Count - 1 - cell.Y][cell.X] switch
        {
            'G' => Slab.Green,
            'Y' => Slab.Gold,
            _ => null,
        };
    }

    protected override void OnDestroyed() => picture.Sprite?.Destroy();

    void Show(Coord size, Func<Coord, Slab?> getTile)
    {
        picture.Sprite?.Destroy();
        picture.Sprite = Sprite.Draw(
            size.X * CellStep - Gap, size.Y * CellStep - Gap, canvas => DrawCells(canvas, size, getTile));
    }

    static void DrawCells(SKCanvas canvas, Coord size, Func<Coord, Slab?> getTile)
    {
        for (var x = 0; x < size.X; x++)
        {
            for (var y = 0; y < size.Y; y++)
            {
                canvas.Save();
                canvas.Translate(x * CellStep, (size.Y - 1 - y) * CellStep);
                if (getTile(new(x, y)) is { } tile) tile.Draw(canvas, CellSide);
                else DrawEmptyCell(canvas, x, y);
                canvas.Restore();
            }
        }
    }

    static void DrawEmptyCell(SKCanvas canvas, int x, int y)
    {
        var isInLightBox = (x / BoxSide + y / BoxSide) % 2 == 0;
        var color = Opaque(isInLightBox ? 0xF4EEDFu : 0xE6DCC5);
        canvas.RoundRect(new(0, 0, CellSide, CellSide), Corner, color);
    }
}
