namespace Corvantis.LiveOps;

/// <summary>What becomes of a run while another one of the same kind is under way.</summary>
public enum RequestOrder
{
    /// <summary>Nothing: the other one does its work too.</summary>
    Interruption,
    /// <summary>It waits for its turn.</summary>
    Waiting,
}

/// <summary>Makes the requests of one kind: one at a time, and never while others run that must come first.</summary>
public abstract class BaseRequestHandler(RequestOrder order, params RequestToken[] blockingRequestTokens)
{
    /// <summary>Busy from the call of a run on, also while that waits for the others.</summary>
    public RequestToken RequestToken { get; } = new();

    /// <summary>Starts a run that nobody waits for; its failure is logged.</summary>
    public void Invoke() => TaskExtensions.RunTask(InvokeAsync);

    public virtual async Task InvokeAsync()
    {
        if (order is RequestOrder.Interruption && !RequestToken.Free) return;
        while (!RequestToken.Free) await RequestToken.Task;   // several wake at once, and only the first finds it free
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
