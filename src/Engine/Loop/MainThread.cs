namespace Zorvane.Engine;

/// <summary>
/// The thread that runs the frames: what other threads and awaited tasks post continues there, in order, at the start of a frame.
/// </summary>
public static class MainThread
{
    readonly record struct Call(SendOrPostCallback Callback, object? State);

    sealed class Context : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => Enqueue(new(callback, state));

        public override void Send(SendOrPostCallback callback, object? state)
        {
            if (IsCurrent)
            {
                callback(state);
                return;
            }
            using var done = new ManualResetEventSlim();
            Enqueue(new(_ =>
            {
                try { callback(state); }
                finally { done.Set(); }
            }, null));
            done.Wait();
        }

        public override SynchronizationContext CreateCopy() => this;
    }

    static readonly Context context = new();
    static readonly Lock gate = new();
    static readonly SendOrPostCallback runAction = static action => ((Action)action!)();
    static List<Call> posted = [], due = [];
    static Thread? thread;

    static MainThread()
    {
        Statics.OnReset(static () =>
        {
            lock (gate) posted.Clear();
            due.Clear();
        });
        TaskScheduler.UnobservedTaskException += static (_, e) =>
        {
            e.SetObserved();
            Log.Exception(e.Exception.InnerExceptions.Count == 1 ? e.Exception.InnerException! : e.Exception);
        };
    }

    public static bool IsCurrent => thread is null || thread == Thread.CurrentThread;

    /// <summary>Runs an action on the main thread in step 2 of the next frame. Any thread may call it.</summary>
    public static void Post(Action action) => Enqueue(new(runAction, action));

    /// <summary>Makes the calling thread the main one.</summary>
    internal static void Claim()
    {
        thread = Thread.CurrentThread;
        SynchronizationContext.SetSynchronizationContext(context);
    }

    /// <summary>
    /// Makes a new thread the main one while it runs an action. The caller waits for it before it touches what belongs to the main thread,
    /// and then claims that part again.
    /// </summary>
    internal static Task Lend(Action action)
    {
        var work = new Task(action);
        thread = new(() =>
        {
            SynchronizationContext.SetSynchronizationContext(context);
            work.RunSynchronously();
        }) { IsBackground = true };
        thread.Start();
        return work;
    }

    /// <summary>Sets aside what was posted up to now: it runs in this frame, later posts wait for the next.</summary>
    internal static void TakePosted()
    {
        lock (gate)
        {
            if (due.Count == 0) (posted, due) = (due, posted);
            else
            {
                due.AddRange(posted);
                posted.Clear();
            }
        }
    }

    internal static void RunTaken()
    {
        for (var i = 0; i < due.Count; i++)
            try { due[i].Callback(due[i].State); }
            catch (Exception e) { Log.Exception(e); }
        due.Clear();
    }

    /// <summary>Something waits for the next frame.</summary>
    internal static bool HasPosted
    {
        get
        {
            lock (gate) return posted.Count > 0;
        }
    }

    static void Enqueue(Call call)
    {
        lock (gate) posted.Add(call);
        if (!IsCurrent) App.WakeUp();
    }
}
