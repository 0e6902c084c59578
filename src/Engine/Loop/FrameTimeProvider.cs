namespace Zorvane.Engine;

/// <summary>A clock whose timers fire on the main thread at the start of a frame, in order of their due time.</summary>
sealed class FrameTimeProvider(TimeProvider clock) : TimeProvider
{
    sealed class Timer(FrameTimeProvider owner, TimerCallback callback, object? state) : ITimer
    {
        /// <summary>The timestamp at which the timer is due.</summary>
        public long Due;
        /// <summary>Determines which timer fires first if several are due at the same time.</summary>
        public long Order;
        /// <summary>The value of <see cref="Time.Step"/> when the timer was last started or stopped.</summary>
        public long ChangedIn;

        TimeSpan period;

        public bool HasChangedInThisFrame => ChangedIn == Time.Step;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            this.period = period;
            owner.Set(this, dueTime);
            return true;
        }

        public void Run()
        {
            if (period > TimeSpan.Zero) owner.Set(this, period);
            try { callback(state); }
            catch (Exception e) { Log.Exception(e); }
        }

        public void Dispose() => owner.Set(this, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }

    readonly Lock gate = new();
    readonly List<Timer> waiting = [];
    readonly List<Timer> due = [];
    long order;

    public override long TimestampFrequency => clock.TimestampFrequency;
    public override TimeZoneInfo LocalTimeZone => clock.LocalTimeZone;
    public override long GetTimestamp() => clock.GetTimestamp();
    public override DateTimeOffset GetUtcNow() => clock.GetUtcNow();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    /// <summary>Runs all timers that are due. Timers set during this frame wait for the next one.</summary>
    public void Fire()
    {
        lock (gate)
        {
            if (waiting.Count == 0) return;
            CollectDue();
        }
        if (due.Count == 0) return;

        due.Sort(static (a, b) => (a.Due, a.Order).CompareTo((b.Due, b.Order)));
        foreach (var timer in due)
        {
            // Skip timers that have been stopped or restarted in the meantime.
            if (!timer.HasChangedInThisFrame) timer.Run();
        }
        due.Clear();
    }

    void CollectDue()
    {
        var now = GetTimestamp();
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var timer = waiting[i];
            if (timer.Due > now || timer.HasChangedInThisFrame) continue;

            due.Add(timer);
            waiting.RemoveAt(i);
        }
    }

    /// <summary>Starts a timer that fires once after the given time, or stops it if the time is negative.</summary>
    void Set(Timer timer, TimeSpan dueTime)
    {
        lock (gate)
        {
            waiting.Remove(timer);
            timer.ChangedIn = Time.Step;
            if (dueTime < TimeSpan.Zero) return;

            timer.Due = GetTimestamp() + (long)(dueTime.TotalSeconds * TimestampFrequency);
            timer.Order = order++;
            waiting.Add(timer);
        }
    }
}
