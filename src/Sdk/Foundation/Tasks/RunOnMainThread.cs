namespace Zorvane.Scripts.Helpers;

/// <summary>Takes work from any thread and does it on the main thread, at the next point of a frame.</summary>
public static class RunOnMainThread
{
    static readonly Queue<Action> actions = [];

    static RunOnMainThread() => Statics.OnReset(static () => { lock (actions) actions.Clear(); });

    public static void Execute(Action action)
    {
        lock (actions) actions.Enqueue(action);
    }

    /// <summary>Empties the queue; what is added meanwhile runs in the same pass.</summary>
    static void RunQueue()
    {
        while (TryTake(out var action))
        {
            try { action(); }
            catch (Exception e) { ZorvaneLogger.LogError(e.ToString()); }
        }
    }

    static bool TryTake([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Action? action)
    {
        lock (actions) return actions.TryDequeue(out action);
    }

    /// <summary>Empties the queue in every frame.</summary>
    public sealed class RunOnMainThreadHelper : LazyComponentSingleton<RunOnMainThreadHelper>
    {
        /// <summary>Calling it through the instance makes the component.</summary>
        public void CreateSelf() { }

        protected override void OnFrame() => RunQueue();
        protected override void OnLateFrame() => RunQueue();
    }
}
