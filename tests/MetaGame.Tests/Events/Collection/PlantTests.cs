/*
 * Plays through the life of event plants in the running game: collecting tiles, the growth
 * animation, the plant room with its widget and shelves, and the tutorial. Most tests start the
 * game through TestCollectionEvents, which answers the event request with the given events, then
 * open the plant room and inspect its views. StartWith has to come before the room is opened,
 * while Serve changes the events under an open room. Progress is usually added directly to the
 * objectives, and the host or its clock is then moved on so that the screens can react.
 */
using Newtonsoft.Json.Linq;
using static Zorvane.Game.Tests.TestCollectionEvents;

namespace Zorvane.Game.Tests;

/// <summary>The plants that grow with collection events, from the player's point of view.</summary>
public sealed class PlantTests : GameTest
{
    /// <summary>
    /// Resolved anew at each use, so after a restart it yields the objective of the new game
    /// instead of one from before.
    /// </summary>
    static Objective Objective => Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableObjective()!;

    /// <summary>
    /// Opens the room directly, without the lobby, and lets the host run so that the views are set
    /// up before a test reads them.
    /// </summary>
    PlantRoomScreen OpenPlantRoom()
    {
        PlantRoomScreenIntent intent = new(LobbyScreen.Classic);
        var room = ZorvaneNavigation.Instance!.Push<PlantRoomScreen, PlantRoomScreenIntent>(intent, animated: true);
        Host.Run(1);
        return room;
    }

    /// <summary>
    /// Does not run the host, so the caller decides how far the animation gets before it looks.
    /// </summary>
    static CollectEventsEndGameScreen ShowGrowth(CollectEventsEndGameScreenIntent intent)
    {
        var navigation = ZorvaneNavigation.Instance!;
        return navigation.Push<CollectEventsEndGameScreen, CollectEventsEndGameScreenIntent>(intent, animated: true);
    }

    /// <summary>Uses the current event of the built-in server.</summary>
    [Fact]
    public void Clearing_event_tiles_grows_the_plant_after_the_game()
    {
        Program.Start();
        Host.Run(1);
        Objective.Collect(Objective.Steps[0].Target - 1, Objective.CollectionSource.Other);   // one tile is missing

        // The missing tile has to come from real moves. The loop below asserts each move, so a
        // board without a good move fails the test instead of looping forever.
        RunningGame.OpenClassic();
        Host.Run(3);
        while (Objective.CompletedStepsCount == 0) Assert.True(Player.MoveWell());
        // Checked right after the completing move, before the host runs on and the effect can end.
        Assert.True(Scene.Find<CollectionEventsProgressView>()!.particles.particleSystem.IsPlaying);

        Player.Game.DebugEndGame(win: false);
        WaitFor(static () => RunningGame.CurrentScreen is CollectEventsEndGameScreen);
        // By the time the growth screen is shown, the tiles of the finished game have been taken
        // over and the per-game counter is back at zero.
        Assert.Equal(0, Objective.CollectedInGameplay);

        // Nobody presses anything here: the growth screen has to close by itself, and the game
        // screen must not come back.
        Host.Run(8);
        Assert.False(RunningGame.CurrentScreen is CollectEventsEndGameScreen or GameScreen);
        AssertNothingFailed();

        Host.Clock.Advance(60);   // until the events are due to be sent
        Host.Run(1);
        // Journal lines without an event give null here instead of throwing.
        var reported = Program.BuiltInServer.ReadJournal()
            .Select(static line => (string?)line["event"]?["name"])
            .ToArray();
        Assert.Contains("Event_Delivery", reported);
        Assert.Contains("Event_Start", reported);
        Assert.Contains("Objective_Start", reported);
        Assert.Contains("Objective_Progress", reported);
    }

