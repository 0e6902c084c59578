namespace Zorvane.Engine;

/// <summary>
/// Writes files beside the frames, so that none waits for the disk: one after the other, in the order in which they came.
/// </summary>
public static class DiskQueue
{
    static Task last = Task.CompletedTask;

    /// <summary>Takes work that needs nothing of the running game. An error in it is logged.</summary>
    public static void Add(Action work) => last = last.ContinueWith(
        static (_, work) => Log.Guard((Action)work!), work, CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);

    /// <summary>Waits until all is on disk: before a file is read, and before the program goes away.</summary>
    public static void Finish() => last.Wait();
}
