/*
 * Tests the file downloader against local HTTP servers whose handlers count, delay, reject or
 * truncate the responses. Downloads are tasks, which Finish turns into results; a null result
 * means that the download failed. Restart begins a new launch while the files on disk stay, so the
 * request count of a server tells whether a file was loaded again or came from the cache. Images
 * are additionally shared as objects until they are removed from the cache.
 */
using System.IO.Compression;
using System.Text;
using Zorvane.Engine.Tests;

namespace Zorvane.Game.Tests;

public sealed class FileDownloaderTests : GameTest
{
    static FileDownloader Files => FileDownloader.Instance;

    /// <summary>
    /// The directory need not exist before the first download, and GetFiles would throw in that
    /// case.
    /// </summary>
    static string[] DownloadedFiles =>
        Directory.Exists(Files.DownloadPath) ? Directory.GetFiles(Files.DownloadPath) : [];

    string? Download(string url) => Finish(Files.DownloadFile(url));

    static byte[] Compress(ReadOnlySpan<byte> content)
    {
        using var packed = new MemoryStream();
        // The zip stream must be closed before ToArray is called, because it writes its last block
        // and the trailer only then.
        using (var zip = new GZipStream(packed, CompressionMode.Compress, leaveOpen: true)) zip.Write(content);
        return packed.ToArray();
    }

    /// <summary>A server whose files contain their own path.</summary>
    static TestServer CreateServer() =>
        new(static context => TestServer.Send(context, Encoding.UTF8.GetBytes(context.Request.RawUrl!)));

    /// <summary>
    /// Seven downloads are started together. The first three requests wait for each other, so the
    /// maximum is 3 only if three really overlap, and a fourth parallel one would raise it to 4.
    /// </summary>
    [Fact]
    public void Three_files_are_downloaded_at_a_time()
    {
        var running = 0;
        var mostRunning = 0;
        using var firstThree = new CountdownEvent(3);
        using var server = new TestServer(context =>
        {
            // Handlers can run on several threads, so the lock guards both counters. It also joins
            // the check of IsSet with Signal, which would throw if the event were already set.
            lock (firstThree)
            {
                running++;
                mostRunning = Math.Max(mostRunning, running);
                if (!firstThree.IsSet) firstThree.Signal();
            }
            // The time limit keeps the handlers from waiting forever if fewer than three requests
            // overlap; the maximum then stays below 3 and the test fails.
            firstThree.Wait(TimeSpan.FromSeconds(5));
            Thread.Sleep(20);   // a fourth parallel request would arrive now
            // The count must go down before the response is sent, because the client may start its
            // next download as soon as it has the response, and that one would be counted as a
            // fourth.
            lock (firstThree) running--;
            TestServer.Send(context, Encoding.UTF8.GetBytes(context.Request.RawUrl!));
        });

        var paths = Finish(Task.WhenAll(Enumerable.Range(0, 7).Select(i => Files.DownloadFile($"{server.Url}/{i}"))));
        Assert.Equal(3, mostRunning);
        Assert.Equal("/6", File.ReadAllText(paths[6]!));   // not the content of another one
    }

    [Fact]
    public void Simultaneous_downloads_of_a_file_share_one_request()
    {
        using var server = CreateServer();
        var url = server.Url + "/levels";
        // Both downloads are started before either is awaited, so the second call has to join the
        // first instead of finding a finished file.
        var paths = Finish(Task.WhenAll(Files.DownloadFile(url), Files.DownloadFile(url)));
        Assert.Equal(paths[0], paths[1]);
        Assert.Equal(1, server.RequestCount);
    }

    [Fact]
    public void Downloaded_files_are_cached_by_URL_until_they_are_deleted()
    {
        using var server = CreateServer();
        // This URL ends in the same name as the next one, so a cache that used only the last part
        // of the path would return the wrong content.
        Download(server.Url + "/old/levels");
        var url = server.Url + "/new/levels";
        var path = Download(url)!;
        Assert.Equal("/new/levels", File.ReadAllText(path));
        // The file name consists of 64 hexadecimal digits and has no extension. Backslashes are
        // replaced so that the pattern also matches Windows paths.
        Assert.Matches("/FileDownloader/[0-9A-F]{64}$", path.Replace('\\', '/'));

        Restart();
        Assert.Equal(path, Files.DownloadFile(url).Result);
        // The two requests are those for the old and the new URL, so the call after the restart
        // made none.
        Assert.Equal(2, server.RequestCount);

        // A deleted file must be noticed and requested again, which makes the third request.
        File.Delete(path);
        Assert.Equal("/new/levels", File.ReadAllText(Download(url)!));
        Assert.Equal(3, server.RequestCount);
    }

    [Fact]
    public void A_failed_download_leaves_no_file_and_can_be_repeated()
    {
        var tries = 0;
        using var server = new TestServer(context =>
        {
            // The first response is a 404. The later ones succeed but are not gzip data, although
            // the URL ends in .gz, so both kinds of failure are covered.
            tries++;
            TestServer.Send(context, "not packed"u8, tries == 1 ? 404 : 200);
        });

        // A failed download that kept its slot would block the fourth one.
        for (var i = 0; i < 5; i++) Assert.Null(Download(server.Url + "/a.gz"));   // more than can run at a time
        Assert.Equal(5, tries);
        Assert.Empty(DownloadedFiles);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("resources://Missing")]
    [InlineData("/local/file")]   // a server response must not give access to local files
    public void Unavailable_files_are_not_downloaded(string url) => Assert.Null(Download(url));

