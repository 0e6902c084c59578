/*
 * Plays whole games on a simulated host and checks what paying during one does to the coin
 * balance, the power-up charges and the current screen. Two helpers bring the player into the shop
 * with 50 coins, one from a lost journey level and one from a power-up button. The tests then buy
 * a pack, leave, or follow a link, and compare the balance with a sum worked out from the
 * constants. The video tests skip the shop and close a video instead. Host.Run or Host.Frame lets
 * the game react between an action and its check, so those calls cannot be moved freely.
 */
namespace Zorvane.Game.Tests;

/// <summary>What players pay for during a game with coins or videos: continuing it, and power-ups.</summary>
public sealed class InGamePurchaseTests : ShopTest
{
    /// <summary>
    /// Charged both for continuing a lost game and for power-up charges, so either test ends with
    /// 50 + 3500 - 100 = 3450 coins.
    /// </summary>
    const int Price = 100;
    /// <summary>
    /// Must stay below Price, otherwise the purchase succeeds at once and the shop does not open.
    /// </summary>
    const int TooFewCoins = 50;
    /// <summary>
    /// Has to match purchase_amount in PowerUpsForVideos; the purchase with coins is expected to
    /// bring the same number.
    /// </summary>
    const int BoughtCharges = 3;

    /// <summary>Lets players pay for power-ups in classic games with videos. They start without charges.</summary>
    const string PowerUpsForVideos = """
        { "power_up_config": {
            "modes_enabled": { "classic": true }, "purchase_type": "rewarded_ad",
            "power_ups": { "single_tile": { "initial_amount": 0, "purchase_amount": 3 } } } }
        """;

    static long Charges => Economy.GetItemAmount<PowerupDataSingleTile>();

    /// <summary>
    /// Looked up again at each use, so a game with power-up buttons must be open before this is
    /// read.
    /// </summary>
    static PowerUpButtonStates PowerUp => Scene.Find<PowerupButtonsContainer>()!.GetButton(PowerUpType.SingleTile);

    [Fact]
    public void A_lost_game_continues_after_buying_the_missing_coins_in_the_shop()
    {
        LoseGameWithTooFewCoinsAndOpenShop();
        BuyPack();
        Host.Run(10);

        // The price is taken without a second click on PlayOn: the purchase that led to the shop
        // goes through once the pack is credited.
        Assert.Equal(TooFewCoins + PackCoins - Price, Coins);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        // A successful move shows that the board accepts play again, which the type of the screen
        // alone would not.
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    [Fact]
    public void A_lost_game_stays_lost_if_the_player_leaves_the_shop_without_buying_coins()
    {
        LoseGameWithTooFewCoinsAndOpenShop();
        PressEscape();
        Host.Run(15);

        Assert.Equal(TooFewCoins, Coins);
        Assert.IsNotType<GameScreen>(RunningGame.CurrentScreen);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        AssertNothingFailed();
    }

    /// <summary>
    /// Leaves the player in the shop with 50 coins and a lost game waiting to be continued. The
    /// lost game must be given its 8 seconds before PlayOn is clicked.
    /// </summary>
    void LoseGameWithTooFewCoinsAndOpenShop()
    {
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);
        Assert.True(Player.Move());

        // The initial 200 coins would cover the price of 100, so the balance is lowered before the
        // game ends.
        Economy.DebugSetAmount<CoinsData>(TooFewCoins);
        Player.Game.DebugEndGame(win: false);
        Host.Run(8);

        Player.Click("PlayOn");
        Host.Run(2);
        Assert.IsType<ShopScreen>(RunningGame.CurrentScreen);
        Assert.False(Scene.Container.Resolve<WalletView>().canvasGroup.TakesHits);   // a click would open another shop
    }

