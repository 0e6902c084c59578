namespace Zorvane.Balance;

/// <summary>Looks no further than one figure.</summary>
sealed class AveragePlayer(Random random) : Player(random)
{
    public override Move? Choose(in Garden garden, List<Piece> bank)
    {
        var (best, least) = (default(Move?), int.MaxValue);
        foreach (var piece in bank)
            foreach (ref readonly var place in piece.Places.AsSpan())
                if (garden.Takes(place) && Judge(garden, piece, place) is var cost && cost < least)
                    (best, least) = (new(piece, place), cost);
        return best;
    }
}
