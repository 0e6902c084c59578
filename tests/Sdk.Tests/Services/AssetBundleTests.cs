/*
 * Exercises background bundle downloads from end to end against an in-memory content server. A
 * test puts packed bundles into a dictionary of files, feeds the manager a simulated init response
 * that lists them, lets time pass with Wait, and then checks which names were requested and what
 * the cache holds. The proxy interceptor connects the two sides: it answers requests for the
 * content host from the dictionary and records each name in a list that the test reads under the
 * same lock. Tests of a restart call Reconnect and then list bundles again.
 */
using System.Net;
using System.Text;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Tests the background download of asset bundles from a content server.</summary>
public sealed class AssetBundleTests : ServerTest
{
    const string Address = "http://content.invalid/";

    /// <summary>
    /// The server's content by file name. A bundle takes two entries: its content under the plain
    /// name and its manifest under that name plus ".manifest". Tests overwrite entries to simulate
    /// new or broken versions.
    /// </summary>
    readonly Dictionary<string, byte[]> files = [];
    /// <summary>
    /// Holds manifests as well as bundles, so asserting that this list is empty also rules out a
    /// manifest request.
    /// </summary>
    readonly List<string> requestedFiles = [];

    public AssetBundleTests()
    {
        // These four empty bundles are there for each test, which replaces only those whose
        // content matters.
        foreach (var name in (string[])["a", "b", "c", "d"]) Serve(new PackedBundle(name, []));
        Program.Proxy.Interceptor = (request, cancel) =>
        {
            // The game server must not list any bundles; the tests do that.
            if (request.RequestUri!.Host != "content.invalid") return Faults.Unreachable(request, cancel);

            // Only the last segment of the path selects the file, so the same bundle can be listed
            // at different addresses.
            var name = request.RequestUri.Segments[^1];
            lock (requestedFiles) requestedFiles.Add(name);
            return Task.FromResult<HttpResponseMessage?>(Respond(name));
        };
    }

    static AssetBundleManager Manager => SDK.AssetBundles;

    /// <summary>
    /// Replaces content and manifest together, so that they match. Tests of broken bundles change
    /// one entry directly instead.
    /// </summary>
    void Serve(PackedBundle bundle)
    {
        files[bundle.Name] = bundle.Content;
        files[bundle.Name + ".manifest"] = bundle.Manifest;
    }

    HttpResponseMessage Respond(string file) => files.TryGetValue(file, out var bytes)
        ? new(HttpStatusCode.OK) { Content = new ByteArrayContent(bytes) }
        : new(HttpStatusCode.NotFound);

    /// <summary>Returns the bundles requested since the last call, in order.</summary>
    string[] TakeRequestedBundles()
    {
        lock (requestedFiles)
        {
            // Manifests are left out of the result but cleared with the rest, so the next check
            // starts from an empty list.
            var taken = requestedFiles.Where(static name => !name.EndsWith(".manifest")).ToArray();
            requestedFiles.Clear();
            return taken;
        }
    }

    /// <summary>Simulates an init response that lists these bundles.</summary>
    static void List(params string[] names) => ListAt(Address, names);

    /// <summary>
    /// The names given are the complete list of the simulated response, so a bundle that is left
    /// out is delisted. Without names, the configuration is an empty object and delists them all.
    /// </summary>
    static void ListAt(string address, params string[] names)
    {
        var bundles = new JObject();
        foreach (var name in names) bundles[name] = new JObject { ["url"] = address + name };

        var response = new JObject { ["asset_bundle_config"] = bundles };
        Manager.HandleInitCall(response.ToObject<InitCallResponse>()!);
    }

    [Fact]
    public void The_latest_bundle_with_high_priority_is_downloaded_next()
    {
        List("a", "b", "c", "d");
        Manager.SetBundleLoadHighPriority("c");
        Manager.SetBundleLoadHighPriority("d");
        Wait(3);
        // "a" stays first although no priority was set for it. Of the two prioritised bundles, "d"
        // was set last and overtakes "c"; "b" has no priority and comes last.
        Assert.Equal(["a", "d", "c", "b"], TakeRequestedBundles());
        Assert.Equal(1, Manager.GetAssetsLoadingProgress(["a", "b", "c", "d"]));
        Assert.Equal("d", Manager.LoadCachedAssetBundle("d")!.Name);
    }

