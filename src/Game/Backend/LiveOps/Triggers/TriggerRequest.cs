namespace Corvantis.LiveOps;

/// <summary>A trigger on its way: the task ends when the service has it.</summary>
public sealed class TriggerRequest
{
    readonly TaskCompletionSource<bool> accepted = new();

    public Task<bool> Task => accepted.Task;

    internal void Accept() => accepted.TrySetResult(true);
}
