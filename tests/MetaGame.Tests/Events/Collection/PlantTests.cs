using Newtonsoft.Json.Linq;
using static Zorvane.Game.Tests.TestCollectionEvents;

namespace Zorvane.Game.Tests;

/// <summary>The plants that grow with collection events, from the player's point of view.</summary>
public sealed class PlantTests : GameTest
{
    static Objective Objective => Scene.Container.Resolve<CollectionEventsManager>().GetFirstAvailableObjective()!;

    void OpenPlantRoom()
    {
        PlantRoomScreenIntent intent = new(LobbyScreen.Classic);
        ZorvaneNavigation.Instance!.Push<PlantRoomScreen, PlantRoomScreenIntent>(intent, animated: true);
        Host.Run(1);
    }

    static CollectEventsEndGameScreen ShowGrowth(CollectEventsEndGameScreenIntent intent)
    {
        var navigation = ZorvaneNavigation.Instance!;
        return navigation.Push<CollectEventsEndGameScreen, CollectEventsEndGameScreenIntent>(intent, animated: true);
    }

    /// <summary>Uses the current event of the built-in server.</summary>
    [Fact]
    public void Clearing_event_tiles_grows_the_plant_after_the_game_and_the_growth_is_saved()
    {
        Program.Start();
        Host.Run(1);
        RunningGame.OpenClassic();
        Host.Run(3);

        while (Objective.CompletedStepsCount == 0) Assert.True(Player.MoveWell());
        Assert.True(Scene.Find<CollectionEventsProgressView>()!.particles.particleSystem.IsPlaying);
        while (Player.Move()) { }

        WaitFor(static () => RunningGame.CurrentScreen is CollectEventsEndGameScreen);
        var grown = Objective.Collected;
        Assert.Equal(0, Objective.CollectedInGameplay);

        Host.Run(8);
        Assert.False(RunningGame.CurrentScreen is CollectEventsEndGameScreen or GameScreen);
        AssertNothingFailed();

        Restart();
        Program.Start();
        Host.Run(1);
        Assert.Equal((grown, 1), (Objective.Collected, Objective.CompletedStepsCount));

        Host.Run(3);
        Player.CloseUntil<ILobbyScreen>();
        Player.Click("ClassicTab");
        Player.Click("Plants");
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        Assert.Equal("Stage1", Scene.Find<PlantProgressView>()!.anim.Current.Name);

        var journal = Program.BuiltInServer.ReadJournal()
            .Select(static line => $"{line["event"]?["name"]} {line["event"]?["argument_value"]}")
            .ToArray();
        foreach (var name in (string[])["Event_Delivery", "Event_Start", "Objective_Start", "Objective_Progress"])
        {
            Assert.Contains(journal, line => line.StartsWith(name, StringComparison.Ordinal));
        }
    }

    [Theory]
    [InlineData(GameLogic.GameMode.Journey, "{}", false)]
    [InlineData(GameLogic.GameMode.Journey, """{ "journey": true }""", true)]
    [InlineData(GameLogic.GameMode.BonusLevel, """{ "journey": true }""", false)]
    [InlineData(GameLogic.GameMode.DailyChallenge, """{ "daily_challenge": true }""", true)]
    public void Only_game_modes_configured_for_an_event_show_its_progress(
        GameLogic.GameMode mode, string parameters, bool isShown)
    {
        Program.StartWith(Event(1, -1, 1, parameters, new Part(-1, 1, 5)));
        RunningGame.OpenLevel("Heart", mode);
        Host.Run(3);
        Assert.Equal(isShown, Scene.Find<CollectionEventsProgressView>() is { Object.ActiveInHierarchy: true });
        AssertNothingFailed();
    }

