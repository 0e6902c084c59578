namespace Zorvane.Scripts.Managers;

/// <summary>Sells what the live-ops shop offers, and tells the live-ops service how that goes.</summary>
public sealed class LiveOpsInApps : InApps3
{
    const string PaymentParamsKey = "QRV_InApps2_PaymentParams";

    readonly ILiveOps liveOps;
    readonly ILiveOpsShopAttributes attributes;
    readonly ILiveOpsShopClosedTriggerController trigger;

    public LiveOpsInApps(
        ILiveOps liveOps, ILiveOpsShopAttributes attributes, ILiveOpsShopClosedTriggerController trigger, IStorePurchasing store)
        : base(store)
    {
        (this.liveOps, this.attributes, this.trigger) = (liveOps, attributes, trigger);
        SuccessfulPurchase += OnSuccessfulPurchase;
    }

    /// <summary>The edition of the shop; null while there is none.</summary>
    public string? ConfigRef => liveOps.Shop?.ConfigRef;

    /// <summary>What the last purchase was, for the live-ops service.</summary>
    public static Dictionary<string, object?> PaymentParams
    {
        get => PrefsEx.GetObject<Dictionary<string, object?>>(PaymentParamsKey, null) ?? [];
        private set
        {
            PrefsEx.SetObject(PaymentParamsKey, value);
            Prefs.SaveSoon();
        }
    }

    /// <summary>Each search asks anew, for the offers may have changed since the one that still runs.</summary>
    public override async Task FetchCatalog()
    {
        await (Fetching = FetchFromLiveOps());
        // A later search has taken the catalogue away, and brings it back.
        while (!IsAvailable && !Fetching.IsCompleted) await Fetching;
    }

    /// <summary>Searches once more if the last search has found nothing.</summary>
    public Task FetchMissingCatalog() => IsAvailable || !Fetching.IsCompleted ? Fetching : FetchCatalog();

    async Task FetchFromLiveOps()
    {
        Log("LiveOpsInApps.FetchCatalog()");
        Catalog = null;
        if (!await LoadProductsConfig()) return;
        if (!liveOps.InitializedTcs.IsCompleted)
        {
            await liveOps.LoadShopAsync();   // that of the last run
            // What was paid for in an earlier run waits for the store, also when the service is late.
            await liveOps.InitializedTcs;
        }
        var answer = await liveOps.LoadShopAsync();
        if (!answer.RequestWasSuccessful || answer.Shop is not { } shop) return;
        if (!shop.Sections.TryGetValue(ZorvaneIAPService.Section, out var section))
        {
            ZorvaneLogger.LogError("Shop catalog does not contain the general section", ZorvaneLogger.Context.Shop);
            return;
        }
        foreach (var item in section.Items)
            if (GetProduct(item.ProductId) is { } product) product.StoreId = item.Price?.StoreProductId ?? product.StoreId;
            else
                ZorvaneLogger.LogError(
                    $"Product for {item.Price?.StoreProductId} not found in GameServer products list", ZorvaneLogger.Context.Shop);
        await InitializeStorePurchasing(shop.StoreProductIds);
        OnCatalogUpdated();
    }

    public void MakePurchase(ShopItemWrapper item, string sectionName)
    {
        attributes.TransactionStarted();
        var price = item.ShopItem.CurrentPrice!;
        MakePurchase(item.Product, price.StoreProductId, item.ShopItem.IntentJWT, ConfigRef);
        PaymentParams = new() { ["price"] = price.Currency, ["section"] = sectionName };
    }

    public void ShopScreenOpened()
    {
        attributes.StoreOpened();
        trigger.ShopScreenOpened(MakePurchaseCount);
    }

    public void ShopScreenClosed() => trigger.ShopScreenClosed(MakePurchaseCount);

    void OnSuccessfulPurchase(StoreProduct product)
    {
        liveOps.Trigger("payment_success", PaymentParams);
        trigger.PaymentSucceed();
    }

    static void Log(string line) => ZorvaneLogger.Log(line, ZorvaneLogger.Context.Shop);
}
