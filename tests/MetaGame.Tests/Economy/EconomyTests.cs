using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class EconomyTests : GameTest
{
    /// <summary>Set ZORVANE_TEST_KILLS for a longer run.</summary>
    static int Kills => int.TryParse(Environment.GetEnvironmentVariable("ZORVANE_TEST_KILLS"), out var n) ? n : 10;

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    static long Coins => Economy.GetItemAmount<CoinsData>();
    /// <summary>With gifts that the lobby has yet to tell.</summary>
    static long AllCoins => Economy.GetItemAmount<CoinsData>(includePending: true);

    static void Activate() => Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();

    IEnumerable<string> TakeTransactions()
    {
        var told = Events.Where(static e => e.Name is "Currency_Transaction" or "Item_Transaction")
            .Select(static e => e.Event.ArgumentValue!).ToArray();
        Events.Clear();
        return told;
    }

    [Fact]
    public void The_books_agree_whenever_the_program_is_killed()
    {
        var root = Directory.CreateTempSubdirectory("zorvane-books-").FullName;
        var random = new Random(1);
        long last = 0;
        for (var kill = 0; kill < Kills; kill++)
        {
            using (var spender = Spender.Start(root))
            {
                spender.StandardOutput.ReadLine();
                Thread.Sleep(random.Next(25));
                spender.Kill();
                spender.WaitForExit();
            }
            Restart();
            Folders.Close();
            Assert.True(Folders.TryOpen(root));
            var economy = Spender.Open();
            var grants = (long)JObject.Parse(File.ReadAllText(SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNamePendingRewards)))
                .SelectToken("value.rewardIdProvider.id")!;
            Assert.Equal(grants, economy.GetItemAmount<CoinsData>(includePending: true) + economy.GetItemAmount<RotatePowerUpData>());
            Assert.True(grants >= last);   // a busy disk may have written nothing new
            last = grants;
            Folders.Close();
        }
        Assert.True(last > 0);
        Directory.Delete(root, recursive: true);
    }

    [Fact]
    public void A_new_player_gets_the_first_coins_once()
    {
        Program.Start();
        Assert.Equal(200, Coins);
        Assert.Equal("200", Assert.Single(Events, static e => e.Name == "Currency_Transaction").Event.ArgumentValue);
        Restart();
        Prefs.Delete("EconomyInitialReward_Coins");   // the program was killed before they were saved
        Program.Start();
        Assert.Equal(200, Coins);
        AssertNothingFailed();
    }

    [Fact]
    public void Gifts_of_the_server_come_once_although_the_server_does_not_hear_of_it()
    {
        Program.Start();
        Program.Box.Grant("coins", 500);
        Program.Box.Grant("coins", 100);
        Program.Box.Grant("rotate_tokens", 3);
        Program.Box.Grant("gems", 5);
        Program.Gate.Instead = Faults.Only("/consume", Faults.Unreachable);
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Prefs.Delete("QRV_RewadsManager_ConsumedIds");
            Program.Start();
            Host.Run(3);
        }
        Economy.CollectAllPendingIds();
        Assert.Equal((800, 3), (Coins, Economy.GetItemAmount<RotatePowerUpData>()));
        Assert.Equal("600", Prefs.GetString("Reward_Amount"));   // the popup speaks of coins
    }

    /// <summary>The disk takes the preferences, which say that the player has them, and not the purse. Then the program dies.</summary>
    [Theory]
    [InlineData("EconomyInitialReward_Coins", 200)]
    [InlineData("QRV_RewadsManager_ConsumedIds", 300)]
    public void Coins_that_were_just_received_outlive_the_program(string receipt, int coins)
    {
        if (coins > 200)
        {
            Program.Start();
            Program.Box.Grant("coins", 100);
            Restart();
        }
        var obstacle = Directory.CreateDirectory(SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory) + ".temp");
        Program.Load();
        WaitFor(() => Prefs.GetInt(receipt) == 1 || Prefs.GetString(receipt).Length > "[]".Length);
        Prefs.SaveSoon();
        DiskQueue.Settle().Wait();
        Restart();
        obstacle.Delete();
        Program.Start();
        Host.Run(1);
        Assert.Equal(coins, AllCoins);
    }

    /// <summary>
    /// At the last start the program was killed before the server heard of the first gift. It hears of that one while the second is on its
    /// way to the disk, which does not take it. Then the program is killed again.
    /// </summary>
    [Fact]
    public void The_server_hears_of_no_coins_that_are_not_on_the_disk()
    {
        Program.Start();
        Program.Box.Grant("coins", 100);
        Program.Gate.Instead = Faults.Only("/consume", Faults.Unreachable);
        Restart();
        Program.Start();
        Host.Run(1);
        Program.Box.Grant("coins", 50);
        Program.Gate.Instead = null;
        Restart();
        Prefs.Delete("QRV_RewadsManager_ConsumedIds");
        var obstacle = Directory.CreateDirectory(SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory) + ".temp");
        Program.Start();
        Host.Run(1);
        Assert.Equal(350, AllCoins);
        Restart();
        obstacle.Delete();
        Program.Start();
        Host.Run(1);
        Assert.Equal(350, AllCoins);
    }

    [Fact]
    public void A_finished_game_pays_when_the_next_one_opens()
    {
        OpenGameThatPays();
        Assert.True(Scene.Container.Resolve<WalletView>().Object.ActiveInHierarchy);
        Assert.False(ZorvaneNavigation.Instance!.InputEnabled);
        Assert.Equal(200, Coins);
        Host.Run(4);
        Assert.Equal(250, Coins);
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    [Fact]
    public void Coins_that_were_on_their_way_when_the_program_was_killed_come_with_the_next_game()
    {
        OpenGameThatPays();
        Restart();
        Program.Start();
        Assert.Equal(200, Coins);
        RunningGame.OpenClassic();
        Host.Run(5);
        Assert.Equal(250, Coins);
    }

    /// <summary>There are no two purses, and no coin is lost.</summary>
    [Theory, InlineData(LobbyScreen.Home), InlineData(LobbyScreen.Daily)]
    public void Coins_that_come_in_as_a_link_leads_away_go_to_the_purse_of_the_lobby(LobbyScreen tab)
    {
        OpenGameThatPays();
        ZorvaneNavigation.Instance!.PushLobby(fade: false, tab, animated: true, source: "", skipPopups: false);
        Host.Run(0.3);   // then the coins make the purse nod
        AssertWalletLiesOnPurse();
        Host.Run(4);
        Assert.Equal(250, Coins);
    }

    /// <summary>They wait for the next game of the mode, and until then no later result takes their place.</summary>
    [Fact]
    public void Each_result_earns_the_coins_that_are_set_for_it()
    {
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
        var (game, moment) = (Player.Game, GameRewardsController.GetCoinsRewardMoment());
        List<long> earned = [];
        foreach (var best in Enum.GetValues<ScoreInfo.ScoreType>().Where(static type => type <= ScoreInfo.ScoreType.AllTime))
            Earn(GameLogic.GameMode.Classic, GameEndReason.Lose, best);
        Earn(GameLogic.GameMode.DailyChallenge, GameEndReason.Win);
        Earn(GameLogic.GameMode.Journey, GameEndReason.Win);
        Earn(GameLogic.GameMode.Journey, GameEndReason.Lose);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9], earned);

        void Earn(GameLogic.GameMode mode, GameEndReason end, ScoreInfo.ScoreType best = ScoreInfo.ScoreType.None)
        {
            var rewards = game.GameRewardsController;
            foreach (var (how, beaten) in ((GameEndReason, ScoreInfo.ScoreType)[])
                [(end, best), (GameEndReason.Lose, ScoreInfo.ScoreType.None), (GameEndReason.Win, ScoreInfo.ScoreType.AllTime)])
            {
                game.scoringController.LastBeatenScoreType = beaten;
                rewards.AddPendingGameModeReward(mode, new(game, how), moment);
            }
            rewards.PreparePendingGameModeReward(mode);   // and the program was killed before it had paid them
            earned.Add(Assert.Single(rewards.PreparePendingGameModeReward(mode)).Amount);
            rewards.CollectGameModeReward(mode);
        }
    }

    void OpenGameThatPays()
    {
        Program.Start();
        Activate();
        RunningGame.OpenClassic();
        Host.Run(3);
        while (Player.Move()) Host.Run(0.5);
        Host.Run(8);
        Restart();
        Program.Start();
        Assert.Equal(200, Coins);
        RunningGame.OpenClassic();
        Host.Run(0.1);
        Assert.False(Scene.Container.Resolve<WalletView>().Object.ActiveInHierarchy, "There are two purses while the lobby goes");
        Host.Run(0.9);
    }

    [Fact]
    public void An_anchor_lies_on_the_wallet_as_soon_as_that_is_seen()
    {
        Program.Start();
        var view = Scene.Container.Resolve<WalletView>();
        var anchor = SceneObject.Create("Anchor").Add<NoWalletAttractor>();
        Host.Frame();
        Assert.Equal(default, anchor.Rectangle.WorldPosition);
        Scene.Container.Resolve<IWalletDisplayer>().ShowWallet(this);
        Host.Run(1);
        Assert.Equal(view.coin.Rectangle.WorldMiddle, anchor.Rectangle.WorldPosition);
    }

    [Fact]
    public void The_wallet_stays_until_nobody_needs_it()
    {
        Program.Start();
        var (wallet, view) = (Scene.Container.Resolve<IWalletDisplayer>(), Scene.Container.Resolve<WalletView>());
        var navigation = ZorvaneNavigation.Instance!;
        object shop = new(), popup = new();
        bool IsThere() => view.Object.ActiveInHierarchy && view.walletScreenAnimator.Get<CanvasGroup>()!.Alpha > 0;

        RunningGame.OpenClassic();
        Host.Run(3);
        wallet.ShowWallet(shop);
        Assert.False(navigation.InputEnabled);
        Host.Run(0.5);
        Assert.True(IsThere() && navigation.InputEnabled);
        wallet.ShowWallet(popup);
        Assert.True(navigation.InputEnabled);
        wallet.HideWallet(shop);
        wallet.HideWallet(shop);
        Host.Run(0.5);
        Assert.True(IsThere());
        var paid = wallet.SetPriceDisplayed(100, PlayOnPriceNotificationDisplayer.ViewType.Subtract, animate: true, incremental: false);
        Host.Run(0.2);
        Assert.False(paid.IsCompleted);
        wallet.CollectCoinsAnimation();
        Assert.True(paid.IsCompleted);
        wallet.HideWallet(popup);
        Host.Run(0.5);
        Assert.True(!IsThere() && navigation.InputEnabled);
    }

    /// <summary>One reward closes, and the next one comes.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_wallet_is_there_for_whoever_needs_it_just_when_another_has_done_with_it(bool inGame)
    {
        Program.Start();
        if (inGame) RunningGame.OpenClassic();
        Host.Run(3);
        var wallet = Scene.Container.Resolve<IWalletDisplayer>();
        object first = new(), next = new();
        wallet.ShowWallet(first);
        Host.Run(1);
        wallet.HideWallet(first);
        wallet.ShowWallet(next);
        Host.Run(1);
        Assert.Equal(1, Scene.Container.Resolve<WalletView>().walletScreenAnimator.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Whoever_shows_coins_that_come_in_goes_on_when_others_follow_at_once()
    {
        Program.Start();
        var wallet = Scene.Container.Resolve<IWalletDisplayer>();
        wallet.ShowWallet(this);
        Task[] shown = [ShowGain(), ShowGain()];
        Host.Run(0.3);
        Task[] later = [.. shown, ShowGain()];
        Host.Run(2);
        Assert.All(later, static gain => Assert.True(gain.IsCompleted));

        Task ShowGain() => wallet.SetPriceDisplayed(10, PlayOnPriceNotificationDisplayer.ViewType.Add, animate: false, incremental: true);
    }

    [Fact]
    public void Over_the_purse_of_a_page_the_wallet_looks_like_that_one()
    {
        Program.Start();
        Host.Run(1);
        Scene.Container.Resolve<IWalletDisplayer>().ShowWallet(this);
        Host.Frame();
        AssertWalletLiesOnPurse();
    }

    static void AssertWalletLiesOnPurse()
    {
        var purse = Assert.Single(Scene.FindAll<CoinsCurrencyDisplayer>(), static purse => purse.IsSeenOnPage);
        var wallet = Scene.Container.Resolve<WalletView>().GetInChildren<CoinsCurrencyDisplayer>()!;
        Assert.True((Pixel.Of(wallet.valueLabel!.Rectangle) - Pixel.Of(purse.valueLabel!.Rectangle)).Length() < 1);
    }

    [Fact]
    public void What_is_spent_and_what_is_earned_have_signs_of_their_own()
    {
        Program.Start();
        var wallet = Scene.Container.Resolve<IWalletDisplayer>();
        var prices = Scene.Container.Resolve<WalletView>().playOnPriceNotificationDisplayer;
        wallet.ShowWallet(this);
        foreach (var (type, sign) in ((PlayOnPriceNotificationDisplayer.ViewType, string)[])
            [(PlayOnPriceNotificationDisplayer.ViewType.Subtract, "-1,500"), (PlayOnPriceNotificationDisplayer.ViewType.Add, "+1,500")])
        {
            wallet.SetPriceDisplayed(1500, type, animate: true, incremental: false);
            Host.Run(0.2);
            Assert.Equal(sign, Assert.Single(prices.GetAllInChildren<TextLabel>(), static label => label.Object.ActiveInHierarchy).Text);
        }
    }

    [Fact]
    public void The_switch_goes_on_once_and_tells_everyone_once()
    {
        Program.Start();
        var economy = Scene.Container.Resolve<IEconomyInitializeHelper>();
        PrefsEx.SetBool("EconomyActivated", false);
        economy.Initialize();
        var told = 0;
        economy.RegisterEconomyActivatedHandler(() => told++);
        Assert.False(Economy.RewardPlaceConfigured(EconomyManager.RewardPlace.DailyChallengeWin));
        economy.ActivateEconomy();
        economy.ActivateEconomy();
        Assert.Equal(1, told);
        Assert.True(Economy.RewardPlaceConfigured(EconomyManager.RewardPlace.DailyChallengeWin));
        economy.RegisterEconomyActivatedHandler(() => told++);
        Assert.Equal(2, told);
    }

    [Theory]
    [InlineData(2, RewardAmountType.Small), InlineData(20, RewardAmountType.Medium), InlineData(50, RewardAmountType.Big)]
    public void A_reward_is_as_large_as_it_is_among_all_places(int coins, RewardAmountType size)
    {
        Program.Start();
        Activate();
        Assert.Equal(size, Economy.GetRewardAmountType(new CoinsData(coins)));
        Assert.Equal(RewardAmountType.Medium, Economy.GetRewardAmountType(new RotatePowerUpData(coins)));
    }

    [Fact]
    public void Coins_are_capped_and_tokens_are_not()
    {
        Program.Start();
        Economy.StoreReward(new CoinsData(int.MaxValue), "test");
        Economy.StoreReward(new RotatePowerUpData(int.MaxValue), "test");
        Economy.StoreReward(new RotatePowerUpData(10), "test");
        Assert.Equal((int.MaxValue, int.MaxValue + 10L), (Coins, Economy.GetItemAmount<RotatePowerUpData>()));
    }

    [Fact]
    public void A_level_gives_all_that_it_names_of_a_kind()
    {
        Program.Start();
        Activate();
        var rewards = ((string, int)[])[("coins", 5), ("row_clear", 1), ("coins", 7), ("submarines", 3)];
        ProgressionEventRewardFactory factory = new(rewards.Select(static r => new LevelReward { Type = r.Item1, Amount = r.Item2 }));
        Assert.Equal([(RewardType.Coins, 12), (RewardType.Arrow, 1)], factory.CreateRewards().Select(static r => (r.RewardType, r.Amount)));
    }

    [Fact]
    public void A_grant_is_collected_item_by_item_from_the_last_one()
    {
        Program.Start();
        TakeTransactions();
        var id = Economy.PrepareReward(
            new([new(RewardType.Coins, 100), new(RewardType.Rotate, 2)]), new("Award_Collection", "chest"), DateTime.MaxValue)!.Value;
        Economy.CollectAllPendingIds();
        Assert.Equal(200, Economy.GetItemAmount<CoinsData>(includePending: true));
        Host.Run(0.1);
        Restart();
        Program.Start();
        Economy.CollectAllReward(id);
        Assert.Equal(["2", "100"], TakeTransactions());
        Assert.False(Economy.HasReward(id));
        Assert.Equal(300, Coins);
    }
}