    [Fact]
    public void Bundles_are_not_downloaded_again_after_a_restart()
    {
        List("a", "b");
        Wait(3);
        // Drops the requests of the first session, so that the check below sees only those made
        // after the restart.
        TakeRequestedBundles();

        Reconnect();
        List("a", "b");
        Wait(3);
        Assert.Empty(requestedFiles);
        Assert.True(Manager.IsBundleCached("a"));
    }

    [Fact]
    public void Downloaded_bundles_do_not_stay_in_memory()
    {
        var noise = new byte[4_000_000];   // unlike zeros, cannot be compressed
        new Random(1).NextBytes(noise);
        Serve(new("a", [], ("noise", noise)));

        // The noise and the served copy already exist here and count in both measurements, so the
        // difference shows only what the download leaves behind.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        List("a");
        Wait(3);
        Assert.True(Manager.IsBundleCached("a"));
        // The limit is 2,000,000 bytes: a bundle kept in memory would add about 4,000,000, while
        // small unrelated allocations stay far below.
        Assert.True(GC.GetTotalMemory(forceFullCollection: true) - before < noise.Length / 2);
    }

    [Fact]
    public void Downloads_can_be_delayed()
    {
        SDK.RemoteConfig.NewValuesFetched(new() { ["autoloading_assets_delay"] = 2 });
        List("a", "b");
        Wait(1);
        Assert.Empty(requestedFiles);

        // Now 2.5 seconds have passed in total, which is more than the delay of 2.
        Wait(1.5);
        Assert.Equal(["a", "b"], TakeRequestedBundles());
    }

    [Fact]
    public void Delayed_downloads_start_when_the_game_needs_them()
    {
        SDK.RemoteConfig.NewValuesFetched(new() { ["autoloading_assets_delay"] = 2 });
        List("a");
        Wait(1);
        Manager.CancelDownloadAllAssetBundlesDelay();
        // Only 1.5 seconds have passed in total, so without the cancellation the delay of 2 would
        // still hold the download back.
        Wait(0.5);
        Assert.Equal(["a"], TakeRequestedBundles());

        List("a", "b");   // the next ones are delayed again
        Wait(1);
        Assert.Empty(requestedFiles);
        Wait(1.5);
        // "a" is cached from the first list, so only "b" is requested.
        Assert.Equal(["b"], TakeRequestedBundles());
    }

    [Fact]
    public void A_negative_delay_starts_the_downloads_immediately()
    {
        SDK.RemoteConfig.NewValuesFetched(new() { ["autoloading_assets_delay"] = -1 });
        List("a");
        Wait(0.5);
        Assert.Equal(["a"], TakeRequestedBundles());
    }

    [Fact]
    public void A_new_version_of_a_bundle_is_downloaded_without_destroying_old_content_in_use()
    {
        Bundle.Register("map", static (_, _) => new SceneObject("Map"));
        Serve(new("a", [new JObject { ["name"] = "Map", ["type"] = "map" }]));
        List("a");
        Wait(1);
        // This object comes from the old version and is held while the bundle is replaced.
        var shownMap = Manager.LoadCachedAssetBundle("a")!.Load<SceneObject>("Map");

        Serve(new("a", [], ("news.txt", "Roses"u8.ToArray())));
        // The changed URL is the only difference that the manager can see in the list. The
        // simulated server ignores "second/" and returns what is now served as "a".
        ListAt(Address + "second/", "a");
        Wait(1);
        Assert.Equal("Roses", Manager.LoadCachedAssetBundle("a")!.Text("news.txt"));
        Assert.True(shownMap.Alive());
    }

    [Fact]
    public void The_manifest_may_be_indented_and_have_Windows_line_ends()
    {
        var manifest = Encoding.UTF8.GetString(files["a.manifest"]);
        // Changes only the layout; the hashes in the manifest still match the content.
        files["a.manifest"] = Encoding.UTF8.GetBytes(manifest.Replace("Hash:", "    Hash:").Replace("\n", "\r\n"));

        List("a");
        Wait(3);
        Assert.True(Manager.IsBundleCached("a"));
    }

