namespace Zorvane.Scripts.Screens;

/// <summary>
/// Sells coin packs. If the player needed coins for a purchase, the shop closes once they have bought enough.
/// </summary>
public sealed partial class ShopScreen : BackwardScreen<ShopScreenIntent>
{
    const string PurchaseKey = "iap_purchase";

    public sealed class ShopProductListView : ListViewWithDivider<ShopProductCell, ShopItemWrapper>;

    public int maxItems = 5;
    public int connectionTimeoutMilliseconds = 7000;
    public int delayAfterCoinsMilliseconds = 1000;
    public SceneObject waiting = null!;
    public SceneObject toyMoneyNote = null!;
    public Rectangle packsArea = null!;
    public SceneObject listContent = null!;
    public SceneObject divider = null!;
    public ShopProductCell cellTemplate = null!;
    public ShopCoinReward coinReward = null!;

    readonly ShopProductListView list = new();
    readonly GameTimer loadingTimer = new(0);

    EconomyManager economy = null!;
    LiveOpsInApps liveOpsInApps = null!;
    IAppLifecycleAdsController adverts = null!;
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
        IAppLifecycleAdsController adverts,
        IWalletDisplayer wallet)
    {
        this.economy = economy;
        this.liveOpsInApps = liveOpsInApps;
        this.adverts = adverts;
        this.wallet = wallet;
    }

    IShopScreenIAPService Service => Intent!.IAPService;
    bool IsOfflinePopupOpen => offlinePopup is { CloseTask.IsCompleted: false };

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
        if (IsOfflinePopupOpen || Device.Network != Network.None) return;
        if (this.IsActive()) TaskExtensions.RunTask(ShowOfflinePopup);
    }

    async Task ConnectToShop()
    {
        waiting.SetActive(true);
        var fetching = Service.InApps.FetchCatalog();
        await Task.WhenAny(fetching, Time.Delay(connectionTimeoutMilliseconds));

        // Show no connection error while the device is offline, because a separate popup already tells the player.
        // Retry once the device is back online.
        var shouldRetry = IsOffline();
        while (IsOffline() && this.IsOpen()) await Time.NextFrame();
        if (!this.IsOpen()) return;

        if (fetching.IsCompletedSuccessfully && Service.InApps.IsAvailable) OpenCatalog();
        else if (shouldRetry) await ConnectToShop();
        else await ShowConnectionFailedPopup();

        bool IsOffline() => IsOfflinePopupOpen || Device.Network == Network.None;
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
        analytics.LogScreenShownEvent(Intent!, offlinePopup is null ? loadingTimer.GetTime() : null);
    }

    void UpdateProductList()
    {
        displayedItems = [.. Service.GetShopItems().Where(CanSell).Take(maxItems)];
        listContent.SetActive(displayedItems.Count > 0);
        list.Reset();
        list.SetItems(displayedItems);
        ResizePacks();

        foreach (var cell in list.Cells)
        {
            cell.BuyClicked += (cell, item) => TaskExtensions.RunTask(() => BuyProductClicked(cell, item));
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
    async Task<bool> Buy(ShopProductCell cell, ShopItemWrapper item)
    {
        using var locker = new InputLocker(Navigation, PurchaseKey);
        adverts.StartPlannedPause(isAutoReset: false);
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
            adverts.EndPlannedPause();
        }
    }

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

    /// <summary>Collects the reward. A lobby that loaded in the meantime may already have done so.</summary>
    void Collect(uint pendingId)
    {
        if (economy.HasReward(pendingId)) economy.CollectAllReward(pendingId);
    }

    bool ShouldCloseAfterSuccessfulPurchase() => Intent!.TargetItemPrice <= economy.GetItemAmount<CoinsData>();

    async Task ShowConnectionFailedPopup()
    {
        loadingTimer.Pause();
        var message = CreateMessage(
            "Shop/FailedToConnect", Service.AnalyticsController.GetConnectionFailedPopupScreenShownEvent);
        await Navigation.Push<ShopFailedToConnectPopup, SimplePopupIntent>(message, animated: true).CloseTask;
        TryClose();
    }

    /// <summary>Closes the shop, unless another screen is on top of it.</summary>
    void TryClose()
    {
        if (this.IsActive()) Close();
    }

    async Task ShowOfflinePopup()
    {
        Navigation.EnableInput(PurchaseKey);   // even during a purchase, the player must be able to close the popup
        var message = CreateMessage("Shop/Offline", Service.AnalyticsController.GetOfflinePopupScreenShownEvent);
        offlinePopup = Navigation.Push<ShopOfflinePopup, SimplePopupIntent>(message, animated: true);
        await offlinePopup.CloseTask;
        if (!this.IsOpen()) return;

        if (Device.Network == Network.None)
        {
            closeReason = ShopAnalyticsController.CloseButton;
            Close();
            return;
        }

        if (isCatalogOpened) waiting.SetActive(false);
    }

    SimplePopupIntent CreateMessage(string terms, Func<string, float?, Event> createEvent)
    {
        float? loadingTime = isCatalogOpened ? null : loadingTimer.GetTime();
        var shownEvent = createEvent(Intent!.SourceScreenName, loadingTime);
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
