namespace Zorvane.Engine;

/// <summary>Plays clips by name, one after another, in game time.</summary>
public sealed class ClipPlayer : Component, Animators.IAnimated
{
    /// <summary>
    /// The clips set by the template, available under their own names. <see cref="PlayOnEnable"/> plays the first one.
    /// </summary>
    public List<Clip> Clips = [];
    public bool PlayOnEnable;
    /// <summary>The playback speed. 0 pauses the clip.</summary>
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

    /// <summary>Makes a clip available under its own name or another one.</summary>
    public void Add(Clip clip, string? name = null) => states[name ?? clip.Name] = new(clip, Object);

    public ClipState? State(string name) => states.TryGetValue(name, out var state) ? state : CreateState(name);

    /// <summary>
    /// Plays a clip in place of the current one and clears the queue. If the clip is already playing, it continues. On
    /// an inactive object, the final pose is applied immediately.
    /// </summary>
    public void Play(string name)
    {
        queue.Clear();
        var state = Find(name);
        if (state == current) return;

        EndCurrent();
        Start(state);
    }

    /// <summary>Plays a clip once the current one and all queued ones have finished.</summary>
    public ClipState Queue(string name)
    {
        var state = Find(name);
        if (current is null) Start(state);
        else queue.Enqueue(state);
        return state;
    }

    /// <summary>Stops playing and clears the queue. The current pose is kept.</summary>
    public void Stop()
    {
        queue.Clear();
        EndCurrent();
    }

    /// <summary>Applies the weighted poses of all enabled states without advancing time.</summary>
    public void Sample()
    {
        foreach (var state in states.Values)
        {
            if (!state.Enabled || state.Weight <= 0) continue;

            if (state != current) state.Run.Bind();
            state.Run.Write(state.Weight);
            Animators.MarkWritten(Object);
        }
    }

    protected internal override void OnEnabled()
    {
        if (PlayOnEnable && Clips.Count > 0)
        {
            Stop();
            Play(Clips[0].Name);
            return;
        }
        if (current is not null) Animators.Register(this);
    }

    protected internal override void OnDisabled() => Animators.Unregister(this);

    void Animators.IAnimated.Animate(double seconds)
    {
        var state = current;
        if (state is null) return;

        var hasWritten = state.Run.Advance(seconds * Speed);
        if (hasWritten) Animators.MarkWritten(Object);

        // One of the clip's calls may have stopped it or started another clip.
        if (state != current) return;
        if (!state.Run.IsOver || state.Clip.Loop) return;

        EndCurrent();
        if (queue.TryDequeue(out var next)) Start(next);
    }

    ClipState? CreateState(string name)
    {
        var clip = Clips.Find(c => c.Name == name);
        if (clip is null) return null;

        var state = new ClipState(clip, Object);
        states[name] = state;
        return state;
    }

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
        if (IsActiveAndEnabled) Animators.Register(this);
    }

    void EndCurrent()
    {
        if (current is null) return;

        current.Run.Stop();
        current.Enabled = false;
        current = null;
        Animators.Unregister(this);
    }
}
