/*
 * Starts the game with one event, changes what the server offers or what the player has done, and
 * reads after each change whether the first child of the tab sign's object is active.
 */
using static Zorvane.Game.Tests.TestCollectionEvents;

namespace Zorvane.Game.Tests;

/// <summary>The badge on the classic tab, which announces a collection event.</summary>
public sealed class CollectionEventBadgeTests : GameTest
{
    static bool IsShown => Scene.Find<CollectionEventTabSign>()!.Object.Children[0].ActiveSelf;

    [Fact]
    public void The_badge_is_only_for_events_that_are_limited_to_classic_games()
    {
        Program.StartWith(Event(1, from: -3, to: 2, new Plant(10)));
        Assert.True(IsShown);

        Program.Serve(Event(1, from: -3, to: 2, new Plant(10)).With("""{ "journey": true }"""));
        Assert.False(IsShown);

        Program.Serve(Event(1, from: -3, to: 2, new Plant(10)));
        Assert.True(IsShown);
        // The badge came up twice, at the start and after the journey version was replaced, yet
        // only one analytics entry may exist for it.
        Assert.Single(Events, static e => e.Event.ArgumentValue == "notification_bubble");
    }

    [Fact]
    public void The_badge_disappears_once_the_event_is_seen_and_returns_for_its_next_plant()
    {
        var events = Program.StartWith(Event(1, from: -3, to: 2, new Plant(10), new Plant(10)));
        events.SeeAvailableEventAndObjective();
        Assert.False(IsShown);

        // Ten tiles complete the first plant, so the second one is new to the player.
        events.GetFirstAvailableObjective()!.Collect(10, Objective.CollectionSource.Tile);
        Program.Serve(Event(1, from: -3, to: 2, new Plant(10), new Plant(5)));
        Assert.True(IsShown);
    }
}
