/*
 * Checks that a journey's look is downloaded on the first start and still available after a
 * restart without another download. The constructor hooks into the gate that requests pass through
 * and collects the names of requested journey files.
 */
using System.Collections.Concurrent;

namespace Zorvane.Game.Tests;

/// <summary>The look of the journeys comes from the server.</summary>
public sealed class JourneyBundleTests : GameTest
{
    readonly ConcurrentBag<string> downloads = [];

    /// <summary>
    /// The null response answers nothing itself, so the hook only takes notes.
    /// </summary>
    public JourneyBundleTests() => Program.Gate.Instead = (request, _) =>
    {
        if (request.RequestUri!.Segments[^1] is var name && name.StartsWith("journey_")) downloads.Add(name);
        return Task.FromResult<HttpResponseMessage?>(null);
    };

    static ProgressionEventsConfig? Journey =>
        new AssetBundleWrapper<ProgressionEventsConfig>(Scene.Container.Resolve<IAssetBundleProvider>(), "journey_spring").BundleObject;

    [Fact]
    public void A_game_has_the_gems_of_a_journey_that_was_downloaded_once()
    {
        Program.Start();
        Host.Run(3);
        Assert.Equal(4, downloads.Count);
        // Whatever precedes the final dictionary counts as missing. If the list does not end with
        // one, the placeholder makes the assertion fail.
        Assert.Empty((List<object>)Journey!.AssetInfo() is [.. var missing, Dictionary<string, string>] ? missing : ["gems"]);

        downloads.Clear();
        Restart();
        Program.Start();
        Host.Run(3);
        Assert.Empty(downloads);
        PreparedGame.OpenLevel("Gems", Journey!.gemsConfig, new(), "1........\n.........\n.........\n.........\n.........\n.........\n.........\n.........\n.........", "1");
        Host.Run(3);
        // The first character of the board is its top left tile, which is (0, 8) because rows
        // count from the bottom.
        var gem = Player.Game.FieldController.GetSocket(new(0, 8))!.Tile!.GetInChildren<Gem>()!;
        Assert.Same(Journey!.gemsConfig!.inGame.baseLayer, gem.baseLayer.Sprite);
        AssertNothingFailed();
    }
}
