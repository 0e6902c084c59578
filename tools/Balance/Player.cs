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
    const int Hole = 6, Border = 2, Filled = 2, Needed = 20;

    /// <summary>Returns the next move, or null if no figure fits.</summary>
    public abstract Move? Choose(in Garden garden, List<Piece> bank);

    /// <summary>Returns how bad the board looks to the player after a move, with completed regions cleared.</summary>
    protected int Judge(in Garden garden, Piece piece, in Place place)
    {
        var slip = random.Next(carelessness);
        if (garden.CompletedBy(place) == 0) return Judge(garden.Filled | place.Cells, garden.Needed) + slip;
        var then = garden;
        then.Put(piece, place);
        return Judge(then.Filled, then.Needed) + slip;
    }

    static int Judge(UInt128 filled, int needed)
    {
        var free = Grid.All & ~filled;
        // Cells beyond the edge count as filled.
        var (up, down) = (free >> Grid.Side, free << Grid.Side & Grid.All);
        var (west, east) = ((free & ~Grid.Right) << 1, (free & ~Grid.Left) >> 1);
        var reached = (up & down) | (west & east) | ((up | down) & (west | east));   // with at least two free neighbours
        var border = Count(free & ~up) + Count(free & ~down) + Count(free & ~west) + Count(free & ~east);
        return Hole * Count(free & ~reached) + Border * border + Filled * Count(filled) + Needed * needed;
    }

    static int Count(UInt128 cells) => (int)UInt128.PopCount(cells);
}
