namespace Corvantis.LiveOps;

/// <summary>A trigger that has been queued for the live-ops service.</summary>
public sealed class TriggerRequest(LiveOpsRequest.Trigger trigger)
{
    readonly TaskCompletionSource<bool> accepted = new();

    public LiveOpsRequest.Trigger Trigger => trigger;

    /// <summary>Completes when the service has accepted the trigger.</summary>
    public Task<bool> Task => accepted.Task;

    internal void Accept() => accepted.TrySetResult(true);
}
