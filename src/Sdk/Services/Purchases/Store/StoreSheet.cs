using System.Globalization;

namespace Corvantis.IAP;

/// <summary>Asks the player to pay, as the store of a phone does, and says that no money is taken.</summary>
public sealed partial class StoreSheet : UIScreen<StoreProduct>
{
    public TextLabel? articleText, buyText;
    /// <summary>Lets testers see what a refused payment does; to players it would be a second way to cancel.</summary>
    public SceneObject decline = null!;

    PurchaseFailureReason? refusal = PurchaseFailureReason.UserCancelled;

    /// <summary>Null when the player has paid.</summary>
    public static async Task<PurchaseFailureReason?> Ask(StoreProduct product) =>
        (await NativePopups.Show<StoreSheet, StoreProduct>(product)).refusal;

    public override void OnScreenLoading()
    {
        var metadata = Intent!.Metadata;
        articleText!.Text = metadata.LocalizedTitle;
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
