/*
 * Tests how packed bundles are found, loaded and turned into gems, journeys, popups and awards,
 * how providers fall back to each other, and what the bundle managers keep after a restart. Most
 * tests describe their assets as JSON, which Write packs into a file in the Shipped folder
 * together with one picture. WriteAndLoad also reads that file back through a LocalBundleProvider,
 * so these tests cover the whole path from packing to the finished asset.
 */
using System.Text;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class BundleTests : GameTest
{
    /// <summary>
    /// The position in a list is the month. January has a red gem in month_gems and a blue one in
    /// in_game_custom_gems; February is null in the first list and absent from the second.
    /// </summary>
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

    public BundleTests() => GameResources.Register();

    static void Write(string name, string assets)
    {
        // A white square with sides of 100. Each bundle carries it as plate.path, so the JSON of
        // any test can refer to that name.
        var picture = Encoding.UTF8.GetBytes("100 100\n#FFFFFF M0 0H100V100H0Z");
        var bundle = new PackedBundle(name, JArray.Parse(assets), ("plate.path", picture));
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(Path.Combine(Folder, name), bundle.Content);
    }

    /// <summary>
    /// The file name is fixed, so a second call in the same test would overwrite the first bundle.
    /// </summary>
    static Bundle WriteAndLoad(string assets)
    {
        Write("bundle", assets);
        var provider = new LocalBundleProvider(Folder);
        Assert.True(provider.IsBundleCached("bundle"));
        return provider.LoadAssetBundle("bundle")!;
    }

    [Fact]
    public void Gems_are_loaded_once_their_bundle_is_available()
    {
        GemsConfigHolder gems = new();
        // The holder is initialised before the bundle exists. The same instance must find it
        // later, so GetConfig must not remember that its first lookup found nothing.
        gems.Initialize(new LocalBundleProvider(Folder), "gems");
        Assert.Null(gems.GetConfig());

        Write("gems", Gems);
        var config = gems.GetConfig()!.gemsConfig;
        // HasGemConfig counts months from 0, whereas CreateGemForMonth and CreateInGameGem take 1
        // for January.
        Assert.True(config.HasGemConfig(0));
        Assert.False(config.HasGemConfig(1));   // the bundle has no gem for February
    }

    [Fact]
    public void A_month_can_have_different_gems_for_its_trophy_and_on_the_board()
    {
        const int january = 1;
        var gems = WriteAndLoad(Gems).LoadAll<GemsConfigAssetsHolder>().Single().gemsConfig;

        var trophy = gems.CreateGemForMonth(january, container: null);
        Assert.Equal(new Color(1, 0, 0), trophy.baseLayer.Color);
        // The plate shape defines only a base layer, so the trophy has no visible shadow, while
        // the gem on the board gets one nevertheless.
        Assert.False(trophy.shadowLayer.Object.ActiveSelf);

        var gemOnBoard = gems.CreateInGameGem(january, container: null, addSocket: false);
        Assert.Equal(new Color(0, 0, 1), gemOnBoard.baseLayer.Color);
        Assert.True(gemOnBoard.shadow.Object.ActiveSelf);   // the default shadow
    }

    [Fact]
    public void A_journey_repeats_the_middle_elements_of_its_map()
    {
        var bundle = WriteAndLoad("""
            [
              {
                "name": "main", "type": "journey",
                "data": {
                  "first": { "name": "first" }, "middle": [{ "name": "a" }, { "name": "b" }], "last": { "name": "last" }
                }
              }
            ]
            """);
        var journey = bundle.LoadAll<ProgressionEventsConfig>().Single();

        // Index 0 is the first element and index 4 the last. Those between pick from the two
        // middle elements by index modulo 2: 1 gives b, 2 gives a, 3 gives b.
        var elements = Enumerable.Range(0, 5).Select(i => journey.GetElementTemplate(i, totalCount: 5)!.Name);
        Assert.Equal(["first", "b", "a", "b", "last"], elements);
        // A single element is both first and last; the first template wins.
        Assert.Equal("first", journey.GetElementTemplate(0, totalCount: 1)!.Name);
    }

    [Fact]
    public void A_journey_has_its_own_colours_and_background_pictures()
    {
        var bundle = WriteAndLoad("""
            [
              {
                "name": "main", "type": "journey",
                "data": {
                  "colors": { "progress_line_main_color": "#00FF00" },
                  "first": { "parts": [{ "kind": "picture", "picture": "plate.path", "role": "parallax" }] }
                }
              }
            ]
            """);
        var journey = bundle.LoadAll<ProgressionEventsConfig>().Single();

        Assert.Equal(new Color(0, 1, 0), journey.mapConfig!.ProgressLineMainColor);
        // The picture belongs to the first map element, so the journey has to collect parallax
        // parts from its elements.
        Assert.Single(journey.GetParallaxImages());
    }

    [Fact]
    public void A_journey_can_replace_the_content_of_some_popups()
    {
        var bundle = WriteAndLoad("""
            [
              {
                "name": "popups", "type": "journey_popups",
                "data": {
                  "end": {
                    "kind": "column",
                    "parts": [
                      { "kind": "title", "role": "heading", "text": "Over" },
                      { "kind": "row", "role": "timer" },
                      { "kind": "main_button", "role": "play" },
                      { "kind": "quiet_button", "role": "awards" }
                    ]
                  }
                }
              }
            ]
            """);
        var popups = bundle.LoadAll<ProgressionEventPopupsConfig>().Single();

        // The bundle defines only the end popup; one that it leaves out is null rather than an
        // empty popup.
        Assert.Null(popups.PopupProgressionEventsSurfacing);
        var popup = popups.PopupProgressionEventsEnd!.Get<PopupProgressionEventsEnd>()!;
        // The roles in the JSON decide which field of the popup each part fills, for example
        // heading for headerLocalization.
        Assert.Equal("Over", popup.headerLocalization!.Get<TextLabel>()!.Text);
        Assert.NotNull(popup.timerView);
        Assert.Equal([Bool.True, Bool.False], popup.hasAwards.keys);
    }

    [Fact]
    public void Awards_of_a_journey_are_found_by_their_number_despite_an_invalid_asset_in_the_bundle()
    {
        var bundle = WriteAndLoad("""
            [
              { "name": "broken", "type": "journey_theme", "data": { "widget": { "role": "unknown" } } },
              {
                "name": "awards", "type": "journey_awards",
                "data": {
                  "items": [
                    { "kind": "picture", "picture": "plate.path", "name": "cup" },
                    { "kind": "picture", "picture": "plate.path", "name": "star" }
                  ],
                  "shapes": ["plate.path"]
                }
              }
            ]
            """);
        // The unknown role makes the theme invalid. LoadAll has to leave it out without throwing,
        // and the awards that follow it in the same bundle must still load.
        Assert.Empty(bundle.LoadAll<ProgressionEventUiThemeConfig>());
        var awards = bundle.LoadAll<ProgressionEventAwardsConfig>().Single();

        // An award's value is its index in items, written as text. With two items, 2 and -1 are
        // out of range and x is not a number; these give null instead of an exception.
        Assert.Equal("cup", NameOf("0"));
        Assert.Equal("star", NameOf("1"));
        Assert.Null(NameOf("2"));
        Assert.Null(NameOf("-1"));
        Assert.Null(NameOf("x"));

        Assert.NotNull(awards.GetLevelNodeAwardShape("0"));
        Assert.Null(awards.GetLevelNodeAwardShape("1"));   // the bundle has only one shape

        string? NameOf(string award) =>
            awards.GetAwardTemplate(new() { Type = "bundle_asset", Value = award })?.Name;
    }

    [Fact]
    public void A_shipped_bundle_can_be_loaded_again_after_it_was_unloaded()
    {
        Write("gems", Gems);
        var provider = new LocalBundleProvider(Folder);
        Assert.NotNull(provider.LoadAssetBundle("gems"));

        // Unloads by name, without telling the provider. Its next load must return a bundle with
        // readable assets, not the instance that was just unloaded.
        ZorvaneAssetBundleManager.UnloadBundle("gems");
        Assert.Single(provider.LoadAssetBundle("gems")!.LoadAll<GemsConfigAssetsHolder>());
    }

    [Theory]
    [InlineData("../gems")]   // outside the folder
    [InlineData("damaged")]
    [InlineData("unknown")]
    [InlineData("")]
    public void Invalid_and_unknown_bundles_are_requested_from_the_next_provider(string id)
    {
        Directory.CreateDirectory(Folder);
        File.WriteAllText(Path.Combine(Folder, "damaged"), "not a bundle");
        // From the Shipped folder, ../gems leads to this file, so that case names a path that
        // exists.
        File.WriteAllText(Path.Combine(Folders.Files, "gems"), "not a bundle");
        Write("fallback", "[]");
        // The stub returns this instance for every ID, so getting the same object back shows that
        // the local provider had nothing to offer.
        var fallback = new LocalBundleProvider(Folder).LoadAssetBundle("fallback")!;
        var providers = new MultipleBundleProvider(new LocalBundleProvider(Folder), new StubProvider(fallback));

        Assert.Same(fallback, providers.LoadAssetBundle(id));
    }

    [Fact]
    public void Event_bundles_are_known_by_their_last_URL_segment()
    {
        var manager = new ZorvaneAssetBundleManager("old.example", "new.example");

        Assert.Equal("journey_7", manager.AddBundleConfigItem(new() { Url = "https://old.example/a/journey_7" }));
        // The URL ends with a slash, so there is no last segment to serve as an ID.
        Assert.Throws<ArgumentException>(() => manager.AddBundleConfigItem(new() { Url = "https://old.example/" }));
    }

    [Fact]
    public void Event_bundles_are_still_waiting_for_their_download_after_a_restart()
    {
        // This manager only registers the bundle. The one created after the restart is not told
        // about it, so it can know the ID only from saved data.
        new ZorvaneAssetBundleManager("old.example", "new.example")
            .AddBundleConfigItem(new() { Url = "https://old.example/a/journey_7" });
        Restart();
        var manager = new ZorvaneAssetBundleManager();
        manager.Init();

        Assert.Contains("journey_7", manager.BundleIds);
        Assert.Equal(AssetsDownloadState.Queued, manager.GetAssetsDownloadState(["journey_7"]));
        // One unknown ID makes the whole group Failed, although the other is still queued. An
        // empty group counts as Loaded, since it has nothing to wait for.
        Assert.Equal(AssetsDownloadState.Failed, manager.GetAssetsDownloadState(["journey_7", "unknown"]));
        Assert.Equal(AssetsDownloadState.Loaded, manager.GetAssetsDownloadState([]));
    }

    [Fact]
    public void Manifests_saved_by_earlier_versions_are_taken_over_once()
    {
        // Init looks for saved data under exactly this text, so it must not be adapted when the
        // classes it mentions are renamed.
        const string oldKey = "Zorvane.Scripts.AssetBundles.AssetBundleManifestManager+ManifestData_Dictionary`2";
        var manifests = new Dictionary<string, AssetBundleManifestManager.ManifestData> { ["url"] = new(1, "hash") };
        SimpleStorage.Instance.Save(oldKey, manifests);

        new ZorvaneAssetBundleManager().Init();
        Assert.NotNull(AssetBundleManifestManager.GetManifestCached("url"));
        // Removes the imported entry. If the second Init read the old data again, the entry would
        // be back after the restart.
        AssetBundleManifestManager.ClearManifestData("url");

        Restart();
        new ZorvaneAssetBundleManager().Init();
        Assert.Null(AssetBundleManifestManager.GetManifestCached("url"));
    }

    /// <summary>
    /// Stands at the end of the provider chain and answers any ID with the given bundle.
    /// </summary>
    sealed class StubProvider(Bundle bundle) : IAssetBundleProvider
    {
        public Bundle? LoadAssetBundle(string bundleId) => bundle;
        public bool IsBundleCached(string bundleId) => true;
    }
}
