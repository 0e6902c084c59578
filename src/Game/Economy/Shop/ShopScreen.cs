namespace Zorvane.Scripts.Screens;

/// <summary>
/// Sells coin packs. If the player needed coins for a purchase, the shop closes once they have bought enough.
/// </summary>
public sealed partial class ShopScreen : BackwardScreen<ShopScreenIntent>
{
    /// <summary>The key under which a purchase blocks input.</summary>
    const string PurchaseInputKey = "iap_purchase";

    public sealed class ShopProductListView : ListViewWithDivider<ShopProductCell, ShopItemWrapper>;

    public int maxItems = 5;
    public int connectionTimeoutMilliseconds = 7000;
    public int delayAfterCoinsMilliseconds = 1000;
    public SceneObject waiting = null!;
    /// <summary>Tells the player that the packs cost no real money.</summary>
    public SceneObject toyMoneyNote = null!;
    public Rectangle packsArea = null!;
    public SceneObject listContent = null!;
    public SceneObject divider = null!;
    public ShopProductCell cellTemplate = null!;
    public ShopCoinReward coinReward = null!;

    readonly ShopProductListView list = new();
    /// <summary>Measures how long the catalogue takes to load, not counting time in the background.</summary>
    readonly GameTimer loadingTimer = new(0);

    EconomyManager economy = null!;
    LiveOpsInApps liveOpsInApps = null!;
    IAppLifecycleAdsController resumeAds = null!;
    IWalletDisplayer wallet = null!;

    IReadOnlyList<ShopItemWrapper> displayedItems = [];
    bool isCatalogOpened;
    /// <summary>The latest popup that says that the device is offline; null if none has been shown yet.</summary>
    ShopOfflinePopup? offlinePopup;
    string closeReason = ShopAnalyticsController.Other;

    [Inject]
    void Construct(
        EconomyManager economy,
        LiveOpsInApps liveOpsInApps,
        IAppLifecycleAdsController resumeAds,
        IWalletDisplayer wallet)
    {
        this.economy = economy;
        this.liveOpsInApps = liveOpsInApps;
        this.resumeAds = resumeAds;
        this.wallet = wallet;
    }

    IShopScreenIAPService Service => Intent!.IAPService;
    bool IsOfflinePopupOpen => offlinePopup is { CloseTask.IsCompleted: false };
    /// <summary>Whether the device is offline, or the popup that said so is still open.</summary>
    bool IsInterrupted => IsOfflinePopupOpen || Device.Network == Network.None;

    public override string ScreenName() => ScreenNames.IAPStore;

    public override void OnScreenLoading()
    {
        loadingTimer.Start();
        base.OnScreenLoading();

        list.content = listContent;
        list.cellTemplate = cellTemplate;
        list.dividerTemplate = divider;

        TaskExtensions.RunTask(ConnectToShop);
        liveOpsInApps.ShopScreenOpened();
    }

    protected override void OnAppFocus(bool focused)
    {
        if (isCatalogOpened) return;
        if (focused) loadingTimer.Start();
        else loadingTimer.Pause();
    }

    protected override void OnFrame()
    {
        var isOffline = Device.Network == Network.None;
        if (isOffline && !IsOfflinePopupOpen && this.IsActive()) TaskExtensions.RunTask(ShowOfflinePopup);
    }

    async Task ConnectToShop()
    {
        waiting.SetActive(true);
        var fetching = Service.InApps.FetchCatalog();
        await Task.WhenAny(fetching, Time.Delay(connectionTimeoutMilliseconds));

        // If the device is offline, the player already sees a popup that says so. Retry afterwards instead of showing a
        // connection error as well.
        var wasInterrupted = IsInterrupted;
        while (IsInterrupted && this.IsOpen()) await Time.NextFrame();
        if (!this.IsOpen()) return;

        if (fetching.IsCompletedSuccessfully && Service.InApps.IsAvailable) OpenCatalog();
        else if (wasInterrupted) await ConnectToShop();
        else await ShowConnectionFailedPopup();
    }

