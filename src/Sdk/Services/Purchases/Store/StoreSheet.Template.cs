using static Zorvane.Scripts.Look;

namespace Corvantis.IAP;

public sealed partial class StoreSheet
{
    public static SceneObject Build()
    {
        var root = Popup("StoreSheet").Add(out StoreSheet sheet);
        sheet.Transparent = true;

        var coin = Art(Tiles.Coin, "Coin").Size(144, 144);
        var product = Title("650 coins").Get(out sheet.productText);

        var message = Text("Toy money").Term("Store/Sheet/Message").Wrapped().Aligned(Align.Left).FillRest();
        var hint = Row(Art(Icons.Info).Tinted(Leaf), message).Padded(0, 0, 0, 0).Width(700);

        var buyButton = MainButton("Buy")
            .Named("Pay")
            .Get(out sheet.buyText)
            .OnClick(sheet, static s => s.OnBuy())
            .Grow();
        var declineButton = QuietButton("Decline", size: Normal)
            .Named("Decline")
            .Term("Store/Sheet/Decline")
            .OnClick(sheet, static s => s.OnDecline())
            .Get(out sheet.decline);
        var cancelButton = QuietButton("Cancel", size: Normal)
            .Named("Cancel")
            .Term("Store/Sheet/Cancel")
            .OnClick(sheet, static s => s.OnCancel());

        return root.With(coin, product, hint, buyButton, AnswerButtons(declineButton, cancelButton));
    }
}
