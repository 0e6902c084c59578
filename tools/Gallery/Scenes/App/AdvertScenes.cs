namespace Zorvane.Gallery.Scenes;

/// <summary>Full-screen adverts: playing tips and the test advert.</summary>
static class AdvertScenes
{
    const string Moments = """
        wait 0.4; picture; wait 1; picture a; wait 0.7; picture b; wait 0.5; picture c; wait 0.4; picture d
        wait 1; picture e; wait 0.9; picture f; wait 0.3; picture g; wait 0.4; picture h; wait 3; picture end
        """;

    /// <summary>An advert in which the second figure clears a row and a column at once.</summary>
    [Demo("adverts/two-at-once", Script = """
        wait 4.6; picture; wait 0.1; picture a; wait 0.1; picture b
        wait 0.1; picture c; wait 0.1; picture d; wait 0.1; picture e
        wait 0.1; picture f; wait 0.1; picture g; wait 0.1; picture h; wait 0.1; picture i
        """)]
    static SceneObject TwoAtOnce() => Show("TwoAtOnce");

    [Demo("adverts/boxes", Script = Moments)]
    static SceneObject Boxes() => Show("Boxes");

    [Demo("adverts/room-for-long", Script = Moments)]
    static SceneObject RoomForLong() => Show("RoomForLong");

    [Demo("adverts/move-after-move", Script = Moments)]
    static SceneObject MoveAfterMove() => Show("MoveAfterMove");

    [Demo("adverts/test", Script = "wait 0.5; picture; wait 5; picture end")]
    static SceneObject Test() => Show("TestRewarded");

    /// <summary>
    /// A playing tip for use as a house ad. The countdown and texts are hidden, because the video player has its own
    /// close button and the same video is shown in all languages.
    /// </summary>
    [Demo("adverts/film", Script = "film 7")]
    static SceneObject Film()
    {
        var tip = Show("MoveAfterMove");
        tip.GetInChildren<CircleProgressbar>()!.Object.SetActive(false);
        foreach (var words in tip.GetAllInChildren<TextLabel>()) words.Object.SetActive(false);
        tip.Get<FullScreenAdvert>()!.Length = float.MaxValue;
        return tip;
    }

    static SceneObject Show(string advert) => Templates.Find(advert)!.Instantiate();
}
