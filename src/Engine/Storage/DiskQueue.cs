namespace Zorvane.Engine;

/// <summary>
/// Writes files in the background, one after another in the order in which they were added, so that no frame waits for the disk.
/// </summary>
public static class DiskQueue
{
    /// <summary>Failed work to retry. Accessed only by the work in progress, or by <see cref="Finish()"/> if there is none.</summary>
    static readonly List<Action> refused = [];
    /// <summary>When to retry failed work next, as a value of <see cref="Environment.TickCount64"/>.</summary>
    static long nextTry;
    static Task last = Task.CompletedTask, awaited = Task.CompletedTask;

    /// <summary>Whether any work has failed and still has to be retried.</summary>
    public static bool HasFailedWork => refused.Count > 0;

    /// <summary>Raised when someone waits for the queue. Work that was held back has to be added now.</summary>
    public static event Action? Finishing;

    /// <summary>
    /// Adds work, which must not access the running game. If a file cannot be written for now, the work is retried later, so it has to
    /// check by itself whether it is out of date. Other errors are only logged.
    /// </summary>
    public static void Add(Action work) => last = last.ContinueWith(
        static (_, work) => Run((Action)work!), work, CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);

    /// <summary>
    /// Waits until everything is on disk. Call it before the program pauses or exits, but never during a frame of a game.
    /// </summary>
    public static void Finish() => Finish(Timeout.InfiniteTimeSpan);

    /// <summary>Like <see cref="Finish()"/>, but with a time limit, because after a fatal error the writing thread may be gone.</summary>
    public static void Finish(TimeSpan timeout)
    {
        Finishing?.Invoke();
        if (last.Wait(timeout)) RetryFailedWork();
    }

    /// <summary>
    /// Completes when everything added so far is on disk, without blocking a frame. The result is false if some of it has to be retried.
    /// </summary>
    public static Task<bool> FlushAsync()
    {
        Finishing?.Invoke();
        // Continuations must not run inside the queue's work, because one that waits for the queue would deadlock there.
        var settled = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        // Part of the queue's work, so that whoever waits for the queue also waits for this.
        last = awaited = last.ContinueWith(_ =>
        {
            if (refused.Count > 0) RetryFailedWork();
            settled.SetResult(refused.Count == 0);
        }, TaskScheduler.Default);
        return settled.Task;
    }

    /// <summary>
    /// Blocks until the last <see cref="FlushAsync"/> has completed. For hosts with a manual clock, because the disk takes real time.
    /// </summary>
    internal static void AwaitSettled() => awaited.Wait();

    /// <summary>Makes a last attempt to write everything, because the data folder is released.</summary>
    internal static void Close()
    {
        Finish();
        refused.Clear();
    }

    static void Run(Action work)
    {
        var isDone = IsDone(work, out var refusal);
        if (!isDone)
        {
            Log.Error($"Failed to save a file, will retry: {refusal}");
            refused.Add(work);
        }
        // Retry even if the disk refuses everything for hours. Otherwise work that is out of date by then would fill up the memory.
        if (refused.Count > (isDone ? 0 : 1) && Environment.TickCount64 >= nextTry) RetryFailedWork();
    }

    static void RetryFailedWork()
    {
        refused.RemoveAll(static work => IsDone(work, out _));
        // Do not retry too often, because files that stay locked for long would delay everything that comes after them.
        nextTry = Environment.TickCount64 + 10 * (long)SafeFile.LockTimeout.TotalMilliseconds;
    }

    /// <summary>Returns false if the file cannot be written for now. Work that fails for another reason counts as done.</summary>
    static bool IsDone(Action work, out string? refusal)
    {
        refusal = null;
        try { work(); }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { refusal = e.Message; }
        catch (Exception e) { Log.Exception(e); }
        return refusal is null;
    }
}
