/*
 * Checks that coins and power-up tokens are neither lost nor credited twice, and that the wallet
 * shows them properly. A typical test starts the program, lets time pass with Host.Run, breaks
 * something and calls Restart, which stands for a kill, before it compares the amounts in
 * EconomyManager. A new player owns 200 coins, the base of the sums below. Obstacles on disk must
 * be in place before a save is attempted and gone before the launch that has to recover.
 * OpenGameWithPendingCoins and AssertWalletCoversCoinDisplay hold steps that several tests share.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;
using ViewType = Zorvane.Scripts.Managers.Currency.PlayOnPriceNotificationDisplayer.ViewType;

namespace Zorvane.Game.Tests;

public sealed class EconomyTests : GameTest
{
    /// <summary>Set ZORVANE_TEST_KILLS for a longer run.</summary>
    static int Kills => int.TryParse(Environment.GetEnvironmentVariable("ZORVANE_TEST_KILLS"), out var n) ? n : 10;

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    static long Coins => Economy.GetItemAmount<CoinsData>();

    /// <summary>Includes gifts that the lobby has not announced yet.</summary>
    static long AllCoins => Economy.GetItemAmount<CoinsData>(includePending: true);

    static void Activate() => Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();

    /// <summary>
    /// The query is turned into an array before the events are cleared; evaluated lazily, it would
    /// find an empty list. A call therefore returns what was logged since the last clearing.
    /// </summary>
    IEnumerable<string> TakeTransactions()
    {
        var transactions = Events
            .Where(static e => e.Name is "Currency_Transaction" or "Item_Transaction")
            .Select(static e => $"{e.Name} {e.Event.ArgumentValue}")
            .ToArray();
        Events.Clear();
        return transactions;
    }

    [Fact]
    public void The_inventory_stays_consistent_whenever_the_program_is_killed()
    {
        // The spending processes share this one folder, so each kill hits books that earlier kills
        // have left behind. The fixed seed repeats the same sequence of delays, from 0 to 24 ms,
        // though what a kill interrupts still depends on the speed of the process.
        var root = Directory.CreateTempSubdirectory("zorvane-books-").FullName;
        var random = new Random(1);
        long last = 0;
        for (var kill = 0; kill < Kills; kill++)
        {
            using (var spender = SpendingProcess.Start(root))
            {
                // Waits for the first line of output, so that the delay is counted from a process
                // that is already running rather than from its launch.
                spender.StandardOutput.ReadLine();
                Thread.Sleep(random.Next(25));
                spender.Kill();
                spender.WaitForExit();
            }

            Restart();
            // The folder in use must be closed before the one of the killed process can be opened
            // in its place.
            Folders.Close();
            Assert.True(Folders.TryOpen(root));

            var economy = SpendingProcess.Open();
            var file = SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNamePendingRewards);
            var pendingRewards = JObject.Parse(File.ReadAllText(file));
            // The id counter serves as the number of grants. The books balance if coins and tokens
            // add up to it: with a counter of 12, for example, 9 coins and 3 tokens pass, while 9
            // and 2 mean that an item was lost. The counter may not fall below its value after the
            // previous kill.
            var grants = (long)pendingRewards.SelectToken("value.rewardIdProvider.id")!;
            var coins = economy.GetItemAmount<CoinsData>(includePending: true);
            Assert.Equal(grants, coins + economy.GetItemAmount<RotatePowerUpData>());
            Assert.True(grants >= last);

            last = grants;
            // Releases the folder for the next spending process.
            Folders.Close();
        }

        // Without this, a run in which no process ever granted anything would pass with 0 = 0.
        Assert.True(last > 0);
        Directory.Delete(root, recursive: true);
    }

    [Fact]
    public void New_players_receive_their_initial_rewards_once_even_if_the_program_is_killed_while_saving()
    {
        Program.Start();
        Assert.Equal(200, Coins);
        Assert.Equal("200", Assert.Single(Events, static e => e.Name == "Currency_Transaction").Event.ArgumentValue);
        AssertNothingFailed();

        // An initial amount that is only configured later is credited then. Folders in place of the inventory stop the
        // save halfway.
        var inventory = SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory);
        string[] copies = [inventory, DocumentBackups.PathOf(inventory)];
        foreach (var copy in copies)
        {
            File.Delete(copy);
            Directory.CreateDirectory(Path.Combine(copy, "in the way"));
        }
        // An amount of 0 must not count as received, or the 5 tokens on the next line would be
        // refused.
        Economy.GiveInitialReward(RewardType.Rotate, 0);
        Economy.GiveInitialReward(RewardType.Rotate, 5);
        Assert.Equal(5, Economy.GetItemAmount<RotatePowerUpData>());
        Host.Run(0.1);
        // The save has to be attempted while the folders are still in the way, so the test waits
        // for the queue before it restarts.
        DiskQueue.FlushAsync().Wait();

        Restart();
        foreach (var copy in copies) Directory.Delete(copy, recursive: true);
        Prefs.Delete("EconomyInitialReward_Coins");   // as if the program was killed before saving the preferences
        Program.Start();
        // The missing preference makes the coins look unpaid, yet the sum stays at 200 instead of
        // 400, and the 5 tokens are there although the inventory could not be written.
        Assert.Equal((200, 5), (Coins, Economy.GetItemAmount<RotatePowerUpData>()));
    }

    [Fact]
    public void Server_gifts_are_credited_once_even_if_they_cannot_be_confirmed()
    {
        Program.Start();
        Program.BuiltInServer.Grant("coins", 500);
        Program.BuiltInServer.Grant("coins", 100);
        Program.BuiltInServer.Grant("rotate_tokens", 3);
        Program.BuiltInServer.Grant("gems", 5);

        // The server keeps offering gifts whose consumption it has not heard of, and the loop also
        // deletes the local list of consumed ids. The gifts are thus offered afresh at both
        // launches, but the coins must come to 200 + 500 + 100 = 800.
        Program.Proxy.Interceptor = Faults.ForPath("/consume", Faults.Unreachable);
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Prefs.Delete("QRV_RewadsManager_ConsumedIds");
            Program.Start();
            Host.Run(3);
        }

        Economy.CollectAllPendingIds();
        Assert.Equal((800, 3), (Coins, Economy.GetItemAmount<RotatePowerUpData>()));
        Assert.Equal("600", Prefs.GetString("Reward_Amount"));   // the popup mentions only coins
    }

    /// <summary>
    /// The preferences, which mark the coins as received, are saved, but not the inventory. Then the program is killed.
    /// </summary>
    [Theory]
    [InlineData("EconomyInitialReward_Coins", 200)]
    [InlineData("QRV_RewadsManager_ConsumedIds", 300)]
    public void New_coins_survive_a_kill_before_the_inventory_is_saved(string receipt, int coins)
    {
        // The gift case needs an earlier launch: its 200 initial coins are settled there, and the
        // 100 are granted afterwards, so that they arrive in the launch under test. In the other
        // case, the launch under test is the player's first.
        if (coins > 200)
        {
            Program.Start();
            Program.BuiltInServer.Grant("coins", 100);
            Restart();
        }

        var inventory = SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory);
        var obstacle = Directory.CreateDirectory(inventory + ".temp");
        Program.Load();
        // The two receipts differ in form: the initial reward is marked with the number 1,
        // consumed gifts with a list whose empty form has two characters. Anything longer holds an
        // id.
        WaitFor(() => Prefs.GetInt(receipt) == 1 || Prefs.GetString(receipt).Length > "[]".Length);
        // The preferences go to disk while the folder at the .temp path keeps the inventory from
        // being saved, which leaves a receipt without its coins.
        Prefs.SaveSoon();
        DiskQueue.FlushAsync().Wait();

        Restart();
        obstacle.Delete();
        Program.Start();
        Host.Run(1);
        Assert.Equal(coins, AllCoins);
    }

    /// <summary>
    /// The program is killed before it can confirm the first gift to the server. At the next launch, the inventory with
    /// the second gift cannot be saved. Then the program is killed again.
    /// </summary>
    [Fact]
    public void Gifts_are_confirmed_to_the_server_only_after_they_are_saved()
    {
        Program.Start();
        Program.BuiltInServer.Grant("coins", 100);
        // The gift of 100 is credited in the next launch, but its confirmation fails, so the
        // server still holds it as unconsumed.
        Program.Proxy.Interceptor = Faults.ForPath("/consume", Faults.Unreachable);

        Restart();
        Program.Start();
        Host.Run(1);

        Program.BuiltInServer.Grant("coins", 50);
        Program.Proxy.Interceptor = null;
        Restart();
        // Without the list of consumed ids, the game meets the first gift again together with the
        // second. The total must be 200 + 100 + 50 = 350, first in memory and then, after another
        // kill, from what was saved or is offered again.
        Prefs.Delete("QRV_RewadsManager_ConsumedIds");
        var inventory = SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory);
        var obstacle = Directory.CreateDirectory(inventory + ".temp");

        Program.Start();
        Host.Run(1);
        Assert.Equal(350, AllCoins);

        Restart();
        obstacle.Delete();
        Program.Start();
        Host.Run(1);
        Assert.Equal(350, AllCoins);

        // An empty list means that no confirmation is outstanding. The server is asked after that,
        // since it would still offer a gift whose confirmation is on its way.
        WaitFor(static () => Prefs.GetString("QRV_RewadsManager_ConsumedIds") == "[]");
        var offered = Finish(SDK.GameServer.Call<UnconsumedRequest, UnconsumedResponse>("/rewards/unconsumed", new()));
        Assert.Empty(offered.Data!.Items);
    }

    [Fact]
    public void The_coins_for_a_finished_game_are_paid_when_the_next_one_opens()
    {
        OpenGameWithPendingCoins(windowHeight: 720);
        // Input is locked while the coins fly, and the balance goes from 200 to 250 when they are
        // paid, not at the start of the animation.
        Assert.False(ZorvaneNavigation.Instance!.InputEnabled);
        Assert.Equal(200, Coins);

        Host.Run(4);
        Assert.Equal(250, Coins);
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    [Fact]
    public void Coins_in_flight_when_the_program_is_killed_are_paid_with_the_next_game()
    {
        OpenGameWithPendingCoins();
        Restart();
        Program.Start();
        // The restart leaves the 50 coins pending: a launch alone does not pay them, opening the
        // next classic game does.
        Assert.Equal(200, Coins);

        RunningGame.OpenClassic();
        Host.Run(5);
        Assert.Equal(250, Coins);
    }

    /// <summary>
    /// The wallet must cover the lobby's coin display, so that only one of them is visible, and no coin may be lost.
    /// </summary>
    [Theory, InlineData(LobbyScreen.Home), InlineData(LobbyScreen.Daily)]
    public void Coins_in_flight_when_the_lobby_opens_reach_its_coin_display(LobbyScreen tab)
    {
        OpenGameWithPendingCoins();
        ZorvaneNavigation.Instance!.PushLobby(fade: false, tab, animated: true, source: "", skipPopups: false);
        Host.Run(0.3);   // before the arriving coins animate the wallet
        AssertWalletCoversCoinDisplay();

        Host.Run(4);
        Assert.Equal(250, Coins);
    }

    /// <summary>The coins stay pending until the next game of the mode. Later results do not replace them.</summary>
    [Fact]
    public void Each_result_earns_its_configured_coins()
    {
        // Nine different amounts make the list of earnings show which key was used for which
        // result.
        SDK.RemoteConfig.SetLocalOverrides("""
            { "coin_reward_for_classic_no_high_score": 1, "coin_reward_for_classic_daily_high_score": 2,
              "coin_reward_for_classic_weekly_high_score": 3, "coin_reward_for_classic_monthly_high_score": 4,
              "coin_reward_for_classic_yearly_high_score": 5, "coin_reward_for_classic_all_time_high_score": 6,
              "coin_reward_for_dc_win": 7, "coin_reward_for_journey_win": 8, "coin_reward_for_journey_lose": 9 }
            """);

        Program.Start();
        Activate();
        RunningGame.OpenClassic();
        Host.Run(1);

        var game = Player.Game;
        var moment = GameRewardsController.GetCoinsRewardMoment();
        List<long> earned = [];

        foreach (var best in Enum.GetValues<ScoreInfo.ScoreType>())
        {
            // The bound skips enum values above AllTime. The six results up to it, in enum order,
            // earn 1 to 6.
            if (best <= ScoreInfo.ScoreType.AllTime) Earn(GameLogic.GameMode.Classic, GameEndReason.Lose, best);
        }
        // No amount is configured here for a lost daily challenge, so it leaves nothing pending,
        // and the win after it earns its 7.
        game.GameRewardsController.AddPendingGameModeReward(
            GameLogic.GameMode.DailyChallenge, new(game, GameEndReason.Lose), moment);
        Assert.Empty(game.GameRewardsController.PreparePendingGameModeReward(GameLogic.GameMode.DailyChallenge));
        Earn(GameLogic.GameMode.DailyChallenge, GameEndReason.Win);
        Earn(GameLogic.GameMode.Journey, GameEndReason.Win);
        Earn(GameLogic.GameMode.Journey, GameEndReason.Lose);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9], earned);

        void Earn(GameLogic.GameMode mode, GameEndReason end, ScoreInfo.ScoreType best = ScoreInfo.ScoreType.None)
        {
            var rewards = game.GameRewardsController;
            (GameEndReason, ScoreInfo.ScoreType)[] results =
            [
                (end, best),
                (GameEndReason.Lose, ScoreInfo.ScoreType.None),
                (GameEndReason.Win, ScoreInfo.ScoreType.AllTime),
            ];
            foreach (var (reason, beaten) in results)
            {
                // The result is built from the game and a reason alone, so the beaten score has to
                // be set on the game first.
                game.scoringController.LastBeatenScoreType = beaten;
                rewards.AddPendingGameModeReward(mode, new(game, reason), moment);
            }

            rewards.PreparePendingGameModeReward(mode);   // as if the program was killed before paying them
            earned.Add(Assert.Single(rewards.PreparePendingGameModeReward(mode)).Amount);
            // Clears the pending reward, since the next call for the same mode would otherwise get
            // this one back.
            rewards.CollectGameModeReward(mode);
        }
    }

    /// <summary>Loses a game after leaving and continuing it, and opens the next one after a restart.</summary>
    void OpenGameWithPendingCoins(int windowHeight = 960)
    {
        Program.Start();
        Activate();
        RunningGame.OpenClassic();
        Host.Run(3);
        Assert.True(Player.Move());
        PressEscape();
        Player.Click("Play");
        Player.Game.DebugEndGame(win: false);
        Host.Run(8);

        Restart();
        Host.Resize(540, windowHeight);
        Program.Start();
        // The reward for the lost game is still pending, so the balance shows the initial 200
        // alone.
        Assert.Equal(200, Coins);

        RunningGame.OpenClassic();
        Host.Run(0.1);
        var wallet = Scene.Container.Resolve<WalletView>();
        Assert.False(wallet.Object.ActiveInHierarchy, "The wallet appears before the lobby is gone");
        Host.Run(0.9);
        Assert.True(wallet.Object.ActiveInHierarchy);
        // Callers can pass a lower window height, as the wallet then has less room next to the
        // board.
        var purse = wallet.GetInChildren<CoinsCurrencyDisplayer>()!.Rectangle.WorldArea();
        Assert.False(purse.Overlaps(Scene.Find<GameScreen>()!.Board.WorldArea()), "The wallet covers the board");
    }

    [Fact]
    public void The_target_of_flying_coins_moves_to_the_wallet_once_it_is_visible()
    {
        Program.Start();
        var view = Scene.Container.Resolve<WalletView>();
        var anchor = SceneObject.Create("Anchor").Add<NoWalletAttractor>();

        Host.Frame();
        // As long as the wallet is hidden, the anchor stays at its default position.
        Assert.Equal(default, anchor.Rectangle.WorldPosition);

        Scene.Container.Resolve<IWalletDisplayer>().ShowWallet(this);
        Host.Run(1);
        Assert.Equal(view.coin.Rectangle.WorldCenter, anchor.Rectangle.WorldPosition);
    }

    [Fact]
    public void The_wallet_stays_visible_until_all_its_users_hide_it()
    {
        Program.Start();
        var wallet = Scene.Container.Resolve<IWalletDisplayer>();
        var view = Scene.Container.Resolve<WalletView>();
        var navigation = ZorvaneNavigation.Instance!;
        object shop = new();
        object popup = new();

        RunningGame.OpenClassic();
        Host.Run(3);

        wallet.ShowWallet(shop);
        // Input is locked while the wallet appears and is released within half a second. A further
        // user of a visible wallet does not lock it again.
        Assert.False(navigation.InputEnabled);
        Host.Run(0.5);
        Assert.True(IsThere() && navigation.InputEnabled);

        wallet.ShowWallet(popup);
        Assert.True(navigation.InputEnabled);
        // The second call by the same user has no effect on the popup's claim. Users are told
        // apart by object; a plain counter would reach zero here and hide the wallet too early.
        wallet.HideWallet(shop);
        wallet.HideWallet(shop);
        Host.Run(0.5);
        Assert.True(IsThere());

        var paid = wallet.SetPriceDisplayed(100, ViewType.Subtract, animate: true, incremental: false);
        Host.Run(0.2);
        Assert.False(paid.IsCompleted);
        // Ends the running animation at once: its task is complete without another frame.
        wallet.CollectCoinsAnimation();
        Assert.True(paid.IsCompleted);

        wallet.HideWallet(popup);
        Host.Run(0.5);
        Assert.True(!IsThere() && navigation.InputEnabled);

        // An active object can still be faded out, so the alpha counts as well.
        bool IsThere() => view.Object.ActiveInHierarchy && view.walletScreenAnimator.Get<CanvasGroup>()!.Alpha > 0;
    }

    /// <summary>One reward popup closes and the next one opens.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_wallet_is_visible_if_it_is_shown_again_right_after_being_hidden(bool inGame)
    {
        Program.Start();
        if (inGame) RunningGame.OpenClassic();
        Host.Run(3);

        var wallet = Scene.Container.Resolve<IWalletDisplayer>();
        object first = new();
        object next = new();

        wallet.ShowWallet(first);
        Host.Run(1);
        wallet.HideWallet(first);
        // The wallet is shown in the same frame in which it is hidden, so the fade-out for the
        // first user must not win over the second.
        wallet.ShowWallet(next);
        Host.Run(1);
        Assert.Equal(1, Scene.Container.Resolve<WalletView>().walletScreenAnimator.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Overlapping_coin_animations_all_complete()
    {
        Program.Start();
        var wallet = Scene.Container.Resolve<IWalletDisplayer>();
        wallet.ShowWallet(this);

        // Two gains start together and the third joins 0.3 seconds later. A caller may wait for
        // the task it got, so a newer animation must not leave an older task unfinished.
        List<Task> gains = [ShowGain(), ShowGain()];
        Host.Run(0.3);
        gains.Add(ShowGain());
        Host.Run(2);
        Assert.All(gains, static gain => Assert.True(gain.IsCompleted));

        Task ShowGain() => wallet.SetPriceDisplayed(10, ViewType.Add, animate: false, incremental: true);
    }

    [Fact]
    public void The_wallet_exactly_covers_the_coin_display_of_the_screen()
    {
        SDK.RemoteConfig.SetLocalOverrides("""{ "show_purse_in_journey": false }""");   // no effect elsewhere
        Program.Start();
        Host.Run(1);
        Scene.Container.Resolve<IWalletDisplayer>().ShowWallet(this);
        Host.Frame();
        AssertWalletCoversCoinDisplay();
    }

    static void AssertWalletCoversCoinDisplay()
    {
        // Exactly one coin display may be visible. The comparison uses the number labels in
        // pixels, and a difference below one pixel counts as covered.
        var purse = Assert.Single(Scene.FindAll<CoinsCurrencyDisplayer>(), static purse => purse.IsVisibleOnScreen);
        var wallet = Scene.Container.Resolve<WalletView>().GetInChildren<CoinsCurrencyDisplayer>()!;
        var distance = Pixel.Of(wallet.valueLabel!.Rectangle) - Pixel.Of(purse.valueLabel!.Rectangle);
        Assert.True(distance.Length() < 1);
    }

    [Fact]
    public void Spent_and_earned_coins_are_shown_with_their_sign()
    {
        Program.Start();
        var wallet = Scene.Container.Resolve<IWalletDisplayer>();
        var prices = Scene.Container.Resolve<WalletView>().playOnPriceNotificationDisplayer;
        wallet.ShowWallet(this);

        AssertShows("-1,500", ViewType.Subtract);
        AssertShows("+1,500", ViewType.Add);

        void AssertShows(string price, ViewType type)
        {
            // The returned task is not awaited, so the second price arrives 0.2 seconds into the
            // first. Just one label may be active then, the one with the new sign.
            wallet.SetPriceDisplayed(1500, type, animate: true, incremental: false);
            Host.Run(0.2);
            var labels = prices.GetAllInChildren<TextLabel>();
            Assert.Equal(price, Assert.Single(labels, static label => label.Object.ActiveInHierarchy).Text);
        }
    }

    [Fact]
    public void Activating_the_economy_shows_the_coins_and_notifies_each_handler_once()
    {
        Program.Start();
        var economy = Scene.Container.Resolve<IEconomyInitializeHelper>();
        // The preference is cleared before Initialize runs, and a new lobby screen is opened
        // afterwards, to get a game whose economy is not active.
        PrefsEx.SetBool("EconomyActivated", false);
        economy.Initialize();
        ZorvaneNavigation.Instance!.PushLobby(fade: false, LobbyScreen.Classic, animated: false, "", skipPopups: true);
        Host.Run(1);
        Assert.DoesNotContain(Scene.FindAll<CoinsCurrencyDisplayer>(), static purse => purse.IsVisibleOnScreen);

        var calls = 0;
        economy.RegisterEconomyActivatedHandler(() => calls++);
        Assert.False(Economy.RewardPlaceConfigured(EconomyManager.RewardPlace.DailyChallengeWin));

        // The second activation has no effect, so the handler is counted once. A handler
        // registered after activation is called on the spot, which gives 2.
        economy.ActivateEconomy();
        economy.ActivateEconomy();
        Assert.Equal(1, calls);
        Assert.Contains(Scene.FindAll<CoinsCurrencyDisplayer>(), static purse => purse.IsVisibleOnScreen);
        Assert.True(Economy.RewardPlaceConfigured(EconomyManager.RewardPlace.DailyChallengeWin));

        economy.RegisterEconomyActivatedHandler(() => calls++);
        Assert.Equal(2, calls);
    }

    [Theory]
    [InlineData(2, RewardAmountType.Small)]
    [InlineData(20, RewardAmountType.Medium)]
    [InlineData(50, RewardAmountType.Big)]
    public void The_size_of_a_reward_is_relative_to_the_configured_rewards_of_its_kind(int coins, RewardAmountType size)
    {
        Program.Start();
        Activate();
        // For coins, 2, 20 and 50 fall into different sizes, while the same amounts of tokens are
        // all medium.
        Assert.Equal(size, Economy.GetRewardAmountType(new CoinsData(coins)));
        Assert.Equal(RewardAmountType.Medium, Economy.GetRewardAmountType(new RotatePowerUpData(coins)));
    }

    [Fact]
    public void Coins_are_capped_and_tokens_are_not()
    {
        Program.Start();
        // 200 + int.MaxValue would exceed the cap, so the coins stop at 2,147,483,647. The tokens
        // pass that value with the 10 added last. The L makes the expected sum a long, as an int
        // would overflow.
        Economy.StoreReward(new CoinsData(int.MaxValue), "test");
        Economy.StoreReward(new RotatePowerUpData(int.MaxValue), "test");
        Economy.StoreReward(new RotatePowerUpData(10), "test");
        Assert.Equal((int.MaxValue, int.MaxValue + 10L), (Coins, Economy.GetItemAmount<RotatePowerUpData>()));
    }

    [Fact]
    public void Level_rewards_of_the_same_type_are_added_up()
    {
        Program.Start();
        Activate();

        // The two coin entries become one reward of 5 + 7 = 12 in the place of the first. The type
        // row_clear becomes Arrow, and submarines, which match no reward, are left out.
        LevelReward[] rewards =
        [
            new() { Type = "coins", Amount = 5 },
            new() { Type = "row_clear", Amount = 1 },
            new() { Type = "coins", Amount = 7 },
            new() { Type = "submarines", Amount = 3 },
        ];
        var created = new ProgressionEventRewardFactory(rewards).CreateRewards();

        Assert.Equal(
            [(RewardType.Coins, 12), (RewardType.Arrow, 1)],
            created.Select(static reward => (reward.RewardType, reward.Amount)));
    }

    [Fact]
    public void A_pending_reward_is_collected_item_by_item_in_reverse_order()
    {
        Program.Start();
        // The last argument decides when the lobby collects the reward by itself:
        // DateTime.MaxValue leaves it to an explicit call, while default, the earliest date, makes
        // the next reward due at once.
        var id = Economy.PrepareReward(
            new([new(RewardType.Coins, 100), new(RewardType.Rotate, 2)]),
            new("Award_Collection", "chest"),
            DateTime.MaxValue)!.Value;
        var due = Economy.PrepareReward(new([new(RewardType.Rotate, 1)]), new("Test", "gift"), default)!.Value;
        Player.Click("ClassicTab");   // every tab of the lobby collects the rewards that are due
        Assert.Equal((true, false), (Economy.HasReward(id), Economy.HasReward(due)));
        TakeTransactions();
        // The 100 coins stay out of this sum although it includes pending ones, since their reward
        // is not due.
        Assert.Equal(200, Economy.GetItemAmount<CoinsData>(includePending: true));

        Host.Run(0.1);
        Restart();
        Program.Start();

        Economy.CollectAllReward(id);
        // The reward was listed as coins, then tokens, and is collected from the end. It also had
        // to survive the restart for its id to be valid here.
        Assert.Equal(["Item_Transaction 2", "Currency_Transaction 100"], TakeTransactions());
        Assert.False(Economy.HasReward(id));
        Assert.Equal(300, Coins);
    }
}
