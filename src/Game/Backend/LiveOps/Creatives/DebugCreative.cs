using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Gets testers a creative to look at.</summary>
static class DebugCreative
{
    /// <summary>One that waits already, or else the answer to a visit of the shop.</summary>
    public static async Task<LiveOpsCreativeScreenIntent> Receive()
    {
        var liveOps = Scene.Container.Resolve<ILiveOps>();
        if (liveOps.Creatives is [var waiting, ..]) return new(waiting);
        var received = new TaskCompletionSource<Creative>();
        liveOps.CreativeReceived += Take;
        Scene.Container.Resolve<ILiveOpsShopClosedTriggerController>().ShopScreenClosed(purchaseHistoryCount: 0);
        return new(await received.Task);

        void Take(Creative creative)
        {
            liveOps.CreativeReceived -= Take;
            received.SetResult(creative);
        }
    }
}