    [Fact]
    public void At_weekends_continuing_costs_a_video_instead_of_coins()
    {
        DateTimeOffset saturday = new(2026, 6, 6, 9, 0, 0, TimeSpan.Zero);
        Restart(saturday);
        Program.Start();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(5);
        Assert.True(Player.Move());

        Player.Game.DebugEndGame(win: false);
        Host.Run(8);
        Player.Click("PlayOn");
        Host.Run(15);
        Player.Click("Continue");   // closes the video
        Host.Run(10);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.True(Player.Move());
        // The balance is still 200, so the video replaced the price instead of being added to it.
        Assert.Equal(InitialCoins, Coins);

        // Two days after Saturday is Monday, when the same configuration must ask for coins again.
        Restart(saturday.AddDays(2));
        Program.Start();
        Assert.Equal(PurchaseType.Coins, ZorvaneConfig.PlayOnConfig!.PurchaseType());
        AssertNothingFailed();
    }

    [Fact]
    public void Power_up_charges_can_be_bought_after_buying_coins_in_the_shop()
    {
        OpenShopForPowerUp();
        BuyPack();
        Host.Run(5);

        Assert.Equal(TooFewCoins + PackCoins - Price, Coins);
        Assert.Equal(BoughtCharges, Charges);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    /// <summary>The player receives enough coins for the power-up while the shop is open.</summary>
    [Fact]
    public void Leaving_the_shop_through_a_link_cancels_the_pending_power_up_purchase()
    {
        OpenShopForPowerUp();
        // Raises the balance to 50 + 500 = 550, more than the price of 100. The reinitialisation
        // makes the client learn of the grant, and the shop must still be open afterwards.
        Program.BuiltInServer.Grant("coins", 500);
        SDK.GameServer.ForceReinit();
        Host.Run(4);
        Assert.IsType<ShopScreen>(RunningGame.CurrentScreen);

        Host.OpenLink("https://zorvane.example/?action=daily");
        Host.Run(10);
        // Had the pending purchase survived the link, there would be 450 coins and 3 charges here.
        Assert.Equal(TooFewCoins + 500, Coins);
        Assert.Equal(0, Charges);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    /// <summary>Tries to buy charges of a power-up during a game with too few coins, which leads to the shop.</summary>
    void OpenShopForPowerUp()
    {
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);
        Economy.DebugSetAmount<CoinsData>(TooFewCoins);
        // Without charges, a click on the button leads to the purchase view that the next steps
        // need.
        Economy.DebugSetAmount<PowerupDataSingleTile>(0);
        Host.Run(1);

        Player.Click(PowerUp.Rectangle);
        Host.Run(1);
        Scene.Find<PowerupPurchaseView>()!.OnClickBuy();
        Host.Run(2);
        Assert.IsType<ShopScreen>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void Power_up_charges_can_be_paid_for_with_a_video_once_the_player_is_online()
    {
        SDK.RemoteConfig.SetLocalOverrides(PowerUpsForVideos);
        Program.Start();
        // The game opens offline and the connection returns later, so the button has to follow the
        // change rather than the state it was created in.
        Device.Network = Engine.Network.None;
        RunningGame.OpenClassic();
        Host.Run(5);
        Device.Network = Engine.Network.Local;
        Host.Frame();

        Player.Click(PowerUp.Rectangle);
        Host.Run(15);
        Player.Click("Continue");   // closes the video
        Host.Run(3);
        Assert.Equal(BoughtCharges, Charges);

        Device.Network = Engine.Network.None;
        Host.Frame();
        Assert.Equal($"{BoughtCharges}", PowerUp.counter.Text);   // they can still be used
        AssertNothingFailed();
    }

    [Fact]
    public void The_power_ups_of_a_closed_game_no_longer_react_to_the_connection()
    {
        SDK.RemoteConfig.SetLocalOverrides(PowerUpsForVideos);
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(5);

        var reactions = 0;
        var game = RunningGame.CurrentScreen.Object.Get<ContainerScope>()!;
        // Resolved while the game is still open, because CurrentScreen is a different screen once
        // Escape has closed it.
        game.Container!.Resolve<DisposableAdStateListener>().OnChange += () => reactions++;
        PressEscape(wait: 15);
        // Closing the game may itself change the state, so the count restarts and covers just the
        // change below.
        reactions = 0;
        // Inverting the value guarantees a change, whatever the connection state was.
        AdStateListener.InternetAvailable.Value = !AdStateListener.InternetAvailable.Value;
        Assert.Equal(0, reactions);
        AssertNothingFailed();
    }
}
