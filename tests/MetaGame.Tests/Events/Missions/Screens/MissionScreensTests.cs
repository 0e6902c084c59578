using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>The missions tab, and the missions that are shown after a game.</summary>
public sealed class MissionScreensTests : MissionsTest
{
    static MissionCellView[] Cards =>
    [
        .. RunningGame.CurrentScreen.GetAllInChildren<MissionCellView>()
            .OrderBy(static card => -card.Rectangle.WorldCenter.Y),
    ];

    static string[] ShownTypes => [.. Cards.Select(static card => card.Model!.Type)];

    static string[] Buttons =>
    [
        .. Cards.SelectMany(static card => card.GetAllInChildren<Button>())
            .Select(static button => button.Object.Name),
    ];

    void OpenTab(params MissionConfig[] missions)
    {
        StartWith(Offer(9, missions));
        GoToMissionsTab();
        Host.Run(3);

        Scene.Container.Resolve<IJourneyManager>().TrySetNewActiveEvent();
        Scene.Container.Resolve<IJourneyManager>().SeeSurfacingPopupForActiveEvent();
    }

    [Fact]
    public void The_tab_lists_completed_missions_first_and_then_the_most_advanced_ones()
    {
        OpenTab(
            Goal(PlayXGamesKey, 1),
            Goal(ClearXRowsKey, 5),
            Goal(CollectXMissionsKey, 2),
            Goal(ClearXColumnsKey, 2),
            Goal(PlaceXShapes, 4));
        Logger.LogLevel = LogLevel.Info;
        Player.Click("Help");
        Move(rows: 5, columns: 1);
        PressEscape(wait: 2);

        Assert.Equal([CollectXMissionsKey, ClearXRowsKey, ClearXColumnsKey, PlaceXShapes, PlayXGamesKey], ShownTypes);
        Assert.Equal(["Collect", "Go", "Go", "Go"], Buttons);

        Player.Click("Collect");
        Assert.Equal(10, Manager.GetCumulativeXp());
        Host.Run(3);
        Assert.Equal("2", Scene.Find<MissionsLevelView>()!.currentLevelText.Text);

        var payload = Events.Single(static e => e.Event.ArgumentValue == "collect_xp").Payload;
        Assert.Equal((1, 0L, 10L), ((int)payload["level"]!, (long)payload["xp"]!, (long)payload["collected_xp"]!));

        Assert.Contains(Logged, static line =>
            line.Text.StartsWith("[ZOR][Missions] Collect button clicked: {", StringComparison.Ordinal)
                && line.Text.Contains(ClearXRowsKey));

        Player.Click("Go");
        Host.Run(3);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void Animations_interrupted_by_leaving_the_tab_are_finished_on_return()
    {
        OpenTab(UnconditionalMissions);
        List<int> levels = [];
        Scene.Container.Signals.Subscribe<MissionsLevelAnimationUpdateSignal>(
            signal => levels.Add(signal.MissionLevel));
        var tab = (MissionsScreen)RunningGame.CurrentScreen;

        Move(rows: 5, columns: 2, combos: 2);
        tab.OnResume();
        Host.Run(0.1);
        tab.Object.SetActive(false);
        Host.Run(1);
        tab.Object.SetActive(true);
        Host.Run(1);
        Assert.Equal(["Collect", "Collect", "Collect", "Go", "Go"], Buttons);

        Player.Click("Collect");
        tab.Object.SetActive(false);
        Host.Run(1);
        tab.Object.SetActive(true);
        Player.Click("Collect");
        Host.Run(4);

        Assert.Equal(20, Manager.GetCumulativeXp());
        Assert.Equal(2, levels[^1]);
        Assert.Equal(15, Scene.Find<MissionsLevelView>()!.progressBarAnimation.progressSlider!.Value);
        AssertNothingFailed();
    }

    [Fact]
    public void The_tab_shows_missions_that_arrived_while_another_screen_covered_it()
    {
        OpenTab(UnconditionalMissions);
        Player.Click("Help");
        MissionConfig[] missions =
            [Goal(CollectXMissionsKey, 2), Goal(ClearXRowsKey, 7), Goal(PlaceXShapes, 9), Goal(PlayXGamesKey, 3)];
        ServeNow(Offer(3, missions));
        PressEscape(wait: 2);

        Assert.Equal([3, 7, 9], Cards.Skip(1).Select(static card => card.Model!.TargetValue).Order());
        AssertNothingFailed();
    }

    [Fact]
    public void The_tab_shows_new_missions_even_if_they_arrive_late()
    {
        StartWith(Offer(3, UnconditionalMissions));
        Host.Clock.Advance(4 * 24 * 60 * 60);
        GoToMissionsTab();
        Host.Run(5);
        Assert.False(((MissionsScreen)RunningGame.CurrentScreen).screenView.timerRow!.ActiveSelf);

        Serve(Offer(3, Goal(ClearXRowsKey, 7), Goal(PlaceXShapes, 9), Goal(PlayXGamesKey, 3)));
        Host.Run(40);
        Assert.Equal([3, 7, 9], Cards.Select(static card => card.Model!.TargetValue).Order());
        AssertNothingFailed();
    }

    [Fact]
    public void The_tab_shows_experience_that_was_earned_while_it_was_closed()
    {
        StartWith(Offer(9, UnconditionalMissions));
        Move(rows: 5);
        ServeNow(Offer(9, Goal(ClearXRowsKey, 7), Goal(PlaceXShapes, 9), Goal(PlayXGamesKey, 3)));

        GoToMissionsTab();
        Host.Run(0.3);

        var view = Scene.Find<MissionsLevelView>()!;
        var tab = RunningGame.CurrentScreen.GetInChildren<TaskButtonView>()!;
        Assert.Equal("2", tab.currentLevelText.Text);
        Assert.Equal("2", view.currentLevelText.Text);
        Assert.Equal(5, view.progressBarAnimation.progressSlider!.Value);
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(false, "progress", typeof(MissionsEndGameScreen))]
    [InlineData(false, "completion", typeof(MissionsEndGameScreen))]
    [InlineData(false, "dailygoal", typeof(MissionsEndGameScreen))]
    [InlineData(true, "", typeof(NewMissionsEndGameScreen))]
    public void Mission_progress_is_shown_before_the_result_screen(bool collects, string progress, Type screen)
    {
        OpenTab(
            Goal(CollectXMissionsKey, progress == "dailygoal" ? 1 : 9),
            Goal(ClearXRowsKey, progress == "progress" ? 9 : 1),
            Goal(ClearXColumnsKey, 50),
            Goal(PlaceXShapes, 500));
        SDK.RemoteConfig.NewValuesFetched(new() { ["tasks_xp_on_game_end"] = collects });

        PreparedGame.OpenClassic(0, AlmostLostBoard, "1", "111\n111\n111", "111\n111\n111");
        Host.Run(2);
        Player.Drag(Player.Game.figureControllers[0], new(8, 0));

        WaitFor(() => RunningGame.CurrentScreen.GetType() == screen);
        Host.Run(1);
        Assert.Equal([CollectXMissionsKey, ClearXRowsKey], ShownTypes);

        if (collects)
        {
            Host.Run(25);   // the player can take their time
            Player.Click("CollectAll");
        }
        Host.Run(7);
        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        Assert.Equal(collects ? 10 : 0, Manager.GetCumulativeXp());
        if (!collects)
        {
            Assert.Contains(Events, e => e.Event.ScreenName == "Quest_Progress" && e.Event.ArgumentValue == progress);
        }
        AssertNothingFailed();
    }
}
