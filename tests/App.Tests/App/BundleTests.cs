using System.Text;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class BundleTests : GameTest
{
    const string Gems = """
        [
          {
            "name": "gems", "type": "gems",
            "data": {
              "shapes": { "plate": { "base_layer": "plate.path" } }, "in_game": "plate",
              "colours": {
                "red": { "base_layer": { "colour": "#FF0000" } },
                "blue": { "base_layer": { "colour": "#0000FF" } }
              },
              "month_gems": [{ "shape": "plate", "colour": "red" }, null],
              "in_game_custom_gems": [{ "shape": "plate", "colour": "blue" }]
            }
          }
        ]
        """;

    static string Folder => Path.Combine(Folders.Files, "Shipped");

    static void Write(string name, string assets)
    {
        var picture = Encoding.UTF8.GetBytes("100 100\n#FFFFFF M0 0H100V100H0Z");
        var bundle = new PackedBundle(name, JArray.Parse(assets), ("plate.path", picture));
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(Path.Combine(Folder, name), bundle.Content);
    }

    [Fact]
    public void Gems_are_loaded_once_their_bundle_is_available()
    {
        GameResources.Register();
        GemsConfigHolder gems = new();
        gems.Initialize(new LocalBundleProvider(Folder), "gems");
        Assert.Null(gems.GetConfig());

        Write("gems", Gems);
        var config = gems.GetConfig()!.gemsConfig;
        Assert.True(config.HasGemConfig(0));
        Assert.False(config.HasGemConfig(1));

        var gem = config.CreateGemForMonth(1, container: null);
        Assert.Equal(new Color(1, 0, 0), gem.baseLayer.Color);
        Assert.False(gem.shadowLayer.Object.ActiveSelf);

        var gemInGame = config.CreateInGameGem(1, container: null, addSocket: false);
        Assert.True(gemInGame.shadow.Object.ActiveSelf);   // the default shadow
        Assert.Equal(new Color(0, 0, 1), gemInGame.baseLayer.Color);
    }

    [Fact]
    public void A_journey_bundle_provides_map_elements_and_awards()
    {
        GameResources.Register();
        Write("journey", """
            [
              {
                "name": "main", "type": "journey",
                "data": {
                  "colors": { "progress_line_main_color": "#00FF00" },
                  "last": { "name": "last" }, "middle": [{ "name": "a" }, { "name": "b" }],
                  "first": {
                    "name": "first",
                    "parts": [{ "kind": "picture", "picture": "plate.path", "role": "parallax" }]
                  }
                }
              },
              {
                "name": "awards", "type": "journey_awards",
                "data": {
                  "items": [
                    { "kind": "picture", "picture": "plate.path", "name": "cup" },
                    { "kind": "picture", "picture": "plate.path", "name": "star" }
                  ],
                  "shapes": ["plate.path"]
                }
              },
              { "name": "broken", "type": "journey_theme", "data": { "widget": { "role": "unknown" } } }
            ]
            """);
        var provider = new LocalBundleProvider(Folder);
        Assert.True(provider.IsBundleCached("journey"));
        var bundle = provider.LoadAssetBundle("journey")!;

        var journey = bundle.LoadAll<ProgressionEventsConfig>().Single();
        var elements = Enumerable.Range(0, 5).Select(i => journey.GetElementTemplate(i, totalCount: 5)!.Name);
        Assert.Equal(["first", "b", "a", "b", "last"], elements);
        Assert.Equal("first", journey.GetElementTemplate(0, totalCount: 1)!.Name);
        Assert.Equal(new Color(0, 1, 0), journey.mapConfig!.ProgressLineMainColor);
        Assert.Single(journey.GetParallaxImages());

        var awards = bundle.LoadAll<ProgressionEventAwardsConfig>().Single();
        Assert.Equal("cup", AwardName("0"));
        Assert.Equal("star", AwardName("1"));
        Assert.Null(AwardName("2"));
        Assert.Null(AwardName("-1"));
        Assert.Null(AwardName("x"));
        Assert.NotNull(awards.GetLevelNodeAwardShape("0"));
        Assert.Null(awards.GetLevelNodeAwardShape("1"));   // this journey has only one shape

        Assert.Empty(bundle.LoadAll<ProgressionEventUiThemeConfig>());

        string? AwardName(string value) =>
            awards.GetAwardTemplate(new() { Type = "bundle_asset", Value = value })?.Name;
    }

    [Fact]
    public void A_shipped_bundle_can_be_loaded_again_after_it_was_unloaded()
    {
        GameResources.Register();
        Write("gems", Gems);
        var provider = new LocalBundleProvider(Folder);
        Assert.NotNull(provider.LoadAssetBundle("gems"));

        ZorvaneAssetBundleManager.UnloadBundle("gems");
        Assert.Single(provider.LoadAssetBundle("gems")!.LoadAll<GemsConfigAssetsHolder>());
    }

    [Theory]
    [InlineData("../gems")]
    [InlineData("damaged")]
    [InlineData("unknown")]
    [InlineData("")]
    public void Invalid_and_unknown_bundles_are_requested_from_the_next_provider(string id)
    {
        Directory.CreateDirectory(Folder);
        File.WriteAllText(Path.Combine(Folder, "damaged"), "not a bundle");
        File.WriteAllText(Path.Combine(Folders.Files, "gems"), "not a bundle");
        Write("fallback", "[]");
        var fallback = new LocalBundleProvider(Folder).LoadAssetBundle("fallback")!;
        var providers = new MultipleBundleProvider(new LocalBundleProvider(Folder), new StubProvider(fallback));

        Assert.Same(fallback, providers.LoadAssetBundle(id));
    }

    [Fact]
    public void Event_bundles_are_known_by_their_last_URL_segment_even_after_a_restart()
    {
        var manager = new ZorvaneAssetBundleManager("old.example", "new.example");
        Assert.Equal("journey_7", manager.AddBundleConfigItem(new() { Url = "https://old.example/a/journey_7" }));
        Assert.Throws<ArgumentException>(() => manager.AddBundleConfigItem(new() { Url = "https://old.example/" }));

        Restart();
        manager = new();
        manager.Init();
        Assert.Contains("journey_7", manager.BundleIds);
        Assert.Equal(AssetsDownloadState.Queued, manager.GetAssetsDownloadState(["journey_7"]));
        Assert.Equal(AssetsDownloadState.Failed, manager.GetAssetsDownloadState(["journey_7", "x"]));
        Assert.Equal(AssetsDownloadState.Loaded, manager.GetAssetsDownloadState([]));
    }

    [Fact]
    public void Manifests_saved_by_earlier_versions_are_taken_over_once()
    {
        const string oldKey = "Zorvane.Scripts.AssetBundles.AssetBundleManifestManager+ManifestData_Dictionary`2";
        var manifests = new Dictionary<string, AssetBundleManifestManager.ManifestData> { ["url"] = new(1, "hash") };
        SimpleStorage.Instance.Save(oldKey, manifests);

        new ZorvaneAssetBundleManager().Init();
        Assert.NotNull(AssetBundleManifestManager.GetManifestCached("url"));
        AssetBundleManifestManager.ClearManifestData("url");

        Restart();
        new ZorvaneAssetBundleManager().Init();
        Assert.Null(AssetBundleManifestManager.GetManifestCached("url"));
    }

    sealed class StubProvider(Bundle bundle) : IAssetBundleProvider
    {
        public Bundle? LoadAssetBundle(string bundleId) => bundle;
        public bool IsBundleCached(string bundleId) => true;
    }
}
