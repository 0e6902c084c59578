using System.Net;
using System.Text;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Bundles come from a content server in the background.</summary>
public sealed class AssetBundleTests : ServerTest
{
    const string Address = "http://content.invalid/";

    readonly Dictionary<string, byte[]> files = [];
    readonly List<string> asked = [];

    public AssetBundleTests()
    {
        foreach (var name in (string[])["a", "b", "c", "d"]) Serve(new PackedBundle(name, []));
        Program.Gate.Instead = (request, cancel) =>
        {
            // Only the tests say what is listed.
            if (request.RequestUri!.Host != "content.invalid") return Faults.Unreachable(request, cancel);
            var name = request.RequestUri.Segments[^1];
            lock (asked) asked.Add(name);
            return Task.FromResult<HttpResponseMessage?>(files.TryGetValue(name, out var bytes)
                ? new(HttpStatusCode.OK) { Content = new ByteArrayContent(bytes) } : new(HttpStatusCode.NotFound));
        };
    }

    static AssetBundleManager Manager => SDK.AssetBundles;

    void Serve(PackedBundle bundle) => (files[bundle.Name], files[bundle.Name + ".manifest"]) = (bundle.Content, bundle.Manifest);

    /// <summary>The bundles that were downloaded since the last look, in their order.</summary>
    string[] TakeDownloaded()
    {
        lock (asked)
        {
            var taken = asked.Where(static name => !name.EndsWith(".manifest")).ToArray();
            asked.Clear();
            return taken;
        }
    }

    /// <summary>A start-up call that lists these bundles.</summary>
    static void List(params string[] names) => Manager.HandleInitCall(new JObject
    {
        ["asset_bundle_config"] = new JObject(names.Select(static name => new JProperty(name, new JObject { ["url"] = Address + name }))),
    }.ToObject<InitCallResponse>()!);

    [Fact]
    public void They_come_one_by_one_with_the_last_wanted_one_next_and_only_once()
    {
        List("a", "b", "c", "d");
        Manager.SetBundleLoadHighPriority("c");
        Manager.SetBundleLoadHighPriority("d");
        Wait(3);
        Assert.Equal(["a", "d", "c", "b"], TakeDownloaded());
        Assert.Equal(1, Manager.GetAssetsLoadingProgress(["a", "b", "c", "d"]));
        Assert.Equal("d", Manager.LoadCachedAssetBundle("d")!.Name);

        Reconnect();
        List("a", "b", "c", "d");
        Wait(3);
        Assert.Empty(asked);
        Assert.True(Manager.IsBundleCached("a"));
    }

    [Fact]
    public void The_hash_may_stand_further_in()
    {
        files["a.manifest"] = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(files["a.manifest"]).Replace("Hash:", "    Hash:"));
        List("a");
        Wait(3);
        Assert.True(Manager.IsBundleCached("a"));
    }

    [Fact]
    public void A_damaged_or_foreign_one_is_asked_for_again_later_and_holds_up_no_other()
    {
        (files["a"], files["b.manifest"]) = ([1, 2, 3], "<html>"u8.ToArray());
        List("a", "b", "../c", "d");
        var waiting = Manager.LoadAssetBundle("a");
        Wait(3);
        Assert.True(waiting.IsCompletedSuccessfully && waiting.Result is null);
        Assert.Equal((true, true, true), (Manager.IsBundleFailed("a"), Manager.IsBundleFailed("b"), Manager.IsBundleCached("d")));

        Serve(new("b", []));
        var again = Manager.LoadAssetBundle("b");
        Wait(3);
        Assert.Equal("b", again.Result!.Name);
    }

    [Fact]
    public void One_that_is_listed_no_longer_goes_unless_somebody_keeps_it()
    {
        List("a", "b");
        Wait(3);
        Manager.AddPersistentBundle("b");
        List("c");
        Assert.Equal((false, true), (Manager.IsBundleCached("a"), Manager.IsBundleCached("b")));
        Assert.Equal(["b"], Directory.GetDirectories(BundleCache.Folder).Select(static folder => Path.GetFileName(folder)));
    }

    [Fact]
    public void One_that_is_used_stays_when_a_new_one_needs_the_room()
    {
        List("a", "b");
        Wait(3);
        BundleCache.Limit = BundleCache.Size;
        var oldest = Directory.GetFiles(Path.Combine(BundleCache.Folder, "a"), "*", SearchOption.AllDirectories).Single();
        File.SetLastWriteTimeUtc(oldest, DateTime.UtcNow.AddDays(-9));
        Manager.LoadCachedAssetBundle("a");
        List("a", "b", "c");
        Wait(3);
        Assert.Equal((true, false, true), (Manager.IsBundleCached("a"), Manager.IsBundleCached("b"), Manager.IsBundleCached("c")));
    }

    [Fact]
    public void Whoever_waits_for_one_that_is_dropped_goes_on_without_it()
    {
        List("a", "b");
        var waiting = Manager.LoadAssetBundle("b");
        List("a");
        Wait(3);
        Assert.True(waiting.IsCompletedSuccessfully && waiting.Result is null);
    }

    [Fact]
    public void A_damaged_file_in_the_cache_is_replaced()
    {
        List("a");
        Wait(3);
        foreach (var file in Directory.GetFiles(BundleCache.Folder, "*", SearchOption.AllDirectories)) File.WriteAllText(file, "damaged");
        Assert.Null(Manager.LoadCachedAssetBundle("a"));
        var again = Manager.LoadAssetBundle("a");
        Wait(3);
        Assert.Equal("a", again.Result!.Name);
    }
}
