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

    /// <summary>A move that leads from one candidate to the next.</summary>
    /// <param name="Candidate">The index of the board.</param>
    /// <param name="Figure">The index of the figure in the bank.</param>
    readonly record struct Step(int Candidate, int Figure, Place Place);

    readonly PriorityQueue<Step, int> steps = new(MaxCandidates);
    List<CandidateBoard> candidates = new(MaxCandidates);
    List<CandidateBoard> next = new(MaxCandidates);

    public override Move? Choose(in BoardState board, List<Piece> bank)
    {
        candidates.Clear();
        candidates.Add(new(board, default, PlacedFigures: 0));

        var allFigures = (1 << bank.Count) - 1;
        while (candidates[0].PlacedFigures != allFigures && FindBestSteps(bank))
        {
            next.Clear();
            while (steps.TryDequeue(out var step, out _)) next.Add(Apply(step, bank[step.Figure]));
            (candidates, next) = (next, candidates);
        }

        var best = candidates[^1];
        return best.PlacedFigures > 0 ? best.First : null;
    }

    /// <summary>Fills the queue with the best next steps from all boards under consideration, worst first.</summary>
    bool FindBestSteps(List<Piece> bank)
    {
        for (var i = 0; i < candidates.Count; i++)
        {
            var (board, _, placed) = candidates[i];
            for (var figure = 0; figure < bank.Count; figure++)
            {
                var isPlaced = (placed >> figure & 1) != 0;
                if (isPlaced) continue;

                foreach (ref readonly var place in bank[figure].Places.AsSpan())
                {
                    if (!board.CanPlace(place)) continue;

                    var step = new Step(i, figure, place);
                    var promise = -GetCost(board, bank[figure], place);
                    if (steps.Count < MaxCandidates) steps.Enqueue(step, promise);
                    else steps.EnqueueDequeue(step, promise);
                }
            }
        }
        return steps.Count > 0;
    }

    CandidateBoard Apply(in Step step, Piece piece)
    {
        var (board, first, placed) = candidates[step.Candidate];
        board.Put(piece, step.Place);
        if (placed == 0) first = new(piece, step.Place);
        return new(board, first, placed | 1 << step.Figure);
    }
}
