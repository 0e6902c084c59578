using Corvantis.LiveOps;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Does with the data on this computer what testers need.</summary>
public sealed class DebugSaveFiles
{
    /// <summary>What the tester chooses for the next start.</summary>
    static readonly string[] choices = [GameServerConfig.ServerEnvironmentPrefsKey, LiveOpsConfig.EnvironmentPrefsKey];

    /// <summary>Makes this a fresh install. The running game still knows the old data.</summary>
    public void DeleteAllData()
    {
        foreach (var bundle in Bundle.Loaded.ToArray()) bundle.Unload(withAssets: true);
        (SDK.AssetBundles as ZorvaneAssetBundleManager)?.ForceDeleteAllBundles();
        BundleCache.Clear();
        DeleteFolders();
        Prefs.DeleteAll();
        Prefs.Save();
    }

    /// <summary>The same at the end of the program, whose last saves would bring old data back.</summary>
    public void DeleteAllDataAndQuit()
    {
        DeleteAllData();
        App.Quitting += static () =>
        {
            var kept = choices.Where(Prefs.Has).Select(static key => (key, Prefs.GetInt(key))).ToArray();
            DeleteFolders();
            Prefs.DeleteAll();
            foreach (var (key, value) in kept) Prefs.SetInt(key, value);
        };
        App.Quit();
    }

    static void DeleteFolders()
    {
        DiskQueue.Finish();
        foreach (var folder in Directory.GetDirectories(Folders.Files))
            try { Directory.Delete(folder, recursive: true); }
            catch (Exception e) when (SafeFile.IsOutOfReach(e)) { ZorvaneLogger.LogError(e.Message, ZorvaneLogger.Context.Debug); }
    }
}
