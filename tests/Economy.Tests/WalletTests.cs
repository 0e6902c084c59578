/*
 * Runs the whole program in a test host and checks the wallet overlay together with the coins the
 * economy holds. Most tests start the program, show or hide the wallet through the displayer from
 * the scene's container, and then run the host for some seconds, because fading and coin flights
 * need frames to advance. The tests about earned coins begin with LoseGameAndOpenNext, which loses
 * a game, restarts and opens another, so that the reward is still in flight when it returns.
 * Wallet, View and Coins are looked up at each use, so they stay valid after a restart.
 */
using ViewType = Zorvane.Scripts.Managers.Currency.PlayOnPriceNotificationDisplayer.ViewType;

namespace Zorvane.Game.Tests;

/// <summary>The wallet, which appears above other screens when coins arrive or are spent.</summary>
public sealed class WalletTests : GameTest
{
    /// <summary>
    /// The balance with the economy activated and no reward credited yet; a lost game brings it to
    /// 200 + 50 = 250.
    /// </summary>
    const int InitialCoins = 200;
    const int CoinsForLostGame = 50;

    /// <summary>
    /// Reads what the economy holds and not what a label shows, so it remains 200 while coins are
    /// in flight.
    /// </summary>
    static long Coins => SingleInstance<EconomyManager>.Instance!.GetItemAmount<CoinsData>();

    static IWalletDisplayer Wallet => Scene.Container.Resolve<IWalletDisplayer>();
    static WalletView View => Scene.Container.Resolve<WalletView>();
    static float Opacity => View.walletScreenAnimator.Get<CanvasGroup>()!.Alpha;
    /// <summary>
    /// Needs both conditions, since an active object may be fully transparent. A half-finished fade
    /// counts as visible.
    /// </summary>
    static bool IsVisible => View.Object.ActiveInHierarchy && Opacity > 0;

    /// <summary>
    /// Users are told apart by the key they pass. With a mere counter, two shows and two hides by
    /// the shop would give 2 - 2 = 0 and take the wallet away from the popup.
    /// </summary>
    [Fact]
    public void The_wallet_stays_visible_until_all_its_users_hide_it()
    {
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);

        Wallet.ShowWallet("shop");
        Host.Run(0.5);
        Assert.True(IsVisible);

        Wallet.ShowWallet("popup");
        Wallet.HideWallet("shop");
        Wallet.HideWallet("shop");   // hides it only for the shop, even twice
        Host.Run(0.5);
        Assert.True(IsVisible);

