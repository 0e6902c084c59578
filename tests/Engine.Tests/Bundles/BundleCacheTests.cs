namespace Zorvane.Engine.Tests;

public sealed class BundleCacheTests : BundleTest
{
    const string OldHash = "00000000000000000000000000000001";

    int downloads;

    TestServer Serve() => new(context =>
    {
        downloads++;
        TestServer.Send(context, File.ReadAllBytes(BundlePath));
    });

    [Fact]
    public void A_bundle_with_a_hash_is_downloaded_once()
    {
        var (crc, hash) = Write("""[{"name":"a","type":"Theme","data":{"size":1}}]""");
        using var server = Serve();
        for (var i = 0; i < 2; i++)
        {
            using var request = Send(new BundleRequest(server.Url + "/spring", "spring", hash, crc));
            Assert.Equal(WebResult.Success, request.Result);
            Assert.Equal(1, request.Progress);

            var bundle = request.Take();
            Assert.Equal(1, bundle.Load<Theme>("a")!.Size);
            Assert.Throws<InvalidOperationException>(request.Take);
            bundle.Unload(true);
        }
        Assert.Equal(1, downloads);
        Assert.True(File.Exists(Path.Combine(BundleCache.Folder, "spring", hash, "__data")));
        Assert.Equal(new FileInfo(BundlePath).Length, BundleCache.Size);

        // Without a name, a bundle is always downloaded.
        Assert.Equal(WebResult.Success, Send(new BundleRequest(server.Url + "/spring")).Result);
        Assert.Equal(2, downloads);
    }

    [Fact]
    public void Damaged_bundles_are_discarded_and_downloaded_again()
    {
        var (crc, hash) = Write("[]");
        using var server = Serve();

        var request = Send(new BundleRequest(server.Url, "spring", hash, crc + 1));
        Assert.Equal(WebResult.DataError, request.Result);
        Assert.Throws<InvalidOperationException>(request.Take);
        Assert.False(BundleCache.Has("spring", hash));

        Assert.Equal(WebResult.Success, Send(new BundleRequest(server.Url, "spring", hash, crc)).Result);

        File.WriteAllText(BundleCache.DataPath("spring", hash)!, "damaged");
        Assert.Equal(WebResult.Success, Send(new BundleRequest(server.Url, "spring", hash, crc)).Result);
        Assert.Equal(3, downloads);
    }

    [Fact]
    public void Exceeding_the_size_limit_evicts_the_least_recently_used_bundles()
    {
        var (crc, hash) = Write("[]");
        using var server = Serve();
        BundleCache.Limit = 2 * new FileInfo(BundlePath).Length;
        foreach (var (name, daysAgo) in new[] { ("first", 3), ("second", 2) })
        {
            Get(name);
            File.SetLastWriteTimeUtc(BundleCache.DataPath(name, hash)!, DateTime.UtcNow.AddDays(-daysAgo));
        }

        Get("first");
        Get("third");

        Assert.Equal(["first", "third"], Directory.GetDirectories(BundleCache.Folder).Select(Path.GetFileName).Order());
        Assert.Equal(3, downloads);

        File.SetLastWriteTimeUtc(BundleCache.DataPath("third", hash)!, DateTime.UtcNow.AddDays(-1));
        Get("third", OldHash);
        Assert.Equal([OldHash], BundleCache.Versions("third"));   // evicts one version, not the whole bundle

        void Get(string name, string? version = null)
        {
            var request = Send(new BundleRequest(server.Url, name, version ?? hash, crc));
            Assert.Equal(WebResult.Success, request.Result);
        }
    }

    [Fact]
    public void Error_responses_are_not_cached()
    {
        using var server = new TestServer(static context => TestServer.Send(context, "none"u8, 404));
        var request = Send(new BundleRequest(server.Url, "spring", OldHash));

        Assert.Equal(WebResult.ProtocolError, request.Result);
        Assert.Equal(404, request.Code);
        Assert.False(BundleCache.Has("spring", OldHash));
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../../0000000000000000000000000001")]
    [InlineData("0000000000000000000000000000000g")]
    [InlineData(OldHash + "\n")]
    public void Invalid_hashes_are_rejected(string hash)
    {
        Write("[]");
        using var server = Serve();

        var request = Send(new BundleRequest(server.Url, "spring", hash));

        Assert.Equal(WebResult.DataError, request.Result);
        Assert.Equal(0, downloads);
        Assert.False(BundleCache.Has("spring", hash));
    }

    [Theory]
    [InlineData("spring_2026-v1.android", true)]
    [InlineData("..", false)]
    [InlineData(".", false)]
    [InlineData("", false)]
    [InlineData("a/b", false)]
    [InlineData("a\\b", false)]
    [InlineData("x?y", false)]
    [InlineData("nul", false)]
    [InlineData("con.txt", false)]
    [InlineData("a.", false)]
    public void Bundle_names_cannot_escape_the_cache_folder(string name, bool isKept)
    {
        var versions = Path.GetDirectoryName(BundleCache.DataPath(name, OldHash))!;
        var folder = Path.GetDirectoryName(versions)!;
        var folderName = Path.GetFileName(folder);

        Assert.Equal(BundleCache.Folder, Path.GetDirectoryName(folder));
        Assert.Equal(isKept, folderName == name);
        if (!isKept) Assert.Equal(64, folderName.Length);
    }

    [Fact]
    public void Old_versions_can_be_deleted_and_unfinished_downloads_are_ignored()
    {
        var (_, hash) = Write("[]");
        using var server = Serve();
        foreach (var version in (string[])[hash, OldHash]) Send(new BundleRequest(server.Url, "spring", version));
        Send(new BundleRequest(server.Url, "autumn", hash));

        var unfinished = BundleCache.DataPath("spring", OldHash.Replace('1', '2'))!;
        Directory.CreateDirectory(Path.GetDirectoryName(unfinished)!);
        File.WriteAllText(unfinished + ".new", "half");

        Assert.Equal([OldHash, hash], BundleCache.Versions("spring"));

        BundleCache.DeleteOtherVersions("spring", hash);
        Assert.Equal([hash], BundleCache.Versions("spring"));

        Assert.True(BundleCache.DeleteAll("spring"));
        Assert.Empty(BundleCache.Versions("spring"));
        Assert.True(BundleCache.Has("autumn", hash));

        BundleCache.Clear();
        Assert.Equal(0, BundleCache.Size);
    }
}
