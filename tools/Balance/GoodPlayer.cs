namespace Zorvane.Balance;

/// <summary>Considers all figures of the bank in every order, following only the most promising boards. Makes few mistakes.</summary>
sealed class GoodPlayer(Random random) : Player(random, carelessness: 20)
{
    const int Followed = 30;

    /// <summary>A board that the player can reach with the current bank.</summary>
    /// <param name="Placed">The figures that have been placed on it, as bits.</param>
    readonly record struct Thought(Garden Garden, Move First, int Placed);

    readonly PriorityQueue<(int Thought, int Figure, Place Place), int> steps = new(Followed);
    List<Thought> thoughts = new(Followed), next = new(Followed);

    public override Move? Choose(in Garden garden, List<Piece> bank)
    {
        thoughts.Clear();
        thoughts.Add(new(garden, default, Placed: 0));
        while (thoughts[0].Placed != (1 << bank.Count) - 1 && FindSteps(bank))
        {
            next.Clear();
            while (steps.TryDequeue(out var step, out _)) next.Add(Follow(step.Thought, bank[step.Figure], step.Place, step.Figure));
            (thoughts, next) = (next, thoughts);
        }
        return thoughts[^1] is { Placed: > 0, First: var first } ? first : null;
    }

    /// <summary>Fills the queue with the best next steps from all boards under consideration, worst first.</summary>
    bool FindSteps(List<Piece> bank)
    {
        for (var i = 0; i < thoughts.Count; i++)
        {
            var (garden, _, placed) = thoughts[i];
            for (var figure = 0; figure < bank.Count; figure++)
            {
                if ((placed >> figure & 1) != 0) continue;
                foreach (ref readonly var place in bank[figure].Places.AsSpan())
                {
                    if (!garden.Takes(place)) continue;
                    var promise = -Judge(garden, bank[figure], place);
                    if (steps.Count < Followed) steps.Enqueue((i, figure, place), promise);
                    else steps.EnqueueDequeue((i, figure, place), promise);
                }
            }
        }
        return steps.Count > 0;
    }

    Thought Follow(int thought, Piece piece, in Place place, int figure)
    {
        var (garden, first, placed) = thoughts[thought];
        garden.Put(piece, place);
        return new(garden, placed == 0 ? new(piece, place) : first, placed | 1 << figure);
    }
}
