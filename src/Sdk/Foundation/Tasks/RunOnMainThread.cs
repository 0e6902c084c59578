using System.Diagnostics.CodeAnalysis;

namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Accepts actions from any thread. <see cref="RunOnMainThreadHelper"/> runs them on the main thread. Only used for
/// links and notifications; other code uses <see cref="MainThread"/>.
/// </summary>
public static class RunOnMainThread
{
    static readonly Queue<Action> actions = [];

    static RunOnMainThread() => Statics.OnReset(static () =>
    {
        lock (actions) actions.Clear();
    });

    /// <summary>Queues an action, even if this is called on the main thread.</summary>
    public static void Execute(Action action)
    {
        lock (actions) actions.Enqueue(action);
    }

    /// <summary>Runs all queued actions, including any that they add.</summary>
    static void RunQueue()
    {
        while (TryDequeue(out var action))
        {
            try { action(); }
            catch (Exception e) { ZorvaneLogger.LogError(e.ToString()); }
        }
    }

    static bool TryDequeue([NotNullWhen(true)] out Action? action)
    {
        lock (actions) return actions.TryDequeue(out action);
    }

    /// <summary>
    /// Runs the queue twice per frame, so that actions added while the frame is being updated do not wait for the next
    /// one.
    /// </summary>
    public sealed class RunOnMainThreadHelper : LazyComponentSingleton<RunOnMainThreadHelper>
    {
        /// <summary>Does nothing itself: accessing <c>Instance</c> to call it creates the component.</summary>
        public void CreateSelf() { }

        protected override void OnFrame() => RunQueue();
        protected override void OnLateFrame() => RunQueue();
    }
}
