namespace Zorvane.Scripts.Helpers;

/// <summary>A job that is one task.</summary>
public sealed class SimpleJob(Func<Task> start) : IJob
{
    public Task Execute() => start();
}
