using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Provides a creative for testers to look at.</summary>
static class DebugCreative
{
    /// <summary>Returns a pending creative, or requests one by simulating a visit to the shop.</summary>
    public static async Task<LiveOpsCreativeScreenIntent> Receive()
    {
        var creative = await FindOrAsk(Scene.Container.Resolve<ILiveOps>());
        // The offer's price is unknown until the store's catalogue has been fetched.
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
