namespace Zorvane.Engine;

/// <summary>Plays clips on its object, one after another, in game time.</summary>
public sealed class ClipPlayer : Component, Animators.IAnimated
{
    /// <summary>The clip to play whenever the component is enabled.</summary>
    public Clip? PlayOnEnable;
    /// <summary>The playback speed. 0 pauses the clip.</summary>
    public float Speed = 1;

    /// <summary>The clips used so far. They are kept so that playing one again does not allocate.</summary>
    readonly List<ClipRun> runs = [];
    readonly Queue<Clip> queue = [];
    ClipRun? current;

    public bool IsPlaying => current is not null && IsActiveAndEnabled;

    /// <summary>
    /// Plays a clip in place of the current one and clears the queue. If the clip is already playing, it continues. On
    /// an inactive object, the final pose is applied immediately.
    /// </summary>
    public void Play(Clip clip)
    {
        queue.Clear();
        if (current?.Clip == clip) return;

        EndCurrent();
        Start(clip);
    }

    /// <summary>Plays a clip once the current one and all queued ones have finished.</summary>
    public void Queue(Clip clip)
    {
        if (current is null) Start(clip);
        else queue.Enqueue(clip);
    }

    /// <summary>Stops playing and clears the queue. The current pose is kept.</summary>
    public void Stop()
    {
        queue.Clear();
        EndCurrent();
    }

    /// <summary>Stops playing and applies the pose at a time of a clip, given as a fraction of its length.</summary>
    public void ShowPose(Clip clip, float normalizedTime)
    {
        Stop();
        var run = GetRun(clip);
        run.Bind();
        JumpTo(run, normalizedTime);
    }

    /// <summary>
    /// Skips to the end of the current clip without making the calls in between. A looping clip starts over.
    /// </summary>
    public void SkipToEnd()
    {
        if (current is not null) JumpTo(current, normalizedTime: 1);
    }

    protected internal override void OnEnabled()
    {
        if (PlayOnEnable is not null)
        {
            Stop();   // otherwise Play would continue the clip if it is already playing
            Play(PlayOnEnable);
        }
        else if (current is not null) Animators.Register(this);
    }

    protected internal override void OnDisabled() => Animators.Unregister(this);

    void Animators.IAnimated.Animate(double seconds)
    {
        var run = current;
        if (run is null) return;

        var hasWritten = run.Advance(seconds * Speed);
        if (hasWritten) Animators.MarkWritten(Object);

        // One of the clip's calls may have stopped it or started another clip.
        if (run != current) return;
        if (!run.IsOver || run.Clip.Loop) return;

        EndCurrent();
        if (queue.TryDequeue(out var next)) Start(next);
    }

    void Start(Clip clip)
    {
        var run = GetRun(clip);
        run.Bind();
        if (!Object.ActiveInHierarchy)
        {
            JumpTo(run, normalizedTime: 1);
            return;
        }

        run.Start();
        current = run;
        if (IsActiveAndEnabled) Animators.Register(this);
    }

    void EndCurrent()
    {
        if (current is null) return;

        current.Stop();
        current = null;
        Animators.Unregister(this);
    }

    void JumpTo(ClipRun run, float normalizedTime)
    {
        run.JumpTo(normalizedTime * run.Clip.Length);
        run.Write();
        Animators.MarkWritten(Object);
    }

    ClipRun GetRun(Clip clip)
    {
        foreach (var run in runs)
        {
            if (run.Clip == clip) return run;
        }

        var created = new ClipRun(clip, Object);
        runs.Add(created);
        return created;
    }
}
