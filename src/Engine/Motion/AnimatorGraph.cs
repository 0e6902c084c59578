namespace Zorvane.Engine;

/// <summary>
/// Defines the parameters, states and transitions of an animator. Several animators can share a graph, but it cannot be
/// changed once it is in use. Values written by a state's clip remain when the state is left.
/// </summary>
public sealed class AnimatorGraph(string entry) : Asset
{
    /// <summary>Matches every state when used as the start of a transition in <see cref="Go"/>.</summary>
    public const string Any = "*";

    internal sealed record Parameter(string Name, float Default, bool IsTrigger = false)
    {
        public int Hash { get; } = Animator.Hash(Name);
    }

    internal sealed record StateDefinition(string Name, Clip? Clip, string? SpeedBy, Func<StateBehaviour>? Behaviour)
    {
        public int Hash { get; } = Animator.Hash(Name);
        public int? SpeedParameterHash { get; } = SpeedBy is null ? null : Animator.Hash(SpeedBy);
        /// <summary>The transitions to try in this state, in this order. Set by <see cref="Complete"/>.</summary>
        public Transition[] Transitions { get; set; } = [];
    }

    internal sealed record Transition(string From, string To, When[] Conditions)
    {
        public int TargetHash { get; } = Animator.Hash(To);
        /// <summary>Whether the transition is taken at the end of the clip.</summary>
        public bool IsAtEnd { get; } = Conditions.Length == 0;
        public bool HasTrigger { get; } = Conditions.Any(static condition => condition.IsTrigger);
    }

    readonly List<Parameter> parameters = [];
    readonly List<StateDefinition> states = [];
    readonly List<Transition> transitions = [];
    bool isComplete;

    internal IReadOnlyList<Parameter> Parameters => parameters;
    internal IReadOnlyList<StateDefinition> States => states;
    internal int EntryHash { get; } = Animator.Hash(entry);

    public AnimatorGraph Trigger(string name) => Add(new(name, Default: 0, IsTrigger: true));
    public AnimatorGraph Bool(string name, bool value = false) => Add(new(name, value ? 1 : 0));
    public AnimatorGraph Int(string name, int value = 0) => Add(new(name, value));
    public AnimatorGraph Float(string name, float value = 1) => Add(new(name, value));

    /// <summary>Adds a state. A state without a clip counts as ended from the start.</summary>
    /// <param name="speedBy">The name of a float parameter that multiplies the speed of the clip.</param>
    /// <param name="behaviour">Creates the behaviour. Called once for each animator.</param>
    public AnimatorGraph State(
        string name, Clip? clip = null, string? speedBy = null, Func<StateBehaviour>? behaviour = null)
    {
        RequireIncomplete();
        if (HasState(name)) throw new ArgumentException($"The graph already has a state '{name}'", nameof(name));
        states.Add(new(name, clip, speedBy, behaviour));
        return this;
    }

    /// <summary>
    /// Adds a transition that is taken when all conditions are met or, if it has no conditions, at the end of the clip.
    /// Transitions from <see cref="Any"/> are tried first, then those from the current state, both in the order they
    /// were added. The first match is taken. If it leads back to the current state and has conditions but no trigger,
    /// the state simply continues.
    /// </summary>
    public AnimatorGraph Go(string from, string to, params When[] conditions)
    {
        RequireIncomplete();
        transitions.Add(new(from, to, conditions));
        return this;
    }

    /// <summary>
    /// Completes the graph when an animator first uses it. Throws if it refers to a name that does not exist.
    /// </summary>
    internal void Complete()
    {
        if (isComplete) return;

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
        isComplete = true;
    }

    IEnumerable<Transition> TransitionsFrom(string state) => transitions.Where(t => t.From == state);

    AnimatorGraph Add(Parameter parameter)
    {
        RequireIncomplete();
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

    void RequireIncomplete()
    {
        if (!isComplete) return;
        throw new InvalidOperationException("The graph is in use by an animator and can no longer be changed");
    }
}
