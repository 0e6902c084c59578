using Newtonsoft.Json.Linq;
using Zorvane.Server;
using GameMode = Zorvane.Scripts.Game.GameLogic.GameMode;
using RewardPlace = Zorvane.Scripts.Managers.Economy.EconomyManager.RewardPlace;
using ScoreType = Zorvane.Scripts.Game.ScoreInfo.ScoreType;

namespace Zorvane.Game.Tests;

/// <summary>The coins and tokens that players own, and the ways in which they receive them.</summary>
public sealed class EconomyTests : GameTest
{
    const int InitialCoins = 200;

    /// <summary>The preference that lists the gifts that have not been confirmed to the server yet.</summary>
    const string UnconfirmedGifts = "QRV_RewadsManager_ConsumedIds";

    /// <summary>Set ZORVANE_TEST_KILLS for a longer run.</summary>
    static int Kills => int.TryParse(Environment.GetEnvironmentVariable("ZORVANE_TEST_KILLS"), out var n) ? n : 10;

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    static long Coins => Economy.GetItemAmount<CoinsData>();
    static long Tokens => Economy.GetItemAmount<RotatePowerUpData>();

    /// <summary>Includes gifts that the lobby has not announced yet.</summary>
    static long AllCoins => Economy.GetItemAmount<CoinsData>(includePending: true);

