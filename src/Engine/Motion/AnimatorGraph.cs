namespace Zorvane.Engine;

/// <summary>
/// Defines the parameters, states and transitions of an animator. Several animators can share a graph, but it cannot be
/// changed once it is in use. Values written by a state's clip remain when the state is left.
/// </summary>
public sealed class AnimatorGraph(string entry) : Asset
{
    /// <summary>Matches every state when used as the start of a transition in <see cref="Go"/>.</summary>
    public const string Any = "*";

    internal enum Kind { Trigger, Bool, Int, Float }

    internal readonly record struct Parameter(string Name, Kind Kind, float Default);

    internal sealed record StateEntry(
        string Name, int Hash, Clip? Clip, string? SpeedBy, Func<StateBehaviour>? Behaviour)
    {
        /// <summary>The index of the parameter that controls the speed, or -1.</summary>
        public int SpeedParameter = -1;
        /// <summary>The transitions from this state, in the order they are tried.</summary>
        public Transition[] Transitions = [];
    }

    internal sealed record Transition(string From, string To, When[] Conditions)
    {
        /// <summary>The index of the state that the transition leads to.</summary>
        public int Target;
        /// <summary>The index of the parameter that each condition checks.</summary>
        public int[] Parameters = [];
        public bool IsAtEnd => Conditions.Length == 0;
    }

    readonly List<Parameter> parameters = [];
    readonly List<StateEntry> states = [];
    readonly List<Transition> transitions = [];
    readonly Dictionary<int, int> parametersByHash = [];
    readonly Dictionary<int, int> statesByHash = [];
    bool isUsed;

    internal IReadOnlyList<Parameter> Parameters => parameters;
    internal IReadOnlyList<StateEntry> States => states;
    internal Clip? OverlayPose { get; private set; }
    internal int EntryState => FindState(Animator.Hash(entry));

    public AnimatorGraph Trigger(string name) => Add(new(name, Kind.Trigger, 0));
    public AnimatorGraph Bool(string name, bool value = false) => Add(new(name, Kind.Bool, value ? 1 : 0));
    public AnimatorGraph Int(string name, int value = 0) => Add(new(name, Kind.Int, value));
    public AnimatorGraph Float(string name, float value = 1) => Add(new(name, Kind.Float, value));

    /// <summary>
    /// Adds a state. The speed of its clip can be controlled by a float parameter. A state without a clip counts as
    /// ended from the start.
    /// </summary>
    public AnimatorGraph State(
        string name, Clip? clip = null, string? speedBy = null, Func<StateBehaviour>? behaviour = null)
    {
        RequireUnused();
        var hash = Animator.Hash(name);
        if (!statesByHash.TryAdd(hash, states.Count))
        {
            throw new ArgumentException($"The graph already has a state '{name}'", nameof(name));
        }
        states.Add(new(name, hash, clip, speedBy, behaviour));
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

    /// <summary>
    /// Sets a pose that is blended over the states with the weight <see cref="Animator.OverlayWeight"/>.
    /// </summary>
    public AnimatorGraph Overlay(Clip pose)
    {
        RequireUnused();
        OverlayPose = pose;
        return this;
    }

    internal int FindParameter(int hash) => parametersByHash.GetValueOrDefault(hash, -1);
    internal int FindState(int hash) => statesByHash.GetValueOrDefault(hash, -1);

    /// <summary>Resolves all names when the graph is first used. Throws if any of them does not exist.</summary>
    internal void Use()
    {
        if (isUsed) return;

        RequireState(entry);
        foreach (var transition in transitions)
        {
            if (transition.From != Any) RequireState(transition.From);
            transition.Target = RequireState(transition.To);
            transition.Parameters = [.. transition.Conditions.Select(when => RequireParameter(when.Parameter))];
        }
        foreach (var state in states)
        {
            if (state.SpeedBy is not null) state.SpeedParameter = RequireParameter(state.SpeedBy);
            state.Transitions = [.. TransitionsFrom(Any), .. TransitionsFrom(state.Name)];
        }
        isUsed = true;
    }

    IEnumerable<Transition> TransitionsFrom(string state) => transitions.Where(t => t.From == state);

    AnimatorGraph Add(Parameter parameter)
    {
        RequireUnused();
        if (!parametersByHash.TryAdd(Animator.Hash(parameter.Name), parameters.Count))
        {
            throw new ArgumentException($"The graph already has a parameter '{parameter.Name}'");
        }
        parameters.Add(parameter);
        return this;
    }

    int RequireState(string name) => Require(FindState(Animator.Hash(name)), "state", name);

    int RequireParameter(string name) => Require(FindParameter(Animator.Hash(name)), "parameter", name);

    static int Require(int found, string kind, string name) =>
        found >= 0 ? found : throw new InvalidOperationException($"The graph has no {kind} '{name}'");

    void RequireUnused()
    {
        if (!isUsed) return;
        throw new InvalidOperationException("The graph is in use by an animator and can no longer be changed");
    }
}
