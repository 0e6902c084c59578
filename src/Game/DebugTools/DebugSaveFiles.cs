using System.IO.Compression;
using Corvantis.LiveOps;
using Newtonsoft.Json;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Does with the data on this computer what testers need.</summary>
public sealed class DebugSaveFiles(
    IZorvaneNavigation navigation, GameServer gameServer, IAssetBundleProvider bundles,
    IAnalytics analytics, LazyInject<EconomyManager> economy)
{
    /// <summary>Files of a player whose state somebody wants to see again.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    sealed class SaveFileData
    {
        [JsonProperty("FileUrl")] public string FileUrl { get; set; } = "";
    }

    const int LargestPack = 1 << 30;
    const string ListPath = "/ci/DebugSaves/SaveFiles.json", PackName = "DebugSave.zip";

    /// <summary>What the tester chooses for the next start.</summary>
    static readonly string[] choices = [GameServerConfig.ServerEnvironmentPrefsKey, LiveOpsConfig.EnvironmentPrefsKey];
    static readonly EnumerationOptions everywhere = new() { RecurseSubdirectories = true, AttributesToSkip = 0 };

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
    public void DeleteAllDataAndQuit() => ReplaceAllDataAndQuit(static () => { });

    /// <summary>Packs the player's documents, and leaves out what cannot be read. Returns the path of the pack.</summary>
    public static string CreateDebugSaveFile()
    {
        DiskQueue.Finish();
        var path = Path.Combine(Folders.Files, PackName);
        string[] files = [.. Directory.EnumerateFiles(Folders.Files, "*", everywhere).Where(file => file != path)];
        SafeFile.WriteWhole(path, pack =>
        {
            using ZipArchive zip = new(pack, ZipArchiveMode.Create, leaveOpen: true);
            foreach (var file in files)
                try
                {
                    var bytes = SafeFile.Read(file, patiently: false);
                    using var entry = zip.CreateEntry(Path.GetRelativePath(Folders.Files, file).Replace('\\', '/')).Open();
                    entry.Write(bytes);
                }
                catch (Exception e) when (SafeFile.IsOutOfReach(e)) { ZorvaneLogger.LogError(e.Message, ZorvaneLogger.Context.Debug); }
        });
        return path;
    }

    /// <summary>Offers the packs that the game server has. The next start finds the chosen one in place of all data.</summary>
    public async Task PushDebugScreen()
    {
        var url = new Uri(new(gameServer.Config!.ServerUrl!), ListPath).AbsoluteUri;
        ConfigLoadJob<Dictionary<string, SaveFileData>> list = new("debugSaveFiles");
        await While("Loading list", list.FetchData(url));
        var saves = list.LoadCachedData() ?? [];
        if (saves.Count == 0) Tell("There are no saves to load.");
        else if (await DebugHelper.Choose(navigation, saves.Keys) is { } name) await Load(saves[name].FileUrl);
    }

    /// <summary>Nothing is deleted before the pack is here and can be read.</summary>
    async Task Load(string url)
    {
        var download = FileDownloader.Instance.DownloadFile(url);
        await While("Loading save file", download);
        if (await download is { } path && TryOpen(path) is { } pack) ReplaceAllDataAndQuit(() => PutInPlace(pack));
        else Tell("The save cannot be loaded.");
    }

    /// <summary>Tells what the tester waits for.</summary>
    async Task While(string title, Task loading)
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

    /// <summary>Reads a pack and deletes its file, so that the next download from the same address is not answered by an old one.</summary>
    static ZipArchive? TryOpen(string path)
    {
        var bytes = File.ReadAllBytes(path);
        File.Delete(path);
        try
        {
            ZipArchive pack = new(new MemoryStream(bytes));
            if (pack.Entries.Sum(static entry => (decimal)entry.Length) > LargestPack) return null;
            foreach (var entry in pack.Entries)
            {
                using var content = entry.Open();
                content.CopyTo(Stream.Null);   // a damaged one is found now, and not when all else is gone
            }
            return pack;
        }
        catch (InvalidDataException) { return null; }
    }

    void Tell(string message) => TaskExtensions.RunTask(() => navigation.ShowPopup<SimplePopup>(
        new() { Title = "", Message = message, YesButtonText = "Ok", HasNoButton = false }));

    /// <summary>
    /// Replaces the documents by those of the pack. Whether their player knows the lessons is in the preferences, so that is set, too.
    /// </summary>
    void PutInPlace(ZipArchive pack)
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        foreach (var entry in pack.Entries)
        {
            if (entry.Name == "" || !SafeFile.TryInside(Folders.Files, entry.FullName, out var path)) continue;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            entry.ExtractToFile(path, overwrite: true);
        }
        FixAddresses();
    }

    /// <summary>The player may have played on another platform.</summary>
    void FixAddresses()
    {
        new ZorvaneAssetBundleManager().DebugFixSaveFile();
        new ProgressionEventsSaveManager(
            new ConstantJourneySaveKeyProvider(ProgressionEventManager.StorageKeyRegular), bundles, analytics, economy).DebugFixSaveFile();
        DiskQueue.Finish();
    }

    void ReplaceAllDataAndQuit(Action putInPlace)
    {
        DeleteAllData();
        App.Quitting += () =>
        {
            var kept = choices.Where(Prefs.Has).Select(static key => (key, Prefs.GetInt(key))).ToArray();
            DeleteFolders();
            Prefs.DeleteAll();
            foreach (var (key, value) in kept) Prefs.SetInt(key, value);
            Log.Guard(putInPlace);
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
