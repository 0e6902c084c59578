namespace Corvantis.LiveOps;

/// <summary>
/// Base class for handlers of one kind of request. Runs one request at a time, once all blocking requests have
/// finished.
/// </summary>
public abstract class BaseRequestHandler<T>(params RequestToken[] blockingRequestTokens)
{
    readonly RequestToken ownToken = new();

    /// <summary>Makes a request after the running one has finished, and returns its result.</summary>
    public async Task<T> InvokeAsync()
    {
        // Check again after waiting, because another caller may have resumed first.
        while (!ownToken.Free) await ownToken.Task;

        ownToken.SetBusy();
        try
        {
            foreach (var blocking in blockingRequestTokens) await blocking.Task;
            return await HandleAsync();
        }
        finally
        {
            ownToken.SetFree();
        }
    }

    protected abstract Task<T> HandleAsync();
}