    [Fact]
    public void The_plant_room_shows_the_saved_growth()
    {
        Program.Start();
        Host.Run(1);
        // One tile more than the first step needs, so the restart has to preserve both a completed
        // step and a started one.
        var collected = Objective.Steps[0].Target + 1;
        Objective.Collect(collected, Objective.CollectionSource.Tile);
        Host.Run(0.1);

        Restart();
        Program.Start();
        Host.Run(4);
        Assert.Equal(collected, Objective.Collected);
        Assert.Equal(1, Objective.CompletedStepsCount);

        // Closes whatever the start has put on top of the lobby, so that the tabs can be clicked.
        Player.CloseUntil<ILobbyScreen>();
        Player.Click("ClassicTab");
        Player.Click("Plants");
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        // One completed step corresponds to the animation Stage1.
        Assert.Equal("Stage1", Scene.Find<PlantProgressView>()!.anim.Current.Name);
    }

    /// <summary>
    /// The payload key has to match the mode being played: "journey" enables journey games but not
    /// bonus levels, and an empty payload enables neither.
    /// </summary>
    [Theory]
    [InlineData(GameLogic.GameMode.Journey, "{}", false)]
    [InlineData(GameLogic.GameMode.Journey, """{ "journey": true }""", true)]
    [InlineData(GameLogic.GameMode.BonusLevel, """{ "journey": true }""", false)]
    [InlineData(GameLogic.GameMode.DailyChallenge, """{ "daily_challenge": true }""", true)]
    public void Only_game_modes_configured_for_an_event_show_its_progress(
        GameLogic.GameMode mode, string parameters, bool isShown)
    {
        Program.StartWith(Event(1, from: -1, to: 1, new Plant(5)).With(parameters));
        RunningGame.OpenLevel("Heart", mode);
        Host.Run(3);
        // A view that does not exist and one that is inactive both count as not shown.
        Assert.Equal(isShown, Scene.Find<CollectionEventsProgressView>() is { Object.ActiveInHierarchy: true });
        AssertNothingFailed();
    }

    [Fact]
    public void The_growth_animation_plays_automatically_and_can_be_skipped_from_the_second_time_on()
    {
        Program.Start();
        // Growth for step 2 starts from the look of step 1, so the plant goes from Stage1 to
        // Stage2.
        var first = ShowGrowth(DebugCollectionEvents.GrowthIntent(step: 2));
        var plant = first.GetInChildren<PlantProgressView>()!.anim;
        Host.Run(1);
        Assert.False(first.tapToSkip.ActiveSelf);
        Assert.Equal("Stage1", plant.Current.Name);

        PressEscape();   // has no effect yet
        Host.Run(2);
        Assert.Equal("Stage2", plant.Current.Name);

        Host.Run(3);
        // The first showing ends without any input, which is what completes its task.
        Assert.True(first.CloseTask.IsCompleted);

        var second = ShowGrowth(DebugCollectionEvents.GrowthIntent(step: 2));
        Host.Run(1);
        // The same growth is shown again, but now the skip button works. The task is complete
        // right after the click, without running the host further.
        Player.Click("Skip");
        Assert.True(second.CloseTask.IsCompleted);
        AssertNothingFailed();
    }

    [Fact]
    public void A_plant_that_advances_several_steps_grows_through_every_stage()
    {
        Program.Start();
        var intent = DebugCollectionEvents.GrowthIntent(step: 2);
        // Moves the objective two steps beyond step 2 before the screen opens, so the animation
        // has to lead up to Stage4 rather than Stage2.
        intent.Objective.Collect(2 * intent.Objective.Steps[0].Target, Objective.CollectionSource.Other);
        ShowGrowth(intent);

        List<string> stages = [];
        // The condition also records: it runs repeatedly while waiting and notes a stage when it
        // differs from the last one noted. A stage that is skipped would therefore be missing from
        // the list.
        WaitFor(() =>
        {
            var stage = Scene.Find<PlantProgressView>()?.anim.Current.Name;
            if (stage is not null && stage != stages.LastOrDefault()) stages.Add(stage);
            return stages.LastOrDefault() == "Stage4";
        });
        // Whatever was current before the growth began may precede these four entries and is
        // ignored.
        Assert.Equal(["Stage1", "Stage2", "Stage3", "Stage4"], stages.TakeLast(4));
    }

