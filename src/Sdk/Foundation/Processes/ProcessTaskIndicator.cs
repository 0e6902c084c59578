/// <summary>
/// Runs an operation that may be requested while it is running. Callers can join the current run or queue another. The
/// indicator is active as long as any run is in progress.
/// </summary>
public class ProcessTaskIndicator<TRes, TArg>(Func<TArg, Task<TRes>> operation) : ProcessIndicator
{
    /// <summary>The runs in progress that have not been discarded, oldest first.</summary>
    readonly List<Task<TRes>> activeRuns = [];
    Task<TRes>? lastQueuedRun;

    /// <summary>
    /// Starts the operation, or joins the run in progress, whatever its argument. If the operation fails, the caller
    /// that started it gets the default result and the exception is logged; callers that joined get the exception.
    /// </summary>
    /// <param name="discardActive">Whether to start another run instead of joining the one in progress.</param>
    public async Task<TRes> Run(TArg argument, bool discardActive = false)
    {
        if (discardActive) Dispose();
        if (activeRuns.Count > 0) return await activeRuns[^1];

        try { return await Start(argument); }
        catch (Exception e)
        {
            ZorvaneLogger.LogError($"Task Exception ({GetType().Name}): {e.Message} \n{e.StackTrace}");
            return default!;
        }
    }

    /// <summary>
    /// Runs the operation after all runs that were queued before it, but does not wait for those started by
    /// <see cref="Run"/>. If it fails, its caller receives the exception. Runs waiting behind it then fail with the
    /// same exception, without starting.
    /// </summary>
    public Task<TRes> RunQueued(TArg argument)
    {
        var run = StartAfter(lastQueuedRun, argument);
        lastQueuedRun = run;
        return run;
    }

    /// <summary>
    /// Completes when the most recently started run in progress does, or immediately if there is none. Ignores
    /// discarded runs.
    /// </summary>
    public Task Wait() => activeRuns.Count > 0 ? activeRuns[^1] : Task.CompletedTask;

    /// <summary>Discards the runs in progress. They still complete for the callers that await them.</summary>
    public override void Dispose()
    {
        activeRuns.Clear();
        base.Dispose();
    }

    async Task<TRes> StartAfter(Task? earlier, TArg argument)
    {
        if (earlier is { IsCompleted: false }) await earlier;
        return await Start(argument);
    }

    async Task<TRes> Start(TArg argument)
    {
        Task<TRes>? run = null;
        Activate();
        try
        {
            run = operation(argument);
            activeRuns.Add(run);
            return await run;
        }
        finally
        {
            // A discarded run must not affect the indicator, which now belongs to later runs. There is no run at all if
            // the operation threw an exception instead of returning a task.
            var isDiscarded = run is not null && !activeRuns.Contains(run);
            if (run is not null) activeRuns.Remove(run);
            if (!isDiscarded && activeRuns.Count == 0) base.Dispose();   // clears the active flag
        }
    }
}

/// <summary>A <see cref="ProcessTaskIndicator{TRes, TArg}"/> for an operation without an argument.</summary>
public class ProcessTaskIndicator<T>(Func<Task<T>> operation) : ProcessTaskIndicator<T, bool>(_ => operation())
{
    public Task<T> Run(bool discardActive = false) => Run(argument: false, discardActive);
}

/// <summary>
/// A <see cref="ProcessTaskIndicator{TRes, TArg}"/> for an operation without an argument or a result.
/// </summary>
public class ProcessTaskIndicator(Func<Task> operation) : ProcessTaskIndicator<bool, bool>(async _ =>
{
    await operation();
    return false;
})
{
    public Task Run(bool discardActive = false) => Run(argument: false, discardActive);
}
