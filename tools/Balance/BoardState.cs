using System.Numerics;
using System.Runtime.CompilerServices;

namespace Zorvane.Balance;

/// <summary>
/// A compact model of the board with its tiles, overlays and remaining goals. It applies the game's rules for placing
/// and clearing tiles. Players copy it to try out moves.
/// </summary>
struct BoardState
{
    public const int MaxGoals = 8;

    /// <summary>
    /// The maximum number of clears that a tile can survive. Tiles with more <see cref="clears"/> are never removed.
    /// </summary>
    const int MaxClears = 50;

    [InlineArray(Grid.CellCount)]
    struct Cells { byte first; }

    [InlineArray(MaxGoals)]
    struct Goals { short first; }

    UInt128 blockers;
    UInt128 ice;
    UInt128 bubbles;
    UInt128 bigTiles;
    /// <summary>The upper left cells of the tiles that cover 2 × 2 cells.</summary>
    UInt128 corners;
    /// <summary>The number of the goal that each tile counts towards, starting from 1; 0 for none.</summary>
    Cells goalsOfTiles;
    /// <summary>How many clears each tile survives.</summary>
    Cells clears;
    Goals remaining;
    int goalOfIce;
    int goalOfBubbles;

    /// <summary>The cells that already contain a tile.</summary>
    public UInt128 FilledCells { readonly get; private set; }

    /// <summary>Cells with an overlay, with or without a tile below it.</summary>
    public readonly UInt128 OverlaidCells => ice | bubbles;

    /// <summary>The number of items still to be collected for all goals together.</summary>
    public int TotalRemaining { readonly get; private set; }

    /// <param name="goal">The number of the goal, starting from 1.</param>
    public readonly int GetRemaining(int goal) => remaining[goal - 1];

    public void AddGoal(int goal, int amount)
    {
        remaining[goal - 1] = (short)amount;
        TotalRemaining += amount;
    }

    /// <summary>Places a tile or an overlay on a cell.</summary>
    /// <param name="goal">The number of the goal that the tile counts towards, starting from 1, or 0 for none.</param>
    public void AddTile(BaseTileData tile, int cell, int goal)
    {
        var at = UInt128.One << cell;
        switch (tile.Type)
        {
            case TileType.Ice:
                ice |= at;
                goalOfIce = goal;
                return;
            case TileType.Bubble:
                bubbles |= at;
                goalOfBubbles = goal;
                return;
            case TileType.Blocker:
                blockers |= at;
                break;
            case TileType.Big:
                corners |= at;
                at = Grid.Square(cell);
                bigTiles |= at;
                break;
        }

        FilledCells |= at;
        goalsOfTiles[cell] = (byte)goal;
        clears[cell] = tile switch
        {
            LetterBoxTileData or BlockerTileData => byte.MaxValue,
            MultiClearTileData { ClearsLeft: var count } => (byte)Math.Clamp(count - 1, 0, MaxClears),
            _ => 0,
        };
    }

    public readonly bool CanPlace(in Place place) =>
        (FilledCells & place.Cells) == 0 && ((OverlaidCells | bigTiles) & place.Overlays) == 0;

    /// <summary>Returns a bit mask of the regions that a figure would complete at this place.</summary>
    public readonly uint GetCompletedRegions(in Place place)
    {
        var free = ~(FilledCells | place.Cells);
        var completed = 0u;
        for (var rest = place.Regions; rest != 0; rest &= rest - 1)   // drops the lowest bit
        {
            var index = BitOperations.TrailingZeroCount(rest);
            var region = Grid.Regions[index];
            if ((region & free) != 0) continue;

            var hasOnlyBlockers = (region & ~blockers) == 0;
            if (!hasOnlyBlockers) completed |= 1u << index;
        }
        return completed;
    }

    /// <summary>Places a figure on free cells, clears the completed regions and returns their number.</summary>
    public int Put(Piece piece, in Place place)
    {
        var completed = GetCompletedRegions(place);
        FilledCells |= place.Cells;
        foreach (var (tile, cell, goal) in piece.SpecialTiles) AddTile(tile, cell + place.Corner, goal);

        for (var rest = completed; rest != 0; rest &= rest - 1)
        {
            var region = Grid.Regions[BitOperations.TrailingZeroCount(rest)];
            for (var cells = region; cells != 0; cells &= cells - 1) Clear((int)UInt128.TrailingZeroCount(cells));
        }
        return BitOperations.PopCount(completed);
    }

    /// <summary>Clears a cell once. Called for each full region that contains the cell.</summary>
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
            return;   // the ice protects the tile below it
        }
        if ((FilledCells & at) == 0) return;

        var isBig = (bigTiles & at) != 0;
        if (isBig) cell = FindCorner(cell);
        Collect(goalsOfTiles[cell]);

        if (clears[cell] > MaxClears) return;
        if (clears[cell] > 0)
        {
            clears[cell]--;
            return;
        }

        goalsOfTiles[cell] = 0;
        if (isBig)
        {
            at = Grid.Square(cell);
            bigTiles &= ~at;
            corners &= ~at;
        }
        FilledCells &= ~at;
    }

    void Collect(int goal)
    {
        if (goal == 0 || remaining[goal - 1] == 0) return;

        remaining[goal - 1]--;
        TotalRemaining--;
    }

    readonly int FindCorner(int cell)
    {
        ReadOnlySpan<int> candidates = [cell, cell - 1, cell + Grid.Side, cell + Grid.Side - 1];
        foreach (var candidate in candidates)
        {
            if (Grid.Contains(corners, candidate)) return candidate;
        }
        throw new InvalidOperationException($"No 2 × 2 tile covers the cell {cell}");
    }
}
