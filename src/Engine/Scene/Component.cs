using System.Collections;

namespace Zorvane.Engine;

/// <summary>
/// Adds behaviour or appearance to a scene object. Public fields are copied when a template is instantiated.
/// </summary>
public abstract class Component : EngineObject
{
    /// <summary>How far a component's life has progressed, named after the last hook that has run.</summary>
    enum Stage
    {
        New,
        /// <summary>After <see cref="OnCreated"/> or <see cref="OnDisabled"/>.</summary>
        Created,
        Enabled,
        Destroyed,
        AfterDestroyed,
    }

    List<Routine>? routines;
    bool enabled = true;
    Stage stage;

    protected Component() => Hooks = ComponentHooks.Of(GetType());

    public SceneObject Object { get; internal set; } = null!;
    public Rectangle Rectangle => Object.Rectangle;
    public override string Name { get => Object.Name; set => Object.Name = value; }

    /// <summary>
    /// Whether the component itself is enabled. A disabled component gets no per-frame calls, but disabling it does not
    /// end its routines.
    /// </summary>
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

    internal ComponentHooks Hooks { get; }
    /// <summary>The component's position in hierarchy order, as of the last time the hook lists were built.</summary>
    internal int Rank;
    /// <summary>
    /// Whether the component's first frame has begun, so that its frame hooks can run. Only set if it has any.
    /// </summary>
    internal bool Started;
    /// <summary>
    /// Whether the container has injected the component. If so, <see cref="OnDestroyed"/> runs even if it was never
    /// active.
    /// </summary>
    internal bool Injected;

    public T? Get<T>() where T : class => Object.Get<T>();
    public T? GetInParents<T>() where T : class => Object.GetInParents<T>();
    public T? GetInChildren<T>(bool withInactive = false) where T : class => Object.GetInChildren<T>(withInactive);

    public List<T> GetAllInChildren<T>(bool withInactive = false) where T : class =>
        Object.GetAllInChildren<T>(withInactive);

    /// <summary>Called once, as soon as the component is on an active object.</summary>
    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    /// <summary>Called once, before the first <see cref="OnFrame"/>.</summary>
    protected internal virtual void OnFirstFrame() { }
    protected internal virtual void OnFrame() { }
    /// <summary>Called every frame after tweens, routines and animators.</summary>
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnDisabled() { }
    /// <summary>
    /// Called when the component is destroyed, if <see cref="OnCreated"/> has run or the container has injected it.
    /// </summary>
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnAppPause(bool paused) { }
    protected internal virtual void OnAppFocus(bool focused) { }
    /// <summary>Called after the size of the object's rectangle has changed.</summary>
    protected internal virtual void OnRectangleChanged() { }
    /// <summary>
    /// Copies the settings that are not stored in public fields, such as the appearance that is set through properties.
    /// </summary>
    protected internal virtual void CopyFrom(Component source) { }
    /// <summary>
    /// Called after <see cref="OnDestroyed"/> has run for everything that is destroyed together with this component.
    /// </summary>
    internal virtual void AfterDestroyed() { }

    /// <summary>
    /// Sets the backing field of a property. Returns false if the value is unchanged, so that no update is needed.
    /// </summary>
    protected static bool Replace<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        return true;
    }

    /// <summary>
    /// Starts a routine on this component and runs it up to its first wait. The object must be active.
    /// </summary>
    public Routine Run(IEnumerator steps)
    {
        if (!Object.ActiveInHierarchy || IsDestroyed)
        {
            Log.Error($"'{Name}' is inactive or destroyed, so its routine {steps.GetType().Name} was not started");
            return new Routine(this, steps, ended: true);
        }

        var routine = new Routine(this, steps);
        routines ??= [];
        routines.Add(routine);
        Routines.Start(routine);
        return routine;
    }

    public void Stop(Routine? routine) => routine?.End();

    /// <summary>Ends all routines of this component.</summary>
    public void StopAll()
    {
        if (routines is null) return;

        // Ending a routine runs its finally blocks, which may end others.
        for (var i = routines.Count - 1; i >= 0 && i < routines.Count; i--) routines[i].End();
    }

    internal void RemoveRoutine(Routine routine) => routines?.Remove(routine);

    /// <summary>Runs <see cref="OnCreated"/> if the object is active, unless it has already run.</summary>
    internal void Create()
    {
        if (stage != Stage.New || IsDestroyed || !Object.ActiveInHierarchy) return;

        stage = Stage.Created;
        try { OnCreated(); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Runs <see cref="OnEnabled"/> if the component has become active and enabled.</summary>
    internal void Wake()
    {
        if (stage != Stage.Created || !IsActiveAndEnabled) return;

        stage = Stage.Enabled;
        if (!Started && Hooks.HasFrameHook) FrameHooks.AwaitFirstFrame(this);
        try { OnEnabled(); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Runs <see cref="OnDisabled"/> if the component was active and enabled.</summary>
    internal void Sleep()
    {
        if (stage != Stage.Enabled) return;

        stage = Stage.Created;
        try { OnDisabled(); }
        catch (Exception e) { Log.Exception(e); }
    }

    internal override void MarkDestroyed()
    {
        IsDestroyed = true;
        Scene.HierarchyVersion++;
        StopAll();
    }

    /// <summary>Runs <see cref="OnDestroyed"/> once, if the component has ever been in use.</summary>
    internal void NotifyDestroyed()
    {
        if (stage >= Stage.Destroyed) return;

        var wasUsed = stage != Stage.New || Injected;
        stage = Stage.Destroyed;
        if (!wasUsed) return;
        try { OnDestroyed(); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Completes the destruction of a component that was destroyed without its object.</summary>
    internal override void CompleteDestruction()
    {
        Sleep();
        NotifyDestroyed();
        FinishDestruction();
        Object.Remove(this);
    }

    /// <summary>
    /// Runs <see cref="AfterDestroyed"/> once. Call this after <see cref="NotifyDestroyed"/> has been called for
    /// everything that is destroyed together.
    /// </summary>
    internal void FinishDestruction()
    {
        IsDestroyed = true;
        if (stage == Stage.AfterDestroyed) return;

        stage = Stage.AfterDestroyed;
        AfterDestroyed();
    }
}
