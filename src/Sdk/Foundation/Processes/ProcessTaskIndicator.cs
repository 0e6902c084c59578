/// <summary>Runs an operation that may be requested while it is running. Callers can join the current run or queue another.</summary>
public class ProcessTaskIndicator<TRes, TArg>(Func<TArg, Task<TRes>> getter) : ProcessIndicator
{
    /// <summary>The runs in progress that have not been discarded, oldest first.</summary>
    readonly List<Task<TRes>> running = [];
    Task<TRes>? queued;

    /// <summary>
    /// Starts the operation, or joins the run in progress unless <paramref name="discardActive"/> is set. If it fails, the caller that
    /// started it gets the default result and the exception is logged; callers that joined get the exception.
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
    /// Runs the operation after all runs that were queued before it. If it fails, its caller and all runs queued behind it receive the
    /// exception.
    /// </summary>
    public Task<TRes> RunQueued(TArg argument) => queued = StartAfter(queued, argument);

    /// <summary>Completes when the most recently started run does, or immediately if none is in progress.</summary>
    public Task Wait() => running.Count > 0 ? running[^1] : Task.CompletedTask;

    /// <summary>Discards the runs in progress. They still complete for the callers that await them.</summary>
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

/// <summary>A <see cref="ProcessTaskIndicator{TRes, TArg}"/> for an operation without an argument.</summary>
public class ProcessTaskIndicator<T>(Func<Task<T>> getter) : ProcessTaskIndicator<T, bool>(_ => getter())
{
    public Task<T> Run(bool discardActive = false) => Run(false, discardActive);
}

/// <summary>A <see cref="ProcessTaskIndicator{TRes, TArg}"/> for an operation without an argument or a result.</summary>
public class ProcessTaskIndicator(Func<Task> getter) : ProcessTaskIndicator<bool, bool>(async _ =>
{
    await getter();
    return false;
})
{
    public Task Run(bool discardActive = false) => Run(false, discardActive);
}
