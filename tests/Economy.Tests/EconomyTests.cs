/*
 * Checks that coins and tokens stay consistent through kills, that the economy is hidden until it
 * is activated, and that pending rewards are collected when due. Rewards either go straight to the
 * inventory with StoreReward or wait under an id from PrepareReward until something collects them.
 * The kill test works on a folder of its own that several processes use in turn, whereas the
 * others start the program on the test's data.
 */
using Newtonsoft.Json.Linq;
using RewardPlace = Zorvane.Scripts.Managers.Economy.EconomyManager.RewardPlace;

namespace Zorvane.Game.Tests;

/// <summary>The coins and tokens that players own, and the rewards that they have not collected yet.</summary>
public sealed class EconomyTests : GameTest
{
    const int InitialCoins = 200;

    /// <summary>Set ZORVANE_TEST_KILLS for a longer run.</summary>
    static int Kills => int.TryParse(Environment.GetEnvironmentVariable("ZORVANE_TEST_KILLS"), out var n) ? n : 10;

    /// <summary>
    /// Looked up on each access, so that no test holds on to a manager from before a restart.
    /// </summary>
    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    static long Coins => Economy.GetItemAmount<CoinsData>();
    static long Tokens => Economy.GetItemAmount<RotatePowerUpData>();

    /// <summary>
    /// Another process earns coins one by one and exchanges each for a token, until it is killed. Then its coins and
    /// tokens must add up to the coins that it has earned.
    /// </summary>
    [Fact]
    public void The_inventory_stays_consistent_whenever_the_program_is_killed()
    {
        var folder = Directory.CreateTempSubdirectory("zorvane-books-").FullName;
        var random = new Random(1);
        // Starting at 1 demands at least one reward after the first kill, and no later round may
        // fall behind the one before.
        long earnedBefore = 1;
        for (var kill = 0; kill < Kills; kill++)
        {
            SpendingProcess.RunAndKill(folder, milliseconds: random.Next(25));

            Restart();
            // Leaves the test's own folder for the one that the killed process wrote, which is
            // closed again before the next process uses it.
            Folders.Close();
            Assert.True(Folders.TryOpen(folder));
            var economy = SpendingProcess.Open();
            var coins = economy.GetItemAmount<CoinsData>(includePending: true);
            var tokens = economy.GetItemAmount<RotatePowerUpData>();
            var earned = ReadLastRewardId();   // the rewards, of one coin each, are numbered from 1
            Folders.Close();

            // An exchange turns one coin into one token and keeps the sum: 7 rewards with 4
            // exchanges leave 3 + 4 = 7. Coins that are still pending count too.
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
    public void Coins_are_visible_and_can_be_earned_only_once_the_economy_is_active()
    {
        var economy = StartWithInactiveEconomy();
        ZorvaneNavigation.Instance!.PushLobby(fade: false, LobbyScreen.Classic, animated: false, "", skipPopups: true);
        // Gives the lobby time to appear, so that missing purses mean hidden ones and not an
        // unfinished screen.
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
        // The second activation must not call the early handler again, while a handler registered
        // afterwards is called at once.
        economy.ActivateEconomy();
        economy.RegisterEconomyActivatedHandler(() => late++);
        Assert.Equal(1, early);
        Assert.Equal(1, late);
    }

    IEconomyInitializeHelper StartWithInactiveEconomy()
    {
        Program.Start();
        var economy = Scene.Container.Resolve<IEconomyInitializeHelper>();
        // The program has to start first, because the helper comes from the scene's container.
        // Then the saved flag is cleared and Initialize runs again to take it up.
        PrefsEx.SetBool("EconomyActivated", false);
        economy.Initialize();
        return economy;
    }

    [Fact]
    public void Coins_are_capped_and_tokens_are_not()
    {
        Program.Start();
        // The 200 initial coins are there already, so the sum would pass int.MaxValue and is cut
        // to it.
        Economy.StoreReward(new CoinsData(int.MaxValue), "test");
        Assert.Equal(int.MaxValue, Coins);

        Economy.StoreReward(new RotatePowerUpData(int.MaxValue), "test");
        Economy.StoreReward(new RotatePowerUpData(10), "test");
        // The L makes this a long sum, 2147483657, which an int cannot hold.
        Assert.Equal(int.MaxValue + 10L, Tokens);
    }

    [Fact]
    public void The_tabs_of_the_lobby_collect_pending_rewards_that_are_due()
    {
        Program.Start();
        // A default date lies in the year 1 and is thus long past, while DateTime.MaxValue keeps
        // the other reward from falling due.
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
        Assert.Equal(InitialCoins, Economy.GetItemAmount<CoinsData>(includePending: true));   // it is not due yet
        Host.Run(0.1);
        // Drops the events of the first launch, such as the one for the initial coins, so that
        // only the chest's are compared.
        Events.Clear();

        Restart();
        Program.Start();
        // Collecting by id works although the reward is not due. The chest lists its coins first,
        // but the events must show the tokens first.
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
