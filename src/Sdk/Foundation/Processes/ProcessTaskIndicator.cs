/// <summary>Runs one operation that several callers may want at once: they share a run, or queue for runs of their own.</summary>
public class ProcessTaskIndicator<TRes, TArg>(Func<TArg, Task<TRes>> getter) : ProcessIndicator
{
    /// <summary>The operations in progress that nobody has discarded, the latest last.</summary>
    readonly List<Task<TRes>> running = [];
    Task<TRes>? queued;

    /// <summary>
    /// Starts the operation, or shares the run in progress unless that is to be discarded. Whoever starts it gets the default result
    /// when it fails, and the failure is logged; whoever shares it gets the failure.
    /// </summary>
    public async Task<TRes> Run(TArg argument, bool discardActive = false)
    {
        if (discardActive) Dispose();
        if (running.Count > 0) return await running[^1];
        try { return await Start(argument); }
        catch (Exception e)
        {
            ZorvaneLogger.LogError($"Task Exception ({GetType().Name}): {e.Message} \n{e.StackTrace}");
            return default!;
        }
    }

    /// <summary>
    /// Runs the operation after all that were queued before. A failure goes to its caller and to those who wait behind it.
    /// </summary>
    public Task<TRes> RunQueued(TArg argument) => queued = StartAfter(queued, argument);

    /// <summary>Ends with the run in progress.</summary>
    public Task Wait() => running.Count > 0 ? running[^1] : Task.CompletedTask;

    /// <summary>Forgets the runs in progress. They go on for those who wait for them.</summary>
    public override void Dispose()
    {
        running.Clear();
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
            running.Add(run = getter(argument));
            return await run;
        }
        finally
        {
            if (run is null || running.Remove(run))
                if (running.Count == 0) base.Dispose();
        }
    }
}

/// <summary>The same for an operation without an argument.</summary>
public class ProcessTaskIndicator<T>(Func<Task<T>> getter) : ProcessTaskIndicator<T, bool>(_ => getter())
{
    public Task<T> Run(bool discardActive = false) => Run(false, discardActive);
}

/// <summary>The same for an operation that only ends.</summary>
public class ProcessTaskIndicator(Func<Task> getter) : ProcessTaskIndicator<bool, bool>(async _ =>
{
    await getter();
    return false;
})
{
    public Task Run(bool discardActive = false) => Run(false, discardActive);
}
