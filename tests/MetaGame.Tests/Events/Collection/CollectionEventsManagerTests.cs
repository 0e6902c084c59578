/*
 * Drives the events manager through a running game: `Program.StartWith` starts it with a set of
 * events, `Program.Serve` replaces that set, and `Collect` on an objective advances its steps. The
 * tests then check which objective is available or scheduled, which progress survives and which
 * callbacks are raised. The `from` and `to` values place an event or a plant in time relative to
 * now, so a negative `from` has already begun.
 */
using static Zorvane.Game.Tests.TestCollectionEvents;
using Modes = Zorvane.Scripts.Managers.CollectionEvents.Data.AvailableModeFlags;
using ViewType = Zorvane.Scripts.Managers.CollectionEvents.CollectionEventsViewConfigProvider.ViewType;

namespace Zorvane.Game.Tests;

/// <summary>
/// How the game handles the collection events that the live-ops service sends. The plants of event 1 have the IDs 11,
/// 12 and so on.
/// </summary>
public sealed class CollectionEventsManagerTests : GameTest
{
    [Fact]
    public void An_event_that_the_server_removes_ends_and_the_next_one_is_scheduled()
    {
        var current = Event(1, from: -3, to: 2, new Plant(10, 20));
        var events = Program.StartWith(Event(3, from: 4, to: 5, new Plant(5)), current);
        var updates = 0;
        events.OnConfigUpdated += () => updates++;
        var plant = events.GetFirstAvailableObjective()!;
        // 12 tiles complete the step of 10 and put 2 into the step of 20, which is why one
        // completed step is expected below.
        plant.Collect(12, Objective.CollectionSource.Tile);

        Program.Serve(Event(3, from: 4, to: 6, new Plant(5)), Event(4, from: 4, to: 6, new Plant(5)));
        Assert.Equal(1, updates);
        Assert.Null(events.GetFirstAvailableObjective());
        // Events 3 and 4 begin at the same time; the first plant of event 3 is expected.
        Assert.Equal(31, events.GetFirstAvailableOrScheduledObjective()!.ObjectiveId.Id);

        // The removed event 1 stays in the model with its progress and only loses its schedule.
        // Event 3 was served twice with different ends but is listed once.
        Assert.Equal(["1", "3", "4"], events.Model.Events.Select(static e => $"{e.CollectEventId.Id}"));
        Assert.Equal(CollectEventState.NotScheduled, events.GetObjectiveState(plant));
        Assert.Equal(12, plant.Collected);
        Assert.Equal(1, plant.CompletedStepsCount);
    }

    [Fact]
    public void An_event_that_the_server_offers_again_continues_with_its_progress()
    {
        var week = Event(1, from: -3, to: 2, new Plant(10, 20));
        var plant = Program.StartWith(week).GetFirstAvailableObjective()!;
        plant.Collect(12, Objective.CollectionSource.Tile);

        Program.Serve(Event(3, from: 4, to: 6, new Plant(5)));
        Program.Serve(week);
        // Collects through the objective obtained before the event was removed, so that object
        // must still be the one whose progress is saved when the event returns.
        plant.Collect(3, Objective.CollectionSource.Tile);
        Host.Run(0.1);
        Restart();
        Program.Start();

        var kept = Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableObjective()!;
        Assert.Equal(11, kept.ObjectiveId.Id);
        Assert.Equal(12 + 3, kept.Collected);
        // The steps need 10 + 20 = 30 tiles in total; 15 are collected, so 10 filled the first
        // step, 5 went into the second and 15 are left there.
        Assert.Equal(15, kept.GetCollectionsLeftInCurrentStep());
        AssertNothingFailed();
    }

    [Fact]
    public void Progress_is_reported_once_even_if_the_events_were_reloaded()
    {
        var week = Event(1, from: -3, to: 2, new Plant(10, 20));
        Program.StartWith(week);
        // Each reload could attach the manager to the same objectives once more, and a single
        // collection would then raise its callbacks several times.
        for (var i = 0; i < 3; i++) Program.Serve(week);

        List<string> raised = [];
        var events = Program.Serve(week);
        events.OnStepCompleted += args =>
        {
            var plant = $"event {args.CollectEvent.CollectEventId.Id}, plant {args.Objective.ObjectiveId}";
            raised.Add($"{plant}: step of {args.Step.Target}");
        };
        events.OnObjectiveCollected += (_, _, amount) => raised.Add($"{amount} tiles");
        events.OnObjectiveCompleted += _ => raised.Add("completed");

        events.GetFirstAvailableObjective()!.Collect(30, Objective.CollectionSource.Tile);
        // The order counts too: both steps are raised before the collected amount, which arrives
        // once as the full 30, and completion comes last.
        Assert.Equal(
            ["event 1, plant 11: step of 10", "event 1, plant 11: step of 20", "30 tiles", "completed"],
            raised);
        Assert.Equal(CollectEventState.Completed, events.GetEventState(events.GetEventById(new("1"))));
        Assert.Null(events.GetFirstAvailableEvent());
    }

