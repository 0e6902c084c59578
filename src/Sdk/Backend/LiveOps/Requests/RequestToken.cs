namespace Corvantis.LiveOps;

/// <summary>Indicates whether an operation is running, and lets others wait until it has finished.</summary>
public sealed class RequestToken
{
    TaskCompletionSource<bool>? runningOperation;

    public bool Free => runningOperation is null || runningOperation.Task.IsCompleted;

    /// <summary>Completes when the running operation has finished. Already completed if none is running.</summary>
    public Task Task => runningOperation?.Task ?? Task.CompletedTask;

    public void SetBusy() => runningOperation = new();
    public void SetFree() => runningOperation?.TrySetResult(true);
}
