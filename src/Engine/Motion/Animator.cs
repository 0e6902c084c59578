namespace Zorvane.Engine;

/// <summary>
/// Plays the clips of a state graph on its object, controlled by parameters. A trigger stays set until it is reset or a
/// transition consumes it. Deactivating the object resets the animator and restores the values that its clips have
/// changed, unless <see cref="KeepState"/> is set. Disabling only the component pauses the animator.
/// </summary>
public sealed class Animator : Component, Animators.IAnimated
{
    public AnimatorGraph? Graph;
    /// <summary>Whether the state and the animated values are kept while the object is inactive.</summary>
    public bool KeepState;
    public float Speed = 1;
    /// <summary>The weight of the graph's overlay pose, from 0 to 1.</summary>
    public float OverlayWeight;

    AnimatorGraph? graph;
    float[] values = [];
    ClipRun?[] runs = [];
    StateBehaviour?[] behaviours = [];
    ClipRun? overlay;
    float appliedOverlayWeight;
    int state = -1;
    /// <summary>
    /// The values of <see cref="Time.Step"/> when the state was entered, and when its end was first shown.
    /// </summary>
    long enteredIn, endedIn;

    /// <summary>
    /// The current state, or the entry state if the animator has not started. Without a graph, the name is empty.
    /// </summary>
    public AnimatorState Current
    {
        get
        {
            if (!IsReady()) return new("", 0, 0, 1, false);
            var at = state < 0 ? graph!.EntryState : state;
            var entry = graph!.States[at];
            var time = entry.Clip is null ? 1 : state < 0 ? 0 : runs[at]!.NormalizedTime;
            return new(entry.Name, entry.Hash, entry.Clip?.Length ?? 0, time, entry.Clip?.Loop ?? false);
        }
    }

