namespace Corvantis.LiveOps;

/// <summary>Tells whether something runs now, and lets others wait for its end.</summary>
public sealed class RequestToken
{
    TaskCompletionSource<bool>? running;

    public bool Free => running is null || running.Task.IsCompleted;

    /// <summary>Ends with what runs now, at once when nothing does.</summary>
    public Task Task => running?.Task ?? Task.CompletedTask;

    public void SetBusy() => running = new();
    public void SetFree() => running?.TrySetResult(true);
}
