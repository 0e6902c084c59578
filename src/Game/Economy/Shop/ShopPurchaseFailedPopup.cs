/*
 * Builds a popup with a title, a text and an OK button, and words it by the reason in its intent.
 * Build sets the default terms and stores both labels in the popup, so that OnScreenLoading can
 * change their terms.
 */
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
        var root = Popup("ShopPurchaseFailedPopup").Add(out ShopPurchaseFailedPopup popup);
        popup.Transparent = true;

        var title = Title("Nothing was bought").Term("Shop/Failed/Title").Wrapped().Width(700).Aligned(Align.Center)
            .Get(out popup.title);
        var text = Paragraph("").Term(Terms + "Default").Width(700).Aligned(Align.Center).Get(out popup.mainText);
        var okButton = MainButton("OK").Named("Ok").Term("Shop/Ok").OnClick(popup, static p => p.Close());
        return root.With(title, text, AnswerButtons(okButton));
    }

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();

        var reason = Intent!.Reason;
        if (reason == PurchaseFailureReason.ExistingPurchasePending) title!.Term = "Shop/Pending/Title";
        // The reason's name ends the term, so renaming a reason also changes the term that is
        // looked up. A value outside the enum uses Default.
        mainText!.Term = Terms + (Enum.IsDefined(reason) ? $"{reason}" : "Default");
    }
}
