namespace Zorvane.Engine;

/// <summary>Writes files in the background, one after another, so that no frame has to wait for the disk.</summary>
public static class DiskQueue
{
    /// <summary>
    /// Failed work that will be retried, with the reason. Changed only by the queue's current task, or while the queue
    /// is idle.
    /// </summary>
    static readonly List<(Action Work, string Error)> failedWork = [];
    /// <summary>
    /// The earliest time at which new work triggers another retry, as a value of <see cref="Environment.TickCount64"/>.
    /// </summary>
    static long nextTry;
    static Task lastTask = Task.CompletedTask;
    static Task lastFlush = Task.CompletedTask;

    /// <summary>Whether any work has failed and still has to be retried.</summary>
    public static bool HasFailedWork => failedWork.Count > 0;

    /// <summary>
    /// Raised before <see cref="Finish()"/> or <see cref="FlushAsync"/> waits for the queue. Subscribers must now add
    /// any work that they have held back.
    /// </summary>
    public static event Action? Finishing;

    /// <summary>
    /// Adds work to run on another thread. If it fails because a file cannot be accessed, it is retried later. Its data
    /// may be out of date by then, so the work must check this itself. Other errors are only logged.
    /// </summary>
    public static void Add(Action work) => lastTask = lastTask.ContinueWith(_ => Run(work), TaskScheduler.Default);

    /// <summary>
    /// Blocks until all work has run, and retries failed work once. Avoid this during gameplay, because the frame waits
    /// for the disk.
    /// </summary>
    public static void Finish() => Finish(Timeout.InfiniteTimeSpan);

    /// <summary>Like <see cref="Finish()"/>, but gives up if the queue is not finished within this time.</summary>
    public static void Finish(TimeSpan timeout)
    {
        Finishing?.Invoke();
        if (lastTask.Wait(timeout)) RetryFailedWork();
    }

    /// <summary>
    /// Completes when all work added so far has run, without blocking a frame. Returns false if any failed work still
    /// has to be retried.
    /// </summary>
    public static Task<bool> FlushAsync()
    {
        Finishing?.Invoke();

        // Run continuations separately from the queue's work, because a continuation that waits for the queue would
        // otherwise deadlock.
        var settled = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        lastFlush = lastTask.ContinueWith(_ => Settle(), TaskScheduler.Default);
        // Add this to the end of the queue, so that anyone who waits for the queue also waits for it.
        lastTask = lastFlush;
        return settled.Task;

        void Settle()
        {
            if (failedWork.Count > 0) RetryFailedWork();
            settled.SetResult(failedWork.Count == 0);
        }
    }

    /// <summary>
    /// Blocks until the last <see cref="FlushAsync"/> has completed. Needed by hosts with a manual clock, which could
    /// otherwise run ahead of the disk.
    /// </summary>
    internal static void WaitForFlush() => lastFlush.Wait();

    /// <summary>Makes a final attempt to write everything, before the data folder is released.</summary>
    internal static void Close()
    {
        Finish();
        failedWork.Clear();
    }

    static void Run(Action work)
    {
        var isDone = TryRun(work, out var error);
        if (!isDone)
        {
            // Log each reason only once, because a disk may stay full for days.
            var isKnown = failedWork.Exists(failed => failed.Error == error);
            if (!isKnown) Log.Error($"Failed to update a file, will retry: {error}");
            failedWork.Add((work, error));
        }

        // Retry earlier work even if this work has failed too. Outdated work may then complete without writing, instead
        // of piling up in memory.
        var earlierFailures = isDone ? failedWork.Count : failedWork.Count - 1;
        if (earlierFailures > 0 && Environment.TickCount64 >= nextTry) RetryFailedWork();
    }

    static void RetryFailedWork()
    {
        failedWork.RemoveAll(static failed => TryRun(failed.Work, out _));
        // Do not retry too often. Each attempt waits for locked files and thereby delays everything else in the queue.
        nextTry = Environment.TickCount64 + 10 * (long)SafeFile.LockTimeout.TotalMilliseconds;
    }

    /// <summary>
    /// Runs the work. Returns false if a file cannot be accessed. Any other error is logged and treated as completion.
    /// </summary>
    static bool TryRun(Action work, out string error)
    {
        error = "";
        try { work(); }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            error = e.Message;
            return false;
        }
        catch (Exception e) { Log.Exception(e); }
        return true;
    }
}
