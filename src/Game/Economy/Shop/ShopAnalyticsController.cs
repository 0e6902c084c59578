/*
 * Turns the course of a shop visit into analytics events, using one builder for all of them.
 * Config data and the saved purchase details come in first, then the opening, any purchases and
 * the closing are logged as they happen. Fields remember whether the shop is open and which
 * product is being bought. When the app is about to quit, that state tells which closing or
 * failure event is still owed.
 */
using System.Globalization;

namespace Zorvane.Scripts.Managers;

/// <summary>Logs shop visits and purchases, even if the app quits halfway through.</summary>
public sealed class ShopAnalyticsController : IShopAnalyticsController
{
    /// <summary>Persisted across launches.</summary>
    sealed class AppShopAnalyticsInfo
    {
        public int NumberOfSuccessfulPurchase;
    }

    // The reasons for closing the shop.
    public const string CloseButton = "close_button";
    public const string PurchaseSucceeded = "purchase_success";
    /// <summary>
    /// Also the reason given when the app quits while the shop is open.
    /// </summary>
    public const string Other = "other";

    const string InfoDocument = "app_shop_analytics_info";

    readonly IAnalytics analytics;
    readonly ShopAnalyticsEventBuilder builder;

    /// <summary>
    /// Both values are reused by later events until AddDataFromLiveOps is called again, so call it
    /// before logging the opening. Until then the ID list is empty and the reference null.
    /// </summary>
    string displayedShopItemIds = "";
    string? configRef;

    bool shopIsOpen;
    /// <summary>
    /// Stays set after the shop closes, so purchase events that arrive later still carry the game
    /// type of the last visit.
    /// </summary>
    string? gameType;
    int numberOfPurchasesOnScreen;
    /// <summary>
    /// Set from the start of a purchase until its success or failure, and null otherwise.
    /// </summary>
    Product? productInProgress;

    public ShopAnalyticsController(IAnalytics analytics, EconomyManager economy, IJourneyManager journey)
    {
        this.analytics = analytics;
        builder = new(economy, journey);
        analytics.PrepareDataForApplicationQuit += PrepareForQuit;
    }

    public void AddDataFromLiveOps(string displayedItemIds, string? configRef)
    {
        displayedShopItemIds = displayedItemIds;
        this.configRef = configRef;
    }

    /// <summary>
    /// Has to run before PurchaseStarted, which reads these details back by product ID. Otherwise
    /// the event gets those of an earlier attempt, or none.
    /// </summary>
    public void AddItemBeingPurchased(ShopItemWrapper item) => ShopAnalyticsHelper.SavePaymentParams(item);

    public void LogScreenShownEvent(ShopScreenIntent intent, float? loadingTime)
    {
        shopIsOpen = true;
        gameType = intent.GameType;

        var opened = builder.Start(AnalyticEvents.StoreOpen, gameType, intent.SourceScreenName)
            .WithDisplayedShopItemIdsArgument(displayedShopItemIds)
            .WithBalance()
            .WithConfigRef(configRef)
            .WithJourneyLevel()
            .WithLoadingTime(loadingTime)
            .Build();
        analytics.LogEvent(opened);
    }

    public void LogScreenClosedEvent(string closeReason)
    {
        shopIsOpen = false;
        analytics.LogEvent(CreateClosed(closeReason));
        // Reset only now, because CreateClosed reads the count for its payload.
        numberOfPurchasesOnScreen = 0;
    }

    public Event GetConnectionFailedPopupScreenShownEvent(string sourceScreenName, float? loadingTime) =>
        CreatePopupShown(ScreenNames.ShopConnectionFailed, sourceScreenName, loadingTime);

    public Event GetOfflinePopupScreenShownEvent(string sourceScreenName, float? loadingTime) =>
        CreatePopupShown(ScreenNames.ShopUserOffline, sourceScreenName, loadingTime);

    public void PurchaseStarted(Product product)
    {
        productInProgress = product;

        var started = StartProductEvent(AnalyticEvents.StoreProductPurchaseStarted, product)
            .WithBalance()
            .WithConfigRef(configRef)
            .MergePayload(ShopAnalyticsHelper.GetPaymentParams(product.Id))
            .Build();
        analytics.LogEvent(started);
    }

    public void PurchaseSuccess(Product product, string transactionId)
    {
        // Without a saved document the count starts at 0, so the first purchase gets the ordinal
        // "1".
        var info = SimpleStorage.Instance.Load<AppShopAnalyticsInfo>(InfoDocument, null) ?? new();
        info.NumberOfSuccessfulPurchase++;
        productInProgress = null;
        numberOfPurchasesOnScreen++;

        // Unlike the other events, this one counts pending coins too, as purchased coins may not
        // have been collected yet.
        var succeeded = StartProductEvent(AnalyticEvents.StoreProductPurchaseSuccess, product)
            .WithBalance(withPending: true)
            .WithConfigRef(configRef)
            .MergePayload(ShopAnalyticsHelper.GetPaymentParams(product.Id))
            .WithAdditionalPayload("transaction_id", transactionId)
            .WithAdditionalPayload("ordinal", info.NumberOfSuccessfulPurchase.ToString(CultureInfo.InvariantCulture))
            .Build();
        analytics.LogEvent(succeeded);
        SimpleStorage.Instance.Save(InfoDocument, info);
    }

    public void PurchaseFailure(Product product, PurchaseFailureReason reason)
    {
        productInProgress = null;
        analytics.LogEvent(CreateFailure(product, reason));
    }

    /// <summary>Prepares events that are logged at the next launch, unless the player returns to the app.</summary>
    void PrepareForQuit()
    {
        // The fields are left as they are, because the player may return, and the visit or
        // purchase then ends with its regular event.
        if (shopIsOpen)
        {
            var closed = CreateClosed(Other);
            analytics.PrepareLogEventForAppQuitData(new(closed));
        }
        if (productInProgress is not null)
        {
            var failure = CreateFailure(productInProgress, PurchaseFailureReason.Unknown);
            analytics.PrepareLogEventForAppQuitData(new(failure));
        }
    }

    Event CreateClosed(string reason) =>
        builder.Start(ZorvaneAnalytics.StoreClose, gameType)
            .WithDisplayedShopItemIdsArgument(displayedShopItemIds)
            .WithBalance()
            .WithConfigRef(configRef)
            .WithJourneyLevel()
            .WithReason(reason)
            .WithAdditionalPayload("purchases", numberOfPurchasesOnScreen)
            .Build();

    /// <summary>
    /// The popup is the screen of its own event, so the screen it came from goes into the payload.
    /// The opening event instead has the source as its screen name.
    /// </summary>
    Event CreatePopupShown(string screenName, string source, float? loadingTime) =>
        builder.Start(AnalyticEvents.ScreenShown, gameType, screenName)
            .WithJourneyLevel()
            .WithSource(source)
            .WithLoadingTime(loadingTime)
            .Build();

    /// <summary>
    /// Passes no screen name, so product events are attributed to the shop screen.
    /// </summary>
    ShopAnalyticsEventBuilder StartProductEvent(string name, Product product) =>
        builder.Start(name, gameType).WithSelectedItemArgument(product);

    Event CreateFailure(Product product, PurchaseFailureReason reason) =>
        StartProductEvent(AnalyticEvents.StoreProductPurchaseFailure, product)
            .WithBalance()
            .WithReason(reason.ToString())
            .MergePayload(ShopAnalyticsHelper.GetPaymentParams(product.Id))
            .Build();
}