    /// <summary>
    /// Returns the hash that identifies a parameter or state. A name has the same hash in every launch.
    /// </summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var c in name) hash = (hash ^ c) * 16777619;
        return (int)hash;
    }

    public void Set(string n, bool v) => Write(Hash(n), v ? 1 : 0, n);
    public void Set(string n, int v) => Write(Hash(n), v, n);
    public void Set(string n, float v) => Write(Hash(n), v, n);
    public void Set(int hash, bool v) => Write(hash, v ? 1 : 0);

    public void Trigger(string n) => Write(Hash(n), 1, n);
    public void Trigger(int hash) => Write(hash, 1);

    /// <summary>Resets a trigger that no transition has consumed yet, or sets a bool to false.</summary>
    public void ResetTrigger(int hash)
    {
        if (Find(hash) is var found and >= 0 && graph!.Parameters[found].Kind <= AnimatorGraph.Kind.Bool) values[found] = 0;
    }

    /// <summary>Enters a state immediately and applies the start of its clip.</summary>
    public void Play(string state) => Play(Hash(state), state);

    /// <summary>
    /// Immediately advances the current state by a number of seconds, making any calls in its clip that become due.
    /// </summary>
    public void Advance(float s)
    {
        if (!IsReady()) return;
        if (state < 0) Enter(graph!.EntryState);
        AdvanceState(s);
    }

    /// <summary>Returns all state behaviours of a type, in the order of their states.</summary>
    public IReadOnlyList<T> Behaviours<T>() where T : StateBehaviour => IsReady() ? [.. behaviours.OfType<T>()] : [];

    protected internal override void OnEnabled() => Animators.Register(this);

    protected internal override void OnDisabled()
    {
        Animators.Unregister(this);
        if (!KeepState && !Object.ActiveInHierarchy) Restart();
    }

    void Animators.IAnimated.Animate(double seconds)
    {
        if (!IsReady()) return;
        if (state < 0) Enter(graph!.EntryState);
        var continues = state >= 0 && !TakeTransition() && enteredIn != Time.Step;
        AdvanceState(continues ? seconds * Speed * StateSpeed() : 0);
    }

    /// <summary>
    /// Returns whether the animator has a graph. If the graph is new, its parameters and behaviours are set up first.
    /// </summary>
    bool IsReady()
    {
        if (graph == Graph) return graph is not null;
        Restart();
        graph = Graph;
        if (graph is null) return false;
        graph.Use();
        values = [.. graph.Parameters.Select(static p => p.Default)];
        runs = new ClipRun?[graph.States.Count];
        overlay = null;
        behaviours = [.. graph.States.Select(static s => s.Behaviour?.Invoke())];
        return true;
    }

    void Bind()
    {
        for (var i = 0; i < runs.Length; i++)
        {
            if (graph!.States[i].Clip is { } clip)
            {
                runs[i] ??= new(clip, Object);
                runs[i]!.Bind();
            }
        }
        if (graph!.OverlayPose is not { } pose) return;
        overlay ??= new(pose, Object);
        overlay.Bind();
    }

    /// <summary>
    /// Resets the animator, so that it will start with the entry state again. Triggers are reset; other parameters keep
    /// their values.
    /// </summary>
    void Restart()
    {
        for (var i = 0; i < values.Length; i++)
        {
            if (graph!.Parameters[i].Kind == AnimatorGraph.Kind.Trigger) values[i] = 0;
        }
        if (state < 0) return;
        RemoveOverlay();
        foreach (var run in runs)
        {
            run?.Stop();
            run?.Restore();
        }
        var previous = state;
        state = -1;
        NotifyExit(previous);
    }

    void Enter(int next)
    {
        var previous = state;
        if (previous < 0) Bind();
        else runs[previous]?.Stop();
        state = next;
        enteredIn = Time.Step;
        endedIn = 0;
        runs[next]?.Start();
        if (previous >= 0) NotifyExit(previous);
        if (state != next) return;
        try { behaviours[next]?.OnEnter(this, graph!.States[next].Hash); }
        catch (Exception e) { Log.Exception(e); }
    }

    void NotifyExit(int previous)
    {
        try { behaviours[previous]?.OnExit(this, graph!.States[previous].Hash); }
        catch (Exception e) { Log.Exception(e); }
    }

    bool TakeTransition()
    {
        foreach (var transition in graph!.States[state].Transitions)
        {
            if (!CanTake(transition)) continue;
            var hasResetTrigger = false;
            for (var i = 0; i < transition.Conditions.Length; i++)
            {
                if (!transition.Conditions[i].ResetsParameter) continue;
                values[transition.Parameters[i]] = 0;
                hasResetTrigger = true;
            }
            if (transition.Target == state && !hasResetTrigger && !transition.IsAtEnd) return false;
            Enter(transition.Target);
            return true;
        }
        return false;
    }

    /// <summary>
    /// Returns whether a transition can be taken. A transition at the end of a clip has to wait for the next frame, so
    /// that the clip's final pose is visible.
    /// </summary>
    bool CanTake(AnimatorGraph.Transition transition)
    {
        if (transition.IsAtEnd) return endedIn > 0 && endedIn < Time.Step;
        for (var i = 0; i < transition.Conditions.Length; i++)
        {
            if (!transition.Conditions[i].IsMet(values[transition.Parameters[i]])) return false;
        }
        return true;
    }

    /// <summary>
    /// Advances the current state and applies its pose. Does nothing if a callback has restarted the animator in the
    /// meantime.
    /// </summary>
    void AdvanceState(double seconds)
    {
        if (state < 0) return;
        var run = runs[state];
        var before = state;
        if (run is { IsSettled: false }) RemoveOverlay();
        if (run?.Advance(seconds) == true) Animators.MarkWritten(Object);
        if (state == before && endedIn == 0 && run is null or { IsOver: true }) endedIn = Time.Step;
        if (state >= 0) ApplyOverlay();
    }

    void RemoveOverlay()
    {
        if (appliedOverlayWeight > 0) overlay!.Restore();
        appliedOverlayWeight = 0;
    }

    void ApplyOverlay()
    {
        if (overlay is null || appliedOverlayWeight == OverlayWeight) return;
        RemoveOverlay();
        appliedOverlayWeight = OverlayWeight;
        if (appliedOverlayWeight <= 0) return;
        overlay.Save();
        overlay.Write(appliedOverlayWeight);
        Animators.MarkWritten(Object);
    }

    float StateSpeed() => graph!.States[state].SpeedParameter is var parameter and >= 0 ? values[parameter] : 1;

    void Play(int hash, string? name)
    {
        if (!IsReady()) return;
        var next = graph!.FindState(hash);
        if (next < 0)
        {
            Log.Warning($"The animator of '{Name}' has no state '{name ?? hash.ToString()}'");
            return;
        }
        Enter(next);
        AdvanceState(0);
    }

    void Write(int hash, float v, string? name = null)
    {
        if (Find(hash, name) is var found and >= 0) values[found] = v;
    }

    int Find(int hash, string? name = null)
    {
        if (!IsReady()) return -1;
        var found = graph!.FindParameter(hash);
        if (found < 0) Log.Warning($"The animator of '{Name}' has no parameter '{name ?? hash.ToString()}'");
        return found;
    }
}
