using System.Diagnostics;
using System.Runtime.CompilerServices;
using TransactionAnalyticsInfo = Zorvane.Scripts.Managers.Economy.EconomyInventoryAnalytics.TransactionAnalyticsInfo;

namespace Zorvane.Game.Tests;

/// <summary>
/// A second process of this program that earns coins and exchanges each for a token until it is killed.
/// </summary>
static class SpendingProcess
{
    const string FolderVariable = "ZORVANE_TEST_SPENDER";

    /// <summary>Runs the process on a data folder and kills it some time after it has saved something.</summary>
    public static void RunAndKill(string root, int milliseconds)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
        {
            Environment = { [FolderVariable] = root },
            RedirectStandardOutput = true,
        })!;
        process.StandardOutput.ReadLine();
        Thread.Sleep(milliseconds);
        process.Kill();
        process.WaitForExit();
    }

    /// <summary>Opens the economy on the documents of the current data folder.</summary>
    public static EconomyManager Open()
    {
        AtomicSave.Recover();
        var inventory = new SimpleStorageSavedValue<RewardsInventory>(EconomyManager.FileNameInventory, new());
        var config = new EconomyConfig(new Scripts.Installers.RemoteConfig());
        return new(inventory, new NoAnalytics(), config, new(static () => null), new(static () => null));
    }

    [ModuleInitializer]
    internal static void RunWhenAsked()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } root) Spend(root);
    }

    static void Spend(string root)
    {
        using var host = new OffscreenHost(paintsPixels: false);
        Log.Echo = null;
        if (!Folders.TryOpen(root)) System.Environment.Exit(1);

        PrefsEx.SetBool("EconomyActivated", true);
        var economy = Open();
        for (var round = 0; ; round++)
        {
            economy.CollectAllPendingIds();
            economy.PrepareReward(new([new(RewardType.Coins, 1)]), default, default);
            host.Frame();
            economy.CollectAllPendingIds();
            host.Frame();

            economy.BuyReward<RotatePowerUpData>(default, default).Wait();
            host.Frame();

            if (round == 0)
            {
                DiskQueue.Finish();   // otherwise a busy computer might have saved nothing when the process is killed
                Console.WriteLine();   // RunAndKill waits for this
            }
        }
    }

    sealed class NoAnalytics : IZorvaneTransactionAnalyticsTracker
    {
        public void LogAdd(
            IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) { }

        public void LogUse(
            IReward reward, TransactionAnalyticsInfo data, IReadOnlyDictionary<string, string?>? extraPayload) { }
    }
}
