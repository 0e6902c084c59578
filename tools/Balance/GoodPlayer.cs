namespace Zorvane.Balance;

/// <summary>
/// A player who tries the figures of the bank in every order, but only pursues the best boards. Makes few mistakes.
/// </summary>
sealed class GoodPlayer(Random random) : Player(random, carelessness: 20)
{
    const int MaxCandidates = 30;

    /// <summary>A board that the player can reach with the current bank.</summary>
    /// <param name="PlacedFigures">A bit mask of the figures that have been placed.</param>
    readonly record struct CandidateBoard(BoardState Board, Move First, int PlacedFigures);

    readonly PriorityQueue<(int Candidate, int Figure, Place Place), int> steps = new(MaxCandidates);
    List<CandidateBoard> candidates = new(MaxCandidates);
    List<CandidateBoard> next = new(MaxCandidates);

    public override Move? Choose(in BoardState board, List<Piece> bank)
    {
        candidates.Clear();
        candidates.Add(new(board, default, PlacedFigures: 0));
        while (candidates[0].PlacedFigures != (1 << bank.Count) - 1 && FindBestMoves(bank))
        {
            next.Clear();
            while (steps.TryDequeue(out var step, out _)) next.Add(ApplyMove(step.Candidate, bank[step.Figure], step.Place, step.Figure));
            (candidates, next) = (next, candidates);
        }
        return candidates[^1] is { PlacedFigures: > 0, First: var first } ? first : null;
    }

    /// <summary>Fills the queue with the best next steps from all boards under consideration, worst first.</summary>
    bool FindBestMoves(List<Piece> bank)
    {
        for (var i = 0; i < candidates.Count; i++)
        {
            var (board, _, placed) = candidates[i];
            for (var figure = 0; figure < bank.Count; figure++)
            {
                if ((placed >> figure & 1) != 0) continue;
                foreach (ref readonly var place in bank[figure].Places.AsSpan())
                {
                    if (!board.CanPlace(place)) continue;
                    var promise = -GetCost(board, bank[figure], place);
                    if (steps.Count < MaxCandidates) steps.Enqueue((i, figure, place), promise);
                    else steps.EnqueueDequeue((i, figure, place), promise);
                }
            }
        }
        return steps.Count > 0;
    }

    CandidateBoard ApplyMove(int candidate, Piece piece, in Place place, int figure)
    {
        var (board, first, placed) = candidates[candidate];
        board.Put(piece, place);
        return new(board, placed == 0 ? new(piece, place) : first, placed | 1 << figure);
    }
}
