using System.Collections.Concurrent;
using System.Text;
using Zorvane.Engine.Tests;

namespace Zorvane.Game.Tests;

public sealed class ConfigFileTests : GameTest
{
    sealed class Numbers() : ConfigLoadJob<int[]>("numbers")
    {
        public int Reads { get; private set; }
        public string Text => string.Join(' ', LoadCachedData() ?? []);
        protected override void OnDataLoaded(int[]? data) => Reads++;
    }

    readonly ConcurrentDictionary<string, string> served = new() { ["/1"] = "[1]", ["/2"] = "[2]", ["/broken"] = "[" };
    readonly TestServer server;

    public ConfigFileTests() => server = new(context =>
    {
        var found = served.TryGetValue(context.Request.RawUrl!, out var text);
        TestServer.Send(context, Encoding.UTF8.GetBytes(text ?? ""), found ? 200 : 404);
    });

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    void Fetch(Numbers job, params string[] paths)
    {
        var downloads = paths.Select(path => job.FetchData(server.Url + path));
        Finish(Task.WhenAll(downloads));
    }

    [Fact]
    public void Each_URL_is_downloaded_once_and_a_failed_download_keeps_the_previous_copy()
    {
        var job = new Numbers();
        Assert.False(job.HasCachedData());

        Fetch(job, "/1", "/1");
        for (var i = 0; i < 2; i++) Assert.Equal("1", job.Text);
        Assert.Equal(1, job.Reads);
        Assert.Equal(1, server.RequestCount);

        Fetch(job, "/missing");
        Assert.Equal("1", job.Text);

        Restart();
        job = new();
        Assert.Equal("1", job.Text);

        Fetch(job, "/1", "/2");
        Assert.Equal(("2", 2), (job.Text, job.Reads));
        Assert.Equal(3, server.RequestCount);
        Host.Run(0.1);
        Assert.Single(Directory.GetFiles(FileDownloader.Instance.DownloadPath));
    }

    [Fact]
    public void A_deleted_copy_is_downloaded_again()
    {
        var job = new Numbers();
        Fetch(job, "/1");

        Directory.Delete(FileDownloader.Instance.DownloadPath, recursive: true);
        Assert.False(job.HasCachedData());
        Assert.Equal("", job.Text);

        Fetch(job, "/1");
        Assert.Equal("1", job.Text);
    }

    [Fact]
    public void The_last_of_several_concurrent_downloads_wins_and_all_complete()
    {
        var job = new Numbers();
        Fetch(job, "/2", "/missing", "/missing", "/1");
        Assert.Equal("1", job.Text);
        Assert.Equal(4, server.RequestCount);

        Fetch(job, "/broken");
        Assert.Equal("", job.Text);

        Fetch(job, "/2");
        Assert.Equal("2", job.Text);
    }

    [Fact]
    public void A_delayed_deletion_does_not_remove_a_copy_that_is_in_use_again()
    {
        var job = new Numbers();
        Fetch(job, "/1", "/2");
        using var isFree = new ManualResetEventSlim();
        DiskQueue.Add(isFree.Wait);
        Host.Frame();

        Fetch(job, "/1");
        isFree.Set();
        DiskQueue.Finish();

        Assert.Equal("1", job.Text);
    }

    [Fact]
    public void Finds_copies_whose_path_was_saved_by_earlier_versions()
    {
        var path = Path.Combine(FileDownloader.Instance.DownloadPath, "old", "numbers");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "[7]");
        Prefs.SetString("numbers_url", Path.Combine("/elsewhere", "FileDownloader", "old", "numbers"));
        SDK.Settings.DebugLogsEnabled = true;

        Assert.Equal("7", new Numbers().Text);
        const string message = "File: \"numbers\" loaded using legacy path /elsewhere";
        Assert.Contains(Logged, static line => line.Text.Contains(message, StringComparison.Ordinal));
    }

    [Fact]
    public void The_download_queue_loads_files_one_by_one_and_can_be_replaced()
    {
        var queue = new QueuedFileDownloader(delaySeconds: 10);
        queue.UpdateDownloadQueue([server.Url + "/1", server.Url + "/2"]);
        Host.Run(9);
        Assert.Equal(0, server.RequestCount);

        Host.Run(2);
        queue.UpdateDownloadQueue([server.Url + "/1", server.Url + "/broken"]);
        Host.Run(30);
        Assert.True(IsDownloaded("/1"));
        Assert.False(IsDownloaded("/2"));
        Assert.True(IsDownloaded("/broken"));
        Assert.Equal(2, server.RequestCount);

        bool IsDownloaded(string path) => FileDownloader.Instance.FileAlreadyDownloaded(server.Url + path);
    }
}
