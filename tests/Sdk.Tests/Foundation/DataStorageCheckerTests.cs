/*
 * Checks the report on the disk space in use: when it is sent as an event, and how it groups,
 * names and sorts files. The tests create files of chosen sizes in the folders for documents,
 * other files and the cache, and then run the check or read the report directly.
 */
namespace Zorvane.Game.Tests;

public sealed class DataStorageCheckerTests : GameTest
{
    /// <summary>Creates a file of the given size without writing any content.</summary>
    static void CreateFile(string path, long size)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        file.SetLength(size);
    }

    static void EnableDailyCheck(bool on)
    {
        var value = on ? "true" : "false";
        // The doubled $ makes {{value}} the placeholder, so that single braces stay part of the
        // JSON.
        SDK.RemoteConfig.SetLocalOverrides($$"""{"data_storage_check_enabled":{{value}}}""");
        SDK.RemoteConfig.NewValuesFetched([]);
    }

    /// <summary>Runs the daily check, or that of the debug menu. Returns whether it reported excessive use.</summary>
    bool Check(bool isDebug = false)
    {
        // Otherwise the report of an earlier call would count for this one.
        Events.Clear();
        DataStorageChecker.CheckStorage(isDebug);
        return Events.Exists(static e => e.Name == "Data_Storage_Check");
    }

    [Fact]
    public void The_use_of_more_than_300_MB_is_reported_once_a_day()
    {
        const int megabyte = 1 << 20;
        Program.Start();
        var video = Path.Combine(Folders.Cache, "video");
        CreateFile(video, 300 * megabyte + 1024);

        EnableDailyCheck(false);
        // A disabled check must not use up the report of the day, as the next one still has to
        // send it.
        Assert.False(Check());

        EnableDailyCheck(true);
        Assert.True(Check());
        Assert.False(Check());
        Assert.True(Check(isDebug: true));

        Time.WallOffset = TimeSpan.FromDays(1);
        Assert.True(Check());

        // Replaces the larger file. The debug check is used because the daily one has already
        // reported today and would return false at any size.
        CreateFile(video, 290 * megabyte);
        Assert.False(Check(isDebug: true));
    }

    static void CreateDocument(string name, long size) =>
        CreateFile(Path.Combine(SimpleStorage.Instance.SavePath, name), size);

    static Folder Parse(string json) => JSON.Deserialize<Folder>(json)!;

    [Fact]
    public void The_report_lists_the_five_largest_documents()
    {
        // The name of each document is its size. The smallest is missing from the list below but
        // still counts in the total of 21.
        for (var size = 1; size <= 6; size++) CreateDocument($"{size}.json", size);

        var documents = Parse(DataStorageChecker.GetStorageReport().Info["persistentSimpleStorage"]);
        Assert.Equal(1 + 2 + 3 + 4 + 5 + 6, documents.FolderSize);
        string[] largest =
        [
            "SimpleStorage/6.json",
            "SimpleStorage/5.json",
            "SimpleStorage/4.json",
            "SimpleStorage/3.json",
            "SimpleStorage/2.json",
        ];
        Assert.Equal(largest, documents.Files.Keys);
    }

    [Fact]
    public void The_report_distinguishes_documents_other_files_and_the_cache()
    {
        CreateDocument("x.json", 5);
        CreateFile(Path.Combine(Folders.Files, "a", "same", "x"), 10);
        CreateFile(Path.Combine(Folders.Files, "b", "same", "x"), 10);

        var report = DataStorageChecker.GetStorageReport();
        Assert.Equal(5 + 10 + 10, report.TotalSize);
        Assert.Equal(["SimpleStorage/x.json"], Parse(report.Info["persistentSimpleStorage"]).Files.Keys);
        // Names keep only the last folder, so a/same/x and b/same/x would collide, and one gets a
        // number.
        Assert.Equal(["same/x", "same/x (2)"], Parse(report.Info["persistentNotSimpleStorage"]).Files.Keys);
        Assert.StartsWith("""{"folderSize":0,"files":{}}""", report.Info["cache"]);

        string[] members = ["total_size", "persistentSimpleStorage", "persistentNotSimpleStorage", "cache"];
        // The comparison includes the order, with the total first.
        Assert.Equal(members, report.CreatePayload().Keys);
    }
}
