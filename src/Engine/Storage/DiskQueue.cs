namespace Zorvane.Engine;

/// <summary>
/// Writes files beside the frames, so that none waits for the disk: one after the other, in the order in which they came.
/// </summary>
public static class DiskQueue
{
    /// <summary>Only the work in progress touches it, or <see cref="Finish()"/> when there is none.</summary>
    static readonly List<Action> refused = [];
    /// <summary>By the clock of the system, in milliseconds.</summary>
    static long nextTry;
    static Task last = Task.CompletedTask, awaited = Task.CompletedTask;

    /// <summary>The disk has refused something that it still has to take.</summary>
    public static bool IsRefusing => refused.Count > 0;

    /// <summary>Somebody waits for the disk: what is held back for it has to be added now.</summary>
    public static event Action? Finishing;

    /// <summary>
    /// Takes work that needs nothing of the running game. An error in it is logged; what the disk refuses for now is tried again
    /// later, so the work has to notice by itself that it is out of date.
    /// </summary>
    public static void Add(Action work) => last = last.ContinueWith(
        static (_, work) => Run((Action)work!), work, CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);

    /// <summary>Waits until all is on disk: before the program rests or goes away, and never in a frame of a game.</summary>
    public static void Finish() => Finish(Timeout.InfiniteTimeSpan);

    /// <summary>The same for a program that ends after a fatal error: nobody may be left to write, so it waits no longer than this.</summary>
    public static void Finish(TimeSpan patience)
    {
        Finishing?.Invoke();
        if (last.Wait(patience)) TryRefused();
    }

    /// <summary>
    /// Ends when all that was added so far is on disk, and holds up no frame meanwhile; false when the disk refuses some of it for now.
    /// </summary>
    public static Task<bool> Settle()
    {
        Finishing?.Invoke();
        // The continuation must not run inside the queue's work: if it waited for the queue there, it would wait for itself.
        var settled = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        // Part of the queue's work, so that nobody who waits for the queue is faster than those who wait for this.
        last = awaited = last.ContinueWith(_ =>
        {
            if (refused.Count > 0) TryRefused();
            settled.SetResult(refused.Count == 0);
        }, TaskScheduler.Default);
        return settled.Task;
    }

    /// <summary>For hosts whose clock does not go on by itself: the disk lives in real time.</summary>
    internal static void AwaitSettled() => awaited.Wait();

    /// <summary>The last try: the data folder goes to others.</summary>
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
            Log.Error($"A file could not be saved, which is tried again later: {refusal}");
            refused.Add(work);
        }
        // Also on a disk that takes nothing for hours: what is out of date by then would fill the memory.
        if (refused.Count > (isDone ? 0 : 1) && Environment.TickCount64 >= nextTry) TryRefused();
    }

    static void TryRefused()
    {
        refused.RemoveAll(static work => IsDone(work, out _));
        // Files that others hold for long must not hold up all that comes after them.
        nextTry = Environment.TickCount64 + 10 * (long)SafeFile.Patience.TotalMilliseconds;
    }

    /// <summary>False when the disk refuses it for now. Work that fails by itself is over.</summary>
    static bool IsDone(Action work, out string? refusal)
    {
        refusal = null;
        try { work(); }
        catch (Exception e) when (SafeFile.IsOutOfReach(e)) { refusal = e.Message; }
        catch (Exception e) { Log.Exception(e); }
        return refusal is null;
    }
}
