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

    /// <summary>The ground of each season behind a game, also in a low window and beside the picture of a wide one.</summary>
    const string Ground = "wait 4; play well 3; wait 1; picture; press 212,1577; move 230,1750; wait 0.3; picture drag; release; wait 0.3; "
        + "size 960 720; wait 0.5; picture low; size 1600 900; wait 0.5; picture wide";

    [Demo("journey/ground-spring", Script = Ground)]
    static void SpringGround() => OpenGame("journey_spring");

    [Demo("journey/ground-summer", Script = Ground)]
    static void SummerGround() => OpenGame("journey_summer");

    [Demo("journey/ground-autumn", Script = Ground)]
    static void AutumnGround() => OpenGame("journey_autumn");

    [Demo("journey/ground-winter", Script = Ground)]
    static void WinterGround() => OpenGame("journey_winter");

    static async void OpenGame(string look)
    {
        await PreparedJourney.Prepare(won: 4, seen: 4, look);
        RunningGame.OpenLevel("Gems", GameLogic.GameMode.Journey);
    }

    static async Task<T> Load<T>(string bundle) where T : Asset =>
        (await SDK.AssetBundles.LoadAssetBundle(bundle))!.LoadAll<T>().Single();
}
