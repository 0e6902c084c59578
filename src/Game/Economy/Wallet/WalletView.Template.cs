using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Game;

public sealed partial class WalletView
{
    const float Away = 180, TopY = 66;

    static readonly Clip
        opening = new Clip("Open", 0.3f).Y("Purse", new(0, Away), new(0.2f, -10), new(0.3f, 0, Ease.InOutQuad)).Alpha("Price", new ClipKey(0, 0)),
        closing = new Clip("Close", 0.22f).Y("Purse", new ClipKey(0.22f, Away, Ease.InQuad)).Alpha("Price", new ClipKey(0.1f, 0)),
        collecting = new Clip("Collect", 0.22f)
            .Scale("Purse", new(0, 1), new(0.08f, 1.12f), new(0.22f, 1, Ease.InOutQuad)),
        priceChange = new Clip("PriceChange", 0.8f)
            .Scale("Purse", new(0, 1), new(0.08f, 0.94f), new(0.25f, 1, Ease.InOutQuad))
            .Alpha("Price", new(0, 0), new(0.12f, 1), new(0.6f, 1), new(0.8f, 0))
            .Y("Price", new(0, 20), new(0.2f, 0), new(0.55f, 0), new(0.8f, 24));

    public static SceneObject Build()
    {
        var root = Box("Wallet").Size(0, 0).Pin(Align.TopRight, Edge, TopY)
            .Add(out WalletView view).Add(out view.player).Add(out view.canvasGroup).Hidden();
        var purse = CoinsCurrencyDisplayer.BuildPurse().Pin(Align.TopRight);
        purse.GetAllInChildren<Image>(inactive: true)[0].TakesHits = true;
        view.coin = purse.Children[0];
        root.With(
            Box("Price").Size(0, 0).Pin(Align.TopRight, 0, -96).Add(out CanvasGroup _).With(
                Badge("-100").Pin(Align.TopRight).Get(out TextLabel price)),
            Box("Purse").Size(0, 0).Pin(Align.TopRight).With(purse, Sparks(24).Get(out view.coinParticles).Pin(Align.TopRight, 190, -38)));
        view.priceDisplayer = price.Object.Add<PlayOnPriceNotificationDisplayer>();
        purse.Add(out CorvantisButton press).With(Art(Icons.Plus, "Plus").Tinted(Leaf).Size(44, 44).Get(out view.plusButton));
        press.Clicked.Wire(view, static v => v.OpenShop());
        purse.Sounding(Sounds.Button);
        view.plusButton.SetActive(false);
        (view.player.Clips, view.coinParticles.StartSize) = ([opening, closing, collecting, priceChange], 30);
        return root;
    }
}
