using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>Logs shop visits and purchases, even if the app quits halfway through.</summary>
public sealed class ShopAnalyticsController : IShopAnalyticsController
{
    public const string CloseButton = "close_button", Other = "other", PurchaseSucceeded = "purchase_success";

    /// <summary>Persisted across launches.</summary>
    sealed class AppShopAnalyticsInfo { public int NumberOfSuccessfulPurchase; }

    readonly IAnalytics analytics;
    readonly ShopAnalyticsEventBuilder builder;
    string displayedShopItemIds = "";
    string? configRef, gameType;
    Product? productInProgress;
    bool shopIsOpen;
    int numberOfPurchasesOnScreen;

    public ShopAnalyticsController(IAnalytics analytics, EconomyManager economy, IJourneyManager journey)
    {
        (this.analytics, builder) = (analytics, new(economy, journey));
        analytics.PrepareDataForApplicationQuit += PrepareForQuit;
    }

    public void AddDataFromLiveOps(string displayedItemIds, string? configRef) =>
        (displayedShopItemIds, this.configRef) = (displayedItemIds, configRef);

    public void AddItemBeingPurchased(ShopItemWrapper item) => ShopAnalyticsHelper.SavePaymentParams(item);

    public void LogScreenShownEvent(ShopScreenIntent intent, float? loadingTime)
    {
        (shopIsOpen, gameType) = (true, intent.GameType);
        analytics.LogEvent(builder.Start(AnalyticEvents.StoreOpen, gameType, intent.SourceScreenName)
            .WithDisplayedShopItemIdsArgument(displayedShopItemIds)
            .WithBalance().WithConfigRef(configRef).WithJourneyLevel().WithLoadingTime(loadingTime).Build());
    }

    public void LogScreenClosedEvent(string closeReason)
    {
        shopIsOpen = false;
        analytics.LogEvent(CreateClosed(closeReason));
        numberOfPurchasesOnScreen = 0;
    }

    public Event GetConnectionFailedPopupScreenShownEvent(string sourceScreenName, float? loadingTime) =>
        CreatePopupShown(ScreenNames.ShopConnectionFailed, sourceScreenName, loadingTime);

    public Event GetOfflinePopupScreenShownEvent(string sourceScreenName, float? loadingTime) =>
        CreatePopupShown(ScreenNames.ShopUserOffline, sourceScreenName, loadingTime);

    public void PurchaseStarted(Product product)
    {
        productInProgress = product;
        analytics.LogEvent(Start(AnalyticEvents.StoreProductPurchaseStarted, product)
            .WithBalance().WithConfigRef(configRef).MergePayload(ShopAnalyticsHelper.GetPaymentParams(product.Id)).Build());
    }

    public void PurchaseSuccess(Product product, string transactionId)
    {
        const string document = "app_shop_analytics_info";
        var info = SimpleStorage.Instance.Load<AppShopAnalyticsInfo>(document, null) ?? new();
        info.NumberOfSuccessfulPurchase++;
        productInProgress = null;
        numberOfPurchasesOnScreen++;
        analytics.LogEvent(Start(AnalyticEvents.StoreProductPurchaseSuccess, product)
            .WithBalance(withPending: true).WithConfigRef(configRef).MergePayload(ShopAnalyticsHelper.GetPaymentParams(product.Id))
            .WithAdditionalPayload("transaction_id", transactionId)
            .WithAdditionalPayload("ordinal", info.NumberOfSuccessfulPurchase.ToString(CultureInfo.InvariantCulture)).Build());
        SimpleStorage.Instance.Save(document, info);
    }

    public void PurchaseFailure(Product product, PurchaseFailureReason reason)
    {
        productInProgress = null;
        analytics.LogEvent(CreateFailure(product, reason));
    }

    /// <summary>Prepares events that are logged at the next launch, unless the player returns to the app.</summary>
    void PrepareForQuit()
    {
        if (shopIsOpen) analytics.PrepareLogEventForAppQuitData(new(CreateClosed(Other)));
        if (productInProgress is { } product)
            analytics.PrepareLogEventForAppQuitData(new(CreateFailure(product, PurchaseFailureReason.Unknown)));
    }

    Event CreateClosed(string reason) => builder.Start(ZorvaneAnalytics.StoreClose, gameType)
        .WithDisplayedShopItemIdsArgument(displayedShopItemIds)
        .WithBalance().WithConfigRef(configRef).WithJourneyLevel().WithReason(reason)
        .WithAdditionalPayload("purchases", numberOfPurchasesOnScreen).Build();

    Event CreateFailure(Product product, PurchaseFailureReason reason) => Start(AnalyticEvents.StoreProductPurchaseFailure, product)
        .WithBalance().WithReason($"{reason}").MergePayload(ShopAnalyticsHelper.GetPaymentParams(product.Id)).Build();

    Event CreatePopupShown(string screenName, string source, float? loadingTime) =>
        builder.Start(AnalyticEvents.ScreenShown, gameType, screenName)
            .WithJourneyLevel().WithSource(source).WithLoadingTime(loadingTime).Build();

    ShopAnalyticsEventBuilder Start(string name, Product product) => builder.Start(name, gameType).WithSelectedItemArgument(product);
}
