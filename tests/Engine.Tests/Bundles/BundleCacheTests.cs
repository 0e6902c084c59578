/*
 * Checks the bundle cache on disk by requesting bundles from a local test server that counts its
 * answers. The constructor writes one small bundle and keeps its checksum and hash; the server
 * sends that same file whatever name or version is requested. Most tests fetch through Get and
 * then look at the number of downloads, which tells a cache hit from a transfer, or at the
 * versions left in the cache.
 */
namespace Zorvane.Engine.Tests;

public sealed class BundleCacheTests : BundleTest
{
    /// <summary>
    /// Well-formed, but not the hash of the bundle. Requests for it still succeed with the same
    /// content, so a hash names a version and the checksum alone guards the data.
    /// </summary>
    const string OldHash = "00000000000000000000000000000001";

    readonly TestServer server;
    readonly uint crc;
    readonly string hash;
    int downloads;

    public BundleCacheTests()
    {
        (crc, hash) = Write("""[{"name":"a","type":"Theme","data":{"size":1}}]""");
        server = new(context =>
        {
            downloads++;
            TestServer.Send(context, File.ReadAllBytes(BundlePath));
        });
    }

    public override void Dispose()
    {
        // Stops the server first, as its handler reads the bundle file that the base class
        // provides.
        server.Dispose();
        base.Dispose();
    }

    /// <summary>Loads a version of a bundle, from the server if it is not in the cache.</summary>
    BundleRequest Get(string name, string? version = null)
    {
        var request = Send(new BundleRequest(server.Url, name, version ?? hash, crc));
        Assert.Equal(WebResult.Success, request.Result);
        return request;
    }

    /// <summary>
    /// Backdates the data file, whose write time the cache takes as the time of last use.
    /// </summary>
    void SetLastUse(string name, int daysAgo) =>
        File.SetLastWriteTimeUtc(BundleCache.DataPath(name, hash)!, DateTime.UtcNow.AddDays(-daysAgo));

    [Fact]
    public void A_bundle_with_a_hash_is_downloaded_once()
    {
        for (var i = 0; i < 2; i++)
        {
            var request = Get("spring");
            // A bundle from the cache must report full progress too, although nothing is
            // transferred in the second round.
            Assert.Equal(1, request.Progress);

            var bundle = request.Take();
            Assert.Equal(1, bundle.Load<Theme>("a")!.Size);
            bundle.Unload(withAssets: true);
        }
        Assert.Equal(1, downloads);
    }

    [Fact]
    public void A_bundle_without_a_name_is_downloaded_every_time()
    {
        Get("spring");
        for (var i = 0; i < 2; i++) Assert.Equal(WebResult.Success, Send(new BundleRequest(server.Url)).Result);
        // One download for the named request and two for the others, which ignore the cached copy
        // although the URL is the same.
        Assert.Equal(3, downloads);
    }

    [Fact]
    public void A_bundle_can_be_taken_from_its_request_only_once()
    {
        var request = Get("spring");
        request.Take();
        Assert.Throws<InvalidOperationException>(request.Take);
    }

    [Fact]
    public void A_bundle_is_cached_under_its_name_and_hash()
    {
        Get("spring");
        Assert.True(File.Exists(Path.Combine(BundleCache.Folder, "spring", hash, "__data")));
        // The size covers the data of the bundle and nothing else in the folder.
        Assert.Equal(new FileInfo(BundlePath).Length, BundleCache.Size);
    }

    [Fact]
    public void A_download_with_a_wrong_checksum_is_discarded()
    {
        // The file arrives intact and only the expected checksum differs, so the request fails
        // after the download and must leave nothing in the cache.
        var request = Send(new BundleRequest(server.Url, "spring", hash, crc + 1));

        Assert.Equal(WebResult.DataError, request.Result);
        Assert.Throws<InvalidOperationException>(request.Take);
        Assert.False(BundleCache.Has("spring", hash));
    }

    [Fact]
    public void A_bundle_that_was_damaged_in_the_cache_is_downloaded_again()
    {
        Get("spring");
        File.WriteAllText(BundleCache.DataPath("spring", hash)!, "damaged");

        // Get also asserts success, so the damage must be noticed and repaired without the caller
        // seeing an error.
        Get("spring");

        Assert.Equal(2, downloads);
    }

    [Fact]
    public void Exceeding_the_size_limit_evicts_the_least_recently_used_bundle()
    {
        // Room for exactly two bundles, so the third forces one out.
        BundleCache.Limit = 2 * new FileInfo(BundlePath).Length;
        Get("first");
        Get("second");
        SetLastUse("first", daysAgo: 3);
        SetLastUse("second", daysAgo: 2);

        Get("first");   // from the cache, which makes "second" the least recently used one
        Get("third");

        // Without a new date on its cache hit, "first" at 3 days would have been evicted before
        // "second" at 2 days.
        Assert.Equal(["first", "third"], Directory.GetDirectories(BundleCache.Folder).Select(Path.GetFileName).Order());
        Assert.Equal(3, downloads);
    }

