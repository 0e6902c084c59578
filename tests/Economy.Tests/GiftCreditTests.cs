using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Initial coins and gifts from the server, which must be credited exactly once.</summary>
public sealed class GiftCreditTests : GameTest
{
    const int InitialCoins = 200;

    /// <summary>The preference that lists the gifts that have not been confirmed to the server yet.</summary>
    const string UnconfirmedGifts = "QRV_RewadsManager_ConsumedIds";

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    static long Coins => Economy.GetItemAmount<CoinsData>();
    static long Tokens => Economy.GetItemAmount<RotatePowerUpData>();

    /// <summary>Includes gifts that the lobby has not announced yet.</summary>
    static long AllCoins => Economy.GetItemAmount<CoinsData>(includePending: true);

    static string InventoryFile => SimpleStorage.Instance.FilePathForKey(EconomyManager.FileNameInventory);

    /// <summary>
    /// Prevents the inventory from being saved until the returned folder, which is in its way, is deleted.
    /// </summary>
    static DirectoryInfo BlockInventory() => Directory.CreateDirectory(InventoryFile + ".temp");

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
}
