namespace Zorvane.Engine;

/// <summary>
/// The playback state of a clip on an object: its tracks with their targets, the current time and the next call.
/// </summary>
sealed class ClipRun(Clip clip, SceneObject root)
{
    readonly BoundTrack?[] tracks = new BoundTrack?[clip.Tracks.Count];
    /// <summary>The calls that have failed because there is no receiver. Each of them is logged only once.</summary>
    readonly List<ClipCall> callsWithoutReceiver = [];

    double time;
    /// <summary>How many times the clip has looped so far.</summary>
    int pass;
    int nextCall;
    /// <summary>
    /// Incremented on every start, jump and stop. If one of the clip's calls does any of these, the remaining calls are
    /// skipped.
    /// </summary>
    int interruptions;
    /// <summary>Whether <see cref="Advance"/> has applied the final pose and will write nothing more.</summary>
    bool isSettled;

    public Clip Clip => clip;
    public bool IsOver => Time.HasElapsed(time, clip.Length);
    /// <summary>
    /// The time as a fraction of the clip's length. It keeps increasing past 1, even if the clip loops.
    /// </summary>
    public float NormalizedTime
    {
        get
        {
            if (clip.Length <= 0) return 1;

            var passes = (float)(time / clip.Length);
            return IsOver ? Math.Max(1, passes) : passes;
        }
    }

    /// <summary>Looks up the current targets of all tracks and stores their values.</summary>
    public void Bind()
    {
        for (var i = 0; i < tracks.Length; i++) tracks[i] = clip.Tracks[i].Bind(root, tracks[i]);
        isSettled = false;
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
        isSettled = false;
        pass = clip.Loop ? (int)(time / clip.Length) : 0;
        nextCall = 0;
        if (beforeCalls) return;

        while (IsNextCallDue()) nextCall++;
    }

    /// <summary>
    /// Advances the time, applies the pose and makes the calls that are due. Returns false if nothing was written
    /// because the final pose had already been applied.
    /// </summary>
    public bool Advance(double seconds)
    {
        time += seconds;
        var mustWrite = !isSettled;
        if (mustWrite) Write();
        isSettled = IsOver && !clip.Loop;

        MakeCalls();
        return mustWrite;
    }

    /// <summary>Applies the current pose.</summary>
    public void Write()
    {
        var timeInClip = IsOver ? clip.Length : time;
        if (clip.Loop) timeInClip = time % clip.Length;
        foreach (var track in tracks) track?.Write(timeInClip);
    }

    /// <summary>Restores the values that <see cref="Bind"/> has stored.</summary>
    public void Restore()
    {
        foreach (var track in tracks) track?.Restore();
    }

    /// <summary>Whether the current pass has a next call, and has reached its time.</summary>
    bool IsNextCallDue()
    {
        if (nextCall == clip.Calls.Count) return false;

        var timeInPass = time - pass * (double)clip.Length;
        return Time.HasElapsed(timeInPass, clip.Calls[nextCall].At);
    }

    /// <summary>Makes all calls that are due, in the current pass of the clip and in those that follow.</summary>
    void MakeCalls()
    {
        var before = interruptions;
        while (interruptions == before)
        {
            if (IsNextCallDue())
            {
                var call = clip.Calls[nextCall];
                nextCall++;
                Make(call);
                continue;
            }

            var isPassOver = clip.Loop && Time.HasElapsed(time, (pass + 1) * (double)clip.Length);
            if (!isPassOver) return;

            pass++;
            nextCall = 0;
        }
    }

    void Make(ClipCall call)
    {
        if (!root.Alive()) return;
        try
        {
            var hasReceiver = call.Make(root);
            if (hasReceiver || callsWithoutReceiver.Contains(call)) return;

            callsWithoutReceiver.Add(call);
            var receiver = call.Receiver.Name;
            Log.Error($"Clip '{clip.Name}' calls a {receiver}, but there is none on '{root.Name}' or its parents");
        }
        catch (Exception e) { Log.Exception(e); }
    }
}
