using System.IO.Compression;
using Corvantis.LiveOps;
using Newtonsoft.Json;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Lets testers export, replace and delete the game's data on this computer.</summary>
public sealed class DebugSaveFiles(
    IZorvaneNavigation navigation, GameServer gameServer, IAssetBundleProvider bundles,
    IAnalytics analytics, LazyInject<EconomyManager> economy)
{
    /// <summary>An entry in the server's list of save files.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    sealed class SaveFileData
    {
        [JsonProperty("FileUrl")] public string FileUrl { get; set; } = "";
    }

    const int MaxUnpackedSize = 1 << 30;
    const string ListPath = "/ci/DebugSaves/SaveFiles.json";
    const string PackName = "DebugSave.zip";

    /// <summary>
    /// Preferences to keep when all data is deleted on exit, because testers have set them for the next launch.
    /// </summary>
    static readonly string[] keptPreferences = [GameServerConfig.ServerEnvironmentPrefsKey, LiveOpsConfig.EnvironmentPrefsKey];
    static readonly EnumerationOptions recursiveSearch = new() { RecurseSubdirectories = true, AttributesToSkip = 0 };

    /// <summary>
    /// Deletes the preferences, all downloaded bundles, and the subfolders of <see cref="Folders.Files"/>, which
    /// contain the player's documents. The running game still has the old data in memory.
    /// </summary>
    public void DeleteAllData()
    {
        foreach (var bundle in Bundle.Loaded.ToArray()) bundle.Unload(withAssets: true);
        (SDK.AssetBundles as ZorvaneAssetBundleManager)?.ForceDeleteAllBundles();
        BundleCache.Clear();
        DeleteFolders();
        Prefs.DeleteAll();
        Prefs.Save();
    }

    /// <summary>
    /// Deletes all data and quits. Deletes it again on exit, because the game's final saves would otherwise restore it.
    /// </summary>
    public void DeleteAllDataAndQuit() => ReplaceAllDataAndQuit(static () => { });

    /// <summary>
    /// Packs <see cref="Folders.Files"/> into a zip file and returns its path. Unreadable files are skipped.
    /// </summary>
    public static string CreateDebugSaveFile()
    {
        DiskQueue.Finish();
        var path = Path.Combine(Folders.Files, PackName);
        string[] files = [.. Directory.EnumerateFiles(Folders.Files, "*", recursiveSearch).Where(file => file != path)];
        SafeFile.WriteNewFile(path, pack =>
        {
            using ZipArchive zip = new(pack, ZipArchiveMode.Create, leaveOpen: true);
            foreach (var file in files)
            {
                try
                {
                    var bytes = SafeFile.Read(file, waitIfLocked: false);
                    using var entry = zip.CreateEntry(Path.GetRelativePath(Folders.Files, file).Replace('\\', '/')).Open();
                    entry.Write(bytes);
                }
                catch (Exception e) when (SafeFile.IsAccessError(e)) { ZorvaneLogger.LogError(e.Message, ZorvaneLogger.Context.Debug); }
            }
        });
        return path;
    }

    /// <summary>
    /// Lets the tester select one of the server's save files. If the file can be loaded, it replaces the game's data,
    /// and the game quits.
    /// </summary>
    public async Task PushDebugScreen()
    {
        var url = new Uri(new(gameServer.Config!.ServerUrl!), ListPath).AbsoluteUri;
        ConfigLoadJob<Dictionary<string, SaveFileData>> list = new("debugSaveFiles");
        await ShowPopupWhile("Loading list", list.FetchData(url));
        var saves = list.LoadCachedData() ?? [];
        if (saves.Count == 0) ShowMessage("There are no saves to load.");
        else if (await DebugHelper.Choose(navigation, saves.Keys) is { } name) await Load(saves[name].FileUrl);
    }

    /// <summary>
    /// Downloads and loads a save file. The existing data is only deleted if the file can be unpacked.
    /// </summary>
    async Task Load(string url)
    {
        var download = FileDownloader.Instance.DownloadFile(url);
        await ShowPopupWhile("Loading save file", download);
        if (await download is { } path && TryOpen(path) is { } pack) ReplaceAllDataAndQuit(() => ExtractSaveFile(pack));
        else ShowMessage("Failed to load the save.");
    }

    /// <summary>Shows a popup, and closes it when the task has completed.</summary>
    async Task ShowPopupWhile(string title, Task loading)
    {
        var popup = navigation.Push<SimplePopup, SimplePopupIntent>(
            new() { Title = title, Message = "", YesButtonText = "Ok", HasNoButton = false }, animated: true);
        try { await loading; }
        finally
        {
            popup.Close();
            await popup.AwaitScreen();
        }
    }

    /// <summary>
    /// Reads a save file. Returns null if it is too large or cannot be unpacked. Deletes the downloaded copy, because
    /// the next download from the same URL would otherwise reuse it.
    /// </summary>
    static ZipArchive? TryOpen(string path)
    {
        var bytes = File.ReadAllBytes(path);
        File.Delete(path);
        try
        {
            ZipArchive pack = new(new MemoryStream(bytes));
            if (pack.Entries.Sum(static entry => (decimal)entry.Length) > MaxUnpackedSize) return null;
            foreach (var entry in pack.Entries)
            {
                using var content = entry.Open();
                content.CopyTo(Stream.Null);   // throws if the entry cannot be unpacked
            }
            return pack;
        }
        catch (InvalidDataException) { return null; }
    }

    void ShowMessage(string message) => TaskExtensions.RunTask(() => navigation.ShowPopup<SimplePopup>(
        new() { Title = "", Message = message, YesButtonText = "Ok", HasNoButton = false }));

    /// <summary>
    /// Extracts the save file. Also marks the onboarding tutorial as completed, because that is stored in the
    /// preferences, which the save file does not contain.
    /// </summary>
    void ExtractSaveFile(ZipArchive pack)
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        foreach (var entry in pack.Entries)
        {
            if (entry.Name == "" || !SafeFile.TryResolve(Folders.Files, entry.FullName, out var path)) continue;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            entry.ExtractToFile(path, overwrite: true);
        }
        FixBundleUrls();
    }

    /// <summary>Converts the URLs of bundles, because the save file may come from another platform.</summary>
    void FixBundleUrls()
    {
        new ZorvaneAssetBundleManager().DebugFixSaveFile();
        new ProgressionEventsSaveManager(
            new ConstantJourneySaveKeyProvider(ProgressionEventManager.StorageKeyRegular), bundles, analytics, economy).DebugFixSaveFile();
        DiskQueue.Finish();
    }

    void ReplaceAllDataAndQuit(Action writeNewData)
    {
        DeleteAllData();
        App.Quitting += () =>
        {
            var kept = keptPreferences.Where(Prefs.Has).Select(static key => (key, Prefs.GetInt(key))).ToArray();
            DeleteFolders();
            Prefs.DeleteAll();
            foreach (var (key, value) in kept) Prefs.SetInt(key, value);
            Log.Guard(writeNewData);
        };
        App.Quit();
    }

    static void DeleteFolders()
    {
        DiskQueue.Finish();
        foreach (var folder in Directory.GetDirectories(Folders.Files))
        {
            try { Directory.Delete(folder, recursive: true); }
            catch (Exception e) when (SafeFile.IsAccessError(e)) { ZorvaneLogger.LogError(e.Message, ZorvaneLogger.Context.Debug); }
        }
    }
}
