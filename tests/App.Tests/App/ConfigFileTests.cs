/*
 * Checks a config file that is downloaded from a URL, kept on disk and parsed on demand, against a
 * local server that counts its requests. NumbersFile is a small job of this kind: it parses a list
 * of integers and counts how often it does. Fetch starts downloads together and waits for them,
 * after which the tests look at the numbers, the requests or the download directory. Restart
 * begins a new launch, so what a new NumbersFile then finds must come from the disk. Copies that
 * have been replaced are deleted later, which is why some tests run the host before their last
 * check.
 */
using System.Text;
using Zorvane.Engine.Tests;

namespace Zorvane.Game.Tests;

public sealed class ConfigFileTests : GameTest
{
    sealed class NumbersFile() : ConfigLoadJob<int[]>("numbers")
    {
        /// <summary>
        /// A missing copy and one that cannot be parsed both give an empty list, so tests need
        /// HasCachedData to tell them apart.
        /// </summary>
        public int[] Numbers => LoadCachedData() ?? [];
        public int ReadCount { get; private set; }
        protected override void OnDataLoaded(int[]? data) => ReadCount++;
    }

    readonly TestServer server = new(static context =>
    {
        // "/broken" is sent with status 200, so its download succeeds and only parsing fails. A
        // path that is not listed gives 404, which fails the download itself.
        var text = context.Request.RawUrl switch
        {
            "/one" => "[1]",
            "/two" => "[2]",
            "/broken" => "[",
            _ => null,
        };
        TestServer.Send(context, Encoding.UTF8.GetBytes(text ?? ""), text is null ? 404 : 200);
    });

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>Downloads from all these paths at the same time.</summary>
    void Fetch(NumbersFile file, params string[] paths)
    {
        // Select is lazy, so the downloads start when WhenAll goes through them: in the order of
        // the paths, without waiting for each other.
        var downloads = paths.Select(path => file.FetchData(server.Url + path));
        Finish(Task.WhenAll(downloads));
    }

    [Fact]
    public void A_file_is_downloaded_and_read_only_once()
    {
        var file = new NumbersFile();
        Assert.False(file.HasCachedData());

        // Both downloads have the same URL and must share one request.
        Fetch(file, "/one", "/one");
        Assert.Equal(1, server.RequestCount);

        Assert.Equal([1], file.Numbers);
        Assert.Equal([1], file.Numbers);
        Assert.Equal(1, file.ReadCount);
    }

    [Fact]
    public void A_failed_download_keeps_the_previous_copy_even_for_later_launches()
    {
        var file = new NumbersFile();
        Fetch(file, "/one");
        Fetch(file, "/missing");
        Assert.Equal([1], file.Numbers);

        Restart();
        Assert.Equal([1], new NumbersFile().Numbers);
    }

    [Fact]
    public void Later_launches_download_only_from_a_new_URL_and_then_replace_the_copy()
    {
        Fetch(new(), "/one");
        Restart();
        var file = new NumbersFile();
        Assert.Equal([1], file.Numbers);

        // The copy on disk came from "/one", so only "/two" causes a request. The file is read
        // twice in this launch: once as [1] above and once as [2] after the download.
        Fetch(file, "/one", "/two");
        Assert.Equal([2], file.Numbers);
        Assert.Equal(2, file.ReadCount);
        Assert.Equal(2, server.RequestCount);   // one in each launch

        Host.Run(0.1);
        Assert.Single(Directory.GetFiles(FileDownloader.Instance.DownloadPath));
    }

    [Fact]
    public void A_deleted_copy_is_downloaded_again()
    {
        var file = new NumbersFile();
        Fetch(file, "/one");

        // The URL stays the same, so the job must notice that the file is gone rather than rely on
        // the URL it fetched last.
        Directory.Delete(FileDownloader.Instance.DownloadPath, recursive: true);
        Assert.False(file.HasCachedData());
        Assert.Empty(file.Numbers);

        Fetch(file, "/one");
        Assert.Equal([1], file.Numbers);
    }

