using static Zorvane.Scripts.Look;

namespace Corvantis.IAP;

public sealed partial class StoreSheet
{
    public static SceneObject Build()
    {
        var root = Popup("StoreSheet").Add(out StoreSheet sheet).With(
            Art(Tiles.Coin, "Coin").Size(144, 144),
            Title("650 coins").Get(out sheet.productText),
            Row(Art(Icons.Info).Tinted(Leaf), Text("Toy money").Term("Store/Sheet/Message").Wrapped().Aligned(Align.Left).FillRest())
                .Padded(0, 0, 0, 0).Width(700),
            MainButton("Buy").Named("Pay").Get(out sheet.buyText).OnClick(sheet, static s => s.OnBuy()).Grow(),
            AnswerButtons(
                QuietButton("Decline", size: Normal).Named("Decline").Term("Store/Sheet/Decline").OnClick(sheet, static s => s.OnDecline())
                    .Get(out sheet.decline),
                QuietButton("Cancel", size: Normal).Named("Cancel").Term("Store/Sheet/Cancel").OnClick(sheet, static s => s.OnCancel())));
        sheet.Transparent = true;
        return root;
    }
}