    [Fact]
    public void The_growth_animation_plays_automatically_and_can_be_skipped_from_the_second_time_on()
    {
        Program.Start();
        var first = ShowGrowth(DebugCollectionEvents.GrowthIntent(step: 2));
        Host.Run(1);
        Assert.False(first.tapToSkip.ActiveSelf);
        Assert.Equal("Stage1", first.GetInChildren<PlantProgressView>()!.anim.Current.Name);

        PressEscape();
        Host.Run(2);
        Assert.Equal("Stage2", first.GetInChildren<PlantProgressView>()!.anim.Current.Name);

        Host.Run(3);
        Assert.True(first.CloseTask.IsCompleted);

        var second = ShowGrowth(DebugCollectionEvents.GrowthIntent(step: 2));
        Host.Run(1);
        Player.Click("Skip");
        Assert.True(second.CloseTask.IsCompleted);
        AssertNothingFailed();
    }

    [Fact]
    public void A_plant_that_advances_several_steps_grows_through_every_stage()
    {
        Program.Start();
        var intent = DebugCollectionEvents.GrowthIntent(step: 2);
        intent.Objective.Collect(2 * intent.Objective.Steps[0].Target, Objective.CollectionSource.Other);
        ShowGrowth(intent);

        List<string> stages = [];
        WaitFor(() =>
        {
            var stage = Scene.Find<PlantProgressView>()?.anim.Current.Name;
            if (stage is not null && stage != stages.LastOrDefault()) stages.Add(stage);
            return stages.LastOrDefault() == "Stage4";
        });
        Assert.Equal(["Stage1", "Stage2", "Stage3", "Stage4"], stages.TakeLast(4));
    }

    /// <param name="isDone">Whether the player has completed the current event.</param>
    /// <param name="next">Days until the next event starts; 0 if there is none.</param>
    [Theory]
    [InlineData(LobbyScreen.PlantRoom, 1, false, 0, CollectionEventWidgetStateType.Active)]
    [InlineData(LobbyScreen.Classic, 1, false, 0, CollectionEventWidgetStateType.Active)]
    [InlineData(LobbyScreen.ProgressionEvent, 1, false, 0, CollectionEventWidgetStateType.Off)]
    [InlineData(LobbyScreen.PlantRoom, 1, true, 3, CollectionEventWidgetStateType.Completed)]
    [InlineData(LobbyScreen.PlantRoom, 1, true, 0, CollectionEventWidgetStateType.Completed)]
    [InlineData(LobbyScreen.PlantRoom, -1, false, 3, CollectionEventWidgetStateType.Scheduled)]
    [InlineData(LobbyScreen.PlantRoom, -1, false, 0, CollectionEventWidgetStateType.NotScheduled)]
    public void The_lobby_widget_shows_the_state_of_the_collection_event(
        LobbyScreen lobby, int end, bool isDone, int next, CollectionEventWidgetStateType state)
    {
        List<JObject> served = [Event(1, -3, end, "{}", new Part(-3, end, 5, 5))];
        if (next > 0) served.Add(Event(2, next, next + 1, "{}", new Part(next, next + 1, 5)));
        var events = Program.StartWith([.. served]);
        if (isDone) events.GetFirstAvailableObjective()!.Collect(10, Objective.CollectionSource.Tile);

        OpenPlantRoom();
        var widget = RunningGame.CurrentScreen.GetInChildren<CollectionEventWidgetView>()!;
        widget.LobbyType = lobby;
        widget.Refresh();

        Assert.Equal(state, widget.State);
        Assert.Equal(state != CollectionEventWidgetStateType.Off, widget.plantHolder.ActiveInHierarchy);
        if (state == CollectionEventWidgetStateType.Scheduled)
        {
            Assert.Equal("Next plant in", widget.timerText!.Get<TextLabel>()!.Text);
            Assert.Equal("3d", widget.timerView.textDay!.Text);
        }
        AssertNothingFailed();
    }

    [Fact]
    public void The_progress_bar_updates_when_the_server_changes_the_steps()
    {
        Program.StartWith(Event(1, -1, 1, "{}", new Part(-1, 1, 5, 5)));
        OpenPlantRoom();
        Program.Serve(Event(1, -1, 1, "{}", new Part(-1, 1, 5, 20)));
        Assert.Equal("0/25", RunningGame.CurrentScreen.GetInChildren<ProgressBarWithDividers>()!.progressText!.Text);
    }