    /// <summary>
    /// The event has an empty payload and so counts in classic games only. The plant room and the
    /// classic tab show its plant, while the tab of the progression event turns the widget off.
    /// </summary>
    [Theory]
    [InlineData(LobbyScreen.PlantRoom, CollectionEventWidgetStateType.Active)]
    [InlineData(LobbyScreen.Classic, CollectionEventWidgetStateType.Active)]
    [InlineData(LobbyScreen.ProgressionEvent, CollectionEventWidgetStateType.Off)]
    public void The_widget_shows_the_plant_only_on_tabs_whose_games_count(
        LobbyScreen tab, CollectionEventWidgetStateType state)
    {
        Program.StartWith(Event(1, from: -3, to: 1, new Plant(5)));
        var widget = OpenPlantRoom().GetInChildren<CollectionEventWidgetView>()!;
        widget.LobbyType = tab;
        // The widget has already been set up for the plant room, so it has to be refreshed to take
        // the other tab into account.
        widget.Refresh();

        Assert.Equal(state, widget.State);
        Assert.Equal(state == CollectionEventWidgetStateType.Active, widget.plantHolder.ActiveInHierarchy);
        AssertNothingFailed();
    }

    /// <summary>
    /// Both steps are complete but the event runs for another day. Until then, a following event
    /// must not replace the grown plant with a countdown.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_widget_shows_a_grown_plant_until_its_event_ends(bool isNextScheduled)
    {
        JObject[] next = isNextScheduled ? [Event(2, from: 3, to: 4, new Plant(5))] : [];
        var events = Program.StartWith([Event(1, from: -3, to: 1, new Plant(5, 5)), .. next]);
        events.GetFirstAvailableObjective()!.Collect(5 + 5, Objective.CollectionSource.Tile);

        AssertWidgetShows(CollectionEventWidgetStateType.Completed);
    }

    [Fact]
    public void The_widget_counts_down_to_the_next_plant()
    {
        // The first event ended a day ago and the second starts in three days, so the widget is
        // between two plants.
        Program.StartWith(Event(1, from: -3, to: -1, new Plant(5)), Event(2, from: 3, to: 4, new Plant(5)));
        var widget = AssertWidgetShows(CollectionEventWidgetStateType.Scheduled);
        Assert.Equal("Next plant in", widget.timerText!.Get<TextLabel>()!.Text);
        Assert.Equal("3d", widget.timerView.textDay!.Text);
    }

    [Fact]
    public void The_widget_shows_the_last_plant_if_no_other_is_scheduled()
    {
        Program.StartWith(Event(1, from: -3, to: -1, new Plant(5)));
        AssertWidgetShows(CollectionEventWidgetStateType.NotScheduled);
    }

    /// <summary>
    /// Besides the state, this expects a visible plant: a completed, scheduled or unscheduled
    /// widget still shows one, unlike a widget that is off. Events and progress have to be in place
    /// before the call, as it opens the room.
    /// </summary>
    CollectionEventWidgetView AssertWidgetShows(CollectionEventWidgetStateType state)
    {
        var widget = OpenPlantRoom().GetInChildren<CollectionEventWidgetView>()!;
        Assert.Equal(state, widget.State);
        Assert.True(widget.plantHolder.ActiveInHierarchy);
        AssertNothingFailed();
        return widget;
    }

    [Fact]
    public void The_progress_bar_updates_when_the_server_changes_the_steps()
    {
        Program.StartWith(Event(1, from: -1, to: 1, new Plant(5, 5)));
        var room = OpenPlantRoom();
        // The room stays open while the second step grows from 5 to 20 tiles, so its text has to
        // change from a total of 10 to 5 + 20 = 25.
        Program.Serve(Event(1, from: -1, to: 1, new Plant(5, 20)));
        Assert.Equal("0/25", room.GetInChildren<ProgressBarWithDividers>()!.progressText!.Text);
    }