    /// <summary>
    /// Plant 11 is already over, 12 has no steps, 13 is running and 14 begins when 13 ends. The
    /// current objective is therefore 13 and the scheduled one 14.
    /// </summary>
    [Fact]
    public void The_objectives_of_an_event_become_available_in_order()
    {
        var events = Program.StartWith(Event(
            1,
            from: -3,
            to: 9,
            new Plant(5) { To = -1 },
            new Plant { From = -1 },   // has no steps, so the player cannot do anything
            new Plant(5) { From = -1, To = 2 },
            new Plant(5) { From = 2 }));
        var current = events.GetFirstAvailableObjective()!;
        var next = events.GetFirstScheduledObjective()!;
        Assert.Equal(13, current.ObjectiveId.Id);
        Assert.Equal(14, next.ObjectiveId.Id);

        Assert.Equal(current, events.GetPreviousObjective(next));

        // Completing plant 13 early does not open 14 ahead of its time, but the lookup that
        // includes scheduled objectives moves on to it.
        current.Collect(5, Objective.CollectionSource.Tile);
        Assert.Equal(next, events.GetFirstAvailableOrScheduledObjective());
    }

    [Fact]
    public void Earlier_objectives_are_found_even_if_they_have_no_steps()
    {
        var events = Program.StartWith(Event(
            1, from: -3, to: 9, new Plant(5) { To = -1 }, new Plant { From = -1 }, new Plant(5) { From = -1 }));
        var objectives = events.Model.Events[0].Objectives;

        // Unlike the search for an available objective, the search for the previous one does not
        // skip a plant without steps. Such a plant yields a default step configuration, and the
        // first plant has no predecessor.
        Assert.Equal(objectives[1], events.GetPreviousObjective(objectives[2]));
        Assert.Equal(default, objectives[1].GetCurrentStepConfig());
        Assert.Null(events.GetPreviousObjective(objectives[0]));
    }

    /// <summary>
    /// Classic is on unless it is switched off, so the first row gives classic and journey
    /// together, while the third leaves no mode at all. The last two rows differ only in the
    /// capital letter: the progress bar type is matched by case, and an unknown value falls back to
    /// `OnProgress`.
    /// </summary>
    [Theory]
    [InlineData("""{ "journey": true }""", Modes.Classic | Modes.Journey, ViewType.OnProgress)]
    [InlineData("""{ "classic": false, "daily_challenge": true }""", Modes.DailyChallenge, ViewType.OnProgress)]
    [InlineData("""{ "classic": false }""", Modes.None, ViewType.OnProgress)]
    [InlineData("""{ "collect_x_game_screen_progress_type": "Always_on" }""", Modes.Classic, ViewType.OnProgress)]
    [InlineData("""{ "collect_x_game_screen_progress_type": "always_on" }""", Modes.Classic, ViewType.AlwaysOn)]
    public void Event_parameters_define_the_game_modes_and_the_progress_bar(
        string parameters, Modes modes, ViewType progressBar)
    {
        var events = Program.StartWith(Event(1, from: -1, to: 1, new Plant(7)).With(parameters));
        var collectEvent = events.GetEventById(new("1"))!;
        Assert.Equal(modes, collectEvent.Config.AvailableModes);
        Assert.Equal(progressBar, collectEvent.Config.ProgressBarVisualType);

        var widgets = Scene.Container.Resolve<ICollectionEventsNavigationEvaluator>();
        Assert.Equal(
            modes.HasFlag(Modes.Classic),
            widgets.IsCollectionWidgetEnabledFromConfig(LobbyScreen.Classic, collectEvent));
    }

    [Fact]
    public void A_step_defines_its_tiles_and_the_plant_that_grows()
    {
        var events = Program.StartWith(Event(1, from: -1, to: 1, new Plant(7)));
        var step = Assert.Single(events.GetFirstAvailableObjective()!.Steps).Config;
        Assert.Equal(7, step.Target);
        // The test itself sets only the target of 7; the tile, its probability and the plant come
        // with the served event.
        Assert.Equal(new(new(2), Probability: 1.5f), step.Tile);
        Assert.Equal(new(3), step.Plant);
    }

    [Fact]
    public void An_invalid_event_does_not_affect_the_others()
    {
        var broken = Event(1, from: -1, to: 1, new Plant(5));
        // Follows the served JSON down to the first goal of the first plant; a change in the shape
        // of that data makes this line throw before the game starts.
        var settings = broken["objectives"]![0]!["objective"]!["objective_goals"]![0]!["objective_settings"]!;
        settings["payload"]!["tile_id"] = "acorn";
        // The two targets add up to one more than an `int` can hold, so the total of this event
        // overflows.
        var endless = Event(3, from: -1, to: 1, new Plant(int.MaxValue, 1));
        var valid = Event(2, from: -1, to: 1, new Plant(5));

        // Both bad events come before the valid one, so failing on either must not stop the rest
        // from loading.
        var events = Program.StartWith(broken, endless, valid);
        Assert.Equal(21, events.GetFirstAvailableObjective()!.ObjectiveId.Id);
    }
}