    [Fact]
    public void The_remaining_time_is_the_same_in_every_time_zone_and_hidden_for_an_endless_event()
    {
        Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(9), "Here", "Here");
        var served = Event(1, -1, 1, "{}", new Part(-1, 1, 5));
        Program.StartWith(served);
        OpenPlantRoom();
        var room = (PlantRoomScreen)RunningGame.CurrentScreen;
        var timer = room.GetInChildren<TimerView>()!;
        Assert.Equal("24h", timer.textHour!.Text);

        served["end_at"] = null;
        served["objectives"]![0]!["end_at"] = null;
        Program.Serve(served);
        Assert.Equal((true, false), (room.playButton.Interactable, timer.Object.ActiveInHierarchy));
    }

    [Fact]
    public void The_plant_room_returns_to_the_previous_tab_or_continues_the_classic_game()
    {
        Program.StartWith(Event(1, -1, 1, "{}", new Part(-1, 1, 5)));
        RunningGame.OpenClassic();
        Host.Run(2);
        Assert.True(Player.Move());
        Player.CloseUntil<ILobbyScreen>();
        ZorvaneTutorialManager.Reset();

        OpenPlantsFromLobby();
        Assert.IsType<CollectEventsTutorialScreen>(RunningGame.CurrentScreen);
        PressEscape();
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        PressEscape();
        Assert.IsType<ClassicScreen>(RunningGame.CurrentScreen);

        OpenPlantsFromLobby();
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        Player.Click("Info");
        Host.Run(0.5);
        Assert.IsType<CollectEventsTutorialScreen>(RunningGame.CurrentScreen);   // the tutorial can be opened again

        PressEscape();
        Player.Click("Play");
        Host.Run(2);
        Assert.Equal((GameLogic.GameMode.Classic, 1), (Player.Game.CurrentGameMode, Player.Game.GetState()!.Moves));
        AssertNothingFailed();

        void OpenPlantsFromLobby()
        {
            var navigation = ZorvaneNavigation.Instance!;
            navigation.PushLobby(fade: false, LobbyScreen.Classic, animated: true, source: "", skipPopups: true);
            Host.Run(2);
            Player.CloseUntil<ClassicScreen>();
            Player.Click("Plants");
        }
    }

    [Fact]
    public void The_open_plant_room_shows_the_next_plant_when_its_event_starts()
    {
        const double minute = 1 / 1440.0;
        var current = Event(1, -3, minute, "{}", new(-3, -2, 5), new(-2, -1, 5), new(-1, minute, 5));
        var next = Event(2, 2 * minute, 1, "{}", new Part(2 * minute, 1, 5));
        var events = Program.StartWith(current, next);
        foreach (var objective in events.GetStartedObjectives())
        {
            objective.Collect(5, Objective.CollectionSource.Tile);
        }
        OpenPlantRoom();

        var room = (PlantRoomScreen)RunningGame.CurrentScreen;
        var widget = room.GetInChildren<CollectionEventWidgetView>()!;
        Assert.False(room.playButton.Interactable);
        Assert.Equal(CollectionEventWidgetStateType.Completed, widget.State);
        var grown = PlantsIn(widget.plantHolder).Single();
        var earlier = PlantsIn(room.shelf.Object);
        Assert.Equal(2, earlier.Length);

        Host.Clock.Advance(60);
        Host.Run(1);
        Assert.Equal(CollectionEventWidgetStateType.Scheduled, widget.State);

        Host.Clock.Advance(60);
        Host.Run(1);
        Assert.True(room.playButton.Interactable);
        Assert.NotEqual(grown, PlantsIn(widget.plantHolder).Single());
        Assert.Equal([grown, .. earlier], PlantsIn(room.shelf.Object));   // the most recent one first
        AssertNothingFailed();

        static string[] PlantsIn(SceneObject place) =>
            [.. place.GetAllInChildren<PlantProgressView>().Select(static plant => plant.nameTerm)];
    }

    [Fact]
    public void The_play_button_is_disabled_without_an_event()
    {
        Program.StartWith();
        OpenPlantRoom();
        Assert.False(((PlantRoomScreen)RunningGame.CurrentScreen).playButton.Interactable);

        Player.Click("Play");
        Assert.IsType<PlantRoomScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }
}