    [Fact]
    public void Exceeding_the_size_limit_evicts_one_version_and_not_the_whole_bundle()
    {
        // Room for one version only, so storing the second must remove the first but keep the
        // bundle's folder.
        BundleCache.Limit = new FileInfo(BundlePath).Length;
        Get("spring");
        SetLastUse("spring", daysAgo: 1);

        Get("spring", OldHash);

        Assert.Equal([OldHash], BundleCache.Versions("spring"));
    }

    [Fact]
    public void Error_responses_are_not_cached()
    {
        using var emptyServer = new TestServer(static context => TestServer.Send(context, "none"u8, 404));
        var request = Send(new BundleRequest(emptyServer.Url, "spring", OldHash));

        Assert.Equal(WebResult.ProtocolError, request.Result);
        Assert.Equal(404, request.Code);
        Assert.False(BundleCache.Has("spring", OldHash));
    }

    /// <summary>
    /// Covers an empty hash, ways out of the cache folder, a letter that is not a hexadecimal
    /// digit, and a trailing line break, which a regular expression ending in $ would let through.
    /// All are refused before anything is sent, hence no downloads.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../../0000000000000000000000000001")]
    [InlineData("0000000000000000000000000000000g")]
    [InlineData(OldHash + "\n")]
    public void Invalid_hashes_are_rejected(string invalidHash)
    {
        var request = Send(new BundleRequest(server.Url, "spring", invalidHash));

        Assert.Equal(WebResult.DataError, request.Result);
        Assert.Equal(0, downloads);
        Assert.False(BundleCache.Has("spring", invalidHash));
    }

    [Fact]
    public void The_folder_of_a_bundle_has_its_name() =>
        Assert.Equal(Path.Combine(BundleCache.Folder, "spring_2026-v1.android"), FolderOf("spring_2026-v1.android"));

    /// <summary>
    /// Separators and dots could lead out of the cache folder, while Windows reserves names such as
    /// nul and con.txt and drops a trailing dot. The replacement must lie directly in the cache
    /// folder.
    /// </summary>
    [Theory]
    [InlineData("..")]
    [InlineData(".")]
    [InlineData("")]
    [InlineData("a/b")]
    [InlineData("a\\b")]
    [InlineData("x?y")]
    [InlineData("nul")]
    [InlineData("con.txt")]
    [InlineData("a.")]
    public void A_bundle_name_that_is_unsafe_as_a_folder_name_is_replaced_by_its_hash(string name)
    {
        const int hashLength = 64;
        Assert.Equal(BundleCache.Folder, Path.GetDirectoryName(FolderOf(name)));
        Assert.Equal(hashLength, Path.GetFileName(FolderOf(name)).Length);
    }

    /// <summary>Returns the folder that contains all versions of a bundle.</summary>
    static string FolderOf(string name)
    {
        // Data lies at name/hash/__data, so two steps up from the file lead to the folder of the
        // bundle.
        var versionFolder = Path.GetDirectoryName(BundleCache.DataPath(name, OldHash))!;
        return Path.GetDirectoryName(versionFolder)!;
    }

    [Fact]
    public void Unfinished_downloads_do_not_count_as_cached_versions()
    {
        Get("spring");
        var unfinished = BundleCache.DataPath("spring", OldHash)!;
        Directory.CreateDirectory(Path.GetDirectoryName(unfinished)!);
        // Leaves a version folder with a partial file but no finished data, which must not be
        // listed.
        File.WriteAllText(unfinished + ".new", "half");

        Assert.Equal([hash], BundleCache.Versions("spring"));
    }

    [Fact]
    public void Old_versions_of_a_bundle_can_be_deleted()
    {
        Get("spring");
        Get("spring", OldHash);
        Assert.Equal([OldHash, hash], BundleCache.Versions("spring"));

        BundleCache.DeleteOtherVersions("spring", hash);
        Assert.Equal([hash], BundleCache.Versions("spring"));
    }

    [Fact]
    public void A_single_bundle_or_the_whole_cache_can_be_deleted()
    {
        Get("spring");
        Get("autumn");

        Assert.True(BundleCache.DeleteAll("spring"));
        Assert.Empty(BundleCache.Versions("spring"));
        // Deleting one bundle by name must leave the others alone.
        Assert.True(BundleCache.Has("autumn", hash));

        BundleCache.Clear();
        Assert.Equal(0, BundleCache.Size);
    }
}
