namespace Zorvane.Balance;

/// <summary>A figure from the bank and the place to put it.</summary>
readonly record struct Move(Piece Piece, Place Place);

/// <summary>A simulated player who keeps the board tidy and pursues the goals, but makes mistakes.</summary>
/// <param name="carelessness">
/// The upper limit of the random error that the player makes when judging the cost of a move.
/// </param>
abstract class Player(Random random, int carelessness)
{
    /// <summary>The cost of each free cell that is hard to fill.</summary>
    const int HoleCost = 6;
    /// <summary>The cost of each edge between a free and a filled cell.</summary>
    const int BorderCost = 2;
    /// <summary>The cost of each filled cell.</summary>
    const int FilledCost = 2;
    /// <summary>The cost of each item that the goals still need.</summary>
    const int GoalCost = 20;

    /// <summary>Returns the next move, or null if no figure fits.</summary>
    public abstract Move? Choose(in BoardState board, List<Piece> bank);

    /// <summary>
    /// Returns the player's estimate of the board's cost after a move, with completed regions cleared.
    /// </summary>
    protected int GetCost(in BoardState board, Piece piece, in Place place)
    {
        var error = random.Next(carelessness);
        if (board.GetCompletedRegions(place) == 0)
        {
            return GetCost(board.FilledCells | place.Cells, board.TotalRemaining) + error;
        }

        var next = board;
        next.Put(piece, place);
        return GetCost(next.FilledCells, next.TotalRemaining) + error;
    }

    static int GetCost(UInt128 filled, int needed)
    {
        var free = Grid.All & ~filled;

        // The cells with a free neighbour on this side. Cells beyond the edge count as filled.
        var up = free >> Grid.Side;
        var down = free << Grid.Side & Grid.All;
        var west = (free & ~Grid.Right) << 1;
        var east = (free & ~Grid.Left) >> 1;

        var withTwoFreeNeighbours = (up & down) | (west & east) | ((up | down) & (west | east));
        var holes = Count(free & ~withTwoFreeNeighbours);
        var borders = Count(free & ~up) + Count(free & ~down) + Count(free & ~west) + Count(free & ~east);
        return HoleCost * holes + BorderCost * borders + FilledCost * Count(filled) + GoalCost * needed;
    }

    static int Count(UInt128 cells) => (int)UInt128.PopCount(cells);
}
