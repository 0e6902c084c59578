namespace Zorvane.Engine;

/// <summary>
/// The playback state of a clip on an object: its tracks with their targets, the current time and the next call.
/// </summary>
sealed class ClipRun(Clip clip, SceneObject root)
{
    readonly BoundTrack?[] tracks = new BoundTrack?[clip.Tracks.Count];
    readonly List<ClipCall> callsWithoutReceiver = [];
    double time;
    int pass;
    int nextCall;
    /// <summary>
    /// Incremented on every start, jump and stop. If one of the clip's calls does any of these, the remaining calls are
    /// skipped.
    /// </summary>
    int interruptions;

    public Clip Clip => clip;
    /// <summary>Whether <see cref="Advance"/> has applied the final pose and will write nothing more.</summary>
    public bool IsSettled { get; private set; }
    public bool IsOver => Time.HasElapsed(time, clip.Length);
    /// <summary>
    /// The time as a fraction of the clip's length. It keeps increasing past 1, even if the clip loops.
    /// </summary>
    public float NormalizedTime => clip.Length <= 0 ? 1 : IsOver ? Math.Max(1, (float)(time / clip.Length)) : (float)(time / clip.Length);

    /// <summary>Looks up the current targets of all tracks and stores their values.</summary>
    public void Bind()
    {
        for (var i = 0; i < tracks.Length; i++) tracks[i] = clip.Tracks[i].Bind(root, tracks[i]);
        IsSettled = false;
    }

    public void Start()
    {
        JumpTo(0, beforeCalls: true);
        foreach (var track in tracks) track?.Start();
    }

    /// <summary>Skips the remaining calls of the current <see cref="Advance"/>.</summary>
    public void Stop() => interruptions++;

    /// <summary>Jumps to a time without making the calls in between.</summary>
    public void JumpTo(double to, bool beforeCalls = false)
    {
        interruptions++;
        time = to;
        IsSettled = false;
        pass = clip.Loop ? (int)(time / clip.Length) : 0;
        nextCall = 0;
        if (beforeCalls) return;
        while (nextCall < clip.Calls.Count && IsDue(clip.Calls[nextCall])) nextCall++;
    }

    /// <summary>
    /// Advances the time, applies the pose and makes the calls that are due. Returns false if nothing was written
    /// because the final pose had already been applied.
    /// </summary>
    public bool Advance(double seconds)
    {
        time += seconds;
        var writes = !IsSettled;
        if (writes) Write();
        IsSettled = IsOver && !clip.Loop;
        MakeCalls();
        return writes;
    }

    public void Write(float weight = 1)
    {
        var at = clip.Loop ? time % clip.Length : IsOver ? clip.Length : time;
        foreach (var track in tracks) track?.Write(at, weight);
    }

    public void Save()
    {
        foreach (var track in tracks) track?.Save();
    }

    public void Restore()
    {
        foreach (var track in tracks) track?.Restore();
    }

    bool IsDue(ClipCall call) => Time.HasElapsed(time - pass * (double)clip.Length, call.At);

    void MakeCalls()
    {
        var before = interruptions;
        while (interruptions == before)
        {
            if (nextCall < clip.Calls.Count && IsDue(clip.Calls[nextCall])) Make(clip.Calls[nextCall++]);
            else if (clip.Loop && Time.HasElapsed(time, (pass + 1) * (double)clip.Length))
            {
                pass++;
                nextCall = 0;
            }
            else return;
        }
    }

    void Make(ClipCall call)
    {
        try
        {
            if (!root.Alive() || call.Make(root) || callsWithoutReceiver.Contains(call)) return;
            callsWithoutReceiver.Add(call);
            Log.Error($"Clip '{clip.Name}' calls a {call.Receiver.Name}, but there is none on '{root.Name}' or its parents");
        }
        catch (Exception e) { Log.Exception(e); }
    }
}
