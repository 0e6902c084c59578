namespace Zorvane.Scripts.Helpers;

/// <summary>A job that consists of a single task.</summary>
public sealed class SimpleJob(Func<Task> start) : IJob
{
    /// <summary>A job that does nothing, for features without anything to show.</summary>
    public static readonly IJob Nothing = new SimpleJob(static () => Task.CompletedTask);

    /// <summary>Delays creating the job until its turn, so that an exception during creation is handled like one in the job.</summary>
    public static SimpleJob Prepare(Func<IJob> create) => new(() => create().Execute());

    public Task Execute() => start();
}
