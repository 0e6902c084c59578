using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Sells the items of the live-ops shop, and finds the pending reward that contains the purchased items.
/// </summary>
public sealed class ZorvaneIAPService(
    ILiveOps liveOps,
    EconomyManager economy,
    LiveOpsInApps inApps,
    INavigation navigation,
    IAnalytics analytics,
    IJourneyManager journey)
    : IShopScreenIAPService, IInitializable
{
    /// <summary>The section of the live-ops shop that is displayed.</summary>
    internal const string Section = "general";

    static readonly PrefsValue<bool> userIsPayer = new("IAPUserIsPayer", false);

    TaskCompletionSource<PurchaseResult>? purchase;
    bool initialized;

    public BaseInApps InApps => inApps;
    public IShopAnalyticsController AnalyticsController { get; private set; } = new MockShopAnalyticsController();
    public string? LiveOpsShopConfigRef => inApps.ConfigRef;
    public bool IsPurchaseInProgress => purchase is { Task.IsCompleted: false };
    public bool UserIsPayer => userIsPayer.Value;

    public void Initialize() => TryInit();

    public void TryInit()
    {
        if (initialized) return;

        initialized = true;
        SDK.InApps = inApps;
        AnalyticsController = new ShopAnalyticsController(analytics, economy, journey);
        inApps.AnalyticsDelegate = AnalyticsController;

        inApps.FailedPurchase += (_, reason) => ProcessFailedPurchase(reason);
        inApps.DelayedPurchase += _ => ProcessFailedPurchase(PurchaseFailureReason.ExistingPurchasePending);
        // By now, a new pending reward has already completed the purchase. If there is none, the purchase ends without
        // a reward.
        inApps.SuccessfulPurchase += _ => purchase?.TrySetResult(new());
        economy.RewardFromRewardManagerCreated += HandleRewardCreated;
        economy.ReceivedInvalidReward += HandleInvalidReward;

        if (SDK.Initialized) inApps.Init();
        liveOps.CreativeReceived += _ => TaskExtensions.RunTask(inApps.FetchCatalog);
    }

    public IEnumerable<ShopItemWrapper> GetShopItems() =>
        from item in liveOps.Shop?.Sections.GetValueOrDefault(Section)?.Items ?? []
        let wrapper = CreateShopItemWrapper(item)
        where wrapper is not null
        select wrapper;

    /// <summary>
    /// Makes a purchase outside the shop. Also collects the reward, because there is no shop screen to do it.
    /// </summary>
    public async Task<PurchaseResult> MakePurchase(ShopItem shopItem)
    {
        if (CreateShopItemWrapper(shopItem) is not { } item)
        {
            ShowFailure(PurchaseFailureReason.ProductUnavailable);
            return PurchaseResult.FailedPurchase;
        }

        var result = await MakePurchase(item);
        if (result.RewardId is { } pendingId && economy.HasReward(pendingId)) economy.CollectAllReward(pendingId);
        return result;
    }

    public Task<PurchaseResult> MakePurchase(ShopItemWrapper item)
    {
        if (IsPurchaseInProgress)
        {
            var running = purchase!.Task;
            ProcessFailedPurchase(PurchaseFailureReason.DuplicateTransaction);
            return running;
        }
        if (inApps.IsTransactionInProgress)
        {
            ShowFailure(PurchaseFailureReason.ExistingPurchasePending);
            return Task.FromResult(PurchaseResult.FailedPurchase);
        }

        // Run continuations asynchronously, so that the caller does not continue in the middle of the delivery of the
        // reward.
        purchase = new(TaskCreationOptions.RunContinuationsAsynchronously);
        AnalyticsController.AddItemBeingPurchased(item);
        inApps.MakePurchase(item, Section);
        return purchase.Task;
    }

    ShopItemWrapper? CreateShopItemWrapper(ShopItem item)
    {
        var product = inApps.GetProduct(item.ProductId);
        if (product is null)
        {
            LogError($"Item exists in LiveOps, but not in GameServer: {item.ProductId}");
            return null;
        }

        var metadata = GetMetadata(product.StoreId);
        if (string.IsNullOrEmpty(metadata?.LocalizedPriceString))
        {
            LogError($"StoreId {product.StoreId} exists in LiveOps, but not present in the system store");
            return null;
        }

        var saleMetadata = GetMetadata(item.Sale?.Price?.StoreProductId);
        return new(item, product, metadata, saleMetadata);
    }

    StoreMetadata? GetMetadata(string? storeId)
    {
        if (string.IsNullOrEmpty(storeId)) return null;
        return inApps.GetProductMetadata(new() { StoreId = storeId, Type = Product.Paid });
    }

    /// <summary>
    /// Gifts can arrive at any time, even during a purchase. Only rewards that were paid for complete the purchase.
    /// </summary>
    void HandleRewardCreated(UserReward reward, uint pendingId)
    {
        userIsPayer.Value = true;
        if (!IsBought(reward)) return;

        // If no purchase is waiting for the reward, for example because the server took too long, collect it now.
        var isAwaited = purchase?.TrySetResult(new(pendingId)) == true;
        if (!isAwaited) economy.CollectAllReward(pendingId);
    }

    void HandleInvalidReward(UserReward reward)
    {
        LogError($"Received invalid reward for IAP: ID = {reward.Id}, RewardType = {reward.Reward?.RewardType}");
        if (IsBought(reward)) ProcessFailedPurchase(PurchaseFailureReason.Unknown);
    }

    static bool IsBought(UserReward reward) => !string.IsNullOrEmpty(reward.TransactionId);

    void ProcessFailedPurchase(PurchaseFailureReason reason)
    {
        var isAwaited = purchase?.TrySetResult(PurchaseResult.FailedPurchase) == true;
        if (isAwaited) ShowFailure(reason);
    }

    void ShowFailure(PurchaseFailureReason reason) =>
        navigation.Push<ShopPurchaseFailedPopup, ShopPurchaseFailedPopupIntent>(new(reason), animated: true);

    static void LogError(string line) => ZorvaneLogger.LogError(line, ZorvaneLogger.Context.Shop);
}
