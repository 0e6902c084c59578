/*
 * Loads a journey's bundles and puts their contents to use: the gems in a prepared level, and the
 * map pieces and awards on a page. Both scenes get their configurations through Load and continue
 * once it is done.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>What the bundles of a journey hold, as they come from the server.</summary>
static class JourneyScenes
{
    const string Journey = "journey_spring";

    [Demo("journey/gems", Script = "wait 4; key Escape; wait 1; picture")]
    static async void Gems() => PreparedGame.OpenLevel("Gems", (await Load<ProgressionEventsConfig>(Journey)).gemsConfig, new(), """
        .........
        .1.2.3.4.
        ...###...
        .5.6.7.8.
        ...###...
        .9.1.2.3.
        ...###...
        #########
        ####.####
        """, "1", "11\n11", "111");

    /// <summary>A map of four pieces, and the awards.</summary>
    [Demo("journey/map", Script = "wait 2; picture")]
    static async void Map()
    {
        var journey = await Load<ProgressionEventsConfig>(Journey);
        var awards = await Load<ProgressionEventAwardsConfig>(Journey + "_rewards");
        // The order is reversed so that piece 0 ends up at the bottom of the column, where the map
        // begins. The chest follows the other awards.
        Canvas.Of(ZorvaneNavigation.Instance!)!.Object.With(Page("Map").With(
            Column([.. Enumerable.Range(0, 4).Reverse().Select(i => journey.GetElementTemplate(i, 4)!.Instantiate())])
                .AsColumn(spacing: 0).Pin(Align.Bottom),
            Row([.. awards.awards.Append(awards.chestAward!).Select(static award => award.Instantiate().Size(160, 160))]).AsRow(spacing: 0).Pin(Align.Top)));
    }

    /// <summary>
    /// Expects the bundle to exist and to hold exactly one asset of the type; otherwise it throws.
    /// </summary>
    static async Task<T> Load<T>(string bundle) where T : Asset =>
        (await SDK.AssetBundles.LoadAssetBundle(bundle))!.LoadAll<T>().Single();
}
