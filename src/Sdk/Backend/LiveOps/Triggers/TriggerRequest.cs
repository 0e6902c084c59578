namespace Corvantis.LiveOps;

/// <summary>A trigger on its way to the service.</summary>
public sealed class TriggerRequest(LiveOpsRequest.Trigger trigger)
{
    readonly TaskCompletionSource<bool> accepted = new();

    public LiveOpsRequest.Trigger Trigger => trigger;

    /// <summary>Ends when the service has the trigger.</summary>
    public Task<bool> Task => accepted.Task;

    internal void Accept() => accepted.TrySetResult(true);
}
