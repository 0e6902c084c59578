namespace Zorvane.Scripts.Game;

/// <summary>
/// Controls one power-up in the current game. Pressing its button uses the power-up, or buys more if none are left.
/// Pressing it again while choosing a cell cancels the use. The button does nothing during a purchase.
/// </summary>
public sealed partial class PowerupController(
    PowerupTypeWrapper type,
    IPowerupLogic logic,
    IPowerUpDraggableImage draggableImage,
    BasePowerupPurchasableHelper buttonView,
    IPowerupPurchaseHelper purchaseHelper,
    GameControllerVexo game,
    EconomyManager economy,
    PowerUpPreviewPanel previewPanel,
    GameLevelStatsManager stats,
    IPowerupManager powerups,
    IBannerShowHelper banner,
    ILiveOpsPowerupAttributes liveOps,
    IAnalytics analytics) : IDisposable
{
    readonly PowerupAnalytics powerupAnalytics = new(analytics, type);
    readonly string levelId = game.GameLogicProvider.GetLevelId();

    /// <summary>Whether the player is choosing a cell, or the effect is running.</summary>
    bool isInUse;
    bool isBuyProcessActive;

    BasePowerupConfig Config => powerups.Config.GetPowerupConfig(type.Key);
    long Charges => economy.GetItemAmount(type.InventoryType);

    public void Initialize()
    {
        var button = buttonView.Button;
        button.OnButtonClicked += () => HandleButtonTrigger(PowerUpActivationSource.Click);
        button.OnButtonDragBegan += e =>
            HandleButtonTrigger(PowerUpActivationSource.Drag, () => draggableImage.OnBeginDrag(e));
        button.OnButtonDragged += draggableImage.OnDrag;
        button.OnButtonDragEnded += draggableImage.OnEndDrag;

        if (game.GameIntent.NewGame)
        {
            stats.SetAmountOfPurchases(levelId, type.RewardType, 0);
            stats.SetAmountOfUsages(levelId, type.RewardType, 0);
        }

        // The player can receive power-ups at any time.
        economy.InventoryValueObserver.OnChangeObserved += RefreshButton;
        RefreshButton();
    }

    public void Dispose() => economy.InventoryValueObserver.OnChangeObserved -= RefreshButton;

    /// <summary>
    /// Updates the button, except during a purchase. The purchased amount is shown once the purchase has finished.
    /// </summary>
    void RefreshButton()
    {
        if (!isBuyProcessActive) buttonView.UpdateState(Charges);
    }

    /// <param name="beginDrag">Starts dragging the image of the power-up; null if the button was clicked.</param>
    void HandleButtonTrigger(PowerUpActivationSource source, Action? beginDrag = null) =>
        TaskExtensions.RunTask(() => UseOrBuy(source, beginDrag));

    async Task UseOrBuy(PowerUpActivationSource source, Action? beginDrag)
    {
        if (isBuyProcessActive) return;

        // Closing the preview cancels the active power-up, which may be this one or another. Two active ones would both
        // act on the chosen cell.
        var wasInUse = isInUse;
        if (previewPanel.IsOpen) previewPanel.ClosePreview();
        if (wasInUse) return;

        if (Charges > 0)
        {
            powerupAnalytics.LogPreviewShown();
            beginDrag?.Invoke();
            await Activate(source);
        }
        else
        {
            powerupAnalytics.LogBuyPopupShown();
            await Buy();
        }

        // By definition, this event is also logged when the last charge has been used.
        if (Charges <= 0) powerupAnalytics.LogBuyPopupClosed();
        RefreshButton();
    }

    /// <summary>
    /// Lets the player use the power-up, or cancel it by closing the preview. Restores the button and the screen
    /// afterwards, even if the effect fails.
    /// </summary>
    async Task Activate(PowerUpActivationSource source)
    {
        using var cancellation = new CancellationTokenSource();
        isInUse = true;
        buttonView.SetHighlightState(true);
        previewPanel.ShowPreview(type.UiType, source);
        previewPanel.OnClosed += cancellation.Cancel;
        banner.HideBanner();

        var used = false;
        try
        {
            used = await logic.Activate(cancellation.Token);
            if (used) Spend(source);
        }
        catch (Exception e)
        {
            ZorvaneLogger.LogError($"Power up activation failed: {e.Message} \n{e.StackTrace}");
        }
        finally
        {
            isInUse = false;
            previewPanel.OnClosed -= cancellation.Cancel;
            var isPreviewClosing = cancellation.IsCancellationRequested;
            if (!isPreviewClosing) previewPanel.ClosePreview();
            if (!used) powerupAnalytics.LogPreviewClosed();

            buttonView.SetHighlightState(false);
            draggableImage.Drop();
            banner.ShowBanner();
        }
    }

    /// <summary>Takes one charge from the player, and records the use.</summary>
    void Spend(PowerUpActivationSource source)
    {
        var usages = stats.GetAmountOfUsages(levelId, type.RewardType);
        stats.SetAmountOfUsages(levelId, type.RewardType, usages + 1);

        var charge = SimpleRewardCreator.GetFactoryForType(type.RewardType).CreateReward(1);
        var payload = PowerupAnalytics.GetActivationPayload(source);
        economy.UseReward(charge, new(ScreenNames.GameScreen, "in_game", subType: null, source: null), payload);
        liveOps.PowerUpUsed(type.UiType);
    }

    async Task Buy()
    {
        isBuyProcessActive = true;
        try
        {
            await purchaseHelper.Buy(StoreBoughtCharges);
        }
        catch (Exception e)
        {
            ZorvaneLogger.LogError($"Power up purchase failed: {e.Message} \n{e.StackTrace}");
        }
        finally
        {
            isBuyProcessActive = false;
        }
    }

    /// <summary>Stores purchased power-ups as soon as they are paid for, without waiting for their animation.</summary>
    void StoreBoughtCharges()
    {
        var charges = SimpleRewardCreator.GetFactoryForType(type.RewardType).CreateReward(Config.PurchaseAmount);
        var source = PowerupAnalytics.GetAnalyticsPurchaseSource(powerups.Config.PurchaseType());
        economy.StoreReward(charges, source);

        var purchases = stats.GetAmountOfPurchases(levelId, type.RewardType);
        stats.SetAmountOfPurchases(levelId, type.RewardType, purchases + 1);
    }
}
