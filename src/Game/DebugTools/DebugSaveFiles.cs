using System.IO.Compression;
using Newtonsoft.Json;

namespace Zorvane.Scripts.DebugTools;

/// <summary>
/// Lets testers delete the game's data on this computer, export it as a save file, or replace it with one. A save file
/// is a zip file of <see cref="Folders.Files"/>, which contains the player's documents.
/// </summary>
public sealed class DebugSaveFiles(
    IZorvaneNavigation navigation,
    GameServer gameServer,
    IAssetBundleProvider bundles,
    IAnalytics analytics,
    LazyInject<EconomyManager> economy)
{
    /// <summary>An entry in the server's list of save files, which is a JSON object with their names as keys.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    sealed class SaveFileData
    {
        [JsonProperty("FileUrl")] public string FileUrl { get; set; } = "";
    }

    const int MaxUnpackedBytes = 1024 * 1024 * 1024;
    const string ListPath = "/ci/DebugSaves/SaveFiles.json";
    const string ExportedFileName = "DebugSave.zip";

    /// <summary>Includes subfolders and hidden files.</summary>
    static readonly EnumerationOptions allFiles = new() { RecurseSubdirectories = true, AttributesToSkip = 0 };

    public void DeleteAllDataAndQuit() => ReplaceAllDataAndQuit(static () => { });

    /// <summary>
    /// Deletes the preferences, all downloaded bundles and the subfolders of <see cref="Folders.Files"/>, and quits.
    /// </summary>
    /// <param name="writeNewData">Called after the old data has been deleted.</param>
    public void ReplaceAllDataAndQuit(Action writeNewData)
    {
        DeleteBundles();
        App.Quitting += () =>
        {
            // The game has made its final saves by now. They would otherwise restore the old data.
            DeleteFolders();
            Prefs.DeleteAll();
            writeNewData();
        };
        App.Quit();
    }

    /// <summary>
    /// Creates a save file with the current data and returns its path. Unreadable files are skipped.
    /// </summary>
    public static string CreateDebugSaveFile()
    {
        DiskQueue.Finish();   // the latest documents may still be waiting to be written

        var path = Path.Combine(Folders.Files, ExportedFileName);
        SafeFile.WriteNewFile(path, stream =>
        {
            using var zip = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true);
            foreach (var file in Directory.GetFiles(Folders.Files, "*", allFiles))
            {
                if (file != path) TryAdd(file, zip);   // a save file does not contain itself
            }
        });
        return path;
    }

    static void TryAdd(string file, ZipArchive zip)
    {
        try
        {
            var bytes = SafeFile.Read(file, waitIfLocked: false);
            var name = Path.GetRelativePath(Folders.Files, file).Replace('\\', '/');
            using var entry = zip.CreateEntry(name).Open();
            entry.Write(bytes);
        }
        catch (Exception e) when (SafeFile.IsAccessError(e)) { LogError(e); }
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

        var saveFiles = list.LoadCachedData() ?? [];
        if (saveFiles.Count == 0)
        {
            ShowMessage("There are no saves to load.");
            return;
        }

        var name = await DebugHelper.Choose(navigation, saveFiles.Keys);
        if (name is not null) await DownloadAndLoad(saveFiles[name].FileUrl);
    }

    async Task DownloadAndLoad(string url)
    {
        var download = FileDownloader.Instance.DownloadFile(url);
        await ShowPopupWhile("Loading save file", download);

        var path = await download;
        var saveFile = path is null ? null : ReadAndDelete(path);
        if (saveFile is null) ShowMessage("Failed to load the save.");
        else ReplaceAllDataAndQuit(() => Extract(saveFile));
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
    /// Reads a downloaded save file into memory. Returns null if it is too large, cannot be unpacked or contains no
    /// documents. Deletes the file, because the next download from the same URL would otherwise reuse it.
    /// </summary>
    static ZipArchive? ReadAndDelete(string path)
    {
        var bytes = File.ReadAllBytes(path);
        File.Delete(path);
        try
        {
            var saveFile = new ZipArchive(new MemoryStream(bytes));
            // Sum up as decimal, because the sizes in a damaged file can be so large that a long would overflow.
            var unpackedBytes = saveFile.Entries.Sum(static entry => (decimal)entry.Length);
            if (unpackedBytes > MaxUnpackedBytes || !saveFile.Entries.Any(IsDocument)) return null;

            foreach (var entry in saveFile.Entries)
            {
                using var content = entry.Open();
                content.CopyTo(Stream.Null);   // throws if the entry cannot be unpacked
            }
            return saveFile;
        }
        catch (InvalidDataException) { return null; }
    }

    /// <summary>Returns false for all entries if somebody has packed the folder itself instead of its content.</summary>
    static bool IsDocument(ZipArchiveEntry entry) =>
        SafeFile.TryResolve(Folders.Files, entry.FullName, out var path)
        && Path.GetDirectoryName(path) == SimpleStorage.Instance.SavePath;

    void ShowMessage(string message)
    {
        var intent = new SimplePopupIntent { Title = "", Message = message, YesButtonText = "Ok", HasNoButton = false };
        TaskExtensions.RunTask(() => navigation.ShowPopup<SimplePopup>(intent));
    }

    void Extract(ZipArchive saveFile)
    {
        // This is stored in the preferences, which the save file does not contain.
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;

        foreach (var entry in saveFile.Entries)
        {
            var isFolder = entry.Name == "";
            if (isFolder || !SafeFile.TryResolve(Folders.Files, entry.FullName, out var path)) continue;

            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            entry.ExtractToFile(path, overwrite: true);
        }
        MonthOldestInfo.DebugFixSaveFile();
        ConvertBundleUrls();
    }

    /// <summary>Converts the saved URLs of bundles, because the save file may come from another platform.</summary>
    void ConvertBundleUrls()
    {
        new ZorvaneAssetBundleManager().DebugFixSaveFile();

        var saveKey = new ConstantJourneySaveKeyProvider(ProgressionEventManager.StorageKeyRegular);
        var journeySaves = new ProgressionEventsSaveManager(saveKey, bundles, analytics, economy);
        journeySaves.DebugFixSaveFile();
    }

    static void DeleteBundles()
    {
        foreach (var bundle in Bundle.Loaded.ToArray()) bundle.Unload(withAssets: true);
        (SDK.AssetBundles as ZorvaneAssetBundleManager)?.ForceDeleteAllBundles();
        BundleCache.Clear();
    }

    static void DeleteFolders()
    {
        DiskQueue.Finish();   // files that are written later would restore the folders
        foreach (var folder in Directory.GetDirectories(Folders.Files))
        {
            try { Directory.Delete(folder, recursive: true); }
            catch (Exception e) when (SafeFile.IsAccessError(e)) { LogError(e); }
        }
    }

    static void LogError(Exception e) => ZorvaneLogger.LogError(e.Message, ZorvaneLogger.Context.Debug);
}
