namespace Zorvane.Balance;

/// <summary>The cells and regions of the usual board as bits, row by row from the lower left corner.</summary>
static class Grid
{
    public const int Side = 9;

    public static readonly UInt128 All = (UInt128.One << Side * Side) - 1;
    public static readonly UInt128 Left = Mask(static (x, _) => x == 0), Right = Mask(static (x, _) => x == Side - 1);

    /// <summary>Boxes, then rows, then columns.</summary>
    public static readonly UInt128[] Regions =
    [
        .. Enumerable.Range(0, Side).Select(static i => Mask((x, y) => x / 3 == i % 3 && y / 3 == i / 3)),
        .. Enumerable.Range(0, Side).Select(static i => Mask((_, y) => y == i)),
        .. Enumerable.Range(0, Side).Select(static i => Mask((x, _) => x == i)),
    ];

    public static int IndexOf(Coord at) => at.Y * Side + at.X;

    /// <summary>The four cells of a tile that begins with this one, its upper left.</summary>
    public static UInt128 Square(int corner)
    {
        var row = (UInt128)0b11 << corner;
        return row | row >> Side;
    }

    /// <summary>The regions that have any of these cells, a bit for each.</summary>
    public static uint RegionsOf(UInt128 cells)
    {
        var touched = 0u;
        for (var i = 0; i < Regions.Length; i++)
            if ((Regions[i] & cells) != 0) touched |= 1u << i;
        return touched;
    }

    static UInt128 Mask(Func<int, int, bool> isIn) =>
        Enumerable.Range(0, Side * Side).Where(cell => isIn(cell % Side, cell / Side))
            .Aggregate(UInt128.Zero, static (mask, cell) => mask | UInt128.One << cell);
}
