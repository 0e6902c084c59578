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

        switch (x)
        {
            case SceneObject o: o.MarkDestroyed(); break;
            case Component c: c.MarkDestroyed(); break;
            default:
                x.IsDestroyed = true;
                Drawing.RequestFullRedraw();   // graphics that show the asset must be redrawn
                break;
        }
        pending.Add(x);
    }

    public static void Finish(EngineObject x)
    {
        pending[pending.IndexOf(x)] = null;
        CompleteDestruction(x);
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
            CompleteDestruction(x);
        }
        pending.Clear();
    }

    static void CompleteDestruction(EngineObject x)
    {
        switch (x)
        {
            case SceneObject o: o.CompleteDestruction(); break;
            case Component c: c.CompleteDestruction(); break;
            case Asset a: Log.Guard(a.Release); break;
        }
    }
}
