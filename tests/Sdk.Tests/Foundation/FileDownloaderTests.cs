using System.IO.Compression;
using System.Text;
using Zorvane.Engine.Tests;

namespace Zorvane.Game.Tests;

public sealed class FileDownloaderTests : GameTest
{
    static FileDownloader Files => FileDownloader.Instance;

    string? Download(string url) => Finish(Files.DownloadFile(url));

    static byte[] Compress(ReadOnlySpan<byte> content)
    {
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionMode.Compress, leaveOpen: true)) zip.Write(content);
        return packed.ToArray();
    }

    [Fact]
    public void Files_are_downloaded_three_at_a_time_and_each_once()
    {
        var running = 0;
        var mostRunning = 0;
        using var three = new CountdownEvent(3);
        using var server = new TestServer(context =>
        {
            lock (three)
            {
                running++;
                mostRunning = Math.Max(mostRunning, running);
                if (!three.IsSet) three.Signal();
            }
            three.Wait(TimeSpan.FromSeconds(5));
            Thread.Sleep(20);   // a fourth parallel request would arrive now
            lock (three) running--;
            TestServer.Send(context, Encoding.UTF8.GetBytes(context.Request.RawUrl!));
        });

        string[] urls = [.. Enumerable.Range(0, 7).Select(i => $"{server.Url}/{i}/levels"), server.Url + "/0/levels"];
        var paths = Finish(Task.WhenAll(urls.Select(static url => Files.DownloadFile(url))));
        Assert.Equal((3, 7), (mostRunning, server.RequestCount));
        Assert.Equal(paths[0], paths[7]);
        Assert.Equal("/6/levels", File.ReadAllText(paths[6]!));
        Assert.Matches("/FileDownloader/[0-9A-F]{64}$", paths[0]!.Replace('\\', '/'));

        Restart();
        Assert.Equal(paths[6], Files.DownloadFile(urls[6]).Result);

        File.Delete(paths[6]!);
        Assert.Equal("/6/levels", File.ReadAllText(Download(urls[6])!));
        Assert.Equal(8, server.RequestCount);
    }

    [Fact]
    public void A_failed_download_leaves_no_file_and_can_be_repeated()
    {
        var tries = 0;
        using var server = new TestServer(context =>
        {
            tries++;
            TestServer.Send(context, "not packed"u8, tries == 1 ? 404 : 200);
        });

        for (var i = 0; i < 5; i++) Assert.Null(Download(server.Url + "/a.gz"));
        Assert.Equal(5, tries);
        var hasFiles = Directory.Exists(Files.DownloadPath) && Directory.EnumerateFiles(Files.DownloadPath).Any();
        Assert.False(hasFiles);

        Assert.Null(Download("http://127.0.0.1:1/"));
        Assert.Null(Download("resources://Missing"));
    }

    [Fact]
    public void A_download_that_could_not_be_parsed_is_deleted_at_the_next_launch()
    {
        using var server = new TestServer(static context => TestServer.Send(context, "no document"u8));
        _ = Files;
        DiskQueue.Finish();   // waits for the clean-up that starts on first access

        var path = Download(server.Url + "/a")!;
        Assert.Null(JSON.DeserializeFromFile<string[]>(path, null));
        var folder = Files.DownloadPath;
        Assert.Single(Directory.GetFiles(folder));

        Restart();
        _ = Files;
        DiskQueue.Finish();
        Assert.Empty(Directory.GetFiles(folder));
    }

    /// <summary>The endless files occupy all three parallel downloads.</summary>
    [Fact]
    public void Endless_downloads_are_aborted_so_that_others_can_start()
    {
        var part = new byte[1 << 20];
        using var server = new TestServer(context =>
        {
            if (context.Request.RawUrl == "/small")
            {
                TestServer.Send(context, "small"u8);
                return;
            }
            while (true) context.Response.OutputStream.Write(part);
        });

        var endless = Task.WhenAll(Enumerable.Range(0, 3).Select(i => Files.DownloadFile($"{server.Url}/{i}")));
        Assert.Equal("small", File.ReadAllText(Download(server.Url + "/small")!));
        Assert.Equal([null, null, null], Finish(endless));
        Assert.Single(Directory.GetFiles(Files.DownloadPath));
    }

    [Fact]
    public void Compressed_files_are_decompressed()
    {
        var content = new string('x', 100_000);   // too long to be unpacked in one step
        var packed = Compress(Encoding.UTF8.GetBytes(content));
        using var server = new TestServer(context => TestServer.Send(context, packed));
        var url = server.Url + "/config.json.gz";

        Assert.Equal(content, File.ReadAllText(Download(url)!));
        Assert.Equal(content, File.ReadAllText(ZorvaneFileHelper.GetFilePathWithExtension(url, ".json")));
        Assert.Equal("", ZorvaneFileHelper.GetFilePathWithExtension(server.Url, ".json"));
    }

    [Fact]
    public void Truncated_compressed_files_are_rejected()
    {
        var packed = Compress(new byte[9999]);
        var sentLength = 0;
        using var server = new TestServer(context => TestServer.Send(context, packed.AsSpan(0, sentLength)));

        for (; sentLength < packed.Length; sentLength++) Assert.Null(Download(server.Url + "/config.json.gz"));
        Assert.NotNull(Download(server.Url + "/config.json.gz"));
    }

    [Fact]
    public void Files_of_earlier_versions_and_embedded_resources_need_no_download()
    {
        const string url = "http://127.0.0.1:1/a.json?b";
        Directory.CreateDirectory(Files.DownloadPath);
        File.WriteAllText(Path.Combine(Files.DownloadPath, "http___127_0_0_1_1_a_json_b.json?b"), "old");
        Assert.Equal("old", File.ReadAllText(Download(url)!));
        Assert.True(Files.FileAlreadyDownloaded(url));

        Resources.AddFrom(typeof(GameResources).Assembly);
        Assert.Equal(Resources.Text("TilesConfig"), File.ReadAllText(Download("resources://TilesConfig")!));
        Assert.Null(Download("/local/file"));   // a server response must not give access to local files
    }

    [Fact]
    public void Downloaded_images_are_shared_until_removed_from_the_cache_and_missing_ones_requested_again()
    {
        var png = Texture.White.ToPng();
        var status = 404;
        using var server = new TestServer(context =>
            TestServer.Send(context, context.Request.RawUrl == "/a" ? png : "text"u8, status));
        var url = server.Url + "/a";
        Assert.Null(Finish(Files.DownloadTexture(url)));

        status = 200;
        var pictures = Finish(Task.WhenAll(Files.DownloadTexture(url), Files.DownloadTexture(url)));
        Assert.Equal(1, pictures[0]!.Width);
        Assert.Same(pictures[0], pictures[1]);
        Assert.Same(pictures[0], Finish(Files.DownloadSprite(url))!.Texture);

        Assert.True(Files.RemoveFromCache(url));
        Assert.False(Files.RemoveFromCache(url));
        Assert.Null(Finish(Files.DownloadSprite(server.Url + "/b")));
    }
}
