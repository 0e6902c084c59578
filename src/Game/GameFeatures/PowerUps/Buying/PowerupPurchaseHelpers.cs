namespace Zorvane.Scripts.Game;

/// <summary>One way to get more of a power-up.</summary>
public interface IPowerupPurchaseHelper
{
    /// <summary>Lets the player pay for the power-ups, or decline.</summary>
    /// <param name="onPaid">Stores the purchased power-ups. Called as soon as the player has paid.</param>
    Task Buy(Action onPaid);
}

/// <summary>Does nothing. Used if the config has no purchase type, or one that this version does not support.</summary>
public sealed class PowerupPurchaseHelperNotDefined : IPowerupPurchaseHelper
{
    public Task Buy(Action onPaid) => Task.CompletedTask;
}

/// <summary>Sells power-ups for watching an ad. Starts the ad without asking for confirmation.</summary>
public sealed class PowerupPurchaseAdHelper(BasePurchaseController purchaseController) : IPowerupPurchaseHelper
{
    public async Task Buy(Action onPaid)
    {
        var result = await purchaseController.Buy();
        if (result.PurchaseSuccessful) onPaid();
    }
}

/// <summary>
/// Sells power-ups for coins, after asking for confirmation in a popup. The purchased power-ups then fly to the button.
/// </summary>
public sealed class PowerupPurchaseCoinsHelper(
    PowerupTypeWrapper type,
    PowerUpButtonStates button,
    PurchaseControllerProvider purchases,
    BasePowerupConfig config,
    GameLevelStatsManager stats,
    string levelId,
    IWalletDisplayer wallet,
    INavigation navigation) : IPowerupPurchaseHelper
{
    const string InputKeyShowPopup = "PowerupPurchaseCoinsHelper.ShowPopup";
    const string InputKeyBuy = "PowerupPurchaseCoinsHelper.Buy";
    const string InputKeySubtractFromWallet = "PowerupPurchaseCoinsHelper.SubtractFromWallet";

    public async Task Buy(Action onPaid)
    {
        if (config.PurchaseAmount <= 0)
        {
            ZorvaneLogger.LogError($"Cannot buy {type}: its purchase amount is not positive");
            return;
        }

        var purchase = CreatePurchase();
        var price = purchase.PurchaseAmount;
        var popup = await ShowPopup(price);
        var isBought = false;
        try
        {
            var isConfirmed = await popup.WaitForAnswer();
            isBought = isConfirmed && await Pay(purchase, price, onPaid);
        }
        finally
        {
            using (new InputLocker(navigation, InputKeyBuy))
            {
                var walletHidden = wallet.HideWalletAsync(this);
                var popupHidden = isBought ? Collect(popup) : popup.Hide();
                await Task.WhenAll(walletHidden, popupHidden);
            }
        }
    }

    /// <summary>Creates the purchase at the current price, which rises with each purchase in a game.</summary>
    CoinsPurchaseController CreatePurchase()
    {
        var purchasesSoFar = stats.GetAmountOfPurchases(levelId, type.RewardType);
        return (CoinsPurchaseController)purchases.GetPowerupPurchaseController(
            ScreenNames.PowerUpPurchase, type.RewardType, purchasesSoFar, ScreenNames.GameScreen);
    }

    async Task<PowerupPurchaseView> ShowPopup(int price)
    {
        using var _ = new InputLocker(navigation, InputKeyShowPopup);
        var popup = navigation.Push<PowerupPurchaseView, PowerupPurchaseIntent>(
            new(type.UiType, config.PurchaseAmount, price), animated: true);

        wallet.ChangePlusIconVisibility(true);
        await wallet.ShowWalletAsync(this);
        return popup;
    }

    /// <summary>Makes the purchase, then shows the price being subtracted in the wallet.</summary>
    /// <returns>Whether the player has paid.</returns>
    async Task<bool> Pay(CoinsPurchaseController purchase, int price, Action onPaid)
    {
        var result = await purchase.Buy();
        if (!result.PurchaseSuccessful) return false;

        onPaid();
        using (new InputLocker(navigation, InputKeySubtractFromWallet))
        {
            await wallet.SetPriceDisplayed(
                price, PlayOnPriceNotificationDisplayer.ViewType.Subtract, animate: true, incremental: false);
        }
        return true;
    }

    /// <summary>Lets the power-ups fly from the popup to the button, which has no badge until they arrive.</summary>
    async Task Collect(PowerupPurchaseView popup)
    {
        button.SetPowerUpState(PowerUpButtonState.NoBadge);
        await popup.CollectAndHide(button);
        button.EnableButton();
    }
}
