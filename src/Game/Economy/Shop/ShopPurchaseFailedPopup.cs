using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed record ShopPurchaseFailedPopupIntent(PurchaseFailureReason Reason);

/// <summary>Tells the player why a purchase has failed or is delayed.</summary>
public sealed class ShopPurchaseFailedPopup : UIScreen<ShopPurchaseFailedPopupIntent>
{
    const string Terms = "Screen_Popup_Shop_Purchase/Labels/Failure/";

    public Localized? title;
    public Localized? mainText;

    public static SceneObject Build()
    {
        var root = Popup("ShopPurchaseFailedPopup").Add(out ShopPurchaseFailedPopup popup).With(
            Title("Nothing was bought").Term("Shop/Failed/Title").Wrapped().Width(700).Aligned(Align.Center).Get(out popup.title),
            Paragraph("").Term(Terms + "Default").Width(700).Aligned(Align.Center).Get(out popup.mainText),
            AnswerButtons(MainButton("OK").Named("Ok").Term("Shop/Ok").OnClick(popup, static p => p.Close())));
        popup.Transparent = true;
        return root;
    }

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();
        var reason = Intent!.Reason;
        if (reason == PurchaseFailureReason.ExistingPurchasePending) title!.Term = "Shop/Pending/Title";
        mainText!.Term = Terms + (Enum.IsDefined(reason) ? $"{reason}" : "Default");
    }
}
