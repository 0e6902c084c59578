namespace Zorvane.Engine;

/// <summary>
/// Advances all animators and clip players, then notifies the components whose values may have been written.
/// </summary>
static class Animators
{
    /// <summary>A component that plays clips while it is registered.</summary>
    public interface IAnimated
    {
        SceneObject Object { get; }
        /// <summary>
        /// Advances the clips. <paramref name="seconds"/> is 0 the first time after the component was registered.
        /// </summary>
        void Animate(double seconds);
    }

    static readonly List<IAnimated?> running = [];
    static readonly List<IAnimated?> woken = [];
    static readonly HashSet<SceneObject> written = [];
    static readonly List<IAnimatedValuesListener> listeners = [];
    static int listenersVersion = -1;

    static Animators() => Statics.OnReset(static () =>
    {
        running.Clear();
        woken.Clear();
        written.Clear();
        listeners.Clear();
        listenersVersion = -1;
    });

    /// <summary>
    /// Whether the last step wrote any values. If so, an animation is probably still running, and the next frame must
    /// not be delayed.
    /// </summary>
    public static bool WroteValues { get; private set; }

    public static void Register(IAnimated animated)
    {
        if (!woken.Contains(animated)) woken.Add(animated);
    }

    public static void Unregister(IAnimated animated)
    {
        Unregister(running, animated);
        Unregister(woken, animated);
    }

    /// <summary>Records that a clip has written values of this object or its descendants.</summary>
    public static void MarkWritten(SceneObject root) => written.Add(root);

    public static void Step()
    {
        WroteValues = false;
        var count = running.Count;
        for (var i = 0; i < count; i++) Animate(running[i], Time.Delta);
        running.RemoveAll(static animated => animated is null);
        StepWoken();
    }

    /// <summary>
    /// Applies the pose of every animation registered since the last step, so that no object is drawn in its previous
    /// pose.
    /// </summary>
    public static void StepWoken()
    {
        for (var i = 0; i < woken.Count; i++)
        {
            var animated = woken[i];
            if (animated is null) continue;

            running.Add(animated);
            woken[i] = null;
            Animate(animated, seconds: 0);
        }
        woken.Clear();

        if (written.Count > 0) NotifyListeners();
    }

    static void Animate(IAnimated? animated, double seconds)
    {
        try { animated?.Animate(seconds); }
        catch (Exception e) { Log.Exception(e); }
    }

    static void Unregister(List<IAnimated?> list, IAnimated animated)
    {
        var index = list.IndexOf(animated);
        if (index >= 0) list[index] = null;
    }

    static void NotifyListeners()
    {
        WroteValues = true;
        UpdateListeners();
        foreach (var listener in listeners)
        {
            if (listener is not Component { IsActiveAndEnabled: true } component) continue;
            if (!MayBeWritten(component.Object)) continue;

            try { listener.OnValuesAnimated(); }
            catch (Exception e) { Log.Exception(e); }
        }
        written.Clear();
    }

    static void UpdateListeners()
    {
        if (listenersVersion == Scene.HierarchyVersion) return;

        listenersVersion = Scene.HierarchyVersion;
        listeners.Clear();
        Scene.Root.CollectInChildren(listeners, withInactive: true);
    }

    /// <summary>
    /// Returns whether a clip on the object or one of its ancestors has written values, which may be the object's own.
    /// </summary>
    static bool MayBeWritten(SceneObject target)
    {
        for (var o = target; o is not null; o = o.Parent)
        {
            if (written.Contains(o)) return true;
        }
        return false;
    }
}
