using System.Diagnostics;
using System.Runtime.CompilerServices;
using TransactionAnalyticsInfo = Zorvane.Scripts.Managers.Economy.EconomyInventoryAnalytics.TransactionAnalyticsInfo;

namespace Zorvane.Game.Tests;

/// <summary>A second process of this program that earns coins one by one and turns each into a token, until it is killed.</summary>
static class Spender
{
    const string FolderVariable = "ZORVANE_TEST_SPENDER";

    public static Process Start(string root) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
    {
        Environment = { [FolderVariable] = root },
        RedirectStandardOutput = true,
    })!;

    /// <summary>The economy over the documents of the open data folder.</summary>
    public static EconomyManager Open()
    {
        DocumentFile.FinishTogether();
        return new(
            new SimpleStorageSavedValue<RewardsInventory>(EconomyManager.FileNameInventory, new()), new Silence(),
            new EconomyConfig(new Scripts.Installers.RemoteConfig()), new(static () => null), new(static () => null));
    }

    [ModuleInitializer]
    internal static void RunWhenAsked()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } root) Spend(root);
    }

    static void Spend(string root)
    {
        using var host = new OffscreenHost(pictures: false);
        Log.Echo = null;
        if (!Folders.TryOpen(root)) System.Environment.Exit(1);
        PrefsEx.SetBool("EconomyActivated", true);
        var economy = Open();
        for (var n = 0; ; n++)
        {
            economy.CollectAllPendingIds();
            economy.PrepareReward(new([new(RewardType.Coins, 1)]), default, default);
            host.Frame();
            economy.CollectAllPendingIds();
            host.Frame();
            economy.BuyReward<RotatePowerUpData>(default, default).Wait();
            host.Frame();
            if (n > 0) continue;
            DiskQueue.Finish();   // on a busy computer nothing would be saved yet when the kill comes
            Console.WriteLine();
        }
    }

    sealed class Silence : IZorvaneTransactionAnalyticsTracker
    {
        public void LogAdd(IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) { }
        public void LogUse(IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) { }
    }
}
