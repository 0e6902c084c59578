using System.Numerics;
using System.Runtime.CompilerServices;

namespace Zorvane.Balance;

/// <summary>
/// A board with its tiles, overlays and remaining goals that follows the rules of the game. Small enough to be copied for every move that a
/// player considers.
/// </summary>
struct Garden
{
    public const int MostGoals = 8;

    /// <summary>Tiles that need more clears than this stay for the whole game.</summary>
    const int MostClears = 50;

    [InlineArray(Grid.Side * Grid.Side)]
    struct Cells { byte first; }

    [InlineArray(MostGoals)]
    struct Goals { short first; }

    UInt128 stones, ice, bubbles, blossoms;
    /// <summary>The upper left cells of the blossoms, which cover 2 × 2 cells.</summary>
    UInt128 corners;
    /// <summary>The goal that each cell's tile counts towards: its number, starting from 1, or 0 for none.</summary>
    Cells kinds;
    /// <summary>How many clears each tile takes before its last one. The count of a blossom is stored in its upper left cell.</summary>
    Cells clears;
    Goals left;
    int goalOfIce, goalOfBubbles;

    /// <summary>Cells that cannot take another tile.</summary>
    public UInt128 Filled { readonly get; private set; }

    /// <summary>Cells with an overlay, with or without a tile below it.</summary>
    public readonly UInt128 Overlaid => ice | bubbles;

    /// <summary>How many tiles all goals together still need.</summary>
    public int Needed { readonly get; private set; }

    /// <param name="goal">The number of the goal, starting from 1.</param>
    public readonly int LeftOf(int goal) => left[goal - 1];

    public void Ask(int goal, int amount)
    {
        left[goal - 1] = (short)amount;
        Needed += amount;
    }

    /// <summary>Places a tile or an overlay on a cell.</summary>
    /// <param name="goal">The number of the goal that the tile counts towards, starting from 1, or 0 for none.</param>
    public void Plant(BaseTileData tile, int cell, int goal)
    {
        var at = UInt128.One << cell;
        switch (tile.Type)
        {
            case TileType.Ice:
                (ice, goalOfIce) = (ice | at, goal);
                return;
            case TileType.Bubble:
                (bubbles, goalOfBubbles) = (bubbles | at, goal);
                return;
            case TileType.Blocker:
                stones |= at;
                break;
            case TileType.Big:
                corners |= at;
                blossoms |= at = Grid.Square(cell);
                break;
        }
        Filled |= at;
        kinds[cell] = (byte)goal;
        clears[cell] = tile switch
        {
            LetterBoxTileData or BlockerTileData => byte.MaxValue,
            MultiClearTileData { ClearsLeft: var count } => (byte)Math.Clamp(count - 1, 0, MostClears),
            _ => 0,
        };
    }

    public readonly bool Takes(in Place place) => (Filled & place.Cells) == 0 && ((Overlaid | blossoms) & place.Overlays) == 0;

    /// <summary>Returns the regions that a figure on this place would complete, as bits.</summary>
    public readonly uint CompletedBy(in Place place)
    {
        var (free, full) = (~(Filled | place.Cells), 0u);
        for (var rest = place.Regions; rest != 0; rest &= rest - 1)
        {
            var region = Grid.Regions[BitOperations.TrailingZeroCount(rest)];
            if ((region & free) == 0 && (region & ~stones) != 0) full |= rest & (~rest + 1);
        }
        return full;
    }

    /// <summary>Puts a figure on a free place, clears the completed regions and returns their number.</summary>
    public int Put(Piece piece, in Place place)
    {
        var full = CompletedBy(place);
        Filled |= place.Cells;
        foreach (var (tile, cell, goal) in piece.Treasures) Plant(tile, cell + place.Corner, goal);
        for (var rest = full; rest != 0; rest &= rest - 1)
            for (var cells = Grid.Regions[BitOperations.TrailingZeroCount(rest)]; cells != 0; cells &= cells - 1)
                Clear((int)UInt128.TrailingZeroCount(cells));
        return BitOperations.PopCount(full);
    }

    /// <summary>Clears a cell once. A cell in two full regions is cleared twice.</summary>
    void Clear(int cell)
    {
        var at = UInt128.One << cell;
        if ((bubbles & at) != 0)
        {
            bubbles &= ~at;
            Collect(goalOfBubbles);
        }
        if ((ice & at) != 0)
        {
            ice &= ~at;
            Collect(goalOfIce);
            return;
        }
        if ((Filled & at) == 0) return;
        if ((blossoms & at) != 0) cell = CornerOf(cell);
        Collect(kinds[cell]);
        if (clears[cell] > MostClears || (clears[cell] > 0 && clears[cell]-- > 0)) return;
        kinds[cell] = 0;
        if ((blossoms & at) != 0)
        {
            blossoms &= ~(at = Grid.Square(cell));
            corners &= ~at;
        }
        Filled &= ~at;
    }

    void Collect(int goal)
    {
        if (goal == 0 || left[goal - 1] == 0) return;
        left[goal - 1]--;
        Needed--;
    }

    readonly int CornerOf(int cell)
    {
        foreach (var corner in (ReadOnlySpan<int>)[cell, cell - 1, cell + Grid.Side, cell + Grid.Side - 1])
            if ((corners >> corner & 1) != 0) return corner;
        throw new InvalidOperationException($"No blossom covers the cell {cell}");
    }
}
