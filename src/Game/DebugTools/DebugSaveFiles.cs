using System.IO.Compression;
using Newtonsoft.Json;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Lets testers export, replace and delete the game's data on this computer.</summary>
public sealed class DebugSaveFiles(
    IZorvaneNavigation navigation,
    GameServer gameServer,
    IAssetBundleProvider bundles,
    IAnalytics analytics,
    LazyInject<EconomyManager> economy)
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

    static readonly EnumerationOptions recursiveSearch = new() { RecurseSubdirectories = true, AttributesToSkip = 0 };

    public void DeleteAllDataAndQuit() => ReplaceAllDataAndQuit(static () => { });

    /// <summary>
    /// Deletes the preferences, all downloaded bundles, and the subfolders of <see cref="Folders.Files"/>, which
    /// contain the player's documents. Then writes new data, if there is any, and quits.
    /// </summary>
    public void ReplaceAllDataAndQuit(Action writeNewData)
    {
        DeleteBundles();
        App.Quitting += () =>   // only now, because the game's final saves would otherwise restore the old data
        {
            DeleteFolders();
            Prefs.DeleteAll();
            writeNewData();
        };
        App.Quit();
    }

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
            using var zip = new ZipArchive(pack, ZipArchiveMode.Create, leaveOpen: true);
            foreach (var file in files)
            {
                try { AddToPack(zip, file); }
                catch (Exception e) when (SafeFile.IsAccessError(e)) { LogError(e); }
            }
        });
        return path;
    }

    static void AddToPack(ZipArchive pack, string file)
    {
        var bytes = SafeFile.Read(file, waitIfLocked: false);
        var name = Path.GetRelativePath(Folders.Files, file).Replace('\\', '/');
        using var entry = pack.CreateEntry(name).Open();
        entry.Write(bytes);
    }

    /// <summary>
    /// Lets the tester select one of the server's save files. If the file can be loaded, it replaces the game's data,
    /// and the game quits.
    /// </summary>
    public async Task PushDebugScreen()
    {
        var serverUrl = new Uri(gameServer.Config!.ServerUrl!);
        var listUrl = new Uri(serverUrl, ListPath).AbsoluteUri;
        var list = new ConfigLoadJob<Dictionary<string, SaveFileData>>("debugSaveFiles");
        await ShowPopupWhile("Loading list", list.FetchData(listUrl));

        var saves = list.LoadCachedData() ?? [];
        if (saves.Count == 0)
        {
            ShowMessage("There are no saves to load.");
            return;
        }

        var chosen = await DebugHelper.Choose(navigation, saves.Keys);
        if (chosen is not null) await Load(saves[chosen].FileUrl);
    }

    /// <summary>
    /// Downloads and loads a save file. The existing data is only deleted if the file can be unpacked.
    /// </summary>
    async Task Load(string url)
    {
        var download = FileDownloader.Instance.DownloadFile(url);
        await ShowPopupWhile("Loading save file", download);

        var path = await download;
        var pack = path is null ? null : TryOpen(path);
        if (pack is null) ShowMessage("Failed to load the save.");
        else ReplaceAllDataAndQuit(() => ExtractSaveFile(pack));
    }

    /// <summary>Shows a popup, and closes it when the task has completed.</summary>
    async Task ShowPopupWhile(string title, Task loading)
    {
        var intent = new SimplePopupIntent { Title = title, Message = "", YesButtonText = "Ok", HasNoButton = false };
        var popup = navigation.Push<SimplePopup, SimplePopupIntent>(intent, animated: true);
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
            var pack = new ZipArchive(new MemoryStream(bytes));
            var unpackedSize = pack.Entries.Sum(static entry => (decimal)entry.Length);
            if (unpackedSize > MaxUnpackedSize) return null;

            foreach (var entry in pack.Entries)
            {
                using var content = entry.Open();
                content.CopyTo(Stream.Null);   // throws if the entry cannot be unpacked
            }
            return pack;
        }
        catch (InvalidDataException) { return null; }
    }

    void ShowMessage(string message)
    {
        var intent = new SimplePopupIntent { Title = "", Message = message, YesButtonText = "Ok", HasNoButton = false };
        TaskExtensions.RunTask(() => navigation.ShowPopup<SimplePopup>(intent));
    }

    /// <summary>
    /// Extracts the save file. Also marks the onboarding tutorial as completed, because that is stored in the
    /// preferences, which the save file does not contain.
    /// </summary>
    void ExtractSaveFile(ZipArchive pack)
    {
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        foreach (var entry in pack.Entries)
        {
            var isFolder = entry.Name == "";
            if (isFolder || !SafeFile.TryResolve(Folders.Files, entry.FullName, out var path)) continue;

            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            entry.ExtractToFile(path, overwrite: true);
        }
        FixBundleUrls();
    }

    /// <summary>Converts the URLs of bundles, because the save file may come from another platform.</summary>
    void FixBundleUrls()
    {
        new ZorvaneAssetBundleManager().DebugFixSaveFile();

        var saveKey = new ConstantJourneySaveKeyProvider(ProgressionEventManager.StorageKeyRegular);
        var journeySaves = new ProgressionEventsSaveManager(saveKey, bundles, analytics, economy);
        journeySaves.DebugFixSaveFile();

        DiskQueue.Finish();
    }

    static void DeleteBundles()
    {
        foreach (var bundle in Bundle.Loaded.ToArray()) bundle.Unload(withAssets: true);
        (SDK.AssetBundles as ZorvaneAssetBundleManager)?.ForceDeleteAllBundles();
        BundleCache.Clear();
    }

    static void DeleteFolders()
    {
        DiskQueue.Finish();
        foreach (var folder in Directory.GetDirectories(Folders.Files))
        {
            try { Directory.Delete(folder, recursive: true); }
            catch (Exception e) when (SafeFile.IsAccessError(e)) { LogError(e); }
        }
    }

    static void LogError(Exception e) => ZorvaneLogger.LogError(e.Message, ZorvaneLogger.Context.Debug);
}