    void OpenCatalog()
    {
        loadingTimer.Pause();
        isCatalogOpened = true;
        waiting.SetActive(false);
        wallet.ShowWallet(this);
        UpdateProductList();

        var analytics = Service.AnalyticsController;
        var itemIds = string.Join(",", displayedItems.Select(static item => item.Product.Id));
        analytics.AddDataFromLiveOps(itemIds, Service.LiveOpsShopConfigRef);

        // If the device was offline, the time says nothing about how fast the shop loads.
        float? loadingTime = offlinePopup is null ? loadingTimer.GetTime() : null;
        analytics.LogScreenShownEvent(Intent!, loadingTime);
    }

    void UpdateProductList()
    {
        displayedItems = [.. Service.GetShopItems().Where(CanSell).Take(maxItems)];
        listContent.SetActive(displayedItems.Count > 0);
        list.Reset();   // so that the dividers are created again
        list.SetItems(displayedItems);
        ResizePacks();

        foreach (var cell in list.Cells)
        {
            cell.BuyClicked += (clicked, item) => TaskExtensions.RunTask(() => BuyProductClicked(clicked, item));
            cell.TriggerOpenAnimationAfterDelay();
        }

        var usesToyMoney = displayedItems.Any(static item => item.Metadata.IsoCurrencyCode == StoreMetadata.ToyMoney);
        toyMoneyNote.SetActive(usesToyMoney);
    }

    protected override void OnRectangleChanged() => ResizePacks();

    /// <summary>Divides the height of the page between the packs.</summary>
    void ResizePacks()
    {
        var count = list.Cells.Count;
        var dividersHeight = (count - 1) * divider.Rectangle.Size.Y;
        var availableHeight = packsArea.Size.Y - SpaceAbovePacks - SpaceBelowPacks - dividersHeight;
        foreach (var cell in list.Cells) cell.Resize(availableHeight / count);
    }

    /// <summary>Whether the item is sold for money and the catalogue contains it.</summary>
    bool CanSell(ShopItemWrapper item)
    {
        if (item.IsAd || Service.InApps.Catalog is not { } catalog) return false;

        var storeId = item.ShopItem.CurrentPrice?.StoreProductId;
        return catalog.Products.Exists(product => product.StoreId == storeId);
    }

    /// <summary>Updates the catalogue while the shop is open.</summary>
    public async Task UpdateCatalogInBackground()
    {
        await Service.InApps.FetchCatalog();
        if (!this.IsOpen()) return;

        if (Service.InApps.IsAvailable) UpdateProductList();
        else await ShowConnectionFailedPopup();
    }

    async Task BuyProductClicked(ShopProductCell cell, ShopItemWrapper item)
    {
        if (Service.IsPurchaseInProgress)
        {
            ZorvaneLogger.LogError("Trying to start multiple purchases, aborting", ZorvaneLogger.Context.Shop);
            return;
        }

        var isBought = await Buy(cell, item);
        if (!isBought || !this.IsOpen() || !ShouldCloseAfterSuccessfulPurchase()) return;

        closeReason = ShopAnalyticsController.PurchaseSucceeded;
        Close();
    }

    /// <summary>Makes the purchase and adds the coins. Blocks input in the meantime.</summary>
    /// <returns>Whether the player has bought the item.</returns>
    async Task<bool> Buy(ShopProductCell cell, ShopItemWrapper item)
    {
        using var locker = new InputLocker(Navigation, PurchaseInputKey);
        resumeAds.StartPlannedPause(isAutoReset: false);   // no ad when the player returns from paying
        waiting.SetActive(true);
        try
        {
            var result = await Service.MakePurchase(item);
            var isOpen = this.IsOpen();
            if (isOpen) waiting.SetActive(false);
            if (result.RewardId is not { } pendingId) return false;

            // If the shop has closed in the meantime, add the coins without an animation.
            if (isOpen) await ShowCoins(cell, pendingId);
            else Collect(pendingId);
            return true;
        }
        finally
        {
            resumeAds.EndPlannedPause();
        }
    }

