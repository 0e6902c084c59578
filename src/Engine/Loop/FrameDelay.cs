namespace Zorvane.Engine;

/// <summary>
/// Creates tasks that complete in the first frame after a delay. A cancelled task ends immediately, without waiting for
/// a frame.
/// </summary>
static class FrameDelay
{
    public static Task Start(TimeProvider time, int milliseconds, CancellationToken cancel)
    {
        if (milliseconds < Timeout.Infinite)
        {
            throw new ArgumentOutOfRangeException(
                nameof(milliseconds), milliseconds, "The delay must be -1 (infinite), 0 or positive");
        }
        if (cancel.IsCancellationRequested) return Task.FromCanceled(cancel);

        var done = new TaskCompletionSource();
        var delay = TimeSpan.FromMilliseconds(milliseconds);
        var timer = time.CreateTimer(Complete, state: done, delay, period: Timeout.InfiniteTimeSpan);
        if (cancel.CanBeCanceled) EndWhenCancelled(done, timer, cancel);
        return done.Task;
    }

    // Static, so that a loop that waits for each frame does not allocate a closure every time.
    static void Complete(object? task) => ((TaskCompletionSource)task!).TrySetResult();

    static void EndWhenCancelled(TaskCompletionSource done, ITimer timer, CancellationToken cancel)
    {
        var registration = cancel.Register(() =>
        {
            timer.Dispose();
            done.TrySetCanceled(cancel);
        });
        done.Task.ContinueWith(
            _ => registration.Unregister(),
            CancellationToken.None,
            TaskContinuationOptions.ExecuteSynchronously,
            TaskScheduler.Default);
    }
}
