using System.Collections.Concurrent;

namespace Zorvane.Game.Tests;

/// <summary>The artwork of journeys, which the game downloads from the server as bundles.</summary>
public sealed class JourneyBundleTests : GameTest
{
    readonly ConcurrentBag<string> downloads = [];

    public JourneyBundleTests() => Program.Proxy.Interceptor = (request, _) =>
    {
        var name = request.RequestUri!.Segments[^1];
        if (name.StartsWith("journey_")) downloads.Add(name);
        return Task.FromResult<HttpResponseMessage?>(null);
    };

    static IAssetBundleProvider Bundles => Scene.Container.Resolve<IAssetBundleProvider>();

    static ProgressionEventsConfig? Journey =>
        new AssetBundleWrapper<ProgressionEventsConfig>(Bundles, "journey_spring").BundleObject;

    [Fact]
    public void The_artwork_of_a_journey_is_downloaded_only_once()
    {
        Program.Start();
        Host.Run(3);
        Assert.Contains("journey_spring", downloads);
        Assert.Distinct(downloads);

        downloads.Clear();
        Restart();
        Program.Start();
        Host.Run(3);
        Assert.Empty(downloads);
        Assert.NotNull(Journey);
    }

    /// <summary>Also covers the seasons that are not on the map at the date of the tests.</summary>
    [Fact]
    public void The_bundles_of_all_seasons_are_valid()
    {
        Program.Start();
        Host.Run(3);
        foreach (var name in downloads.Where(static name => !name.EndsWith(".manifest")))
        {
            Bundles.LoadAssetBundle(name)!.LoadAll<Asset>();
        }
        AssertNothingFailed();
    }

    [Fact]
    public void The_artwork_of_a_journey_is_complete_and_provides_the_gems_of_its_levels()
    {
        Program.Start();
        Host.Run(3);
        // The bundle has a progress line element instead. The last entry, which is skipped, describes the gems.
        Assert.Equal(["mapProgressElements is missing"], ((List<object>)Journey!.AssetInfo()).SkipLast(1));
        Assert.NotNull(Journey!.LineController);

        Restart();   // from now on, the artwork comes from the disk
        Program.Start();
        var columnOfGems = string.Join('\n', Enumerable.Repeat("1........", 9));
        PreparedGame.OpenLevel("Gems", Journey!.gemsConfig, new(), columnOfGems, "1", "1", "1");
        Host.Run(4);

        var gems = Player.Game.FieldController.GetAllInChildren<Gem>();
        Assert.Equal(9, gems.Count);
        Assert.All(gems, static gem => Assert.Same(Journey!.gemsConfig!.inGame.baseLayer, gem.baseLayer.Sprite));
        AssertNothingFailed();
    }
}
