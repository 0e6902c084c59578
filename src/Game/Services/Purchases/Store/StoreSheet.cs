using System.Globalization;

namespace Corvantis.IAP;

/// <summary>Asks the player to pay, as the store of a phone does, and says that no money is taken.</summary>
public sealed partial class StoreSheet : UIScreen<StoreProduct>
{
    public TextLabel? articleText, buyText;

    PurchaseFailureReason? refusal = PurchaseFailureReason.UserCancelled;

    /// <summary>Null when the player has paid. The sheet lies over everything, and all else rests meanwhile.</summary>
    public static async Task<PurchaseFailureReason?> Ask(StoreProduct product)
    {
        const string key = "store";
        var game = Scene.Find<NavigationScreen>()!;
        var counter = new SceneObject("Store", ScreenManager.Instance!.Object).Fill().Add<NavigationScreen>();
        counter.HandleAndroidBackButton = true;
        game.DisableInput(key);
        try
        {
            var sheet = counter.Push<StoreSheet, StoreProduct>(product, animated: true);
            await sheet.CloseTask;
            return sheet.refusal;
        }
        finally
        {
            game.EnableInput(key);
            counter.Object.Destroy();
        }
    }

    public override void OnScreenLoading()
    {
        var metadata = Intent!.Metadata;
        articleText!.Text = metadata.LocalizedTitle;
        buyText!.Text = string.Format(CultureInfo.InvariantCulture, Localization.Translate("Store/Sheet/Buy"), metadata.LocalizedPriceString);
    }

    public void OnBuy() => Answer(null);
    public void OnCancel() => Answer(PurchaseFailureReason.UserCancelled);
    public void OnDecline() => Answer(PurchaseFailureReason.PaymentDeclined);

    void Answer(PurchaseFailureReason? refusal)
    {
        this.refusal = refusal;
        Close();
    }
}