    [Fact]
    public void Invalid_bundles_do_not_block_others()
    {
        // "a" has broken content with a valid manifest and "b" the reverse. "../c" is a name that
        // would lead out of a folder if used as a path. Only "d" is valid, and it comes last, so
        // it shows that the others did not stop the queue.
        files["a"] = [1, 2, 3];
        files["b.manifest"] = "<html>"u8.ToArray();

        List("a", "b", "../c", "d");
        var invalid = Manager.LoadAssetBundle("a");
        Wait(3);
        // A failed download completes the waiting task with null instead of an exception.
        Assert.True(invalid.IsCompletedSuccessfully);
        Assert.Null(invalid.Result);
        Assert.True(Manager.IsBundleFailed("a"));
        Assert.True(Manager.IsBundleFailed("b"));
        // A name that was never listed counts as failed too.
        Assert.True(Manager.IsBundleFailed("unlisted"));
        Assert.True(Manager.IsBundleCached("d"));
    }

    [Theory]
    [InlineData("a")]
    [InlineData("a.manifest")]
    public void An_invalid_bundle_can_be_requested_again_once_the_server_has_replaced_it(string invalidFile)
    {
        files[invalidFile] = "<html>"u8.ToArray();
        List("a");
        Wait(3);
        Assert.True(Manager.IsBundleFailed("a"));

        Serve(new("a", [], ("news.txt", "Roses"u8.ToArray())));
        // There is no second list here: the request alone makes the manager try a failed bundle
        // again.
        var again = Manager.LoadAssetBundle("a");
        Wait(3);
        Assert.Equal("a", again.Result!.Name);
    }

    [Fact]
    public void Bundles_that_are_no_longer_listed_are_deleted_unless_persistent()
    {
        List("a", "b");
        Wait(3);

        Manager.AddPersistentBundle("b");
        Reconnect();
        List("c");
        // There is no Wait after the list, so the deletion has to be done by now, and "c" has no
        // folder yet.
        Assert.False(Manager.IsBundleCached("a"));
        Assert.True(Manager.IsBundleCached("b"));
        var folders = Directory.GetDirectories(BundleCache.Folder).Select(static folder => Path.GetFileName(folder));
        Assert.Equal(["b"], folders);
    }

    [Fact]
    public void A_full_cache_drops_the_least_recently_used_bundle()
    {
        List("a", "b");
        Wait(3);

        // The two bundles now fill the cache exactly, so storing "c" forces one of them out.
        BundleCache.Limit = BundleCache.Size;
        var folder = Path.Combine(BundleCache.Folder, "a");
        var oldest = Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Single();
        // The file's write time stands for its last use. Backdating makes "a" the oldest, so it
        // survives only if loading it renews that time; otherwise "b" would stay.
        File.SetLastWriteTimeUtc(oldest, DateTime.UtcNow.AddDays(-9));
        Manager.LoadCachedAssetBundle("a");   // now it is the most recently used one

        List("a", "b", "c");
        Wait(3);
        Assert.True(Manager.IsBundleCached("a"));
        Assert.False(Manager.IsBundleCached("b"));
        Assert.True(Manager.IsBundleCached("c"));
    }

    [Fact]
    public void Loading_a_bundle_that_is_delisted_in_the_meantime_returns_null()
    {
        List("a", "b");
        var waiting = Manager.LoadAssetBundle("b");
        // Delists "b" before any time has passed, while the task above is still waiting for it.
        List("a");
        Wait(3);
        Assert.True(waiting.IsCompletedSuccessfully);
        Assert.Null(waiting.Result);
    }

    [Fact]
    public void A_bundle_that_is_delisted_and_listed_again_during_its_download_is_kept()
    {
        List("a");
        List();
        // The three lists follow each other without a Wait, so the first download is still open. A
        // single request at the end shows that it was neither dropped nor started twice.
        List("a");
        Wait(3);
        Assert.Equal(["a"], TakeRequestedBundles());
        Assert.True(Manager.IsBundleCached("a"));
    }

    [Fact]
    public void A_damaged_file_in_the_cache_is_replaced()
    {
        List("a");
        Wait(3);
        foreach (var file in Directory.GetFiles(BundleCache.Folder, "*", SearchOption.AllDirectories))
        {
            File.WriteAllText(file, "damaged");
        }
        // Loading notices the damage, returns null and marks the bundle as failed, which lets the
        // request below download it again.
        Assert.Null(Manager.LoadCachedAssetBundle("a"));
        Assert.True(Manager.IsBundleFailed("a"));

        var again = Manager.LoadAssetBundle("a");
        Wait(3);
        Assert.Equal("a", again.Result!.Name);
    }
}
