using System.Globalization;

namespace Corvantis.IAP;

/// <summary>
/// The simulated store's payment prompt. Asks the player to pay, and states that no real money is charged.
/// </summary>
public sealed partial class StoreSheet : UIScreen<StoreProduct>
{
    public TextLabel? productText;
    public TextLabel? buyText;
    /// <summary>Lets testers simulate a declined payment. Hidden from other players.</summary>
    public SceneObject decline = null!;

    PurchaseFailureReason? refusal = PurchaseFailureReason.UserCancelled;

    /// <summary>Shows the prompt. Returns null if the player has paid, otherwise the reason for the failure.</summary>
    public static async Task<PurchaseFailureReason?> Ask(StoreProduct product)
    {
        var sheet = await NativePopups.Show<StoreSheet, StoreProduct>(product);
        return sheet.refusal;
    }

    public override void OnScreenLoading()
    {
        var metadata = Intent!.Metadata;
        productText!.Text = metadata.LocalizedTitle;
        buyText!.Text = string.Format(
            CultureInfo.InvariantCulture, Localization.Translate("Store/Sheet/Buy"), metadata.LocalizedPriceString);
        decline.SetActive(SDK.GameServer.DebugMode);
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
