using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ShopScreen
{
    public static SceneObject Build()
    {
        var page = Page("ShopScreen").Add(out ShopScreen screen).Add(out screen.coinReward).With(
            RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, 60).OnClick(screen, static s => s.OnBackButton()),
            Title("Coins").Term("Shop/Title").Pin(Align.Top, 0, 72),
            Scroll("Packs").Fill(0, 0, 200, 120).Get(out ScrollView packs),
            Row(Art(Icons.Info).Tinted(Leaf).Size(44, 44), Note("Toy money").Term("Store/Sheet/Message"))
                .AsRow(spacing: 12).Pin(Align.Bottom, 0, 48).Hidden().Get(out screen.toyMoneyNote),
            Card("Waiting").Size(216, 216).Pin(Align.Center).Get(out screen.waiting).With(Spinner().Size(96, 96).Pin(Align.Center)));
        screen.listContent = packs.Content!.Object;
        screen.listContent.AsColumn(spacing: 24).Padded(Edge, Edge, 24, 48);
        (screen.cellTemplate, screen.divider) = (ShopProductCell.Build(), Divider().Width(860));
        return page;
    }
}
