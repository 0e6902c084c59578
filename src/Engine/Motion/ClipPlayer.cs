namespace Zorvane.Engine;

/// <summary>Plays clips by name in game time, one after the other.</summary>
public sealed class ClipPlayer : Component, Animators.IAnimated
{
    /// <summary>The clips of the template, known by their own names. The first one is the default.</summary>
    public List<Clip> Clips = [];
    public bool PlayOnEnable;
    /// <summary>0 holds the clip where it is.</summary>
    public float Speed = 1;

    readonly Dictionary<string, ClipState> states = [];
    readonly Queue<ClipState> queue = [];
    ClipState? current;

    public bool IsPlaying => current is not null && IsActiveAndEnabled;

    public IEnumerable<ClipState> States
    {
        get
        {
            foreach (var clip in Clips) State(clip.Name);
            return states.Values;
        }
    }

    public bool Has(string name) => State(name) is not null;

    /// <summary>Makes a clip known under its own name or another one.</summary>
    public void Add(Clip clip, string? name = null) => states[name ?? clip.Name] = new(clip, Object);

    public ClipState? State(string name) => states.TryGetValue(name, out var state) ? state : FirstState(name);

    /// <summary>Plays a clip instead of what plays; one that plays already goes on. On an inactive object its end shows at once.</summary>
    public void Play(string name)
    {
        queue.Clear();
        var state = Find(name);
        if (state == current) return;
        EndCurrent();
        Start(state);
    }

    /// <summary>Plays a clip after what plays and what is queued.</summary>
    public ClipState Queue(string name)
    {
        var state = Find(name);
        if (current is null) Start(state);
        else queue.Enqueue(state);
        return state;
    }

    /// <summary>Ends playing; the pose stays.</summary>
    public void Stop()
    {
        queue.Clear();
        EndCurrent();
    }

    /// <summary>Shows the pose of every enabled state without letting time pass.</summary>
    public void Sample()
    {
        foreach (var state in states.Values)
        {
            if (!state.Enabled || state.Weight <= 0) continue;
            if (state != current) state.Run.Bind();
            state.Run.Write(state.Weight);
            Animators.NoteWritten(Object);
        }
    }

    protected internal override void OnEnabled()
    {
        if (PlayOnEnable && Clips.Count > 0)
        {
            Stop();
            Play(Clips[0].Name);
        }
        else if (current is not null) Animators.Wake(this);
    }

    protected internal override void OnDisabled() => Animators.Forget(this);

    void Animators.IAnimated.Animate(double seconds)
    {
        if (current is not { } state) return;
        if (state.Run.Advance(seconds * Speed)) Animators.NoteWritten(Object);
        if (state != current || !state.Run.IsOver || state.Clip.Loop) return;
        EndCurrent();
        if (queue.TryDequeue(out var next)) Start(next);
    }

    ClipState? FirstState(string name) => Clips.Find(c => c.Name == name) is { } clip ? states[name] = new(clip, Object) : null;

    ClipState Find(string name) =>
        State(name) ?? throw new ArgumentException($"The clip player of '{Name}' has no clip '{name}'", nameof(name));

    void Start(ClipState state)
    {
        state.Run.Bind();
        if (!Object.ActiveInHierarchy)
        {
            state.Run.JumpTo(state.Clip.Length);
            state.Run.Write();
            return;
        }
        state.Run.Start();
        state.Enabled = true;
        state.Weight = 1;
        current = state;
        if (IsActiveAndEnabled) Animators.Wake(this);
    }

    void EndCurrent()
    {
        if (current is null) return;
        current.Run.Stop();
        current.Enabled = false;
        current = null;
        Animators.Forget(this);
    }
}
