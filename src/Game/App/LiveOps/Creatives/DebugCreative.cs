using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Gets testers a creative to look at.</summary>
static class DebugCreative
{
    /// <summary>One that waits already, or else the answer to a visit of the shop.</summary>
    public static async Task<LiveOpsCreativeScreenIntent> Receive()
    {
        var creative = await FindOrAsk(Scene.Container.Resolve<ILiveOps>());
        // Its offer has a price only once the store has told it.
        await Scene.Container.Resolve<IShopScreenIAPService>().InApps.FetchCatalog();
        return new(creative);
    }

    static async Task<Creative> FindOrAsk(ILiveOps liveOps)
    {
        if (liveOps.Creatives is [var waiting, ..]) return waiting;
        var received = new TaskCompletionSource<Creative>();
        liveOps.CreativeReceived += Take;
        Scene.Container.Resolve<ILiveOpsShopClosedTriggerController>().ShopScreenClosed(purchaseHistoryCount: 0);
        return await received.Task;

        void Take(Creative creative)
        {
            liveOps.CreativeReceived -= Take;
            received.SetResult(creative);
        }
    }
}
