namespace Zorvane.Balance;

/// <summary>One of the figures of a bank and where it goes.</summary>
readonly record struct Move(Piece Piece, Place Place);

/// <summary>Somebody who keeps the board tidy and goes for what the goals ask for, but does not see everything.</summary>
/// <param name="carelessness">How much worse a move can be that looks as good to him as the best.</param>
abstract class Player(Random random, int carelessness)
{
    /// <summary>
    /// What a player minds about a board: free cells that hardly any figure reaches, ragged edges, tiles, and those that goals still need.
    /// </summary>
    const int Hole = 6, Border = 2, Filled = 2, Needed = 20;

    /// <summary>Chooses the next move; null when no figure fits.</summary>
    public abstract Move? Choose(in Garden garden, List<Piece> bank);

    /// <summary>How bad the board looks to the player with a figure on this place, and without what that clears.</summary>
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
        // Beyond the edge everything counts as filled.
        var (up, down) = (free >> Grid.Side, free << Grid.Side & Grid.All);
        var (west, east) = ((free & ~Grid.Right) << 1, (free & ~Grid.Left) >> 1);
        var reached = (up & down) | (west & east) | ((up | down) & (west | east));   // with two free neighbours
        var border = Count(free & ~up) + Count(free & ~down) + Count(free & ~west) + Count(free & ~east);
        return Hole * Count(free & ~reached) + Border * border + Filled * Count(filled) + Needed * needed;
    }

    static int Count(UInt128 cells) => (int)UInt128.PopCount(cells);
}
