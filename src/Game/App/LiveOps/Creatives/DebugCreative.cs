using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

/// <summary>Provides a live-ops creative that testers can preview.</summary>
static class DebugCreative
{
    /// <summary>Returns a pending creative, or requests one by simulating a visit to the shop.</summary>
    public static async Task<LiveOpsCreativeScreenIntent> GetIntent()
    {
        var creative = await GetOrRequestCreative(Scene.Container.Resolve<ILiveOps>());
        // The prices of offers are unknown until the store catalogue has been fetched.
        await Scene.Container.Resolve<IShopScreenIAPService>().InApps.FetchCatalog();
        return new(creative);
    }

    static async Task<Creative> GetOrRequestCreative(ILiveOps liveOps)
    {
        if (liveOps.Creatives is [var waiting, ..]) return waiting;

        var received = new TaskCompletionSource<Creative>();
        liveOps.CreativeReceived += OnCreativeReceived;
        Scene.Container.Resolve<ILiveOpsShopClosedTriggerController>().ShopScreenClosed(purchaseHistoryCount: 0);
        return await received.Task;

        void OnCreativeReceived(Creative creative)
        {
            liveOps.CreativeReceived -= OnCreativeReceived;
            received.SetResult(creative);
        }
    }
}
