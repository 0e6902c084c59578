namespace Corvantis.LiveOps;

/// <summary>Indicates whether an operation is running, and lets others wait until it has finished.</summary>
public sealed class RequestToken
{
    TaskCompletionSource<bool>? running;

    public bool Free => running is null || running.Task.IsCompleted;

    /// <summary>Completes when the running operation has finished. Already completed if none is running.</summary>
    public Task Task => running?.Task ?? Task.CompletedTask;

    public void SetBusy() => running = new();
    public void SetFree() => running?.TrySetResult(true);
}
