namespace Corvantis.LiveOps;

/// <summary>What happens to a request while another one of the same kind is running.</summary>
public enum RequestOrder
{
    /// <summary>It is dropped, because the running request does its work too.</summary>
    Interruption,
    /// <summary>It waits until the running request has finished.</summary>
    Waiting,
}

/// <summary>Makes requests of one kind, one at a time and only while no blocking request is running.</summary>
public abstract class BaseRequestHandler(RequestOrder order, params RequestToken[] blockingRequestTokens)
{
    /// <summary>Busy while a request is running or waiting for the blocking ones.</summary>
    public RequestToken RequestToken { get; } = new();

    /// <summary>Starts a request without waiting for it. Errors are logged.</summary>
    public void Invoke() => TaskExtensions.RunTask(InvokeAsync);

    public virtual async Task InvokeAsync()
    {
        if (order is RequestOrder.Interruption && !RequestToken.Free) return;
        while (!RequestToken.Free) await RequestToken.Task;   // several callers may resume at once, but only the first one finds it free
        RequestToken.SetBusy();
        try
        {
            foreach (var blocking in blockingRequestTokens) await blocking.Task;
            await HandleAsync();
        }
        finally { RequestToken.SetFree(); }
    }

    protected abstract Task HandleAsync();
}
