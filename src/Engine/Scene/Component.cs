using System.Collections;

namespace Zorvane.Engine;

/// <summary>
/// A piece of behaviour or look on a scene object. Public fields are the template's and are copied; private ones are the run's.
/// </summary>
public abstract class Component : EngineObject
{
    readonly ComponentHooks hooks;
    List<Routine>? routines;
    bool enabled = true, created, awake, finished;

    protected Component() => hooks = ComponentHooks.Of(GetType());

    public SceneObject Object { get; internal set; } = null!;
    public Rectangle Rectangle => Object.Rectangle;
    public override string Name { get => Object.Name; set => Object.Name = value; }

    /// <summary>The component's own switch. Off: no frame hooks; calls, subscriptions and routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (value) Wake();
            else Sleep();
        }
    }

    public bool IsActiveAndEnabled => enabled && !IsDestroyed && Object.ActiveInHierarchy;

    public T? Get<T>() where T : class => Object.Get<T>();
    public T? GetInParents<T>() where T : class => Object.GetInParents<T>();
    public T? GetInChildren<T>(bool inactive = false) where T : class => Object.GetInChildren<T>(inactive);
    public List<T> GetAllInChildren<T>(bool inactive = false) where T : class => Object.GetAllInChildren<T>(inactive);

    /// <summary>Once, inside the call that first activates the object.</summary>
    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    /// <summary>Once, in the first frame that finds the component active and enabled.</summary>
    protected internal virtual void OnFirstFrame() { }
    protected internal virtual void OnFrame() { }
    /// <summary>Every frame, after tweens, routines and animators.</summary>
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnDisabled() { }
    /// <summary>For every component that was created or injected.</summary>
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnAppPause(bool paused) { }
    protected internal virtual void OnAppFocus(bool focused) { }
    /// <summary>After the layout changed the size of the object's rectangle.</summary>
    protected internal virtual void OnRectangleChanged() { }
    /// <summary>Carries what a copy takes over besides public fields: the look behind properties.</summary>
    protected internal virtual void CopyFrom(Component source) { }
    /// <summary>After all components of the object had their last hook.</summary>
    internal virtual void AfterDestroyed() { }

    /// <summary>Gives a field another value, as properties do that others follow. False when it has this value already.</summary>
    protected static bool Replace<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        return true;
    }

    /// <summary>Starts a routine of this component; it runs up to its first wait inside the call.</summary>
    public Routine Run(IEnumerator steps)
    {
        if (!Object.ActiveInHierarchy || IsDestroyed)
        {
            Log.Error($"'{Name}' is inactive: its routine {steps.GetType().Name} does not start");
            return new Routine(this, steps, ended: true);
        }
        var routine = new Routine(this, steps);
        (routines ??= []).Add(routine);
        Routines.Start(routine);
        return routine;
    }

    public void Stop(Routine? routine) => routine?.End();

    public void StopAll()
    {
        if (routines is null) return;
        for (var i = routines.Count - 1; i >= 0 && i < routines.Count; i--) routines[i].End();
    }

    internal void Forget(Routine routine) => routines?.Remove(routine);

    internal ComponentHooks Hooks => hooks;
    /// <summary>The place in the hierarchy, as of the last time the frame's lists were built.</summary>
    internal int Rank;
    /// <summary>Had its turn in the first-frame pass, so frame hooks may run.</summary>
    internal bool Started;
    /// <summary>Set by the container: an injected component gets <see cref="OnDestroyed"/> even if it never was active.</summary>
    internal bool Injected;

    internal void Create()
    {
        if (created || IsDestroyed || !Object.ActiveInHierarchy) return;
        created = true;
        try { OnCreated(); }
        catch (Exception e) { Log.Exception(e); }
    }

    internal void Wake()
    {
        if (awake || !created || !IsActiveAndEnabled) return;
        awake = true;
        if (!Started && hooks.AnyFrame) FrameHooks.AwaitFirstFrame(this);
        try { OnEnabled(); }
        catch (Exception e) { Log.Exception(e); }
    }

    internal void Sleep()
    {
        if (!awake) return;
        awake = false;
        try { OnDisabled(); }
        catch (Exception e) { Log.Exception(e); }
    }

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        Scene.HierarchyVersion++;
        StopAll();
    }

    internal void TellDestroyed()
    {
        if (!created && !Injected) return;
        created = Injected = false;
        try { OnDestroyed(); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>A component that is destroyed alone leaves its object.</summary>
    internal void Leave()
    {
        Sleep();
        TellDestroyed();
        Finish();
        Object.Remove(this);
    }

    /// <summary>Ends a component for good, after the last hooks of its whole object.</summary>
    internal void Finish()
    {
        IsDestroyed = true;
        if (finished) return;
        finished = true;
        AfterDestroyed();
    }
}