    /// <summary>Lets the coins fly from the pack to the wallet, and adds them to the balance.</summary>
    async Task ShowCoins(ShopProductCell cell, uint pendingId)
    {
        try
        {
            var coins = economy.GetRewardInfo(pendingId).OfType<CoinsData>().Sum(static reward => reward.Amount);
            await coinReward.PlayRewardAnimation(
                cell.CoinsSpawnPosition, new CoinsData(coins), PlayOnPriceNotificationDisplayer.ViewType.Add);
        }
        finally
        {
            Collect(pendingId);
        }
        await Time.Delay(delayAfterCoinsMilliseconds);
    }

    /// <summary>
    /// Adds the pending reward to the balance. A lobby that loaded in the meantime may already have done so.
    /// </summary>
    void Collect(uint pendingId)
    {
        if (economy.HasReward(pendingId)) economy.CollectAllReward(pendingId);
    }

    /// <summary>
    /// Returns whether the player can now afford what they needed coins for. False if they opened the shop themselves.
    /// </summary>
    bool ShouldCloseAfterSuccessfulPurchase() =>
        Intent!.TargetItemPrice is { } price && price <= economy.GetItemAmount<CoinsData>();

    async Task ShowConnectionFailedPopup()
    {
        loadingTimer.Pause();
        var message = CreateMessage(
            "Shop/FailedToConnect", Service.AnalyticsController.GetConnectionFailedPopupScreenShownEvent);
        await Navigation.Push<ShopFailedToConnectPopup, SimplePopupIntent>(message, animated: true).CloseTask;
        if (this.IsActive()) Close();
    }

    async Task ShowOfflinePopup()
    {
        Navigation.EnableInput(PurchaseInputKey);   // the player must be able to close the popup during a purchase
        var message = CreateMessage("Shop/Offline", Service.AnalyticsController.GetOfflinePopupScreenShownEvent);
        offlinePopup = Navigation.Push<ShopOfflinePopup, SimplePopupIntent>(message, animated: true);
        await offlinePopup.CloseTask;
        if (!this.IsOpen()) return;

        if (Device.Network == Network.None)
        {
            closeReason = ShopAnalyticsController.CloseButton;
            Close();
        }
        else if (isCatalogOpened)
        {
            waiting.SetActive(false);   // a purchase may still be in progress, but no longer blocks the shop
        }
    }

    /// <summary>Creates a popup's message.</summary>
    /// <param name="terms">The prefix of the terms for its title and text.</param>
    /// <param name="createShownEvent">
    /// Creates the analytics event for the popup, from the screen that opened the shop and the loading time so far.
    /// </param>
    SimplePopupIntent CreateMessage(string terms, Func<string, float?, Event> createShownEvent)
    {
        float? loadingTime = isCatalogOpened ? null : loadingTimer.GetTime();
        var shownEvent = createShownEvent(Intent!.SourceScreenName, loadingTime);
        return SimplePopupIntent.CreateMessage(terms, "Shop/Ok", shownEvent);
    }

    public override void OnBackButton()
    {
        closeReason = ShopAnalyticsController.CloseButton;
        base.OnBackButton();
    }

    public override void OnClose()
    {
        wallet.HideWallet(this);
        base.OnClose();
        Service.AnalyticsController.LogScreenClosedEvent(closeReason);
        liveOpsInApps.ShopScreenClosed();
    }
}

/// <summary>Shown when the shop cannot be reached.</summary>
public sealed class ShopFailedToConnectPopup : SimplePopup;

/// <summary>Shown in the shop if the device is offline.</summary>
public sealed class ShopOfflinePopup : SimplePopup;