    [Fact]
    public void A_download_that_could_not_be_parsed_is_deleted_at_the_next_launch()
    {
        using var server = new TestServer(static context => TestServer.Send(context, "no document"u8));
        // This uses up the clean-up of the current launch, so that it cannot affect the file
        // downloaded next.
        CleanUp();
        var path = Download(server.Url + "/a")!;
        // The failed parse returns null and leaves the file in place; only the clean-up of the
        // next launch deletes it.
        Assert.Null(JSON.DeserializeFromFile<string[]>(path, null));
        Assert.Single(DownloadedFiles);

        Restart();
        CleanUp();
        Assert.Empty(DownloadedFiles);

        // The first access in each launch starts the clean-up.
        static void CleanUp()
        {
            _ = Files;
            // Waits for the queued disk work, so that the following checks see its result.
            DiskQueue.Finish();
        }
    }

    /// <summary>The endless files occupy all three parallel downloads.</summary>
    [Fact]
    public void Endless_downloads_are_aborted_so_that_others_can_start()
    {
        // One mebibyte, which the handler writes again and again. Its loop has no exit, so it ends
        // only when a write throws.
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
        // The small file needs a free slot, so its arrival proves that at least one endless
        // download was given up.
        Assert.Equal("small", File.ReadAllText(Download(server.Url + "/small")!));
        // Aborted downloads return null like other failures and leave no partial files, so the
        // small file is the only one on disk.
        Assert.Equal([null, null, null], Finish(endless));
        Assert.Single(DownloadedFiles);
    }

    [Fact]
    public void Compressed_files_are_decompressed()
    {
        var content = new string('x', 100_000);   // too long to be unpacked in one step
        var packed = Compress(Encoding.UTF8.GetBytes(content));
        using var server = new TestServer(context => TestServer.Send(context, packed));
        var url = server.Url + "/config.json.gz";

        Assert.Equal(content, File.ReadAllText(Download(url)!));
        // The same URL leads to the unpacked file when .json is asked for. A URL that was never
        // downloaded gives an empty string instead of null.
        Assert.Equal(content, File.ReadAllText(ZorvaneFileHelper.GetFilePathWithExtension(url, ".json")));
        Assert.Equal("", ZorvaneFileHelper.GetFilePathWithExtension(server.Url, ".json"));
    }

    [Fact]
    public void Truncated_compressed_files_are_rejected()
    {
        var packed = Compress(new byte[9999]);
        var sentLength = 0;
        // The handler reads sentLength anew for each request, so every round of the loop sends one
        // byte more.
        using var server = new TestServer(context => TestServer.Send(context, packed.AsSpan(0, sentLength)));

        // Every incomplete length must fail, from no bytes to all but one. That includes files
        // that lack only part of the gzip trailer, whose content could already be unpacked
        // completely. After the loop, sentLength equals the full length and the download succeeds.
        for (; sentLength < packed.Length; sentLength++) Assert.Null(Download(server.Url + "/config.json.gz"));
        Assert.NotNull(Download(server.Url + "/config.json.gz"));
    }

    [Fact]
    public void Files_downloaded_by_earlier_versions_are_still_used()
    {
        const string url = "http://127.0.0.1:1/a.json?b";
        Directory.CreateDirectory(Files.DownloadPath);
        // In this older naming scheme, the characters of the URL other than letters and digits
        // became underscores, and the text from the last dot on, here ".json?b", was appended. No
        // test server is running, so "old" can only come from this file.
        File.WriteAllText(Path.Combine(Files.DownloadPath, "http___127_0_0_1_1_a_json_b.json?b"), "old");
        Assert.Equal("old", File.ReadAllText(Download(url)!));
        Assert.True(Files.FileAlreadyDownloaded(url));
    }

    [Fact]
    public void Embedded_resources_need_no_download()
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        Assert.Equal(Resources.Text("TilesConfig"), File.ReadAllText(Download("resources://TilesConfig")!));
    }

    [Fact]
    public void Callers_share_a_downloaded_image_until_it_is_removed_from_the_cache()
    {
        var png = Texture.White.ToPng();
        using var server = new TestServer(context => TestServer.Send(context, png));
        var url = server.Url + "/a";

        var textures = Finish(Task.WhenAll(Files.DownloadTexture(url), Files.DownloadTexture(url)));
        Assert.Equal(1, textures[0]!.Width);
        Assert.Same(textures[0], textures[1]);
        Assert.Same(textures[0], Finish(Files.DownloadSprite(url))!.Texture);

        // The result tells whether there was anything to remove, so the second call returns false.
        // The next download then creates a new texture object.
        Assert.True(Files.RemoveFromCache(url));
        Assert.False(Files.RemoveFromCache(url));
        Assert.NotSame(textures[0], Finish(Files.DownloadTexture(url)));
    }

    [Fact]
    public void A_missing_image_is_requested_again()
    {
        var png = Texture.White.ToPng();
        var status = 404;
        // The lambda captures the variable, so changing status below changes the next response. A
        // failure must not be remembered as the result for this URL.
        using var server = new TestServer(context => TestServer.Send(context, png, status));
        Assert.Null(Finish(Files.DownloadTexture(server.Url)));

        status = 200;
        Assert.NotNull(Finish(Files.DownloadTexture(server.Url)));
    }

    [Fact]
    public void A_file_that_is_no_image_has_no_sprite()
    {
        // The download itself succeeds, but the content is the request path as text, which cannot
        // be decoded as an image.
        using var server = CreateServer();
        Assert.Null(Finish(Files.DownloadSprite(server.Url)));
    }
}
