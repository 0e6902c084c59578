using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Shows a creative and completes once it is closed.</summary>
public sealed class ShowCreativeJob(Creative creative) : IJob
{
    public Task Execute() =>
        ZorvaneNavigation.Instance!.Push<LiveOpsCreativeScreen, LiveOpsCreativeScreenIntent>(new(creative), animated: true).CloseTask;
}
