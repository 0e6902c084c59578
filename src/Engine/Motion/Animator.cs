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

    /// <summary>The graph for which the fields below were last set up.</summary>
    AnimatorGraph? currentGraph;
    /// <summary>The values of the graph's parameters, by the hash of their name.</summary>
    readonly Dictionary<int, float> values = [];
    State[] states = [];

    /// <summary>The current state, or null if the animator has not started.</summary>
    State? current;
    /// <summary>The value of <see cref="Time.Step"/> when the current state was entered.</summary>
    long entryStep;
    /// <summary>
    /// The value of <see cref="Time.Step"/> when the end of the current state's clip was reached, or 0 before that.
    /// </summary>
    long endStep;

    /// <summary>
    /// The current state, or the entry state if the animator has not started. Without a graph, the name is empty.
    /// </summary>
    public AnimatorState Current
    {
        get
        {
            if (!TryPrepare()) return new("", Hash: 0, Length: 0, NormalizedTime: 1, Loop: false);

            var state = current ?? EntryState;
            var name = state.Definition.Name;
            var hash = state.Definition.Hash;
            if (state.Run is not { } run) return new(name, hash, Length: 0, NormalizedTime: 1, Loop: false);

            var time = current is null ? 0 : run.NormalizedTime;
            return new(name, hash, run.Clip.Length, time, run.Clip.Loop);
        }
    }

    State EntryState => FindState(currentGraph!.EntryHash)!;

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
        if (!TryPrepare()) return;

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
        if (!TryPrepare()) return;

        if (current is null) Enter(EntryState);
        AdvanceState(seconds);
    }

    /// <summary>Returns all state behaviours of a type, in the order of their states.</summary>
    public IReadOnlyList<T> Behaviours<T>() where T : StateBehaviour =>
        TryPrepare() ? [.. states.Select(static state => state.Behaviour).OfType<T>()] : [];

    protected internal override void OnEnabled() => Animators.Register(this);

    protected internal override void OnDisabled()
    {
        Animators.Unregister(this);
        if (!KeepState && !Object.ActiveInHierarchy) Reset();
    }

    void Animators.IAnimated.Animate(double seconds)
    {
        if (!TryPrepare()) return;

        if (current is null) Enter(EntryState);
        // Here and below, the behaviour of the entered state may have reset the animator.
        if (current is null) return;

        TakeTransition(current);
        if (current is null) return;

        var isNewState = entryStep == Time.Step;
        AdvanceState(isNewState ? 0 : seconds * Speed * StateSpeed(current));
    }

    /// <summary>Sets up the parameters and states of a new graph. Returns false if there is no graph.</summary>
    bool TryPrepare()
    {
        if (currentGraph == Graph) return currentGraph is not null;

        Graph?.Complete();
        Reset();
        currentGraph = Graph;
        if (currentGraph is null) return false;

        values.Clear();
        foreach (var parameter in currentGraph.Parameters) values.Add(parameter.Hash, parameter.Default);
        states = [.. currentGraph.States.Select(definition => new State(definition, Object))];
        return true;
    }

    /// <summary>
    /// Restores the animated values, and lets the animator start with the entry state again. Triggers are reset; other
    /// parameters keep their values.
    /// </summary>
    void Reset()
    {
        if (currentGraph is null) return;

        foreach (var parameter in currentGraph.Parameters)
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
        entryStep = Time.Step;
        endStep = 0;
        next.Run?.Start();

        if (previous is not null) NotifyExit(previous);
        // The previous state's behaviour may have changed the state again.
        if (current == next) NotifyEnter(next);
    }

    /// <summary>
    /// Looks up the objects that the clips of all states animate, and stores their values for <see cref="Reset"/>.
    /// </summary>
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

    /// <summary>Takes the first transition that is possible, if there is one.</summary>
    void TakeTransition(State from)
    {
        foreach (var transition in from.Definition.Transitions)
        {
            if (!CanTake(transition)) continue;

            // Conditions without a trigger usually remain met. They must not restart the state in every frame.
            var leadsBack = transition.TargetHash == from.Definition.Hash;
            var canRestart = transition.IsAtEnd || transition.HasTrigger;
            if (leadsBack && !canRestart) return;   // the state continues, and later transitions are not tried

            ResetTriggers(transition);
            Enter(FindState(transition.TargetHash)!);
            return;
        }
    }

    /// <summary>
    /// Returns whether a transition can be taken. A transition at the end of a clip has to wait for the next frame, so
    /// that the clip's final pose is visible.
    /// </summary>
    bool CanTake(AnimatorGraph.Transition transition)
    {
        if (transition.IsAtEnd) return endStep > 0 && endStep < Time.Step;

        foreach (var condition in transition.Conditions)
        {
            if (!condition.IsMet(values[condition.ParameterHash])) return false;
        }
        return true;
    }

    /// <summary>Resets the triggers that a transition consumes.</summary>
    void ResetTriggers(AnimatorGraph.Transition transition)
    {
        foreach (var condition in transition.Conditions)
        {
            if (condition.IsTrigger) values[condition.ParameterHash] = 0;
        }
    }

    /// <summary>
    /// Advances the current state and applies its pose. Does nothing if a behaviour has just reset the animator.
    /// </summary>
    void AdvanceState(double seconds)
    {
        var state = current;
        if (state is null) return;

        var hasWritten = state.Run?.Advance(seconds) == true;
        if (hasWritten) Animators.MarkWritten(Object);

        // One of the clip's calls may have changed the state.
        if (state != current) return;

        var isOver = state.Run is null or { IsOver: true };
        if (isOver && endStep == 0) endStep = Time.Step;
    }

    float StateSpeed(State state) =>
        state.Definition.SpeedParameterHash is { } parameter ? values[parameter] : 1;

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
        if (!TryPrepare()) return;

        if (values.ContainsKey(hash)) values[hash] = value;
        else Log.Warning($"The animator of '{Name}' has no parameter '{name ?? hash.ToString()}'");
    }
}
