namespace Zorvane.Balance;

/// <summary>A player who considers one figure at a time.</summary>
class AveragePlayer(Random random, int carelessness = AveragePlayer.Carelessness) : Player(random, carelessness)
{
    /// <summary>
    /// Chosen so that the median score in classic games is close to the one that the built-in server assumes
    /// (MedianScore in StatisticsContent).
    /// </summary>
    const int Carelessness = 57;

    public override Move? Choose(in BoardState board, List<Piece> bank)
    {
        var best = default(Move?);
        var leastCost = int.MaxValue;
        foreach (var piece in bank)
        {
            foreach (ref readonly var place in piece.Places.AsSpan())
            {
                if (!board.CanPlace(place)) continue;

                var cost = GetCost(board, piece, place);
                if (cost >= leastCost) continue;

                best = new(piece, place);
                leastCost = cost;
            }
        }
        return best;
    }
}
