namespace Zorvane.Balance;

/// <summary>The cells and regions of the standard board as bit masks, row by row from the lower left corner.</summary>
static class Grid
{
    public const int Side = 9;
    public const int CellCount = Side * Side;

    public static readonly UInt128 All = (UInt128.One << CellCount) - 1;
    public static readonly UInt128 Left = Mask(static (x, _) => x == 0);
    public static readonly UInt128 Right = Mask(static (x, _) => x == Side - 1);

    /// <summary>The 3 × 3 boxes, then the rows, then the columns.</summary>
    public static readonly UInt128[] Regions =
    [
        .. Enumerable.Range(0, Side).Select(static i => Mask((x, y) => x / 3 == i % 3 && y / 3 == i / 3)),
        .. Enumerable.Range(0, Side).Select(static i => Mask((_, y) => y == i)),
        .. Enumerable.Range(0, Side).Select(static i => Mask((x, _) => x == i)),
    ];

    public static int IndexOf(Coord at) => at.Y * Side + at.X;

    public static bool Contains(UInt128 cells, int cell) => (cells >> cell & 1) != 0;

    /// <summary>Returns the four cells of a 2 × 2 tile, given its upper left one.</summary>
    public static UInt128 Square(int corner)
    {
        var row = (UInt128)0b11 << corner;
        return row | row >> Side;
    }

    /// <summary>Returns a bit mask of the regions that contain any of the cells.</summary>
    public static uint GetRegions(UInt128 cells)
    {
        var touched = 0u;
        for (var i = 0; i < Regions.Length; i++)
        {
            if ((Regions[i] & cells) != 0) touched |= 1u << i;
        }
        return touched;
    }

    /// <summary>Returns the cells in all eight rotations and reflections of the board.</summary>
    public static IEnumerable<UInt128> GetSymmetries(UInt128 cells)
    {
        UInt128[] sides = [cells, Mirror(cells)];
        foreach (var side in sides)
        {
            var turned = side;
            for (var i = 0; i < 4; i++)
            {
                yield return turned;
                turned = Turn(turned);
            }
        }
    }

    static UInt128 Mirror(UInt128 cells) => Move(cells, static (x, y) => (Side - 1 - x, y));
    static UInt128 Turn(UInt128 cells) => Move(cells, static (x, y) => (Side - 1 - y, x));

    static UInt128 Move(UInt128 cells, Func<int, int, (int X, int Y)> to)
    {
        var moved = UInt128.Zero;
        for (var cell = 0; cell < CellCount; cell++)
        {
            if (!Contains(cells, cell)) continue;

            var (x, y) = to(cell % Side, cell / Side);
            moved |= UInt128.One << IndexOf(new(x, y));
        }
        return moved;
    }

    static UInt128 Mask(Func<int, int, bool> isIn)
    {
        var mask = UInt128.Zero;
        for (var cell = 0; cell < CellCount; cell++)
        {
            if (isIn(cell % Side, cell / Side)) mask |= UInt128.One << cell;
        }
        return mask;
    }
}
