namespace Zorvane.Balance;

/// <summary>A figure from the bank and the place to put it.</summary>
readonly record struct Move(Piece Piece, Place Place);

/// <summary>A simulated player who keeps the board tidy and pursues the goals, but makes mistakes.</summary>
/// <param name="carelessness">
/// The upper limit of the random error that the player makes when judging the cost of a move.
/// </param>
abstract class Player(Random random, int carelessness)
{
    /// <summary>
    /// The costs of a board: for each free cell that is hard to fill, each edge between a free and a filled cell, each
    /// filled cell, and each item that the goals still need.
    /// </summary>
    const int HoleCost = 6;
    const int BorderCost = 2;
    const int FilledCost = 2;
    const int GoalCost = 20;

    /// <summary>Returns the next move, or null if no figure fits.</summary>
    public abstract Move? Choose(in BoardState board, List<Piece> bank);

    /// <summary>
    /// Returns the player's estimate of the board's cost after a move, with completed regions cleared.
    /// </summary>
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
        var up = free >> Grid.Side;
        var down = free << Grid.Side & Grid.All;
        var west = (free & ~Grid.Right) << 1;
        var east = (free & ~Grid.Left) >> 1;
        var reached = (up & down) | (west & east) | ((up | down) & (west | east));   // with at least two free neighbours
        var border = Count(free & ~up) + Count(free & ~down) + Count(free & ~west) + Count(free & ~east);
        return HoleCost * Count(free & ~reached) + BorderCost * border + FilledCost * Count(filled) + GoalCost * needed;
    }

    static int Count(UInt128 cells) => (int)UInt128.PopCount(cells);
}
