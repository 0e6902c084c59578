/*
 * Opens the journey map at a prepared state and inspects the level nodes that exist at that
 * moment. Open sets out on the journey, prepares the progress and lets the map settle; Seen and
 * Look then read the scene anew on each use, so they follow the scrolling.
 */
using static Zorvane.Scripts.UI.BundleObject.ProgressionEventNodeController;

namespace Zorvane.Game.Tests;

/// <summary>The map on which the player walks from level to level.</summary>
public sealed class JourneyMapTests : JourneyOnItsWay
{
    static ProgressionEventsMapScreen Map => Scene.Find<ProgressionEventsMapScreen>()!;
    static ProgressionEventsSave.EventState State => Journey.ProgressionSaveManager.GetEventState(Save.Id);

    /// <summary>
    /// Sorted by level number, since the test relies on neighbours in this list being neighbours on
    /// the map.
    /// </summary>
    static IReadOnlyList<MapElementController> Seen =>
        [.. Map.GetAllInChildren<MapElementController>().OrderBy(static element => element.LevelNumber)];

    /// <summary>The looks of the levels in view: which of their parts show.</summary>
    static string Look(int levelNumber) =>
        Seen.Single(element => element.LevelNumber == levelNumber).NodeElement!.animation.Current.Name;

    void Open(int won, int seen)
    {
        SetOut();
        Wait(PreparedJourney.Open(won, seen));
        Host.Run(0.4);
    }

    [Fact]
    public void Only_what_is_seen_of_the_map_exists_and_shows_how_far_the_player_is()
    {
        Open(won: 5, seen: 5);
        // With 5 levels won, 5 is done, 6 is next and 7 has to wait.
        Assert.Equal(["IsInBloom", "IsNext", "Waits"], [Look(5), Look(6), Look(7)]);
        var scroll = Map.mapView.scrollRect;
        // Scrolls from 0 to 1 in steps of 1/60, with a frame after each for the map to add and
        // remove nodes.
        for (var i = 0; i <= 60; i++)
        {
            scroll.VerticalPosition = i / 60f;
            Host.Frame();
            var levels = Seen.Select(static element => element.LevelNumber).ToArray();
            Assert.InRange(levels.Length, 2, 12);
            // The numbers must run on without gaps or duplicates: from 4 with three nodes, exactly
            // 4, 5, 6.
            Assert.Equal(Enumerable.Range(levels[0], levels.Length), levels);
        }
        // The loop ends at position 1, where the highest level in view must be the banner node.
        Assert.True(Seen[^1].IsBannerNode);
        AssertNothingFailed();
    }
}
