/*
 * Builds the shop's page and stores in ShopScreen the objects that it controls later. The packs'
 * card and the toy money note start hidden, until UpdateProductList has items that call for them.
 * The cell and the divider are only templates here; OnScreenLoading hands them to the list.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ShopScreen
{
    /// <summary>Fades in the card that contains the packs.</summary>
    static readonly Clip fadeIn = new Clip("Coming", 0.16f).Alpha("", new(0, 0), new(0.16f, 1));

    /// <summary>
    /// ResizePacks subtracts both spaces too. With an area 1200 high, three packs and dividers of
    /// 4, each pack gets (1200 - 24 - 48 - 8) / 3 = 373, which Resize limits to 316.
    /// </summary>
    const int SpaceAbovePacks = 24;
    const int SpaceBelowPacks = 48;

    public static SceneObject Build()
    {
        var page = Page("ShopScreen").Add(out ShopScreen screen).Add(out screen.coinReward);
        screen.cellTemplate = ShopProductCell.Build();
        screen.divider = Divider();

        var backButton = RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, 60)
            .OnClick(screen, static s => s.OnBackButton());
        var title = Title("Coins").Term("Shop/Title").Pin(Align.Top, 0, 72);
        var toyMoneyNote = Row(Art(Icons.Info).Tinted(Leaf).Size(44, 44), Note("Toy money").Term("Store/Sheet/Message"))
            .AsRow(spacing: 12).Pin(Align.Bottom, 0, 48).Hidden().Get(out screen.toyMoneyNote);
        var waiting = Card("Waiting").Size(216, 216).Pin(Align.Center)
            .Add(out StoreWaitingIndicator indicator).Add(out indicator.sign).Add(out GroupFadeLayer _)
            .Get(out screen.waiting)
            .With(Spinner().Size(96, 96).Pin(Align.Center));

        return page.With(backButton, title, BuildPacks(screen), toyMoneyNote, waiting);
    }

    /// <summary>Builds the scrollable card that contains the packs.</summary>
    static SceneObject BuildPacks(ShopScreen screen)
    {
        var card = Card("Sheet").AsColumn(spacing: 0, stretch: true).Padded(36, 36, 0, 0)
            .Add(out CanvasGroup _).Add(out GroupFadeLayer _).Add(out ClipPlayer player)
            .Hidden().Get(out screen.listContent);
        // Activating the card starts the fade, so UpdateProductList needs no call for it.
        player.PlayOnEnable = fadeIn;

        var packs = Scroll("Packs").Fill(0, 0, 200, 120).Get(out screen.packsArea).Get(out ScrollView scroll);
        scroll.Content!.Object.Padded(Edge, Edge, SpaceAbovePacks, SpaceBelowPacks).With(card);
        return packs;
    }
}