    [Fact]
    public void The_last_of_several_concurrent_downloads_wins_and_all_complete()
    {
        var file = new NumbersFile();
        // "Last" refers to the order in which the downloads start. Both requests for "/missing"
        // count towards the four, unlike the repeated "/one" in the first test, because a failed
        // download leaves no copy to share.
        Fetch(file, "/two", "/missing", "/missing", "/one");

        Assert.Equal([1], file.Numbers);
        Assert.Equal(4, server.RequestCount);
    }

    [Fact]
    public void An_invalid_file_is_replaced_by_the_next_download()
    {
        var file = new NumbersFile();
        Fetch(file, "/one");
        // This download succeeds, so it replaces the valid copy although its content is unusable.
        // The numbers become empty instead of staying [1].
        Fetch(file, "/broken");
        Assert.Empty(file.Numbers);

        Fetch(file, "/one");
        Assert.Equal([1], file.Numbers);
    }

    [Fact]
    public void A_copy_that_is_in_use_again_before_its_deletion_is_kept()
    {
        var file = new NumbersFile();
        // "/two" makes the first copy obsolete, and the second "/one" needs it again before any
        // later frame could delete it.
        Fetch(file, "/one", "/two", "/one");
        Host.Run(0.1);   // deletes copies that are no longer in use

        Assert.Equal([1], file.Numbers);
    }

    [Fact]
    public void A_delayed_deletion_does_not_remove_a_copy_that_is_in_use_again()
    {
        var file = new NumbersFile();
        Fetch(file, "/one", "/two");
        using var isDiskFree = new ManualResetEventSlim();
        DiskQueue.Add(isDiskFree.Wait);   // delays the deletion of the first copy
        // The frame lets the deletion get in line behind the blocked entry. The copy then comes
        // into use again while its deletion is already waiting, so the check has to happen when
        // the deletion runs.
        Host.Frame();

        Fetch(file, "/one");
        // The event must be set before Finish, which would otherwise wait for an entry that cannot
        // end.
        isDiskFree.Set();
        DiskQueue.Finish();

        Assert.Equal([1], file.Numbers);
    }

    [Fact]
    public void Finds_copies_whose_path_was_saved_by_earlier_versions()
    {
        var path = Path.Combine(FileDownloader.Instance.DownloadPath, "old", "numbers");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "[7]");
        // The saved path has another root than the current download directory, and the file exists
        // only in the latter. It can be found only by the end of the path, "old/numbers".
        Prefs.SetString("numbers_url", Path.Combine("/elsewhere", "FileDownloader", "old", "numbers"));
        SDK.Settings.DebugLogsEnabled = true;

        Assert.Equal([7], new NumbersFile().Numbers);
        const string message = "File: \"numbers\" loaded using legacy path /elsewhere";
        Assert.Contains(Logged, static line => line.Text.Contains(message, StringComparison.Ordinal));
    }

    [Fact]
    public void The_download_queue_loads_files_one_by_one_and_can_be_replaced()
    {
        const int delay = 10;
        var queue = new QueuedFileDownloader(delay);
        queue.UpdateDownloadQueue([server.Url + "/one", server.Url + "/two"]);
        // Runs until 9, just before the delay of 10 is over. The next run ends at 11, when one
        // download has started.
        Host.Run(delay - 1);
        Assert.Equal(0, server.RequestCount);

        Host.Run(2);   // the first download has started
        // "/one" is in both queues but is requested once, and "/two" is dropped before its turn,
        // which makes two requests in all. "/broken" counts as downloaded because the queue does
        // not parse what it loads.
        queue.UpdateDownloadQueue([server.Url + "/one", server.Url + "/broken"]);
        Host.Run(3 * delay);
        Assert.True(IsDownloaded("/one"));
        Assert.False(IsDownloaded("/two"));
        Assert.True(IsDownloaded("/broken"));
        Assert.Equal(2, server.RequestCount);

        bool IsDownloaded(string path) => FileDownloader.Instance.FileAlreadyDownloaded(server.Url + path);
    }
}
