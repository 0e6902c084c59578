using System.Numerics;

namespace Zorvane.Balance;

/// <summary>A board as plain rules see it: what lies where, what a move clears, and what that gives.</summary>
sealed class Garden
{
    const int Side = 9;

    static readonly UInt128 all = (UInt128.One << Side * Side) - 1;
    static readonly UInt128 left = Mask(static (x, _) => x == 0), right = Mask(static (x, _) => x == Side - 1);

    /// <summary>Boxes, then rows, then columns.</summary>
    public static readonly UInt128[] Regions =
    [
        .. Enumerable.Range(0, Side).Select(static i => Mask((x, y) => x / 3 == i % 3 && y / 3 == i / 3)),
        .. Enumerable.Range(0, Side).Select(static i => Mask((_, y) => y == i)),
        .. Enumerable.Range(0, Side).Select(static i => Mask((x, _) => x == i)),
    ];

    readonly FieldData board = new(new(Side, Side));
    /// <summary>The cell that holds the tile of each cell: another one only below a blossom.</summary>
    readonly int[] holders = [.. Enumerable.Range(0, Side * Side)];

    public Garden(IEnumerable<IReadOnlyDictionary<int, BaseTileData>> cells)
    {
        foreach (var (index, tiles) in cells.Index())
            foreach (var tile in tiles.Values) Plant(tile, new(index % Side, Side - 1 - index / Side));
    }

    /// <summary>Given to the dealer of figures, who looks at what fits.</summary>
    public FieldData Field => board;
    public UInt128 Filled { get; private set; }
    /// <summary>Cells with a tile that a clear takes, or takes something of.</summary>
    UInt128 Yielding { get; set; }

    public static int IndexOf(Coord at) => at.Y * Side + at.X;

    /// <summary>The cells that a figure would take at each place where it fits.</summary>
    public IEnumerable<(Coord At, UInt128 Cells)> PlacesOf(FigureItem figure)
    {
        var coords = figure.AsCoordsWithRotation()!;
        var (width, height) = (coords.Max(static c => c.X) + 1, coords.Max(static c => c.Y) + 1);
        var cells = coords.Aggregate(UInt128.Zero, static (mask, at) => mask | UInt128.One << IndexOf(at));
        for (var y = 0; y <= Side - height; y++)
            for (var x = 0; x <= Side - width; x++)
                if ((cells << y * Side + x & Filled) == 0) yield return (new(x, y), cells << y * Side + x);
    }

    /// <summary>The regions that are full once these cells are.</summary>
    public IEnumerable<UInt128> FullRegions(UInt128 placed)
    {
        var filled = Filled | placed;
        foreach (var region in Regions)
            if ((filled & region) == region && ((Yielding | placed) & region) != 0) yield return region;
    }

    /// <summary>Puts a figure down, clears what is full, and tells how many of each tile were collected.</summary>
    public void Place(FigureItem figure, Coord at, UInt128 placed, Dictionary<int, int> collected)
    {
        var regions = FullRegions(placed).ToArray();
        using var _ = Borrow.List<SocketData>(out var tiles);
        figure.LoadSocketsDataOrderedByRotation(tiles);
        foreach (var (i, coord) in figure.AsCoordsWithRotation()!.Index()) board.GetSocketData(coord + at).JoinSocketData(tiles[i]);
        foreach (var region in regions)
            for (var cell = 0; cell < Side * Side; cell++)
                if ((region >> cell & 1) != 0) Clear(cell, collected);
        Look();
    }

    /// <summary>Free cells that hardly any figure reaches, and the length of the border between free and filled cells.</summary>
    public static (int Holes, int Border) Judge(UInt128 filled)
    {
        var free = all & ~filled;
        // Beyond the edge everything counts as filled.
        var (up, down) = (free >> Side, free << Side & all);
        var (west, east) = ((free & ~right) << 1, (free & ~left) >> 1);
        var two = (up & down) | (up & west) | (up & east) | (down & west) | (down & east) | (west & east);
        var border = Count(free & ~up) + Count(free & ~down) + Count(free & ~west) + Count(free & ~east);
        return (Count(free & ~two), border);
    }

    public static int Count(UInt128 cells) => BitOperations.PopCount((ulong)cells) + BitOperations.PopCount((ulong)(cells >> 64));

    void Plant(BaseTileData tile, Coord at)
    {
        board.GetSocketData(at).SetTileData(tile);
        foreach (var cell in MultiCollect2X2TilePlacementProcessor.CellsOf(tile, at))
        {
            if (tile.Type == TileType.Big) board.SetPlacementLock(cell, true);
            if (tile.Layer == TileLayer.Base) holders[IndexOf(cell)] = IndexOf(at);
        }
        Look();
    }

    /// <summary>One clear of one cell. A cell in two full regions gets two.</summary>
    void Clear(int cell, Dictionary<int, int> collected)
    {
        var data = DataAt(cell);
        var (below, above) = (DataAt(holders[cell]).TileData, data.OverlayTileData);
        if (above is { IsAlive: true })
        {
            above.IsAlive = false;
            Collect(above);
        }
        if (above is not { Type: TileType.Ice } && below is { IsAlive: true, IsCollectable: true })
        {
            if (below is MultiClearTileData many and not LetterBoxTileData) below.IsAlive = --many.ClearsLeft > 0;
            else if (below is not LetterBoxTileData) below.IsAlive = false;
            Collect(below);
        }
        if (above is { IsAlive: false }) data.OverlayTileData = null;
        if (below is not { IsAlive: false }) return;
        var holder = holders[cell];
        DataAt(holder).TileData = null;
        for (var i = 0; i < holders.Length; i++)
            if (holders[i] == holder)
            {
                holders[i] = i;
                DataAt(i).IsPlacementLocked = false;
            }

        void Collect(BaseTileData tile) => collected[tile.Id] = collected.GetValueOrDefault(tile.Id) + 1;
    }

    void Look()
    {
        Filled = Yielding = 0;
        for (var cell = 0; cell < Side * Side; cell++)
        {
            if (DataAt(holders[cell]).TileData is not { } tile) continue;
            Filled |= UInt128.One << cell;
            if (tile.IsCollectable) Yielding |= UInt128.One << cell;
        }
    }

    SocketData DataAt(int cell) => board.GetSocketData(new(cell % Side, cell / Side));

    static UInt128 Mask(Func<int, int, bool> isIn) =>
        Enumerable.Range(0, Side * Side).Where(cell => isIn(cell % Side, cell / Side))
            .Aggregate(UInt128.Zero, static (mask, cell) => mask | UInt128.One << cell);
}
