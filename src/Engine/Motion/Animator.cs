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

    /// <summary>The graph for which the fields below are set up.</summary>
    AnimatorGraph? graph;
    /// <summary>The values of the graph's parameters.</summary>
    float[] values = [];
    /// <summary>The clips of the graph's states.</summary>
    ClipRun?[] runs = [];
    StateBehaviour?[] behaviours = [];
    ClipRun? overlay;
    float appliedOverlayWeight;

    /// <summary>The index of the current state, or -1 if the animator has not started.</summary>
    int state = -1;
    /// <summary>The value of <see cref="Time.Step"/> when the state was entered.</summary>
    long enteredIn;
    /// <summary>The value of <see cref="Time.Step"/> when the state's end was first shown, or 0 before that.</summary>
    long endedIn;

    /// <summary>
    /// The current state, or the entry state if the animator has not started. Without a graph, the name is empty.
    /// </summary>
    public AnimatorState Current
    {
        get
        {
            if (!IsReady()) return new("", Hash: 0, Length: 0, NormalizedTime: 1, Loop: false);

            var current = graph!.States[HasStarted ? state : graph.EntryState];
            if (current.Clip is not { } clip)
            {
                return new(current.Name, current.Hash, Length: 0, NormalizedTime: 1, Loop: false);
            }

            var time = HasStarted ? runs[state]!.NormalizedTime : 0;
            return new(current.Name, current.Hash, clip.Length, time, clip.Loop);
        }
    }

    bool HasStarted => state >= 0;

    /// <summary>
    /// Returns the hash that identifies a parameter or state. A name has the same hash in every launch.
    /// </summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var c in name) hash = (hash ^ c) * 16777619;
        return (int)hash;
    }

    public void Set(string name, bool value) => Write(Hash(name), value ? 1 : 0, name);
    public void Set(string name, int value) => Write(Hash(name), value, name);
    public void Set(string name, float value) => Write(Hash(name), value, name);
    public void Set(int hash, bool value) => Write(hash, value ? 1 : 0);

    public void Trigger(string name) => Write(Hash(name), 1, name);
    public void Trigger(int hash) => Write(hash, 1);

    /// <summary>Resets a trigger that no transition has consumed yet, or sets a bool to false.</summary>
    public void ResetTrigger(int hash)
    {
        var parameter = FindParameter(hash);
        if (parameter < 0) return;

        if (graph!.Parameters[parameter].Kind is AnimatorGraph.Kind.Trigger or AnimatorGraph.Kind.Bool)
        {
            values[parameter] = 0;
        }
    }

    /// <summary>Enters a state immediately and applies the start of its clip.</summary>
    public void Play(string state) => Play(Hash(state), state);

    /// <summary>
    /// Immediately advances the current state by a number of seconds, making any calls in its clip that become due.
    /// </summary>
    public void Advance(float seconds)
    {
        if (!IsReady()) return;

        if (!HasStarted) Enter(graph!.EntryState);
        AdvanceState(seconds);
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

        if (!HasStarted) Enter(graph!.EntryState);
        // A callback may have restarted the animator.
        if (!HasStarted) return;

        var hasChangedState = TakeTransition() || enteredIn == Time.Step;
        AdvanceState(hasChangedState ? 0 : seconds * Speed * StateSpeed());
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
        values = [.. graph.Parameters.Select(static parameter => parameter.Default)];
        runs = new ClipRun?[graph.States.Count];
        overlay = null;
        behaviours = [.. graph.States.Select(static entry => entry.Behaviour?.Invoke())];
        return true;
    }

    /// <summary>Looks up the objects that the clips and the overlay pose animate.</summary>
    void Bind()
    {
        for (var i = 0; i < runs.Length; i++)
        {
            if (graph!.States[i].Clip is not { } clip) continue;
            runs[i] ??= new(clip, Object);
            runs[i]!.Bind();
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
        if (!HasStarted) return;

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
        var isFirst = previous < 0;
        if (isFirst) Bind();
        else runs[previous]?.Stop();

        state = next;
        enteredIn = Time.Step;
        endedIn = 0;
        runs[next]?.Start();

        if (!isFirst) NotifyExit(previous);
        var isStillCurrent = state == next;
        if (isStillCurrent) NotifyEnter(next);
    }

    void NotifyEnter(int next)
    {
        try { behaviours[next]?.OnEnter(this, graph!.States[next].Hash); }
        catch (Exception e) { Log.Exception(e); }
    }

    void NotifyExit(int previous)
    {
        try { behaviours[previous]?.OnExit(this, graph!.States[previous].Hash); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Takes the first transition that is possible. Returns false if the state is not entered anew.</summary>
    bool TakeTransition()
    {
        foreach (var transition in graph!.States[state].Transitions)
        {
            if (!CanTake(transition)) continue;

            var hasTrigger = ResetTriggers(transition);
            var leadsBack = transition.Target == state;
            if (leadsBack && !hasTrigger && !transition.IsAtEnd) return false;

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

    /// <summary>Resets the triggers that a transition consumes. Returns false if it has none.</summary>
    bool ResetTriggers(AnimatorGraph.Transition transition)
    {
        var hasTrigger = false;
        for (var i = 0; i < transition.Conditions.Length; i++)
        {
            if (!transition.Conditions[i].ResetsParameter) continue;
            values[transition.Parameters[i]] = 0;
            hasTrigger = true;
        }
        return hasTrigger;
    }

    /// <summary>
    /// Advances the current state and applies its pose. Does nothing if a callback has restarted the animator in the
    /// meantime.
    /// </summary>
    void AdvanceState(double seconds)
    {
        if (!HasStarted) return;

        var advancedState = state;
        var run = runs[state];
        if (run is { IsSettled: false }) RemoveOverlay();
        var hasWritten = run?.Advance(seconds) == true;
        if (hasWritten) Animators.MarkWritten(Object);

        var isOver = run is null or { IsOver: true };
        if (state == advancedState && endedIn == 0 && isOver) endedIn = Time.Step;
        if (HasStarted) ApplyOverlay();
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

    float StateSpeed()
    {
        var parameter = graph!.States[state].SpeedParameter;
        return parameter < 0 ? 1 : values[parameter];
    }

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

    void Write(int hash, float value, string? name = null)
    {
        var parameter = FindParameter(hash, name);
        if (parameter >= 0) values[parameter] = value;
    }

    /// <summary>Returns the index of a parameter, or logs a warning and returns -1 if there is none.</summary>
    int FindParameter(int hash, string? name = null)
    {
        if (!IsReady()) return -1;

        var found = graph!.FindParameter(hash);
        if (found < 0) Log.Warning($"The animator of '{Name}' has no parameter '{name ?? hash.ToString()}'");
        return found;
    }
}
