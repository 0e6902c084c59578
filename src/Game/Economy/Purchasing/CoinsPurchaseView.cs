/*
 * Shows what a coin purchase costs, together with the player's wallet. Initialize stores the
 * controller and then calls OnInitialized, which shows the wallet and fills in the price. After
 * the payment, BaseBuyButton awaits ShowAnimation, which only displays the deduction, as the
 * controller has already taken the coins.
 */
namespace Zorvane.Scripts.Purchasing;

/// <summary>Shows the price in coins, and the wallet.</summary>
public sealed class CoinsPurchaseView : BasePurchaseView<CoinsPurchaseController>
{
    const string InputKey = "play_on_button";

    public List<PlayOnPriceNotificationDisplayer> priceDisplayers = [];

    IWalletDisplayer wallet = null!;
    INavigation navigation = null!;

    public override PurchaseType PurchaseType => PurchaseType.Coins;

    [Inject]
    void Construct(IWalletDisplayer wallet, INavigation navigation)
    {
        this.wallet = wallet;
        this.navigation = navigation;
    }

    protected override void OnInitialized()
    {
        wallet.ChangePlusIconVisibility(true);
        // The wallet is requested in the name of this view, so HideWallet has to pass the same
        // instance.
        wallet.ShowWallet(this);

        foreach (var displayer in priceDisplayers)
        {
            displayer.SetPrice(PurchaseController.PurchaseAmount, PlayOnPriceNotificationDisplayer.ViewType.Subtract);
        }
    }

    public override async Task ShowAnimation(PurchaseResultData result)
    {
        if (!result.PurchaseSuccessful) return;

        // The using block disposes the lock even if the animation throws.
        using (new InputLocker(navigation, InputKey))
        {
            await wallet.SetPriceDisplayed(
                PurchaseController.PurchaseAmount,
                PlayOnPriceNotificationDisplayer.ViewType.Subtract,
                animate: true,
                incremental: false);
        }
    }

    protected override void OnDestroyed() => HideWallet();

    /// <summary>Hides the wallet, unless another caller still needs it.</summary>
    public void HideWallet() => wallet.HideWallet(this);
}
