using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Managers.Currency;

/// <summary>Displays the player's coins on a screen or in the wallet.</summary>
public sealed class CoinsCurrencyDisplayer : BaseEconomyItemNotificationDisplayer<CoinsData>
{
    public enum DisplayPlace { Lobby, Journey, CoinAwardsPopup, Shop }

    const int CoinsMaxValue = 100_000;

    public DisplayPlace displayPlace = DisplayPlace.Shop;
    /// <summary>The objects that are only visible while the coins are displayed.</summary>
    public UIStateBool viewEnabledState = [];

    LazyInject<ZorvaneShopManager> shop = null!;
    LazyInject<IRemoteConfig> remoteConfig = null!;
    LazyInject<IEconomyInitializeHelper> economySwitch = null!;
    LazyInject<WalletShowConditions> conditions = null!;
    LazyInject<LiveOpsInApps> inApps = null!;

    [Inject]
    void Construct(
        LazyInject<ZorvaneShopManager> shop,
        LazyInject<IRemoteConfig> remoteConfig,
        LazyInject<IEconomyInitializeHelper> economySwitch,
        LazyInject<WalletShowConditions> conditions,
        LazyInject<LiveOpsInApps> inApps)
    {
        this.shop = shop;
        this.remoteConfig = remoteConfig;
        this.economySwitch = economySwitch;
        this.conditions = conditions;
        this.inApps = inApps;
    }

    /// <summary>Builds the purse on a screen, with a plus button that opens the shop.</summary>
    public static SceneObject Build(DisplayPlace place)
    {
        var purse = BuildPurse(out var number, out var plus);
        var counter = Box("Coins").AsRow().Add(out CoinsCurrencyDisplayer coins).With(purse);
        plus.OnClick(coins, static c => c.OpenShop());
        coins.displayPlace = place;
        coins.valueLabel = number;
        coins.viewEnabledState = new() { { Bool.False }, { Bool.True, purse } };

        // Two additional coins indicate that the balance has reached MaxValue.
        var secondCoin = Art(Tiles.Coin, "More").Size(42, 42).Pin(Align.Center, -13, -8);
        var thirdCoin = Art(Tiles.Coin, "Most").Size(42, 42).Pin(Align.Center, 15, -7);
        purse.Children[0].With(secondCoin, thirdCoin);
        coins.maxValueState = new() { { Bool.False }, { Bool.True, secondCoin, thirdCoin } };
        return counter;
    }

    /// <summary>Builds a coin, a number that counts up and down, and a plus button with a large touch area.</summary>
    public static SceneObject BuildPurse(out CorvantisValueLabel number, out SceneObject plus)
    {
        plus = Raised(ButtonStyle.Leaf, "Plus").Size(52, 52 + ButtonStyle.Lip)
            .With(Art(Icons.Plus, "Icon").Tinted(Bright).Size(36, 36))
            .ExtendPressArea(left: 190, right: 36, above: 24, below: 24);

        var purse = Pill(Tiles.Coin, "0", "Purse").Padded(12, 24, 0, 0).Counting().Get(out number).With(plus);
        number.duration = 0.5f;
        return purse;
    }

    protected override int MaxValue => displayPlace == DisplayPlace.Shop ? base.MaxValue : CoinsMaxValue;

    /// <summary>Whether this purse belongs to a screen, not to the wallet, and is visible.</summary>
    public bool IsVisibleOnScreen =>
        displayPlace != DisplayPlace.Shop && valueLabel.Alive() && valueLabel.Object.ActiveInHierarchy;

    public void OpenShop() => shop.Value!.OpenShopPopup(
        SDK.Analytics.LastShownScreenName, gameType: ZorvaneAnalytics.TryGetLoggingGameMode());

    /// <summary>Fetches the shop's catalogue, because it may determine whether the coins are displayed.</summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        TaskExtensions.RunTask(inApps.Value!.FetchCatalog);
    }

    protected override void Subscribe()
    {
        base.Subscribe();
        economySwitch.Value!.RegisterEconomyActivatedHandler(UpdateViewState);
        conditions.Value!.Changed += UpdateViewState;
        UpdateViewState();
    }

    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        economySwitch.Value!.UnRegisterEconomyActivatedHandler(UpdateViewState);
        conditions.Value!.Changed -= UpdateViewState;
    }

    void UpdateViewState() => viewEnabledState.SetState(conditions.Value!.WalletAvailable && IsEnabledHere());

    /// <summary>Whether remote config enables the coins in this place.</summary>
    bool IsEnabledHere() => displayPlace switch
    {
        DisplayPlace.Lobby => remoteConfig.Value!.GetBool("show_purse_in_lobby"),
        DisplayPlace.Journey => remoteConfig.Value!.GetBool("show_purse_in_journey"),
        DisplayPlace.CoinAwardsPopup => !remoteConfig.Value!.GetBool("show_purse_in_journey"),
        _ => true,
    };
}
