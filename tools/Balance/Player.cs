namespace Zorvane.Balance;

/// <summary>One of the figures of a bank and where it goes.</summary>
readonly record struct Move(Piece Piece, Place Place);

/// <summary>Somebody who plays.</summary>
abstract class Player
{
    /// <summary>Chooses the next move; null when no figure fits.</summary>
    public abstract Move? Choose(in Garden garden, IReadOnlyList<Piece> bank);

    /// <summary>What a player minds about a board: the less the better.</summary>
    protected static int Mind(UInt128 filled)
    {
        const int Hole = 6, Border = 2, Filled = 2;
        var free = Grid.All & ~filled;
        // Beyond the edge everything counts as filled.
        var (up, down) = (free >> Grid.Side, free << Grid.Side & Grid.All);
        var (west, east) = ((free & ~Grid.Right) << 1, (free & ~Grid.Left) >> 1);
        // Free cells that hardly any figure reaches have no two free neighbours.
        var two = (up & down) | (west & east) | ((up | down) & (west | east));
        var border = Count(free & ~up) + Count(free & ~down) + Count(free & ~west) + Count(free & ~east);
        return Hole * Count(free & ~two) + Border * border + Filled * Count(filled);
    }

    /// <summary>The same with what the goals still ask for.</summary>
    protected static int Mind(in Garden garden)
    {
        const int Needed = 5;
        return Mind(garden.Filled) + Needed * garden.Needed;
    }

    /// <summary>The same when a figure lies on a place, and what it completes is cleared.</summary>
    protected static int MindAfter(in Garden garden, Piece piece, in Place place)
    {
        if (garden.CompletedBy(place) == 0) return Mind(garden.Filled | place.Cells) + Mind(garden) - Mind(garden.Filled);
        var then = garden;
        then.Put(piece, place);
        return Mind(then);
    }

    static int Count(UInt128 cells) => (int)UInt128.PopCount(cells);
}

/// <summary>Keeps the board tidy and likes what the goals ask for, looks no further than one figure, and errs now and then.</summary>
sealed class AveragePlayer(Random random) : Player
{
    const int Carelessness = 57;

    public override Move? Choose(in Garden garden, IReadOnlyList<Piece> bank)
    {
        var (best, least) = (default(Move?), int.MaxValue);
        foreach (var piece in bank)
            foreach (ref readonly var place in piece.Places.AsSpan())
            {
                if (!garden.Takes(place)) continue;
                var cost = MindAfter(garden, piece, place) + random.Next(Carelessness);
                if (cost < least) (best, least) = (new(piece, place), cost);
            }
        return best;
    }
}

/// <summary>Thinks of the whole bank, in every order, and follows the most promising boards.</summary>
sealed class GoodPlayer : Player
{
    const int Followed = 30;

    readonly record struct Thought(Garden Garden, int Placed, Move First, int Cost);

    readonly List<Thought> thoughts = [];
    readonly PriorityQueue<(int From, int Slot, Place Place), int> next = new();

    public override Move? Choose(in Garden garden, IReadOnlyList<Piece> bank)
    {
        List<Thought> now = [new(garden, 0, default, 0)];
        for (var depth = 0; depth < bank.Count; depth++)
        {
            next.Clear();
            for (var i = 0; i < now.Count; i++)
                for (var slot = 0; slot < bank.Count; slot++)
                {
                    if ((now[i].Placed >> slot & 1) != 0) continue;
                    var before = now[i].Garden;
                    foreach (ref readonly var place in bank[slot].Places.AsSpan())
                    {
                        if (!before.Takes(place)) continue;
                        var cost = MindAfter(before, bank[slot], place);
                        if (next.Count < Followed) next.Enqueue((i, slot, place), -cost);
                        else next.EnqueueDequeue((i, slot, place), -cost);
                    }
                }
            if (next.Count == 0) break;
            thoughts.Clear();
            while (next.TryDequeue(out var step, out var cost))
            {
                var then = now[step.From].Garden;
                then.Put(bank[step.Slot], step.Place);
                thoughts.Add(new(then, now[step.From].Placed | 1 << step.Slot, depth == 0 ? new(bank[step.Slot], step.Place) : now[step.From].First, -cost));
            }
            now = [.. thoughts];
        }
        return now[^1].First.Piece is null ? null : now[^1].First;
    }
}
