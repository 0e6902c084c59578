namespace Corvantis.LiveOps;

/// <summary>
/// Base class for handlers of one kind of request. Runs one request at a time, once all blocking requests have
/// finished.
/// </summary>
/// <param name="blockingRequestTokens">Each is busy while a request runs that must finish first.</param>
public abstract class BaseRequestHandler<T>(params RequestToken[] blockingRequestTokens)
{
    /// <summary>Busy while this handler runs a request.</summary>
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

    /// <summary>Makes the request and returns its result.</summary>
    protected abstract Task<T> HandleAsync();
}