        Wallet.HideWallet("popup");
        Host.Run(0.5);
        Assert.False(IsVisible);
    }

    /// <summary>
    /// The checks directly after a call run no frame in between, so the block has to start within
    /// ShowWallet or HideWallet itself. Half a second later the fade must be over and input enabled
    /// again.
    /// </summary>
    [Fact]
    public void Input_is_blocked_only_while_the_wallet_appears_or_disappears()
    {
        Program.Start();
        var navigation = ZorvaneNavigation.Instance!;
        RunningGame.OpenClassic();
        Host.Run(3);

        Wallet.ShowWallet("shop");
        Assert.False(navigation.InputEnabled);
        Host.Run(0.5);
        Assert.True(navigation.InputEnabled);

        Wallet.ShowWallet("popup");   // it is already visible
        Assert.True(navigation.InputEnabled);

        Wallet.HideWallet("shop");
        Wallet.HideWallet("popup");
        Assert.False(navigation.InputEnabled);
        Host.Run(0.5);
        Assert.True(navigation.InputEnabled);
    }

    /// <summary>One reward popup closes and the next one opens.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_wallet_is_visible_if_it_is_shown_again_right_after_being_hidden(bool inGame)
    {
        Program.Start();
        if (inGame) RunningGame.OpenClassic();
        Host.Run(3);

        Wallet.ShowWallet("first popup");
        Host.Run(1);
        Wallet.HideWallet("first popup");
        // No frame runs between hiding and showing, so the fade-out has only just begun. If it
        // were left running, the opacity could end below the 1 that is expected here.
        Wallet.ShowWallet("next popup");
        Host.Run(1);
        Assert.Equal(1, Opacity);
    }

    [Fact]
    public void The_target_of_flying_coins_moves_to_the_wallet_once_it_is_visible()
    {
        Program.Start();
        var wallet = View;   // exists before it is shown
        var target = SceneObject.Create("Target").Add<NoWalletAttractor>();
        // Gives the component a frame in which it could move while the wallet is hidden; without
        // it the next check would prove nothing.
        Host.Frame();
        Assert.Equal(default, target.Rectangle.WorldPosition);

        Wallet.ShowWallet(this);
        Host.Run(1);
        Assert.Equal(wallet.coin.Rectangle.WorldCenter, target.Rectangle.WorldPosition);
    }

    [Fact]
    public void Spent_and_earned_coins_are_shown_with_their_sign()
    {
        Program.Start();
        Wallet.ShowWallet(this);

        AssertShows("-1,500", ViewType.Subtract);
        AssertShows("+1,500", ViewType.Add);

        // Starts the animation without awaiting it and looks at the labels 0.2 seconds later.
        // Exactly one label may be active, so a leftover of the previous price beside the new one
        // fails the test too.
        void AssertShows(string price, ViewType type)
        {
            Wallet.SetPriceDisplayed(1500, type, animate: true, incremental: false);
            Host.Run(0.2);
            var labels = View.playOnPriceNotificationDisplayer.GetAllInChildren<TextLabel>();
            Assert.Equal(price, Assert.Single(labels, static label => label.Object.ActiveInHierarchy).Text);
        }
    }

    [Fact]
    public void The_arrival_of_coins_ends_the_animation_of_a_payment()
    {
        Program.Start();
        Wallet.ShowWallet(this);
        Host.Run(0.5);

        var payment = Wallet.SetPriceDisplayed(100, ViewType.Subtract, animate: true, incremental: false);
        Host.Run(0.2);
        // Shows that the payment would still be running, so that its completion below can only
        // come from CollectCoinsAnimation, which must end it at once, without another frame.
        Assert.False(payment.IsCompleted);

        Wallet.CollectCoinsAnimation();
        Assert.True(payment.IsCompleted);
    }

    [Fact]
    public void Overlapping_coin_animations_all_complete()
    {
        Program.Start();
        Wallet.ShowWallet(this);

        // Two gains start together and a third joins 0.3 seconds later. A newer animation may not
        // leave the task of an older one pending, or code that awaits it would hang.
        List<Task> gains = [ShowGain(), ShowGain()];
        Host.Run(0.3);
        gains.Add(ShowGain());
        Host.Run(2);
        Assert.All(gains, static gain => Assert.True(gain.IsCompleted));

        static Task ShowGain() => Wallet.SetPriceDisplayed(10, ViewType.Add, animate: false, incremental: true);
    }

    [Fact]
    public void The_wallet_exactly_covers_the_coin_display_of_the_screen()
    {
        SDK.RemoteConfig.SetLocalOverrides("""{ "show_purse_in_journey": false }""");   // no effect elsewhere
        Program.Start();
        Host.Run(1);
        Wallet.ShowWallet(this);
        // One frame only: the wallet must be in place from the start and not slide there.
        Host.Frame();
        AssertWalletCoversCoinDisplay();
    }

    [Fact]
    public void The_coins_for_a_finished_game_arrive_when_the_next_one_opens()
    {
        // Returns a second into the next game, when the coins are neither credited nor lost and
        // input is still blocked.
        LoseGameAndOpenNext();
        Assert.Equal(InitialCoins, Coins);
        Assert.False(ZorvaneNavigation.Instance!.InputEnabled);

        Host.Run(4);
        Assert.Equal(InitialCoins + CoinsForLostGame, Coins);
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    /// <summary>A low window has no room for the wallet below the menu button.</summary>
    [Theory, InlineData(960), InlineData(720)]
    public void The_wallet_appears_in_the_next_game_without_covering_its_board(int windowHeight)
    {
        // Looks after 0.1 seconds, when the wallet must still be hidden, and again after 0.1 + 0.9
        // = 1 second, when it must be there.
        LoseGameAndOpenNext(windowHeight, wait: 0.1);
        Assert.False(View.Object.ActiveInHierarchy, "The wallet appears before the lobby is gone");

        Host.Run(0.9);
        Assert.True(View.Object.ActiveInHierarchy);
        var wallet = View.GetInChildren<CoinsCurrencyDisplayer>()!.Rectangle.WorldArea();
        Assert.False(wallet.Overlaps(Scene.Find<GameScreen>()!.Board.WorldArea()));
    }

    [Fact]
    public void Coins_in_flight_when_the_program_is_killed_arrive_in_the_next_game()
    {
        LoseGameAndOpenNext();
        // Restarts a second time, now in mid-flight. The reward has to survive this and be
        // credited once: 250 at the end, not 200 (lost) or 300 (paid twice).
        Restart();
        Program.Start();
        Assert.Equal(InitialCoins, Coins);

        RunningGame.OpenClassic();
        Host.Run(5);
        Assert.Equal(InitialCoins + CoinsForLostGame, Coins);
    }

    /// <summary>The wallet covers the lobby's coin display, so that only one of them is visible.</summary>
    [Theory, InlineData(LobbyScreen.Home), InlineData(LobbyScreen.Daily)]
    public void Coins_in_flight_when_the_lobby_opens_reach_its_coin_display(LobbyScreen tab)
    {
        LoseGameAndOpenNext();
        ZorvaneNavigation.Instance!.PushLobby(fade: false, tab, animated: true, source: "", skipPopups: false);
        Host.Run(0.3);   // before the arriving coins animate the wallet
        AssertWalletCoversCoinDisplay();

        Host.Run(4);
        Assert.Equal(InitialCoins + CoinsForLostGame, Coins);
    }

    /// <summary>
    /// Loses a game that the player had left for the lobby in between. Restarts and opens the next game, where the
    /// coins are in flight after a second.
    /// </summary>
    void LoseGameAndOpenNext(int windowHeight = 960, double wait = 1)
    {
        Program.Start();
        Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();
        RunningGame.OpenClassic();
        Host.Run(3);
        Assert.True(Player.Move());
        PressEscape();
        Player.Click("Play");
        Player.Game.DebugEndGame(win: false);
        Host.Run(8);

        Restart();
        // Resizes before the start, so that the program has this window height from its first
        // frame.
        Host.Resize(540, windowHeight);
        Program.Start();
        // Neither the loss nor the restart may credit the reward; the tests rely on it still being
        // pending here.
        Assert.Equal(InitialCoins, Coins);

        RunningGame.OpenClassic();
        Host.Run(wait);
    }

    /// <summary>
    /// Compares the positions of the two value labels, as these would visibly jump. The distance
    /// must stay below one pixel: an offset of (0.5, 0.5) has length 0.71 and passes, (1, 0) fails.
    /// </summary>
    static void AssertWalletCoversCoinDisplay()
    {
        var purse = Assert.Single(Scene.FindAll<CoinsCurrencyDisplayer>(), static purse => purse.IsVisibleOnScreen);
        var wallet = View.GetInChildren<CoinsCurrencyDisplayer>()!;
        var distance = Pixel.Of(wallet.valueLabel!.Rectangle) - Pixel.Of(purse.valueLabel!.Rectangle);
        Assert.InRange(distance.Length(), 0, 0.99f);
    }
}
