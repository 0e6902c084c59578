namespace Zorvane.Scripts.Helpers;

/// <summary>A job that consists of a single task.</summary>
public sealed class SimpleJob(Func<Task> start) : IJob
{
    /// <summary>A job that does nothing, for features that have nothing to show.</summary>
    public static readonly IJob Nothing = new SimpleJob(static () => Task.CompletedTask);

    /// <summary>
    /// Returns a job that creates the actual job only when it is executed. Exceptions thrown during creation are then
    /// handled like those thrown by the job itself.
    /// </summary>
    public static SimpleJob Prepare(Func<IJob> create) => new(() => create().Execute());

    public Task Execute() => start();
}
