/*
 * Walks one event from delivery to its end and compares the analytics logged at each stage.
 * `TakeEvents` drains the shared `Events` list, so every expectation covers only what happened
 * since the previous call, and the stages depend on their order.
 */
using static Zorvane.Game.Tests.TestCollectionEvents;

namespace Zorvane.Game.Tests;

public sealed class CollectionEventsAnalyticsTests : GameTest
{
    /// <summary>
    /// Returns what has been logged about collection events and their objectives since the last call.
    /// </summary>
    string[] TakeEvents()
    {
        string[] reported =
        [
            .. from e in Events
               where e.Event.ArgumentType is "event_id" or "objective_id"
               where e.Event.GameType != ZorvaneAnalytics.GameTypeJourney
               select Describe(e),
        ];
        // Clears the entries that the query skipped as well, so journey entries cannot turn up in
        // a later call.
        Events.Clear();
        return reported;

        static string Describe(RecordedEvent e)
        {
            var step = e.Payload.TryGetValue("progress", out var progress) ? $" step {progress}" : "";
            return $"{e.Name} {e.Event.ArgumentValue}{step}";
        }
    }

    /// <summary>The plants of event 1 have the IDs 11 and 12.</summary>
    [Fact]
    public void Each_step_of_an_event_is_reported_once()
    {
        var week = Event(1, from: -3, to: 2, new Plant(10, 20), new Plant(5) { From = -1 });
        var other = Event(2, from: -1, to: 2, new Plant(5));
        var events = Program.StartWith(week, other);
        // Serving the same two events again must not report a second delivery.
        Program.Serve(week, other);
        Assert.Equal(["Event_Delivery 1", "Event_Delivery 2"], TakeEvents());

        RunningGame.OpenClassic();
        Host.Run(4);
        Assert.Equal(["Event_Start 1", "Objective_Start 11"], TakeEvents());

        // 30 tiles fill both steps of plant 11, 10 and then 20, so one call yields two progress
        // entries and the completion.
        events.GetFirstAvailableObjective()!.Collect(10 + 20, Objective.CollectionSource.Tile);
        Assert.Equal(
            ["Objective_Progress 11 step 1", "Objective_Progress 11 step 2", "Objective_Complete 11"],
            TakeEvents());

        events.GetFirstAvailableObjective()!.Collect(5, Objective.CollectionSource.Tile);
        Assert.Equal(["Objective_Progress 12 step 1", "Objective_Complete 12", "Event_Complete 1"], TakeEvents());

        Program.Serve();   // also ends the event that the player has not played
        PressEscape(2);
        // Event 2 was delivered but never started, so no end is expected for it.
        Assert.Equal(["Event_End 1", "Objective_End 11"], TakeEvents());

        Player.Click("HomeTab");
        Player.Click("ClassicTab");
        Assert.Empty(TakeEvents());
        AssertNothingFailed();
    }
}
