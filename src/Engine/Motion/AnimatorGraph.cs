namespace Zorvane.Engine;

/// <summary>
/// Parameters, states and the transitions between them, shared by all animators that use it and unchanged from then on.
/// What the clip of a state wrote stays until another clip writes it.
/// </summary>
public sealed class AnimatorGraph(string entry)
{
    /// <summary>Stands for every state in <see cref="Go"/>.</summary>
    public const string Any = "*";

    internal enum Kind { Trigger, Bool, Int, Float }
    internal readonly record struct Parameter(string Name, Kind Kind, float Default);
    internal sealed record StateEntry(string Name, int Hash, Clip? Clip, string? SpeedBy, Func<StateBehaviour>? Behaviour)
    {
        /// <summary>The parameter that the speed follows, or -1.</summary>
        public int SpeedParameter = -1;
        /// <summary>In the order in which they are tried.</summary>
        public Transition[] Exits = [];
    }
    internal sealed record Transition(string From, string To, When[] Conditions)
    {
        public int Target;
        public int[] Parameters = [];
        public bool IsAtEnd => Conditions.Length == 0;
    }

    readonly List<Parameter> parameters = [];
    readonly List<StateEntry> states = [];
    readonly List<Transition> transitions = [];
    readonly Dictionary<int, int> parametersByHash = [], statesByHash = [];
    bool isUsed;

    internal IReadOnlyList<Parameter> Parameters => parameters;
    internal IReadOnlyList<StateEntry> States => states;
    internal Clip? OverlayPose { get; private set; }
    internal int EntryState => FindState(Animator.Hash(entry));

    public AnimatorGraph Trigger(string n) => Add(new(n, Kind.Trigger, 0));
    public AnimatorGraph Bool(string n, bool v = false) => Add(new(n, Kind.Bool, v ? 1 : 0));
    public AnimatorGraph Int(string n, int v = 0) => Add(new(n, Kind.Int, v));
    public AnimatorGraph Float(string n, float v = 1) => Add(new(n, Kind.Float, v));

    /// <summary>Adds a state; its clip runs at the speed that a float parameter tells. One without a clip counts as ended.</summary>
    public AnimatorGraph State(string name, Clip? clip = null, string? speedBy = null, Func<StateBehaviour>? behaviour = null)
    {
        RequireUnused();
        var hash = Animator.Hash(name);
        if (!statesByHash.TryAdd(hash, states.Count)) throw new ArgumentException($"The graph has a state '{name}' already", nameof(name));
        states.Add(new(name, hash, clip, speedBy, behaviour));
        return this;
    }

    /// <summary>
    /// Adds a transition that is taken when all conditions hold; without conditions at the end of the clip. Those from
    /// <see cref="Any"/> state are tried first, each kind in the order added, and the first that holds decides.
    /// </summary>
    public AnimatorGraph Go(string from, string to, params When[] all)
    {
        RequireUnused();
        transitions.Add(new(from, to, all));
        return this;
    }

    /// <summary>Lays a pose over the states, as strongly as <see cref="Animator.OverlayWeight"/> tells.</summary>
    public AnimatorGraph Overlay(Clip pose)
    {
        RequireUnused();
        OverlayPose = pose;
        return this;
    }

    internal int FindParameter(int hash) => parametersByHash.GetValueOrDefault(hash, -1);
    internal int FindState(int hash) => statesByHash.GetValueOrDefault(hash, -1);

    /// <summary>Looks up all names once; one that is missing is a mistake in the graph.</summary>
    internal void Use()
    {
        if (isUsed) return;
        RequireState(entry);
        foreach (var t in transitions)
        {
            if (t.From != Any) RequireState(t.From);
            t.Target = RequireState(t.To);
            t.Parameters = [.. t.Conditions.Select(c => RequireParameter(c.Parameter))];
        }
        foreach (var state in states)
        {
            if (state.SpeedBy is { } speed) state.SpeedParameter = RequireParameter(speed);
            state.Exits = [.. transitions.Where(static t => t.From == Any), .. transitions.Where(t => t.From == state.Name)];
        }
        isUsed = true;
    }

    AnimatorGraph Add(Parameter parameter)
    {
        RequireUnused();
        if (!parametersByHash.TryAdd(Animator.Hash(parameter.Name), parameters.Count))
            throw new ArgumentException($"The graph has a parameter '{parameter.Name}' already");
        parameters.Add(parameter);
        return this;
    }

    int RequireState(string name) => Require(FindState(Animator.Hash(name)), "state", name);

    int RequireParameter(string name) => Require(FindParameter(Animator.Hash(name)), "parameter", name);

    static int Require(int found, string kind, string name) =>
        found >= 0 ? found : throw new InvalidOperationException($"The graph has no {kind} '{name}'");

    void RequireUnused()
    {
        if (isUsed) throw new InvalidOperationException("A graph that animators use cannot change");
    }
}
