/*
 * Loads a journey's config from its asset bundle, then starts a prepared level with the gemsConfig
 * found there.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>Content of a journey's bundles, as downloaded from the server.</summary>
static class JourneyScenes
{
    const string Journey = "journey_spring";

    [Demo("journey/gems", Script = "wait 4; key Escape; wait 1; picture")]
    static async Task Gems()
    {
        var journey = await Load<ProgressionEventsConfig>(Journey);
        PreparedGame.OpenLevel("Gems", journey.gemsConfig, new(), """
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
    }

    /// <summary>
    /// The bundle must hold exactly one asset of type T: Single throws an exception if there are
    /// none or several.
    /// </summary>
    static async Task<T> Load<T>(string bundle) where T : Asset =>
        (await SDK.AssetBundles.LoadAssetBundle(bundle))!.LoadAll<T>().Single();
}