    static string InventoryFile => SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory);

    static void Activate() => Scene.Container.Resolve<IEconomyInitializeHelper>().ActivateEconomy();

    /// <summary>
    /// Prevents the inventory from being saved until the returned folder, which is in its way, is deleted.
    /// </summary>
    static DirectoryInfo BlockInventory() => Directory.CreateDirectory(InventoryFile + ".temp");

    /// <summary>
    /// Another process earns coins one by one and exchanges each for a token, until it is killed. Then its coins and
    /// tokens must add up to the coins that it has earned.
    /// </summary>
    [Fact]
    public void The_inventory_stays_consistent_whenever_the_program_is_killed()
    {
        var folder = Directory.CreateTempSubdirectory("zorvane-books-").FullName;
        var random = new Random(1);
        long earnedBefore = 1;
        for (var kill = 0; kill < Kills; kill++)
        {
            SpendingProcess.RunAndKill(folder, milliseconds: random.Next(25));

            Restart();
            Folders.Close();
            Assert.True(Folders.TryOpen(folder));
            var economy = SpendingProcess.Open();
            var coins = economy.GetItemAmount<CoinsData>(includePending: true);
            var tokens = economy.GetItemAmount<RotatePowerUpData>();
            var earned = ReadLastRewardId();   // the rewards, of one coin each, are numbered from 1
            Folders.Close();

            Assert.Equal(earned, coins + tokens);
            Assert.InRange(earned, earnedBefore, long.MaxValue);
            earnedBefore = earned;
        }
        Directory.Delete(folder, recursive: true);

        static long ReadLastRewardId()
        {
            var file = SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNamePendingRewards);
            return (long)JObject.Parse(File.ReadAllText(file)).SelectToken("value.rewardIdProvider.id")!;
        }
    }

    [Fact]
    public void New_players_receive_their_initial_coins_once()
    {
        Program.Start();
        Assert.Equal(InitialCoins, Coins);

        Restart();
        Prefs.Delete("EconomyInitialReward_Coins");   // as if the program was killed before saving the preferences
        Program.Start();
        Assert.Equal(InitialCoins, Coins);
        var logged = Assert.Single(Events, static e => e.Name == "Currency_Transaction");
        Assert.Equal($"{InitialCoins}", logged.Event.ArgumentValue);
        AssertNothingFailed();
    }

    [Fact]
    public void Initial_tokens_that_are_configured_later_survive_a_kill_while_they_are_saved()
    {
        Program.Start();

        // Folders in place of the inventory and its backup stop the save halfway.
        string[] copies = [InventoryFile, DocumentBackups.PathOf(InventoryFile)];
        foreach (var copy in copies)
        {
            File.Delete(copy);
            Directory.CreateDirectory(Path.Combine(copy, "in the way"));
        }
        Economy.GiveInitialReward(RewardType.Rotate, 0);   // not configured yet
        Economy.GiveInitialReward(RewardType.Rotate, 5);
        Assert.Equal(5, Tokens);
        Host.Run(0.1);
        DiskQueue.FlushAsync().Wait();

        Restart();
        foreach (var copy in copies) Directory.Delete(copy, recursive: true);
        Program.Start();
        Assert.Equal(5, Tokens);
        Assert.Equal(InitialCoins, Coins);
    }

    [Fact]
    public void Initial_coins_survive_a_kill_before_the_inventory_is_saved()
    {
        LoadAndKillBeforeInventoryIsSaved(static () => Prefs.GetInt("EconomyInitialReward_Coins") == 1);
        Program.Start();
        Host.Run(1);
        Assert.Equal(InitialCoins, AllCoins);
    }

    [Fact]
    public void A_gift_survives_a_kill_before_the_inventory_is_saved()
    {
        Program.Start();
        Program.BuiltInServer.Grant("coins", 100);
        Restart();

        LoadAndKillBeforeInventoryIsSaved(static () => Prefs.GetString(UnconfirmedGifts).Length > "[]".Length);
        Program.Start();
        Host.Run(1);
        Assert.Equal(InitialCoins + 100, AllCoins);
    }

    /// <summary>
    /// Saves the preferences, which mark the new coins as received, but not the inventory. Then kills the program.
    /// </summary>
    void LoadAndKillBeforeInventoryIsSaved(Func<bool> isMarkedAsReceived)
    {
        var obstacle = BlockInventory();
        Program.Load();
        WaitFor(isMarkedAsReceived);
        Prefs.SaveSoon();
        DiskQueue.FlushAsync().Wait();

        Restart();
        obstacle.Delete();
    }

    [Fact]
    public void Gifts_are_credited_once_even_if_they_cannot_be_confirmed()
    {
        Program.Start();
        Program.BuiltInServer.Grant("coins", 500);
        Program.BuiltInServer.Grant("coins", 100);
        Program.BuiltInServer.Grant("rotate_tokens", 3);
        Program.BuiltInServer.Grant("gems", 5);

        Program.Proxy.Interceptor = Faults.ForPath("/consume", Faults.Unreachable);
        for (var launch = 1; launch <= 2; launch++)
        {
            Restart();
            Prefs.Delete(UnconfirmedGifts);
            Program.Start();
            Host.Run(3);
        }

        Economy.CollectAllPendingIds();
        Assert.Equal(InitialCoins + 500 + 100, Coins);
        Assert.Equal(3, Tokens);
        Assert.Equal("600", Prefs.GetString("Reward_Amount"));   // the popup mentions only coins
    }

    [Fact]
    public void Gifts_are_confirmed_to_the_server_only_after_they_are_saved()
    {
        const int allCoins = InitialCoins + 100 + 50;

        // The program is killed before it can confirm the first gift.
        Program.Start();
        Program.BuiltInServer.Grant("coins", 100);
        Program.Proxy.Interceptor = Faults.ForPath("/consume", Faults.Unreachable);
        Restart();
        Program.Start();
        Host.Run(1);

        // At the next launch, the inventory with the second gift cannot be saved.
        Program.BuiltInServer.Grant("coins", 50);
        Program.Proxy.Interceptor = null;
        Restart();
        Prefs.Delete(UnconfirmedGifts);
        var obstacle = BlockInventory();
        Program.Start();
        Host.Run(1);
        Assert.Equal(allCoins, AllCoins);

        // The program is killed again, so the server must still offer the second gift.
        Restart();
        obstacle.Delete();
        Program.Start();
        Host.Run(1);
        Assert.Equal(allCoins, AllCoins);

        WaitFor(static () => Prefs.GetString(UnconfirmedGifts) == "[]");
        var offered = Finish(SDK.GameServer.Call<UnconsumedRequest, UnconsumedResponse>("/rewards/unconsumed", new()));
        Assert.Empty(offered.Data!.Items);
    }

    [Fact]
    public void Each_result_earns_its_configured_coins()
    {
        SDK.RemoteConfig.SetLocalOverrides("""
            { "coin_reward_for_classic_no_high_score": 1, "coin_reward_for_classic_daily_high_score": 2,
              "coin_reward_for_classic_weekly_high_score": 3, "coin_reward_for_classic_monthly_high_score": 4,
              "coin_reward_for_classic_yearly_high_score": 5, "coin_reward_for_classic_all_time_high_score": 6,
              "coin_reward_for_dc_win": 7, "coin_reward_for_journey_win": 8, "coin_reward_for_journey_lose": 9 }
            """);
        var rewards = OpenGameWithRewards();

        Assert.Equal([1], Earn(GameMode.Classic, GameEndReason.Lose));
        Assert.Equal([2], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.Today));
        Assert.Equal([3], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.ThisWeek));
        Assert.Equal([4], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.ThisMonth));
        Assert.Equal([5], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.ThisYear));
        Assert.Equal([6], Earn(GameMode.Classic, GameEndReason.Lose, ScoreType.AllTime));
        Assert.Equal([7], Earn(GameMode.DailyChallenge, GameEndReason.Win));
        Assert.Empty(Earn(GameMode.DailyChallenge, GameEndReason.Lose));
        Assert.Equal([8], Earn(GameMode.Journey, GameEndReason.Win));
        Assert.Equal([9], Earn(GameMode.Journey, GameEndReason.Lose));

        long[] Earn(GameMode mode, GameEndReason end, ScoreType beatenRecord = ScoreType.None)
        {
            Player.Game.scoringController.LastBeatenScoreType = beatenRecord;
            Add(rewards, mode, end);
            long[] earned = [.. rewards.PreparePendingGameModeReward(mode).Select(static reward => reward.Amount)];
            rewards.CollectGameModeReward(mode);
            return earned;
        }
    }

    [Fact]
    public void The_coins_for_a_game_stay_the_same_until_the_next_game_of_its_mode_pays_them()
    {
        SDK.RemoteConfig.SetLocalOverrides(
            """{ "coin_reward_for_journey_win": 8, "coin_reward_for_journey_lose": 9 }""");
        var rewards = OpenGameWithRewards();
        Add(rewards, GameMode.Journey, GameEndReason.Win);
        Add(rewards, GameMode.Journey, GameEndReason.Lose);

        for (var attempt = 1; attempt <= 2; attempt++)   // the program could be killed before the coins are paid
        {
            Assert.Equal(8, Assert.Single(rewards.PreparePendingGameModeReward(GameMode.Journey)).Amount);
        }
    }

    GameRewardsController OpenGameWithRewards()
    {
        Program.Start();
        Activate();
        RunningGame.OpenClassic();
        Host.Run(1);
        return Player.Game.GameRewardsController;
    }

    static void Add(GameRewardsController rewards, GameMode mode, GameEndReason end) =>
        rewards.AddPendingGameModeReward(mode, new(Player.Game, end), GameRewardsController.GetCoinsRewardMoment());

    [Fact]
    public void Coins_are_visible_and_can_be_earned_only_once_the_economy_is_active()
    {
        var economy = StartWithInactiveEconomy();
        ZorvaneNavigation.Instance!.PushLobby(fade: false, LobbyScreen.Classic, animated: false, "", skipPopups: true);
        Host.Run(1);
        Assert.DoesNotContain(Scene.FindAll<CoinsCurrencyDisplayer>(), static purse => purse.IsVisibleOnScreen);
        Assert.False(Economy.RewardPlaceConfigured(RewardPlace.DailyChallengeWin));

        economy.ActivateEconomy();
        Assert.Contains(Scene.FindAll<CoinsCurrencyDisplayer>(), static purse => purse.IsVisibleOnScreen);
        Assert.True(Economy.RewardPlaceConfigured(RewardPlace.DailyChallengeWin));
    }

    [Fact]
    public void Each_handler_is_notified_once_that_the_economy_is_active()
    {
        var economy = StartWithInactiveEconomy();
        var early = 0;
        var late = 0;

        economy.RegisterEconomyActivatedHandler(() => early++);
        Assert.Equal(0, early);

        economy.ActivateEconomy();
        economy.ActivateEconomy();
        economy.RegisterEconomyActivatedHandler(() => late++);
        Assert.Equal(1, early);
        Assert.Equal(1, late);
    }

    IEconomyInitializeHelper StartWithInactiveEconomy()
    {
        Program.Start();
        var economy = Scene.Container.Resolve<IEconomyInitializeHelper>();
        PrefsEx.SetBool("EconomyActivated", false);
        economy.Initialize();
        return economy;
    }

    [Theory]
    [InlineData(2, RewardAmountType.Small)]
    [InlineData(20, RewardAmountType.Medium)]
    [InlineData(50, RewardAmountType.Big)]
    public void The_size_of_a_reward_is_relative_to_the_configured_rewards_of_its_kind(
        int amount, RewardAmountType size)
    {
        Program.Start();
        Activate();
        Assert.Equal(size, Economy.GetRewardAmountType(new CoinsData(amount)));

        // No rewards with tokens are configured.
        Assert.Equal(RewardAmountType.Medium, Economy.GetRewardAmountType(new RotatePowerUpData(amount)));
    }

    [Fact]
    public void Coins_are_capped_and_tokens_are_not()
    {
        Program.Start();
        Economy.StoreReward(new CoinsData(int.MaxValue), "test");
        Assert.Equal(int.MaxValue, Coins);

        Economy.StoreReward(new RotatePowerUpData(int.MaxValue), "test");
        Economy.StoreReward(new RotatePowerUpData(10), "test");
        Assert.Equal(int.MaxValue + 10L, Tokens);
    }

    [Fact]
    public void Level_rewards_of_the_same_type_are_added_up()
    {
        Program.Start();
        Activate();

        LevelReward[] rewards =
        [
            new() { Type = "coins", Amount = 5 },
            new() { Type = "row_clear", Amount = 1 },
            new() { Type = "coins", Amount = 7 },
            new() { Type = "submarines", Amount = 3 },   // unknown
        ];
        var created = new ProgressionEventRewardFactory(rewards).CreateRewards();

        Assert.Equal(
            [(RewardType.Coins, 5 + 7), (RewardType.Arrow, 1)],
            created.Select(static reward => (reward.RewardType, reward.Amount)));
    }

    [Fact]
    public void The_tabs_of_the_lobby_collect_pending_rewards_that_are_due()
    {
        Program.Start();
        var due = Economy.PrepareReward(new([new(RewardType.Rotate, 1)]), new("Test", "gift"), default);
        var later = Economy.PrepareReward(new([new(RewardType.Rotate, 1)]), new("Test", "gift"), DateTime.MaxValue);

        Player.Click("ClassicTab");
        Assert.False(Economy.HasReward(due!.Value));
        Assert.True(Economy.HasReward(later!.Value));
    }

    [Fact]
    public void A_pending_reward_is_kept_after_a_restart_and_collected_item_by_item_in_reverse_order()
    {
        Program.Start();
        var chest = Economy.PrepareReward(
            new([new(RewardType.Coins, 100), new(RewardType.Rotate, 2)]),
            new("Award_Collection", "chest"),
            DateTime.MaxValue)!.Value;
        Assert.Equal(InitialCoins, AllCoins);   // it is not due yet
        Host.Run(0.1);
        Events.Clear();

        Restart();
        Program.Start();
        Economy.CollectAllReward(chest);
        Assert.False(Economy.HasReward(chest));
        Assert.Equal(InitialCoins + 100, Coins);

        var transactions =
            from e in Events
            where e.Name is "Currency_Transaction" or "Item_Transaction"
            select $"{e.Name} {e.Event.ArgumentValue}";
        Assert.Equal(["Item_Transaction 2", "Currency_Transaction 100"], transactions);
    }
}
