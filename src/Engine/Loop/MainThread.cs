namespace Zorvane.Engine;

/// <summary>
/// The thread that runs the frames. Calls and task continuations from other threads run on it in order, when a frame
/// starts.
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
            Enqueue(new(RunAndSignal, state));
            done.Wait();

            void RunAndSignal(object? state)
            {
                try { callback(state); }
                finally { done.Set(); }
            }
        }

        public override SynchronizationContext CreateCopy() => this;
    }

    static readonly Context context = new();
    static readonly Lock gate = new();
    static readonly SendOrPostCallback runAction = static action => ((Action)action!)();
    static List<Call> posted = [];
    static List<Call> due = [];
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
            var hasSingleCause = e.Exception.InnerExceptions.Count == 1;
            Log.Exception(hasSingleCause ? e.Exception.InnerException! : e.Exception);
        };
    }

    public static bool IsCurrent => thread is null || thread == Thread.CurrentThread;

    /// <summary>Whether any calls are waiting for the next frame.</summary>
    internal static bool HasPosted
    {
        get
        {
            lock (gate) return posted.Count > 0;
        }
    }

    /// <summary>Runs an action on the main thread in the next frame, after the input events. Thread-safe.</summary>
    public static void Post(Action action) => Enqueue(new(runAction, action));

    /// <summary>Makes the calling thread the main thread.</summary>
    internal static void AttachCurrentThread()
    {
        thread = Thread.CurrentThread;
        SynchronizationContext.SetSynchronizationContext(context);
    }

    /// <summary>
    /// Runs an action on a new thread that temporarily acts as the main thread. Until the task has completed, the
    /// caller must not use anything that belongs to the main thread. It must then call
    /// <see cref="AttachCurrentThread"/>.
    /// </summary>
    internal static Task RunOnTemporaryMainThread(Action action)
    {
        var task = new Task(action);
        thread = new(() =>
        {
            SynchronizationContext.SetSynchronizationContext(context);
            task.RunSynchronously();
        });
        thread.IsBackground = true;
        thread.Start();
        return task;
    }

    /// <summary>Selects all calls posted so far to run in this frame. Later ones wait for the next frame.</summary>
    internal static void CollectPosted()
    {
        lock (gate)
        {
            if (due.Count == 0)
            {
                (posted, due) = (due, posted);
                return;
            }
            due.AddRange(posted);
            posted.Clear();
        }
    }

    internal static void RunCollected()
    {
        for (var i = 0; i < due.Count; i++)
        {
            try { due[i].Callback(due[i].State); }
            catch (Exception e) { Log.Exception(e); }
        }
        due.Clear();
    }

    static void Enqueue(Call call)
    {
        lock (gate) posted.Add(call);
        if (!IsCurrent) App.WakeUp();
    }
}
