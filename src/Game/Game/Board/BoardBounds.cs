namespace Zorvane.Scripts.Game;

/// <summary>
/// A range of cells. Despite their names, Width and Height are usually exclusive end coordinates, not sizes.
/// </summary>
public readonly record struct CellRange(int XMin, int YMin, int Width, int Height);

/// <summary>The size of a board, and named areas on it.</summary>
public sealed class BoardBounds(Coord size)
{
    public BoardBounds(int x, int y) : this(new Coord(x, y)) { }

    public Coord Size => size;
    public int Half => size.X / 2;
    public int Middle => (size.X + 1) / 2;

    public CellRange BoundsForAll => new(0, 0, size.X, size.Y);
    public CellRange BoundsForLeftWithoutMiddle => new(0, 0, Half, size.Y);
    /// <summary>The middle column; empty on a board of even width.</summary>
    public CellRange BoundsForMiddleOnly => new(Half, 0, Middle, size.Y);
    /// <summary>
    /// The central 3x3 region of a 9x9 board. Unlike in the other ranges, width and height are sizes.
    /// </summary>
    public CellRange BoundsForCenterRegion => new(3, 3, 3, 3);

    public void FillHorizontal(ICollection<Coord> cells, int y)
    {
        for (var x = 0; x < size.X; x++) cells.Add(new(x, y));
    }

    public void FillVertical(ICollection<Coord> cells, int x)
    {
        for (var y = 0; y < size.Y; y++) cells.Add(new(x, y));
    }

    public void FillBox(ICollection<Coord> cells, Coord offset, int n)
    {
        for (var x = 0; x < n; x++)
        {
            for (var y = 0; y < n; y++) cells.Add(offset + new Coord(x, y));
        }
    }
}
