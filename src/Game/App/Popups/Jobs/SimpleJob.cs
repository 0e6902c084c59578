namespace Zorvane.Scripts.Helpers;

/// <summary>A job that is one task.</summary>
public sealed class SimpleJob(Func<Task> start) : IJob
{
    /// <summary>For features that have nothing to show.</summary>
    public static readonly IJob Nothing = new SimpleJob(static () => Task.CompletedTask);

    public Task Execute() => start();
}