    [Fact]
    public void The_remaining_time_is_the_same_in_every_time_zone()
    {
        // Nine hours from UTC, set before the game starts. If local time and UTC were mixed when
        // the remaining day is computed, the result would be nine hours off instead of 24h.
        Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(9), "Here", "Here");
        Program.StartWith(Event(1, from: -1, to: 1, new Plant(5)));
        Assert.Equal("24h", OpenPlantRoom().GetInChildren<TimerView>()!.textHour!.Text);
    }

    [Fact]
    public void An_endless_event_can_be_played_and_shows_no_remaining_time()
    {
        var served = Event(1, from: -1, to: 1, new Plant(5));
        Program.StartWith(served);
        var room = OpenPlantRoom();
        var timer = room.GetInChildren<TimerView>()!;

        // The event and its objective carry separate end times, so both have to be removed. The
        // earlier answer is already text, so the change takes effect only when it is served again.
        served["end_at"] = null;
        served["objectives"]![0]!["end_at"] = null;
        Program.Serve(served);
        Assert.True(room.playButton.Interactable);
        Assert.False(timer.Object.ActiveInHierarchy);
    }

    [Fact]
    public void The_plant_room_opens_with_a_tutorial_at_the_first_visit_and_on_request()
    {
        Program.StartWith(Event(1, from: -1, to: 1, new Plant(5)));
        // Has to come before the first visit, which is expected to bring up the tutorial above the
        // room. The second visit below goes straight to the room.
        ZorvaneTutorialManager.Reset();

        OpenPlantsFromClassicTab();
        Assert.IsType<CollectEventsTutorialScreen>(RunningGame.CurrentScreen);
        PressEscape();
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        // Leaving the tutorial reveals the room, and leaving the room returns to the tab from
        // which it was opened.
        PressEscape();
        Assert.IsType<ClassicScreen>(RunningGame.CurrentScreen);

        OpenPlantsFromClassicTab();
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        Player.Click("Info");
        Host.Run(0.5);
        Assert.IsType<CollectEventsTutorialScreen>(RunningGame.CurrentScreen);
        PressEscape();
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void The_plant_room_continues_the_classic_game()
    {
        Program.StartWith(Event(1, from: -1, to: 1, new Plant(5)));
        RunningGame.OpenClassic();
        Host.Run(2);
        // A single move marks the game, so that it can be told apart from a new one, which would
        // have no moves.
        Assert.True(Player.Move());
        Player.CloseUntil<ILobbyScreen>();

        OpenPlantsFromClassicTab();
        Player.Click("Play");
        Host.Run(2);
        Assert.Equal(GameLogic.GameMode.Classic, Player.Game.CurrentGameMode);
        Assert.Equal(1, Player.Game.GetState()!.Moves);
        AssertNothingFailed();
    }

    /// <summary>
    /// Takes the player's way through the classic tab, unlike OpenPlantRoom, so that going back
    /// leads to that tab. Popups are skipped or closed first, because they would cover the button.
    /// </summary>
    void OpenPlantsFromClassicTab()
    {
        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Classic, animated: true, source: "", skipPopups: true);
        Host.Run(2);
        Player.CloseUntil<ClassicScreen>();
        Player.Click("Plants");
    }

    [Fact]
    public void The_open_plant_room_shows_the_next_plant_when_its_event_starts()
    {
        const double minute = 1 / 1440.0;   // in days
        // Three plants follow one another: one ended two days ago, one ended yesterday, and the
        // last ends with the event in a minute. The next event begins a minute after that, which
        // leaves a gap between them.
        var current = Event(
            1,
            from: -3,
            to: minute,
            new Plant(5) { To = -2 },
            new Plant(5) { From = -2, To = -1 },
            new Plant(5) { From = -1 });
        var next = Event(2, from: 2 * minute, to: 1, new Plant(5));
        var events = Program.StartWith(current, next);
        // Includes the plants whose time is over, so all three are fully grown and the earlier two
        // belong on the shelf.
        foreach (var plant in events.GetStartedObjectives()) plant.Collect(5, Objective.CollectionSource.Tile);

        var room = OpenPlantRoom();
        var widget = room.GetInChildren<CollectionEventWidgetView>()!;
        Assert.Equal(CollectionEventWidgetStateType.Completed, widget.State);
        Assert.False(room.playButton.Interactable);
        var grownPlant = PlantsIn(widget.plantHolder).Single();
        var earlierPlants = PlantsIn(room.shelf.Object);
        Assert.Equal(2, earlierPlants.Length);

        // The first minute ends the current event, and the widget waits for the next one. The
        // second minute starts that event, with the room open all the time.
        Host.Clock.Advance(60);
        Host.Run(1);
        Assert.Equal(CollectionEventWidgetStateType.Scheduled, widget.State);

        Host.Clock.Advance(60);
        Host.Run(1);
        Assert.True(room.playButton.Interactable);
        Assert.NotEqual(grownPlant, PlantsIn(widget.plantHolder).Single());
        // The plant that was in the widget has moved to the front of the shelf, ahead of the two
        // older ones.
        Assert.Equal([grownPlant, .. earlierPlants], PlantsIn(room.shelf.Object));   // the most recent one first
        AssertNothingFailed();
    }

    /// <summary>
    /// Identifies plants by the term of their name, in the order in which the views are found below
    /// the place. Plants with the same look cannot be told apart this way.
    /// </summary>
    static string[] PlantsIn(SceneObject place) =>
        [.. place.GetAllInChildren<PlantProgressView>().Select(static plant => plant.nameTerm)];

    [Fact]
    public void The_shelves_hold_the_last_four_plants_that_have_grown()
    {
        // An orchid, a lemon tree, a snowdrop, a tulip, a strawberry, a rose, and the current plant.
        var plants = Enumerable.Range(-6, 7).Select(static day => new Plant(5) { From = day - 0.5, To = day + 0.5 });
        // Each plant has one day, centred on -6 to 0, so the last is still growing now and the six
        // before it are over.
        var events = Program.StartWith(Event(1, from: -7, to: 1, [.. plants]));
        var grown = events.GetStartedObjectives();
        grown.RemoveAt(3);   // the player did not play while the tulip could grow
        foreach (var plant in grown) plant.Collect(5, Objective.CollectionSource.Tile);

        // Without the tulip, five earlier plants have grown. The shelves hold four, newest first,
        // so the orchid drops out, and the current plant is not among them.
        Assert.Equal(
            ["Plants/Rose", "Plants/Strawberry", "Plants/Snowdrop", "Plants/LemonTree"],
            PlantsIn(OpenPlantRoom().shelf.Object));
    }

    [Fact]
    public void Every_plant_has_a_name()
    {
        Program.Start();
        var assets = CollectionEventsAssets.Create();
        // Plant IDs start at 1, so the last one equals the number of plants.
        var ids = Enumerable.Range(1, assets.PlantCount);

        Assert.All(ids, id =>
        {
            Assert.True(assets.TryGetPlantSet(new(id), out var plant));
            var view = plant.ProgressTemplate.Get<PlantProgressView>()!;
            Assert.NotEmpty(Localization.Translate(view.nameTerm));
        });
    }

    [Fact]
    public void The_play_button_is_disabled_without_an_event()
    {
        // Without arguments the server answers with an empty list of events, rather than with its
        // built-in ones.
        Program.StartWith();
        var room = OpenPlantRoom();
        Assert.False(room.playButton.Interactable);

        Player.Click("Play");
        // The click must have no effect at all: neither a game nor another screen may open.
        Assert.Same(room, RunningGame.CurrentScreen);
        AssertNothingFailed();
    }
}
