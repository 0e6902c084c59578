namespace Zorvane.Scripts.Helpers;

/// <summary>A job that is one task.</summary>
public sealed class SimpleJob(Func<Task> start) : IJob
{
    /// <summary>For features that have nothing to show.</summary>
    public static readonly IJob Nothing = new SimpleJob(static () => Task.CompletedTask);

    /// <summary>Makes the job only when its turn comes: a feature that fails in this holds up no more than one that fails later.</summary>
    public static SimpleJob Prepare(Func<IJob> create) => new(() => create().Execute());

    public Task Execute() => start();
}
