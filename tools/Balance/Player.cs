namespace Zorvane.Balance;

/// <summary>A figure of the bank and the place where it is put.</summary>
readonly record struct Move(Piece Piece, Place Place);

/// <summary>A simulated player who keeps the board tidy and pursues the goals, but makes mistakes.</summary>
/// <param name="carelessness">How much worse than the best a move can be while still looking as good to the player.</param>
abstract class Player(Random random, int carelessness)
{
    /// <summary>
    /// The weights for judging a board: free cells that are hard to reach, ragged edges, filled cells, and tiles that the goals still need.
    /// </summary>
    const int HoleCost = 6, BorderCost = 2, FilledCost = 2, GoalCost = 20;

    /// <summary>Returns the next move, or null if no figure fits.</summary>
    public abstract Move? Choose(in BoardState board, List<Piece> bank);

    /// <summary>Returns how bad the board looks to the player after a move, with completed regions cleared.</summary>
    protected int GetCost(in BoardState board, Piece piece, in Place place)
    {
        var error = random.Next(carelessness);
        if (board.GetCompletedRegions(place) == 0) return GetCost(board.FilledCells | place.Cells, board.TotalRemaining) + error;
        var next = board;
        next.Put(piece, place);
        return GetCost(next.FilledCells, next.TotalRemaining) + error;
    }

    static int GetCost(UInt128 filled, int needed)
    {
        var free = Grid.All & ~filled;
        // Cells beyond the edge count as filled.
        var (up, down) = (free >> Grid.Side, free << Grid.Side & Grid.All);
        var (west, east) = ((free & ~Grid.Right) << 1, (free & ~Grid.Left) >> 1);
        var reached = (up & down) | (west & east) | ((up | down) & (west | east));   // with at least two free neighbours
        var border = Count(free & ~up) + Count(free & ~down) + Count(free & ~west) + Count(free & ~east);
        return HoleCost * Count(free & ~reached) + BorderCost * border + FilledCost * Count(filled) + GoalCost * needed;
    }

    static int Count(UInt128 cells) => (int)UInt128.PopCount(cells);
}
