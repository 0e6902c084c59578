namespace Zorvane.Engine;

/// <summary>
/// Creates tasks that complete in the first frame after a delay. A cancelled task ends immediately, without waiting for
/// a frame.
/// </summary>
static class FrameDelay
{
    public static Task Start(TimeProvider time, int milliseconds, CancellationToken cancel)
    {
        if (milliseconds < -1)
        {
            throw new ArgumentOutOfRangeException(nameof(milliseconds), milliseconds, "The delay must be -1 (infinite), 0 or positive");
        }
        if (cancel.IsCancellationRequested) return Task.FromCanceled(cancel);
        var done = new TaskCompletionSource();
        var timer = time.CreateTimer(static state => ((TaskCompletionSource)state!).TrySetResult(), done,
            milliseconds < 0 ? Timeout.InfiniteTimeSpan : TimeSpan.FromMilliseconds(milliseconds), Timeout.InfiniteTimeSpan);
        if (cancel.CanBeCanceled)
        {
            var registration = cancel.Register(() =>
            {
                timer.Dispose();
                done.TrySetCanceled(cancel);
            });
            done.Task.ContinueWith(static (_, state) => ((CancellationTokenRegistration)state!).Unregister(), registration,
                CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        }
        return done.Task;
    }
}
