namespace Zorvane.Engine;

/// <summary>
/// Calls the frame hooks of active components, sorted by <see cref="FrameOrderAttribute"/> and then by their position
/// in the tree. Also calls the hooks for changes of pause and focus.
/// </summary>
static class FrameHooks
{
    static readonly Comparison<Component> byOrder =
        static (a, b) => (a.Hooks.Order, a.Rank).CompareTo((b.Hooks.Order, b.Rank));

    /// <summary>The components that are waiting for their first frame.</summary>
    static readonly List<Component> starting = [];
    /// <summary>The components whose first-frame hooks are being run.</summary>
    static readonly List<Component> batch = [];
    static readonly List<Component> frame = [];
    static readonly List<Component> late = [];
    static int builtVersion = -1;
    static int nextRank;

    static FrameHooks() => Statics.OnReset(static () =>
    {
        starting.Clear();
        builtVersion = -1;
    });

    public static void AwaitFirstFrame(Component component) => starting.Add(component);

    /// <summary>
    /// Runs the first-frame hooks until no new component is waiting for one. Objects created by such a hook therefore
    /// start in the same frame, once the services of their container scopes are initialised.
    /// </summary>
    public static void RunFirstFrames()
    {
        while (starting.Count > 0)
        {
            Container.InitializePending();
            Rebuild();

            batch.AddRange(starting);
            starting.Clear();
            batch.Sort(byOrder);
            foreach (var component in batch) RunFirstFrame(component);
            batch.Clear();
        }
    }

    public static void RunFrames() => Run(frame, static c => c.OnFrame());

    public static void RunLateFrames() => Run(late, static c => c.OnLateFrame());

    public static void NotifyPause(bool paused) =>
        Notify(static c => c.Hooks.AppPause, static (c, value) => c.OnAppPause(value), paused);

    public static void NotifyFocus(bool focused) =>
        Notify(static c => c.Hooks.AppFocus, static (c, value) => c.OnAppFocus(value), focused);

    static void RunFirstFrame(Component c)
    {
        if (c.Started || !c.IsActiveAndEnabled) return;

        c.Started = true;
        if (!c.Hooks.FirstFrame) return;
        try { c.OnFirstFrame(); }
        catch (Exception e) { Log.Exception(e); }
    }

    static void Run(List<Component> listeners, Action<Component> hook)
    {
        Rebuild();
        foreach (var c in listeners)
        {
            if (!c.Started || !c.IsActiveAndEnabled) continue;
            try { hook(c); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    static void Notify(Predicate<Component> listens, Action<Component, bool> hook, bool value)
    {
        foreach (var c in Scene.FindAll<Component>())
        {
            if (!listens(c) || !c.IsActiveAndEnabled) continue;
            try { hook(c, value); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    /// <summary>Updates the ranks and the lists of components with frame hooks, if the hierarchy has changed.</summary>
    static void Rebuild()
    {
        if (builtVersion == Scene.HierarchyVersion) return;

        builtVersion = Scene.HierarchyVersion;
        frame.Clear();
        late.Clear();
        nextRank = 0;
        Collect(Scene.Root);
        frame.Sort(byOrder);
        late.Sort(byOrder);
    }

    static void Collect(SceneObject o)
    {
        foreach (var c in o.ComponentSpan)
        {
            c.Rank = nextRank++;
            if (c.Hooks.Frame) frame.Add(c);
            if (c.Hooks.LateFrame) late.Add(c);
        }
        foreach (var child in o.ChildSpan) Collect(child);
    }
}
