using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers;

/// <summary>Sells the products of the live-ops shop, and reports the purchases to the live-ops service.</summary>
/// <remarks>
/// The catalogue has three sources: the game server lists all products, the live-ops service selects those in the shop
/// and their prices, and the store reports which of them can be bought.
/// </remarks>
public sealed class LiveOpsInApps : InApps3
{
    const string PaymentParamsKey = "QRV_InApps2_PaymentParams";

    readonly ILiveOps liveOps;
    readonly ILiveOpsShopAttributes attributes;
    readonly ILiveOpsShopClosedTriggerController shopClosedTrigger;

    /// <summary>Whether the live-ops shop may have changed since it was last requested.</summary>
    bool isOutdated;

    public LiveOpsInApps(
        ILiveOps liveOps,
        ILiveOpsShopAttributes attributes,
        ILiveOpsShopClosedTriggerController shopClosedTrigger,
        IStorePurchasing store)
        : base(store)
    {
        this.liveOps = liveOps;
        this.attributes = attributes;
        this.shopClosedTrigger = shopClosedTrigger;
        SuccessfulPurchase += OnSuccessfulPurchase;
    }

    /// <summary>The reference of the shop's config, or null if there is no shop.</summary>
    public string? ConfigRef => liveOps.Shop?.ConfigRef;

    /// <summary>The details of the last purchase that was started, for the live-ops service.</summary>
    public static Dictionary<string, object?> PaymentParams
    {
        get => PrefsEx.GetObject<Dictionary<string, object?>>(PaymentParamsKey, null) ?? [];
        private set
        {
            PrefsEx.SetObject(PaymentParamsKey, value);
            Prefs.SaveSoon();
        }
    }

    /// <summary>
    /// Fetches the catalogue. If it is already being fetched, updates it again afterwards, because the shop may have
    /// changed in the meantime.
    /// </summary>
    public override Task FetchCatalog()
    {
        isOutdated = true;
        if (FetchTask.IsCompleted) FetchTask = FetchFromLiveOps();
        return FetchTask;
    }

    async Task FetchFromLiveOps()
    {
        ZorvaneLogger.Log("LiveOpsInApps.FetchCatalog()", ZorvaneLogger.Context.Shop);
        Catalog = null;
        var hasProducts = await LoadProductsConfig();
        if (!hasProducts) return;

        if (!liveOps.InitializedTcs.IsCompleted)
        {
            await liveOps.LoadShopAsync();   // loads the cached shop
            // Do not give up if the service is slow: the store must be initialised to deliver purchases from earlier
            // sessions.
            await liveOps.InitializedTcs;
        }

        while (isOutdated)
        {
            isOutdated = false;
            await UpdateCatalog();
        }
    }

    /// <summary>Requests the live-ops shop, and then its products from the store.</summary>
    async Task UpdateCatalog()
    {
        var answer = await liveOps.LoadShopAsync();
        if (!answer.RequestWasSuccessful || answer.Shop is not { } shop) return;

        if (!shop.Sections.TryGetValue(ZorvaneIAPService.Section, out var section))
        {
            LogError("Shop catalog does not contain the general section");
            return;
        }

        UpdateStoreIds(section.Items);
        await InitializeStorePurchasing(shop.StoreProductIds);
        OnCatalogUpdated();
    }

    /// <summary>Sets the store IDs of the products to those of their regular prices in the shop.</summary>
    void UpdateStoreIds(IEnumerable<ShopItem> items)
    {
        foreach (var item in items)
        {
            var storeId = item.Price?.StoreProductId;
            var product = GetProduct(item.ProductId);
            if (product is null) LogError($"Product for {storeId} not found in GameServer products list");
            else product.StoreId = storeId ?? product.StoreId;
        }
    }

    public void MakePurchase(ShopItemWrapper item, string sectionName)
    {
        attributes.TransactionStarted();

        var price = item.ShopItem.CurrentPrice!;
        MakePurchase(item.Product, price.StoreProductId, item.ShopItem.IntentJWT, ConfigRef);
        PaymentParams = new() { ["price"] = price.UsdCurrency, ["section"] = sectionName };
    }

    public void ShopScreenOpened()
    {
        attributes.StoreOpened();
        shopClosedTrigger.ShopScreenOpened(MakePurchaseCount);
    }

    public void ShopScreenClosed() => shopClosedTrigger.ShopScreenClosed(MakePurchaseCount);

    void OnSuccessfulPurchase(StoreProduct product)
    {
        liveOps.Trigger("payment_success", PaymentParams);
        shopClosedTrigger.PaymentSucceed();
    }

    static void LogError(string message) => ZorvaneLogger.LogError(message, ZorvaneLogger.Context.Shop);
}
