namespace Zorvane.Engine;

/// <summary>The destroyed objects that are still in the tree. They are removed at the end of the frame.</summary>
static class Removal
{
    static readonly List<EngineObject?> doomed = [];
    static readonly List<(EngineObject Object, double Since, float Seconds)> scheduled = [];

    static Removal() => Statics.OnReset(static () =>
    {
        doomed.Clear();
        scheduled.Clear();
    });

    public static void Schedule(EngineObject x, float seconds) => scheduled.Add((x, Time.NowExact, seconds));

    public static bool IsWaiting(EngineObject x) => doomed.Contains(x);

    public static void Doom(EngineObject x)
    {
        if (x.IsDestroyed) return;
        switch (x)
        {
            case SceneObject o: o.MarkDestroyed(); break;
            case Component c: c.MarkDestroyed(); break;
            default:
                x.IsDestroyed = true;
                Drawing.Request();   // graphics that show the asset have to change
                break;
        }
        doomed.Add(x);
    }

    public static void Finish(EngineObject x)
    {
        doomed[doomed.IndexOf(x)] = null;
        Leave(x);
    }

    public static void DoomScheduled()
    {
        for (var i = 0; i < scheduled.Count; i++)
        {
            var (x, since, seconds) = scheduled[i];
            if (x.Alive() && !Time.Passed(since, seconds)) continue;
            scheduled.RemoveAt(i--);
            if (x.Alive()) Doom(x);
        }
    }

    /// <summary>Runs the last hooks of everything that was destroyed in this frame, including what these hooks destroy.</summary>
    public static void FinishAll()
    {
        for (var i = 0; i < doomed.Count; i++)
            if (doomed[i] is { } x)
            {
                doomed[i] = null;
                Leave(x);
            }
        doomed.Clear();
    }

    static void Leave(EngineObject x)
    {
        switch (x)
        {
            case SceneObject o: o.Leave(); break;
            case Component c: c.Leave(); break;
            case Asset a: Log.Guard(a.Release); break;
        }
    }
}
