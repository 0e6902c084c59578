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

    bool TakeReport() => Events.RemoveAll(static e => e.Name == "Data_Storage_Check") > 0;

    [Fact]
    public void Excessive_storage_use_is_reported_once_a_day()
    {
        Program.Start();
        CreateFile(Path.Combine(Folders.Cache, "video"), (300 << 20) + 1024);

        Enable(false);
        DataStorageChecker.CheckStorage(isDebug: false);
        Assert.False(TakeReport());

        Enable(true);
        DataStorageChecker.CheckStorage(isDebug: false);
        Assert.True(TakeReport());

        DataStorageChecker.CheckStorage(isDebug: false);
        Assert.False(TakeReport());

        DataStorageChecker.CheckStorage(isDebug: true);
        Assert.True(TakeReport());

        Time.WallOffset = TimeSpan.FromDays(1);
        DataStorageChecker.CheckStorage(isDebug: false);
        Assert.True(TakeReport());

        CreateFile(Path.Combine(Folders.Cache, "video"), 290 << 20);
        DataStorageChecker.CheckStorage(isDebug: true);
        Assert.False(TakeReport());

        static void Enable(bool on)
        {
            var value = on ? "true" : "false";
            SDK.RemoteConfig.SetLocalOverrides($$"""{"data_storage_check_enabled":{{value}}}""");
            SDK.RemoteConfig.NewValuesFetched([]);
        }
    }

    [Fact]
    public void The_report_lists_the_largest_files_of_each_area()
    {
        for (var i = 1; i <= 6; i++) CreateFile(Path.Combine(SimpleStorage.Instance.SavePath, $"{i}.json"), i);
        CreateFile(Path.Combine(Folders.Files, "a", "same", "x"), 10);
        CreateFile(Path.Combine(Folders.Files, "b", "same", "x"), 10);

        var report = DataStorageChecker.GetStorageReport();
        Assert.Equal(21 + 20, report.TotalSize);

        var documents = JSON.Deserialize<Folder>(report.Info["persistentSimpleStorage"])!;
        Assert.Equal(21, documents.FolderSize);
        Assert.Equal(new[] { 6, 5, 4, 3, 2 }.Select(static i => $"SimpleStorage/{i}.json"), documents.Files.Keys);

        var otherFiles = JSON.Deserialize<Folder>(report.Info["persistentNotSimpleStorage"])!.Files;
        Assert.Equal(["same/x", "same/x (2)"], otherFiles.Keys);

        string[] members = ["total_size", "persistentSimpleStorage", "persistentNotSimpleStorage", "cache"];
        Assert.Equal(members, report.CreatePayload().Keys);
        Assert.StartsWith("{\"folderSize\":0,\"files\":{}}", report.Info["cache"]);
    }
}
