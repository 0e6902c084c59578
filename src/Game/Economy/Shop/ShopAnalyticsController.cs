using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>Reports the visits to the shop and what is bought there, also when the game ends in the middle of it.</summary>
public sealed class ShopAnalyticsController : IShopAnalyticsController
{
    public const string CloseButton = "close_button", Other = "other", PurchaseSucceeded = "purchase_success";

    const string ScreenName = ScreenNames.IAPStore, ItemPrefsKey = "Store/ItemBeingPurchased/", Currency = "HC";

    /// <summary>What the install remembers.</summary>
    sealed class AppShopAnalyticsInfo { public int NumberOfSuccessfulPurchase; }

    readonly IAnalytics analytics;
    readonly EconomyManager economy;
    readonly IJourneyManager journey;
    string displayedItemIds = "";
    string? configRef, gameType, itemIdInProgress;
    bool shopIsOpen;
    int purchasesOnScreen;

    public ShopAnalyticsController(IAnalytics analytics, EconomyManager economy, IJourneyManager journey)
    {
        (this.analytics, this.economy, this.journey) = (analytics, economy, journey);
        analytics.PrepareDataForApplicationQuit += PrepareForQuit;
    }

    public void AddDataFromLiveOps(string displayedItemIds, string? configRef) =>
        (this.displayedItemIds, this.configRef) = (displayedItemIds, configRef);

    public void AddItemBeingPurchased(ShopItemWrapper item)
    {
        var price = item.ShopItem.CurrentPrice;
        PrefsEx.SetObject(ItemPrefsKey + item.Product.Id, new Dictionary<string, string?>
        {
            ["itemtype"] = Currency,
            ["app_store_id"] = price?.StoreProductId,
            ["dollar_value"] = price?.Currency.ToString(CultureInfo.InvariantCulture),
        });
        Prefs.SaveSoon();
    }

    public void LogScreenShownEvent(ShopScreenIntent intent, float? loadingTime)
    {
        (shopIsOpen, gameType) = (true, intent.GameType);
        SDK.Analytics.LogEvent(Create(
            AnalyticEvents.StoreOpen, intent.SourceScreenName is "" ? ScreenName : intent.SourceScreenName, "product_id", displayedItemIds,
            [.. Balance(), ("config_ref", configRef), Level(), LoadingTime(loadingTime)]));
    }

    public void LogScreenClosedEvent(string closeReason)
    {
        shopIsOpen = false;
        SDK.Analytics.LogEvent(CreateClosed(closeReason));
        purchasesOnScreen = 0;
    }

    public Event GetConnectionFailedPopupScreenShownEvent(string sourceScreenName, float? loadingTime) =>
        CreatePopupShown(ScreenNames.ShopConnectionFailed, sourceScreenName, loadingTime);

    public Event GetOfflinePopupScreenShownEvent(string sourceScreenName, float? loadingTime) =>
        CreatePopupShown(ScreenNames.ShopUserOffline, sourceScreenName, loadingTime);

    public void PurchaseStarted(Product product)
    {
        itemIdInProgress = product.Id;
        SDK.Analytics.LogEvent(CreateForProduct(
            AnalyticEvents.StoreProductPurchaseStarted, product.Id, [.. Balance(), ("config_ref", configRef), .. ItemOf(product.Id)]));
    }

    public void PurchaseSuccess(Product product, string transactionId)
    {
        const string document = "app_shop_analytics_info";
        var info = SimpleStorage.Instance.Load<AppShopAnalyticsInfo>(document, null) ?? new();
        info.NumberOfSuccessfulPurchase++;
        itemIdInProgress = null;
        purchasesOnScreen++;
        SDK.Analytics.LogEvent(CreateForProduct(AnalyticEvents.StoreProductPurchaseSuccess, product.Id,
        [
            .. Balance(withPending: true), ("config_ref", configRef), .. ItemOf(product.Id), ("transaction_id", transactionId),
            ("ordinal", info.NumberOfSuccessfulPurchase.ToString(CultureInfo.InvariantCulture)),
        ]));
        SimpleStorage.Instance.Save(document, info);
    }

    public void PurchaseFailure(Product product, PurchaseFailureReason reason)
    {
        itemIdInProgress = null;
        SDK.Analytics.LogEvent(CreateFailure(product.Id, reason));
    }

    /// <summary>Logged at the next start unless the player comes back.</summary>
    void PrepareForQuit()
    {
        if (shopIsOpen) analytics.PrepareLogEventForAppQuitData(new(CreateClosed(Other)));
        if (itemIdInProgress is { } id) analytics.PrepareLogEventForAppQuitData(new(CreateFailure(id, PurchaseFailureReason.Unknown)));
    }

    Event CreateClosed(string reason) => Create(ZorvaneAnalytics.StoreClose, ScreenName, "product_id", displayedItemIds,
        [.. Balance(), ("config_ref", configRef), Level(), ("reason", reason), ("purchases", purchasesOnScreen)]);

    Event CreateFailure(string productId, PurchaseFailureReason reason) => CreateForProduct(
        AnalyticEvents.StoreProductPurchaseFailure, productId, [.. Balance(), ("reason", $"{reason}"), .. ItemOf(productId)]);

    Event CreateForProduct(string name, string productId, (string, object?)[] payload) =>
        Create(name, ScreenName, "shops_catalog_product_id", productId, payload);

    Event CreatePopupShown(string screenName, string source, float? loadingTime) =>
        Create(AnalyticEvents.ScreenShown, screenName, null, null, [Level(), ("source", source), LoadingTime(loadingTime)]);

    Event Create(string name, string screenName, string? argumentType, string? argumentValue, (string Name, object? Value)[] payload)
    {
        var values = new OrderedDictionary<string, object?>();
        foreach (var (key, value) in payload) values[key] = value;
        return new()
        {
            Name = name, GameType = gameType, ScreenName = screenName, ArgumentType = argumentType, ArgumentValue = argumentValue,
            Payload = values,
        };
    }

    (string, object?)[] Balance(bool withPending = false) =>
    [
        ("balance", economy.GetItemAmount<CoinsData>(withPending).ToString(CultureInfo.InvariantCulture)), ("balance_type", Currency),
    ];

    /// <summary>Where the journey waits, if there is one.</summary>
    (string, object?) Level() => ("level", journey.GetActiveEventSaveData() is null
        ? null : journey.GetNextLevelNumber(clampLevels: true).ToString(CultureInfo.InvariantCulture));

    static (string, object?) LoadingTime(float? seconds) => ("loading_time", seconds?.ToString(CultureInfo.InvariantCulture));

    static IEnumerable<(string, object?)> ItemOf(string productId) =>
        from pair in PrefsEx.GetObject<Dictionary<string, string?>>(ItemPrefsKey + productId, null) ?? []
        select (pair.Key, (object?)pair.Value);
}
