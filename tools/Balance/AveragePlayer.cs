namespace Zorvane.Balance;

/// <summary>Looks no further than one figure.</summary>
class AveragePlayer(Random random, int carelessness = AveragePlayer.Carelessness) : Player(random, carelessness)
{
    /// <summary>With it, half of his classic games reach what half of all games do by the percentiles.</summary>
    const int Carelessness = 57;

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
