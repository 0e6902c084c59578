using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>Puts the live-ops shop in place of the disabled one, and follows each purchase to the grant that it brings.</summary>
public sealed class ZorvaneIAPService(
    ILiveOps liveOps, EconomyManager economy, LiveOpsInApps inApps, INavigation navigation, IAnalytics analytics, IJourneyManager journey)
    : IShopScreenIAPService, IInitializable
{
    /// <summary>The part of the live-ops shop that is shown.</summary>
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
        inApps.AnalyticsDelegate = AnalyticsController = new ShopAnalyticsController(analytics, economy, journey);
        inApps.FailedPurchase += (_, reason) => ProcessFailedPurchase(reason);
        inApps.DelayedPurchase += _ => ProcessFailedPurchase(PurchaseFailureReason.ExistingPurchasePending);
        // What was bought may have been given before: then there is no new grant.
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

    /// <summary>Buys from outside the shop, where nobody else hands over the coins.</summary>
    public async Task<PurchaseResult> MakePurchase(ShopItem shopItem)
    {
        if (CreateShopItemWrapper(shopItem) is not { } item)
        {
            ShowFailure(PurchaseFailureReason.ProductUnavailable);
            return PurchaseResult.FailedPurchase;
        }
        var result = await MakePurchase(item);
        if (result.RewardId is { } grant && economy.HasReward(grant)) economy.CollectAllReward(grant);
        return result;
    }

    public Task<PurchaseResult> MakePurchase(ShopItemWrapper item)
    {
        if (!IsPurchaseInProgress && inApps.IsTransactionInProgress)
        {
            ShowFailure(PurchaseFailureReason.ExistingPurchasePending);
            return Task.FromResult(PurchaseResult.FailedPurchase);
        }
        if (IsPurchaseInProgress)
        {
            var running = purchase!.Task;
            ProcessFailedPurchase(PurchaseFailureReason.DuplicateTransaction);
            return running;
        }
        // The buyer goes on only when the grant is booked.
        purchase = new(TaskCreationOptions.RunContinuationsAsynchronously);
        AnalyticsController.AddItemBeingPurchased(item);
        inApps.MakePurchase(item, Section);
        return purchase.Task;
    }

    ShopItemWrapper? CreateShopItemWrapper(ShopItem item)
    {
        if (inApps.GetProduct(item.ProductId) is not { } product)
        {
            LogError($"Item exists in LiveOps, but not in GameServer: {item.ProductId}");
            return null;
        }
        if (GetMetadata(product.StoreId) is { LocalizedPriceString.Length: > 0 } metadata)
            return new(item, product, metadata, GetMetadata(item.Sale?.Price?.StoreProductId));
        LogError($"StoreId {product.StoreId} exists in LiveOps, but not present in the system store");
        return null;
    }

    StoreMetadata? GetMetadata(string? storeId) =>
        string.IsNullOrEmpty(storeId) ? null : inApps.GetProductMetadata(new() { StoreId = storeId, Type = Product.Paid });

    /// <summary>Gifts come at any time, also while something is being bought: only what was paid for ends the purchase.</summary>
    void HandleRewardCreated(UserReward reward, uint grant)
    {
        userIsPayer.Value = true;
        // No purchase waits for this grant: it was paid for in an earlier run, or the server took too long. The player gets it at once.
        if (IsBought(reward) && purchase?.TrySetResult(new(grant)) != true) economy.CollectAllReward(grant);
    }

    void HandleInvalidReward(UserReward reward)
    {
        LogError($"Received invalid reward for IAP: ID = {reward.Id}, RewardType = {reward.Reward?.RewardType}");
        if (IsBought(reward)) ProcessFailedPurchase(PurchaseFailureReason.Unknown);
    }

    static bool IsBought(UserReward reward) => !string.IsNullOrEmpty(reward.TransactionId);

    void ProcessFailedPurchase(PurchaseFailureReason reason)
    {
        if (purchase?.TrySetResult(PurchaseResult.FailedPurchase) == true) ShowFailure(reason);
    }

    void ShowFailure(PurchaseFailureReason reason) =>
        navigation.Push<ShopPurchaseFailedPopup, ShopPurchaseFailedPopupIntent>(new(reason), animated: true);

    static void LogError(string line) => ZorvaneLogger.LogError(line, ZorvaneLogger.Context.Shop);
}
