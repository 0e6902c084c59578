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

    /// <summary>A state of the graph, as played by this animator.</summary>
    sealed class State(AnimatorGraph.StateDefinition definition, SceneObject root)
    {
        public AnimatorGraph.StateDefinition Definition => definition;
        public ClipRun? Run { get; } = definition.Clip is null ? null : new(definition.Clip, root);
        public StateBehaviour? Behaviour { get; } = definition.Behaviour?.Invoke();
    }

    /// <summary>The graph for which the fields below are set up.</summary>
    AnimatorGraph? graph;
    /// <summary>The values of the graph's parameters, by the hash of their name.</summary>
    readonly Dictionary<int, float> values = [];
    State[] states = [];

    /// <summary>The current state, or null if the animator has not started.</summary>
    State? current;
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

            var state = current ?? EntryState;
            var name = state.Definition.Name;
            var hash = state.Definition.Hash;
            if (state.Run is not { } run) return new(name, hash, Length: 0, NormalizedTime: 1, Loop: false);

            var time = current is null ? 0 : run.NormalizedTime;
            return new(name, hash, run.Clip.Length, time, run.Clip.Loop);
        }
    }

    State EntryState => FindState(graph!.EntryState)!;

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
    public void ResetTrigger(int hash) => Write(hash, 0);

    /// <summary>Enters a state immediately and applies the start of its clip.</summary>
    public void Play(string state)
    {
        if (!IsReady()) return;

        if (FindState(Hash(state)) is not { } next)
        {
            Log.Warning($"The animator of '{Name}' has no state '{state}'");
            return;
        }
        Enter(next);
        AdvanceState(0);
    }

    /// <summary>
    /// Immediately advances the current state by a number of seconds, making any calls in its clip that become due.
    /// </summary>
    public void Advance(float seconds)
    {
        if (!IsReady()) return;

        if (current is null) Enter(EntryState);
        AdvanceState(seconds);
    }

    /// <summary>Returns all state behaviours of a type, in the order of their states.</summary>
    public IReadOnlyList<T> Behaviours<T>() where T : StateBehaviour =>
        IsReady() ? [.. states.Select(static state => state.Behaviour).OfType<T>()] : [];

    protected internal override void OnEnabled() => Animators.Register(this);

    protected internal override void OnDisabled()
    {
        Animators.Unregister(this);
        if (!KeepState && !Object.ActiveInHierarchy) Restart();
    }

    void Animators.IAnimated.Animate(double seconds)
    {
        if (!IsReady()) return;

        if (current is null) Enter(EntryState);
        // A behaviour may have restarted the animator.
        if (current is null) return;

        var hasChangedState = TakeTransition(current) || enteredIn == Time.Step;
        AdvanceState(hasChangedState ? 0 : seconds * Speed * StateSpeed(current));
    }

    /// <summary>
    /// Returns whether the animator has a graph. If the graph is new, its parameters and states are set up first.
    /// </summary>
    bool IsReady()
    {
        if (graph == Graph) return graph is not null;

        Graph?.Use();
        Restart();
        graph = Graph;
        if (graph is null) return false;

        values.Clear();
        foreach (var parameter in graph.Parameters) values.Add(parameter.Hash, parameter.Default);
        states = [.. graph.States.Select(definition => new State(definition, Object))];
        return true;
    }

    /// <summary>
    /// Resets the animator, so that it will start with the entry state again. Triggers are reset; other parameters keep
    /// their values.
    /// </summary>
    void Restart()
    {
        if (graph is null) return;

        foreach (var parameter in graph.Parameters)
        {
            if (parameter.IsTrigger) values[parameter.Hash] = 0;
        }
        if (current is null) return;

        foreach (var state in states)
        {
            state.Run?.Stop();
            state.Run?.Restore();
        }

        var previous = current;
        current = null;
        NotifyExit(previous);
    }

    void Enter(State next)
    {
        var previous = current;
        if (previous is null) BindClips();
        else previous.Run?.Stop();

        current = next;
        enteredIn = Time.Step;
        endedIn = 0;
        next.Run?.Start();

        if (previous is not null) NotifyExit(previous);
        var isStillCurrent = current == next;
        if (isStillCurrent) NotifyEnter(next);
    }

    /// <summary>Looks up the objects that the clips of all states animate, and stores their values.</summary>
    void BindClips()
    {
        foreach (var state in states) state.Run?.Bind();
    }

    void NotifyEnter(State next)
    {
        try { next.Behaviour?.OnEnter(this, next.Definition.Hash); }
        catch (Exception e) { Log.Exception(e); }
    }

    void NotifyExit(State previous)
    {
        try { previous.Behaviour?.OnExit(this, previous.Definition.Hash); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Takes the first transition that is possible. Returns false if the state is not entered anew.</summary>
    bool TakeTransition(State from)
    {
        foreach (var transition in from.Definition.Transitions)
        {
            if (!CanTake(transition)) continue;

            var hasTrigger = ResetTriggers(transition);
            var leadsBack = transition.Target == from.Definition.Hash;
            if (leadsBack && !hasTrigger && !transition.IsAtEnd) return false;

            Enter(FindState(transition.Target)!);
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

        foreach (var condition in transition.Conditions)
        {
            if (!condition.IsMet(values[condition.Parameter])) return false;
        }
        return true;
    }

    /// <summary>Resets the triggers that a transition consumes. Returns false if it has none.</summary>
    bool ResetTriggers(AnimatorGraph.Transition transition)
    {
        var hasTrigger = false;
        foreach (var condition in transition.Conditions)
        {
            if (!condition.ResetsParameter) continue;
            values[condition.Parameter] = 0;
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
        var state = current;
        if (state is null) return;

        var hasWritten = state.Run?.Advance(seconds) == true;
        if (hasWritten) Animators.MarkWritten(Object);

        var isOver = state.Run is null or { IsOver: true };
        if (state == current && endedIn == 0 && isOver) endedIn = Time.Step;
    }

    float StateSpeed(State state) =>
        state.Definition.SpeedParameter is { } parameter ? values[parameter] : 1;

    State? FindState(int hash)
    {
        foreach (var state in states)
        {
            if (state.Definition.Hash == hash) return state;
        }
        return null;
    }

    void Write(int hash, float value, string? name = null)
    {
        if (!IsReady()) return;

        if (values.ContainsKey(hash)) values[hash] = value;
        else Log.Warning($"The animator of '{Name}' has no parameter '{name ?? hash.ToString()}'");
    }
}
