using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Shows a creative and completes once it is closed.</summary>
public sealed class ShowCreativeJob(Creative creative) : IJob
{
    public Task Execute()
    {
        var navigation = ZorvaneNavigation.Instance!;
        var intent = new LiveOpsCreativeScreenIntent(creative);
        return navigation.Push<LiveOpsCreativeScreen, LiveOpsCreativeScreenIntent>(intent, animated: true).CloseTask;
    }
}
