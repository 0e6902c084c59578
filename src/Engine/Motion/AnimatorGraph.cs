namespace Zorvane.Engine;

/// <summary>
/// Defines the parameters, states and transitions of an animator. Several animators can share a graph, but it cannot be
/// changed once it is in use. Values written by a state's clip remain when the state is left.
/// </summary>
public sealed class AnimatorGraph(string entry) : Asset
{
    /// <summary>Matches every state when used as the start of a transition in <see cref="Go"/>.</summary>
    public const string Any = "*";

    // The hashes below are those of the names, see Animator.Hash.

    internal sealed record Parameter(string Name, float Default, bool IsTrigger = false)
    {
        public int Hash { get; } = Animator.Hash(Name);
    }

    internal sealed record StateDefinition(string Name, Clip? Clip, string? SpeedBy, Func<StateBehaviour>? Behaviour)
    {
        public int Hash { get; } = Animator.Hash(Name);
        /// <summary>The hash of the parameter that controls the speed.</summary>
        public int? SpeedParameter { get; } = SpeedBy is null ? null : Animator.Hash(SpeedBy);
        /// <summary>The transitions from this state, in the order they are tried. Set once the graph is in use.</summary>
        public Transition[] Transitions { get; set; } = [];
    }

    internal sealed record Transition(string From, string To, When[] Conditions)
    {
        /// <summary>The hash of the state that the transition leads to.</summary>
        public int Target { get; } = Animator.Hash(To);
        public bool IsAtEnd => Conditions.Length == 0;
    }

    readonly List<Parameter> parameters = [];
    readonly List<StateDefinition> states = [];
    readonly List<Transition> transitions = [];
    bool isUsed;

    internal IReadOnlyList<Parameter> Parameters => parameters;
    internal IReadOnlyList<StateDefinition> States => states;
    /// <summary>The hash of the entry state.</summary>
    internal int EntryState { get; } = Animator.Hash(entry);

    public AnimatorGraph Trigger(string name) => Add(new(name, Default: 0, IsTrigger: true));
    public AnimatorGraph Bool(string name, bool value = false) => Add(new(name, value ? 1 : 0));
    public AnimatorGraph Int(string name, int value = 0) => Add(new(name, value));
    public AnimatorGraph Float(string name, float value = 1) => Add(new(name, value));

    /// <summary>
    /// Adds a state. The speed of its clip can be controlled by a float parameter. A state without a clip counts as
    /// ended from the start.
    /// </summary>
    public AnimatorGraph State(
        string name, Clip? clip = null, string? speedBy = null, Func<StateBehaviour>? behaviour = null)
    {
        RequireUnused();
        if (HasState(name)) throw new ArgumentException($"The graph already has a state '{name}'", nameof(name));
        states.Add(new(name, clip, speedBy, behaviour));
        return this;
    }

    /// <summary>
    /// Adds a transition that is taken when all conditions are met or, if it has no conditions, at the end of the clip.
    /// Transitions from <see cref="Any"/> are tried first, then those from the current state, both in the order they
    /// were added. The first match is taken. If it leads back to the current state and has conditions but no trigger,
    /// nothing happens.
    /// </summary>
    public AnimatorGraph Go(string from, string to, params When[] conditions)
    {
        RequireUnused();
        transitions.Add(new(from, to, conditions));
        return this;
    }

    /// <summary>Prepares the graph when it is first used. Throws if it refers to a name that does not exist.</summary>
    internal void Use()
    {
        if (isUsed) return;

        RequireState(entry);
        foreach (var transition in transitions)
        {
            if (transition.From != Any) RequireState(transition.From);
            RequireState(transition.To);
            foreach (var condition in transition.Conditions) RequireParameter(condition.ParameterName);
        }
        foreach (var state in states)
        {
            if (state.SpeedBy is not null) RequireParameter(state.SpeedBy);
            state.Transitions = [.. TransitionsFrom(Any), .. TransitionsFrom(state.Name)];
        }
        isUsed = true;
    }

    IEnumerable<Transition> TransitionsFrom(string state) => transitions.Where(t => t.From == state);

    AnimatorGraph Add(Parameter parameter)
    {
        RequireUnused();
        if (HasParameter(parameter.Name))
        {
            throw new ArgumentException($"The graph already has a parameter '{parameter.Name}'");
        }
        parameters.Add(parameter);
        return this;
    }

    bool HasState(string name) => states.Exists(state => state.Name == name);
    bool HasParameter(string name) => parameters.Exists(parameter => parameter.Name == name);

    void RequireState(string name)
    {
        if (!HasState(name)) throw new InvalidOperationException($"The graph has no state '{name}'");
    }

    void RequireParameter(string name)
    {
        if (!HasParameter(name)) throw new InvalidOperationException($"The graph has no parameter '{name}'");
    }

    void RequireUnused()
    {
        if (!isUsed) return;
        throw new InvalidOperationException("The graph is in use by an animator and can no longer be changed");
    }
}
