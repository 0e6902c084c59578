/*
 * Checks that coins and tiles are neither lost nor doubled when the program dies between writes or
 * starts repeatedly. Inventory and pending rewards lie in two files, so LiveAndCopyBooks copies
 * both after every change and also pairs the new inventory with the old grants. The first test
 * puts each pair back on the disk and starts the game from it; Worth is the measure that must
 * hold.
 */
using Zorvane.Scripts.Managers.Economy.Factory;

namespace Zorvane.Game.Tests;

public sealed class EconomyTests : GameTest
{
    const int InitialCoins = 200, PriceOfTile = 20;

    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    static long Coins => Economy.GetItemAmount<CoinsData>();
    /// <summary>In coins, with what is still to be collected.</summary>
    static long Worth => Economy.GetItemAmount<CoinsData>(includePending: true) + PriceOfTile * Economy.GetItemAmount<PowerupDataSingleTile>();

    static SimpleRewardCreator Make(params (RewardType Type, long Amount)[] rewards) =>
        new(rewards.Select(static reward => KeyValuePair.Create(reward.Type, reward.Amount)));

    /// <summary>Earns, collects and buys, with the books as they were on the disk after each step and between its two files.</summary>
    static List<(string Inventory, string Grants, long Before, long After)> LiveAndCopyBooks(Action live)
    {
        var (inventory, grants) = (PathOf(EconomyManager.FileNameInventory), PathOf(EconomyManager.FileNamePendingRewards));
        List<(string, string, long, long)> cuts = [];
        // The files are written in the background, so the queue must be empty before they are
        // read.
        DiskQueue.Finish();
        var (oldGrants, before) = (File.ReadAllText(grants), Worth);
        Economy.OnChangeObserved += Copy;
        live();
        Economy.OnChangeObserved -= Copy;
        return cuts;

        // Each change gives two cuts. With the inventory new and the grants old, the worth may be
        // that of before or after the change; with both new, it must be exactly the present one.
        void Copy()
        {
            DiskQueue.Finish();
            var (newInventory, newGrants) = (File.ReadAllText(inventory), File.ReadAllText(grants));
            cuts.Add((newInventory, oldGrants, before, Worth));
            cuts.Add((newInventory, newGrants, Worth, Worth));
            (oldGrants, before) = (newGrants, Worth);
        }
    }

    static string PathOf(string key) => SimpleStorage.Instance.FilePathForKey(key);

    [Fact]
    public void The_books_are_right_wherever_the_program_is_killed()
    {
        Program.Start();
        Assert.Equal(InitialCoins, Coins);
        var cuts = LiveAndCopyBooks(static () =>
        {
            var bought = Economy.PrepareReward(Make((RewardType.Coins, 500), (RewardType.Tile, 2)), default, default)!.Value;
            Economy.CollectReward(bought, Economy.GetRewardInfo(bought)[0]);
            Economy.CollectAllReward(bought);
            // Three tiles at 20 each cost the 60 coins paid, so the finished purchase leaves Worth
            // unchanged.
            Economy.UseReward(new CoinsData(3 * PriceOfTile), default,
                received: static () => Economy.StoreReward(new PowerupDataSingleTile(3), "purchase"));
            Economy.CollectAllReward(Economy.PrepareReward(Make((RewardType.Coins, 70)), default, default)!.Value);
        });
        foreach (var (inventory, grants, before, after) in cuts)
        {
            // The old program has to be gone before the files are replaced, or it could write over
            // them.
            Restart();
            File.WriteAllText(PathOf(EconomyManager.FileNameInventory), inventory);
            File.WriteAllText(PathOf(EconomyManager.FileNamePendingRewards), grants);
            // The second start shows that whatever the first one made good is not applied again.
            for (var starts = 0; starts < 2; starts++)
            {
                Program.Start();
                Assert.InRange(Worth, Math.Min(before, after), Math.Max(before, after));
                Restart();
            }
        }
        AssertNothingFailed();
    }

    [Fact]
    public void Coins_from_the_game_server_come_once()
    {
        Program.Start();
        Host.Run(2);
        Program.Box.Grant("coins", 100);
        // The server's grant is met by three starts, yet the total may rise by 100 and not by 300.
        for (var starts = 0; starts < 3; starts++)
        {
            Restart();
            Program.Start();
            Host.Run(5);
        }
        Assert.Equal(InitialCoins + 100, Economy.GetItemAmount<CoinsData>(includePending: true));
        AssertNothingFailed();
    }
}
