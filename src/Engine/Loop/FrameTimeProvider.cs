namespace Zorvane.Engine;

/// <summary>A clock whose timers fire on the main thread at the start of a frame, in order of their due time.</summary>
sealed class FrameTimeProvider(TimeProvider clock) : TimeProvider
{
    sealed class Timer(FrameTimeProvider owner, TimerCallback callback, object? state) : ITimer
    {
        public long Due;
        public long Order;
        public long Step;
        TimeSpan period;

        public bool Change(TimeSpan dueTime, TimeSpan every)
        {
            period = every;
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
            var now = GetTimestamp();
            for (var i = waiting.Count - 1; i >= 0; i--)
            {
                if (waiting[i].Due > now || waiting[i].Step == Time.Step) continue;
                due.Add(waiting[i]);
                waiting.RemoveAt(i);
            }
        }
        if (due.Count == 0) return;
        due.Sort(static (a, b) => a.Due != b.Due ? a.Due.CompareTo(b.Due) : a.Order.CompareTo(b.Order));
        foreach (var timer in due)
        {
            if (timer.Step != Time.Step) timer.Run();
        }   // otherwise it has been stopped or restarted in the meantime
        due.Clear();
    }

    void Set(Timer timer, TimeSpan dueTime)
    {
        lock (gate)
        {
            waiting.Remove(timer);
            timer.Step = Time.Step;
            if (dueTime < TimeSpan.Zero) return;
            timer.Due = GetTimestamp() + (long)(dueTime.TotalSeconds * TimestampFrequency);
            timer.Order = order++;
            waiting.Add(timer);
        }
    }
}
