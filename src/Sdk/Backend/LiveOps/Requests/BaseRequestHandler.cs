namespace Corvantis.LiveOps;

/// <summary>Specifies what happens to a request made while another one of the same kind is running.</summary>
public enum RequestOrder
{
    /// <summary>The new request is dropped, because the running one does the same work.</summary>
    Interruption,
    /// <summary>The new request waits until the running one has finished.</summary>
    Waiting,
}

/// <summary>
/// Base class for handlers of one kind of request. Runs one request at a time, once all blocking requests have
/// finished.
/// </summary>
public abstract class BaseRequestHandler(RequestOrder order, params RequestToken[] blockingRequestTokens)
{
    /// <summary>Busy while a request is running or waiting for blocking requests to finish.</summary>
    public RequestToken RequestToken { get; } = new();

    /// <summary>Starts a request without waiting for it. Errors are logged.</summary>
    public void Invoke() => TaskExtensions.RunTask(InvokeAsync);

    public virtual async Task InvokeAsync()
    {
        if (order is RequestOrder.Interruption && !RequestToken.Free) return;

        // Check again after waiting, because another caller may have resumed first.
        while (!RequestToken.Free) await RequestToken.Task;

        RequestToken.SetBusy();
        try
        {
            foreach (var blocking in blockingRequestTokens) await blocking.Task;
            await HandleAsync();
        }
        finally
        {
            RequestToken.SetFree();
        }
    }

    protected abstract Task HandleAsync();
}
