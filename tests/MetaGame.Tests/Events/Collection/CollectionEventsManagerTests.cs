using static Zorvane.Game.Tests.TestCollectionEvents;

namespace Zorvane.Game.Tests;

/// <summary>How the game handles the collection events that the live-ops service sends.</summary>
public sealed class CollectionEventsManagerTests : GameTest
{
    const string Classic = "{}";

    [Fact]
    public void Events_removed_from_the_server_end_but_keep_their_progress()
    {
        var week = Event(1, -3, 2, Classic, new Part(-3, 2, 10, 20));
        var events = Program.StartWith(Event(3, 4, 5, Classic, new Part(4, 5, 5)), week);
        var updates = 0;
        events.OnConfigUpdated += () => updates++;

        var objective = events.GetFirstAvailableObjective()!;
        Assert.Equal(11, objective.ObjectiveId.Id);
        objective.Collect(12, Objective.CollectionSource.Tile);

        Program.Serve(Event(3, 4, 6, Classic, new Part(4, 6, 5)), Event(4, 4, 6, Classic, new Part(4, 6, 5)));
        var eventIds = events.Model.Events.Select(static e => e.CollectEventId.Id);
        Assert.Equal("1 3 4", string.Join(' ', eventIds));
        Assert.Equal(1, updates);
        Assert.Null(events.GetFirstAvailableObjective());
        Assert.Equal(CollectEventState.NotScheduled, events.GetObjectiveState(objective));
        Assert.Equal((12, 1), (objective.Collected, objective.CompletedStepsCount));
        Assert.Equal(31, events.GetFirstAvailableOrScheduledObjective()!.ObjectiveId.Id);

        Program.Serve(week);
        objective.Collect(3, Objective.CollectionSource.Tile);
        Host.Run(0.1);
        Restart();
        Program.Start();
        var kept = Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableObjective()!;
        Assert.Equal((11, 15, 15), (kept.ObjectiveId.Id, kept.Collected, kept.GetCollectionsLeftInCurrentStep()));
        AssertNothingFailed();
    }

    [Fact]
    public void Progress_is_reported_once_even_if_the_events_were_reloaded()
    {
        var week = Event(1, -3, 2, Classic, new Part(-3, 2, 10, 20));
        Program.StartWith(week);
        for (var i = 0; i < 3; i++) Program.Serve(week);

        List<string> raised = [];
        var events = Program.Serve(week);
        events.OnStepCompleted += args =>
            raised.Add($"{args.CollectEvent.CollectEventId.Id} {args.Objective.ObjectiveId} {args.Step.Target}");
        events.OnObjectiveCollected += (_, _, amount) => raised.Add($"{amount}");
        events.OnObjectiveCompleted += _ => raised.Add("completed");

        events.GetFirstAvailableObjective()!.Collect(30, Objective.CollectionSource.Tile);
        Assert.Equal(["1 11 10", "1 11 20", "30", "completed"], raised);
        Assert.Equal(CollectEventState.Completed, events.GetEventState(events.GetEventById(new("1"))));
        Assert.Null(events.GetFirstAvailableEvent());
    }

    [Fact]
    public void The_objectives_of_an_event_become_available_in_order()
    {
        var events = Program.StartWith(
            Event(1, -3, 9, Classic, new Part(-3, -1, 5), new Part(-1, 9), new Part(-1, 2, 5), new Part(2, 9, 5)));
        var third = events.GetFirstAvailableObjective()!;
        var last = events.GetFirstScheduledObjective();
        Assert.Equal((13, 14), (third.ObjectiveId.Id, last!.ObjectiveId.Id));
        var second = events.GetPreviousObjective(third)!;
        Assert.Equal(default, second.GetCurrentStepConfig());   // it has no steps
        Assert.Equal(third, events.GetPreviousObjective(last));
        Assert.Null(events.GetPreviousObjective(events.Model.Events[0].Objectives[0]));

        third.Collect(5, Objective.CollectionSource.Tile);
        Assert.Equal(last, events.GetFirstAvailableOrScheduledObjective());
    }

    [Theory]
    [InlineData("""{"journey": true}""", 5, false)]
    [InlineData("""{"classic": false, "daily_challenge": true}""", 2, false)]
    [InlineData("""{"classic": false, "collect_x_game_screen_progress_type": "Always_on"}""", 0, false)]
    [InlineData("""{"collect_x_game_screen_progress_type": "always_on"}""", 1, true)]
    public void Event_parameters_define_the_game_modes_and_the_progress_bar(
        string parameters, int modes, bool isAlwaysOn)
    {
        var events = Program.StartWith(Event(1, -1, 1, parameters, new Part(-1, 1, 7)));
        var collectEvent = events.GetEventById(new("1"))!;
        var config = collectEvent.Config;

        Assert.Equal((modes, isAlwaysOn), ((int)config.AvailableModes, config.ProgressBarVisualType > 0));

        var widgets = Scene.Container.Resolve<ICollectionEventsNavigationEvaluator>();
        Assert.Equal(
            config.AvailableModes.HasFlag(AvailableModeFlags.Classic),
            widgets.IsCollectionWidgetEnabledFromConfig(LobbyScreen.Classic, collectEvent));

        var step = Assert.Single(config.Objectives[0].Steps!);
        Assert.Equal(new(7, new(new(2), 1.5f), new(3)), step);
    }

    [Fact]
    public void An_invalid_event_does_not_affect_the_others()
    {
        var broken = Event(1, -1, 1, Classic, new Part(-1, 1, 5));
        var settings = broken["objectives"]![0]!["objective"]!["objective_goals"]![0]!["objective_settings"]!;
        settings["payload"]!["tile_id"] = "acorn";
        var endless = Event(3, -1, 1, Classic, new Part(-1, 1, int.MaxValue, 1));
        var valid = Event(2, -1, 1, Classic, new Part(-1, 1, 5));

        var events = Program.StartWith(broken, endless, valid);
        Assert.Equal(21, events.GetFirstAvailableObjective()!.ObjectiveId.Id);
    }
}
