namespace Zorvane.Engine;

/// <summary>
/// Destroys objects after a delay, and keeps destroyed objects until the end of the frame, when their last hooks run.
/// </summary>
static class DestructionQueue
{
    static readonly List<EngineObject?> pending = [];
    static readonly List<(EngineObject Object, double Since, float Seconds)> scheduled = [];

    static DestructionQueue() => Statics.OnReset(static () =>
    {
        pending.Clear();
        scheduled.Clear();
    });

    public static void Schedule(EngineObject x, float seconds) => scheduled.Add((x, Time.NowExact, seconds));

    public static bool IsPending(EngineObject x) => pending.Contains(x);

    public static void Enqueue(EngineObject x)
    {
        if (x.IsDestroyed) return;

        x.MarkDestroyed();
        pending.Add(x);
    }

    public static void Finish(EngineObject x)
    {
        pending[pending.IndexOf(x)] = null;
        x.CompleteDestruction();
    }

    public static void EnqueueScheduled()
    {
        var i = 0;
        while (i < scheduled.Count)
        {
            var (x, since, seconds) = scheduled[i];
            if (x.Alive() && !Time.HasPassed(since, seconds))
            {
                i++;
                continue;
            }
            scheduled.RemoveAt(i);
            if (x.Alive()) Enqueue(x);
        }
    }

    /// <summary>
    /// Runs the last hooks of everything that was destroyed in this frame, including anything that these hooks destroy.
    /// </summary>
    public static void FinishAll()
    {
        for (var i = 0; i < pending.Count; i++)
        {
            var x = pending[i];
            if (x is null) continue;

            pending[i] = null;
            x.CompleteDestruction();
        }
        pending.Clear();
    }
}
