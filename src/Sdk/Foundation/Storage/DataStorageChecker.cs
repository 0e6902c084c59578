using System.Globalization;

namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>
/// Logs to analytics if the game uses too much disk space. Automatic checks run at most once a day, if the remote
/// config enables them.
/// </summary>
public static class DataStorageChecker
{
    const int CountOfFilesForLog = 5;
    const float SizeToReport = 300 << 20;

    static PrefsValue<DateTime> LastCheckStorageDate => new("last_check_storage_date", SDK.Stats.InstallDate);

    /// <param name="isDebug">
    /// Whether to check now, even if today's check has been done or the remote config disables checks.
    /// </param>
    public static void CheckStorage(bool isDebug)
    {
        var today = Time.Local.Date;
        if (!isDebug && !IsDue(today)) return;

        LastCheckStorageDate.Value = today;
        var report = GetStorageReport();
        if (report.TotalSize > SizeToReport) SDK.Analytics.LogEvent("Data_Storage_Check", report.CreatePayload());
    }

    /// <summary>
    /// Measures the folders for documents and cached files. The report is incomplete if one of them cannot be read.
    /// </summary>
    public static StorageReport GetStorageReport()
    {
        var documents = SimpleStorage.Instance.SavePath;
        var total = 0L;
        Dictionary<string, string> info = [];
        try
        {
            Add("persistentSimpleStorage", documents, "");
            Add("persistentNotSimpleStorage", Folders.Files, documents);
            Add("cache", Folders.Cache, "");
        }
        catch (Exception e) when (SafeFile.IsAccessError(e))
        {
            ZorvaneLogger.LogError($"GetStorageReport exception: {e.Message}");
        }
        return new(total, info);

        void Add(string area, string path, string pathForClearing)
        {
            var folder = GetFolderInfo(path, pathForClearing);
            info.Add(area, JSON.Serialize(folder));
            total += folder.FolderSize;
        }
    }

    /// <param name="pathForClearing">
    /// Files whose path contains this text are excluded; empty to include all files.
    /// </param>
    public static Folder GetFolderInfo(string path, string pathForClearing)
    {
        if (!Directory.Exists(path)) return new(0, []);

        // Exists makes each FileInfo cache its data, so that files deleted during the enumeration do not cause
        // exceptions.
        var existingFiles = new DirectoryInfo(path)
            .EnumerateFiles("*", SearchOption.AllDirectories)
            .Where(static file => file.Exists);
        FileInfo[] files = [.. existingFiles.Where(IsIncluded).OrderByDescending(static file => file.Length)];

        Dictionary<string, FileData> largest = [];
        foreach (var file in files.Take(CountOfFilesForLog))
        {
            var modified = file.LastWriteTimeUtc.ToString("MM/dd/yyyy", CultureInfo.CurrentCulture);
            var data = new FileData(file.Length, modified);

            var name = $"{file.Directory!.Name}/{file.Name}";
            var uniqueName = name;
            for (var i = 2; !largest.TryAdd(uniqueName, data); i++) uniqueName = $"{name} ({i})";
        }
        return new(files.Sum(static file => file.Length), largest);

        bool IsIncluded(FileInfo file) =>
            pathForClearing.Length == 0 || !file.FullName.Contains(pathForClearing, StringComparison.Ordinal);
    }

    static bool IsDue(DateTime today) =>
        SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("data_storage_check_enabled", false)
        && LastCheckStorageDate.Value != Time.ToUtc(today);
}
