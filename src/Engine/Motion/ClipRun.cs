namespace Zorvane.Engine;

/// <summary>The playback of a clip on an object: its tracks with their targets, the current time and the next call.</summary>
sealed class ClipRun(Clip clip, SceneObject root)
{
    readonly BoundTrack?[] tracks = new BoundTrack?[clip.Tracks.Count];
    readonly List<ClipCall> callsWithoutReceiver = [];
    double time;
    int pass, nextCall;
    /// <summary>Incremented with every start, jump and stop. If a call causes one of these, the remaining calls are skipped.</summary>
    int run;

    public Clip Clip => clip;
    /// <summary>Whether the end has been shown and nothing more will be written.</summary>
    public bool IsSettled { get; private set; }
    public bool IsOver => Time.HasElapsed(time, clip.Length);
    /// <summary>Continues to rise past 1, even if the clip loops.</summary>
    public float NormalizedTime => clip.Length <= 0 ? 1 : IsOver ? Math.Max(1, (float)(time / clip.Length)) : (float)(time / clip.Length);

    /// <summary>Finds the targets of all tracks as they are now, and stores their values.</summary>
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

    /// <summary>Prevents all further calls, even those that are already due.</summary>
    public void Stop() => run++;

    /// <summary>Jumps to a time without making the calls on the way.</summary>
    public void JumpTo(double to, bool beforeCalls = false)
    {
        run++;
        time = to;
        IsSettled = false;
        pass = clip.Loop ? (int)(time / clip.Length) : 0;
        nextCall = 0;
        if (beforeCalls) return;
        while (nextCall < clip.Calls.Count && IsDue(clip.Calls[nextCall])) nextCall++;
    }

    /// <summary>
    /// Advances the time, shows the pose and makes the calls on the way. Returns false if nothing was written because the end has already
    /// been shown.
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
        var current = run;
        while (run == current)
            if (nextCall < clip.Calls.Count && IsDue(clip.Calls[nextCall])) Make(clip.Calls[nextCall++]);
            else if (clip.Loop && Time.HasElapsed(time, (pass + 1) * (double)clip.Length))
            {
                pass++;
                nextCall = 0;
            }
            else return;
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
