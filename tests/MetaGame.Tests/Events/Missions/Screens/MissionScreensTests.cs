/*
 * Checks what the player sees of missions in the lobby tab and after a lost game. OpenTab starts
 * the game with a given offer and goes to the tab; the tests then change progress, mostly by
 * firing a finished move with Move, and LoseClassicGame plays a real last move instead. Cards,
 * ShownTypes and Buttons read the current screen anew at each use, so they describe the tab only
 * while nothing covers it. Host.Run lets time pass between steps, because screens and animations
 * need frames to catch up.
 */
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>The missions tab, and the missions that are shown after a game.</summary>
public sealed class MissionScreensTests : MissionsTest
{
    /// <summary>
    /// World Y grows upwards, so sorting by its negative lists the cards from top to bottom. Tests
    /// rely on this when they use an index, such as Cards[0] for the daily goal.
    /// </summary>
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
        // The display number of 9 is larger than the number of missions in these tests, so it does
        // not hold any of them back.
        StartWith(Offer(9, missions));
        GoToMissionsTab();
        Host.Run(3);

        // A journey is made active first, because the next call marks the popup of whichever event
        // is active by then as seen.
        Scene.Container.Resolve<IJourneyManager>().TrySetNewActiveEvent();
        Scene.Container.Resolve<IJourneyManager>().SeeSurfacingPopupForActiveEvent();
    }

    /// <summary>Opens the tab. Then completes the row mission and half of the column mission behind a popup.</summary>
    void OpenTabWithProgress()
    {
        OpenTab(
            Goal(PlayXGamesKey, 1),
            Goal(ClearXRowsKey, 5),
            Goal(CollectXMissionsKey, 2),
            Goal(ClearXColumnsKey, 2),
            Goal(PlaceXShapes, 4));
        // The popup covers the tab while the move is counted. Closing it brings the tab back, and
        // the wait of 2 seconds lets the cards settle in their new order.
        Player.Click("Help");
        Move(rows: 7, columns: 1);
        PressEscape(wait: 2);
    }

    [Fact]
    public void The_tab_lists_completed_missions_first_and_then_the_most_advanced_ones()
    {
        OpenTabWithProgress();
        // The row mission has 5 of 5 and the column mission 1 of 2. The game mission was offered
        // first but has no progress, so it ends up last. The daily goal stays on top and has no
        // button, which leaves four buttons for five cards.
        Assert.Equal([CollectXMissionsKey, ClearXRowsKey, ClearXColumnsKey, PlaceXShapes, PlayXGamesKey], ShownTypes);
        Assert.Equal(["Collect", "Go", "Go", "Go"], Buttons);
        var completed = Cards[1].GetAllInChildren<TextLabel>().Select(static label => label.Text);
        // Only labels with digits are compared, which leaves out the title. The move cleared 7
        // rows, but progress stops at the target of 5, and the reward shows the 10 XP without the
        // coins.
        Assert.Equal(["5/5", "+10"], completed.Where(static text => text.Any(char.IsDigit)));
        AssertNothingFailed();
    }

    [Fact]
    public void The_colours_of_the_cards_alternate_until_the_cards_are_sorted()
    {
        OpenTab(UnconditionalMissions);
        Assert.Equal([false, true, false, true, false], AreTinted());

        // The last card is completed and moves to the top. Cards keep their tint when they move:
        // the untinted fifth card now precedes the old sequence of untinted, tinted, untinted,
        // tinted, so two untinted cards meet.
        Get(ShownTypes[^1]).DebugCompleteMission();
        ((MissionsScreen)RunningGame.CurrentScreen).OnResume();
        Host.Run(1);
        Assert.Equal([false, false, true, false, true], AreTinted());

        static IEnumerable<bool> AreTinted() => Cards.Select(static card => card.Get<Image>()!.Color != Color.White);
    }

    [Fact]
    public void The_button_of_a_mission_opens_a_game()
    {
        OpenTab(UnconditionalMissions);
        Player.Click("Go");
        Host.Run(3);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void Collected_rewards_advance_the_level()
    {
        OpenTabWithProgress();
        Move(columns: 1);   // completes the second mission
        // The row mission is the topmost completed one, and its 10 XP pass the 5 XP at which level
        // 2 starts.
        Player.Click("Collect");
        Assert.Equal(10, Manager.GetCumulativeXp());

        // This second reward arrives through the mission itself and not through a button, so the
        // view has to pick it up during its animation. The total is 20 XP; level 2 runs from 5 to
        // 50, hence 15 of 45.
        Get(ClearXColumnsKey).Collect();   // while the new level is being celebrated
        Host.Run(5);
        var level = Scene.Find<MissionsLevelView>()!;
        Assert.Equal("2", level.currentLevelText.Text);
        Assert.Equal("15/45", level.progressBarAnimation.progressText!.Text);
        AssertNothingFailed();
    }

    [Fact]
    public void Collecting_a_reward_is_reported_and_logged()
    {
        OpenTabWithProgress();
        // The line about the button is expected at this level, so it has to be set before the
        // click.
        Logger.LogLevel = LogLevel.Info;
        Player.Click("Collect");

        var payload = Events.Single(static e => e.Event.ArgumentValue == "collect_xp").Payload;
        // The level and the XP are those from before the reward: level 1 and 0 XP, although the 10
        // collected XP already lead to level 2.
        Assert.Equal(1, (int)payload["level"]!);
        Assert.Equal(0, (long)payload["xp"]!);
        Assert.Equal(10, (long)payload["collected_xp"]!);
        Assert.Contains(Logged, static line =>
            line.Text.StartsWith("[ZOR][Missions] Collect button clicked: {", StringComparison.Ordinal)
                && line.Text.Contains(ClearXRowsKey));
    }

    [Fact]
    public void The_daily_goal_is_reached_once_enough_missions_are_completed()
    {
        OpenTabWithProgress();
        Move(columns: 1);   // completes the second mission
        // Only one of the two rewards is collected, yet the goal of 2 is reached, because it
        // counts completed missions and not collected ones.
        Player.Click("Collect");
        Host.Run(5);

        var goal = Cards[0].GetInChildren<DailyGoalsProgressAnimation>()!;
        var marks = goal.GetAllInChildren<ProgressBarDivider>();
        var areTicked = marks.Select(static mark => mark.Object.FindChildRecursively("MarkFull")!.ActiveSelf);
        Assert.Equal([true, true, false], areTicked);   // the last one is the gift
        Assert.Equal(1, goal.slider.Value);
    }

    [Fact]
    public void Leaving_the_tab_while_missions_are_completed_does_not_hide_their_rewards()
    {
        OpenTab(UnconditionalMissions);
        var tab = (MissionsScreen)RunningGame.CurrentScreen;
        // Completes exactly three of the five missions: 5 rows, 2 columns and 2 combos. The shape
        // and game missions keep their Go button.
        Move(rows: 5, columns: 2, combos: 2);
        tab.OnResume();
        Host.Run(0.1);   // until the middle of the animation

        // Deactivating the tab interrupts the animation halfway. After it is shown again, the
        // three completed cards must still offer their rewards.
        tab.Object.SetActive(false);
        Host.Run(1);
        tab.Object.SetActive(true);
        Host.Run(1);
        Assert.Equal(["Collect", "Collect", "Collect", "Go", "Go"], Buttons);
        AssertNothingFailed();
    }

    [Fact]
    public void Leaving_the_tab_while_a_new_level_is_celebrated_does_not_delay_the_level()
    {
        OpenTab(UnconditionalMissions);
        List<int> levels = [];
        // Records each level that is announced, so the test can tell when the announcement came
        // and not just which level is reached in the end.
        Scene.Container.Signals.Subscribe<MissionsLevelAnimationUpdateSignal>(
            signal => levels.Add(signal.MissionLevel));
        var tab = (MissionsScreen)RunningGame.CurrentScreen;
        Move(rows: 5, columns: 2);
        tab.OnResume();
        Host.Run(2);

        Player.Click("Collect");
        // The tab is hidden right after the click, before the celebration can finish. Level 2 must
        // still be announced within the next second, while the tab is inactive.
        tab.Object.SetActive(false);
        Host.Run(1);
        Assert.Equal([2], levels);

        tab.Object.SetActive(true);
        Player.Click("Collect");
        Host.Run(4);
        Assert.Equal(20, Manager.GetCumulativeXp());
        Assert.Equal(2, levels[^1]);
        var level = Scene.Find<MissionsLevelView>()!;
        Assert.Equal("15/45", level.progressBarAnimation.progressText!.Text);
        // The celebration that was cut off must not remain visible once the tab is back.
        Assert.False(level.dailyMissionsLevelUpAnimation.win.Object.ActiveSelf);
        AssertNothingFailed();
    }

    [Fact]
    public void The_tab_shows_missions_that_arrived_while_another_screen_covered_it()
    {
        OpenTab(UnconditionalMissions);
        Player.Click("Help");
        MissionConfig[] missions =
            [Goal(CollectXMissionsKey, 2), Goal(ClearXRowsKey, 7), Goal(PlaceXShapes, 9), Goal(PlayXGamesKey, 3)];
        // The new offer arrives while the help popup is in front, so the tab can only show it
        // after it is uncovered.
        ServeNow(Offer(3, missions));
        PressEscape(wait: 2);

        // The first card is the daily goal and is skipped. The targets are sorted because the
        // order of the cards does not matter here.
        Assert.Equal([3, 7, 9], Cards.Skip(1).Select(static card => card.Model!.TargetValue).Order());

        Move(columns: 2);   // enough for one of the missions that were replaced
        // Two columns would have completed the old column mission. The new offer has none, so the
        // daily goal must not advance.
        Assert.Equal(0, Data(CollectXMissionsKey).CurrentProgressValue);
        AssertNothingFailed();
    }

    [Fact]
    public void The_tab_shows_new_missions_even_if_they_arrive_late()
    {
        StartWith(Offer(3, UnconditionalMissions));
        // The clock takes seconds, so this moves it by four days while the old offer is still the
        // one being served.
        Host.Clock.Advance(4 * 24 * 60 * 60);
        GoToMissionsTab();
        Host.Run(5);
        Assert.False(((MissionsScreen)RunningGame.CurrentScreen).screenView.timerRow!.ActiveSelf);

        // Serve only changes what the next request returns and does not refresh the manager. The
        // open tab has to obtain the new missions by itself within the 40 seconds that follow.
        Serve(Offer(3, Goal(ClearXRowsKey, 7), Goal(PlaceXShapes, 9), Goal(PlayXGamesKey, 3)));
        Host.Run(40);
        Assert.Equal([3, 7, 9], Cards.Select(static card => card.Model!.TargetValue).Order());
        AssertNothingFailed();
    }

    [Fact]
    public void The_open_tab_shows_the_first_missions_and_the_level_as_soon_as_they_are_known()
    {
        StartWith(null);
        GoToMissionsTab();
        Host.Run(0.3);
        var note = ((MissionsScreen)RunningGame.CurrentScreen).screenView.listView.emptyNote!;
        Assert.True(note.ActiveSelf);

        ServeNow(Offer(3, UnconditionalMissions));
        Host.Run(0.3);
        Assert.False(note.ActiveSelf);
        // Level 1 runs from 0 to 5 XP, so a new player sees 0 of 5.
        Assert.Equal("0/5", Scene.Find<MissionsLevelView>()!.progressBarAnimation.progressText!.Text);
    }

    [Fact]
    public void The_tab_shows_experience_that_was_earned_while_it_was_closed()
    {
        StartWith(Offer(9, UnconditionalMissions));
        Move(rows: 5);
        // The row mission is complete but not collected when its offer is replaced. Its 10 XP
        // still count: level 2 starts at 5 XP, which leaves 5 on the slider.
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

    /// <summary>The game clears one row before it is lost.</summary>
    [Theory]
    [InlineData(9, 9, "Getting closer!", "progress")]
    [InlineData(1, 9, "Mission complete!", "completion")]
    [InlineData(1, 1, "Today’s goal reached!", "dailygoal")]
    public void Mission_progress_is_shown_before_the_result_screen(
        int rowsToClear, int missionsToComplete, string heading, string reported)
    {
        // The single cleared row gives the three cases: 1 of 9 is mere progress, 1 of 1 completes
        // the mission, and with a goal of one mission it also reaches the daily goal.
        OpenTab(
            Goal(CollectXMissionsKey, missionsToComplete),
            Goal(ClearXRowsKey, rowsToClear),
            Goal(ClearXColumnsKey, 50),
            Goal(PlaceXShapes, 500));
        SeeExplanationOfMissions();

        LoseClassicGame();
        WaitFor(static () => RunningGame.CurrentScreen is MissionsEndGameScreen);
        Host.Run(1);
        // The column mission, at 1 of 50, and the shape mission are left out.
        Assert.Equal([CollectXMissionsKey, ClearXRowsKey], ShownTypes);
        WaitFor(() => Scene.FindAll<TextLabel>().Any(label => label.Text == heading && label.Object.ActiveInHierarchy));

        // This screen closes by itself and gives way to the result screen without any click. It
        // collects nothing, so the XP remain 0.
        Host.Run(6);
        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        Assert.False(Get(ClearXRowsKey).ProgressedInLevel(ClassicGameUtil.LevelId));   // the player has seen it
        Assert.Equal(0, Manager.GetCumulativeXp());
        Assert.Contains(Events, e => e.Event.ScreenName == "Quest_Progress" && e.Event.ArgumentValue == reported);
        AssertNothingFailed();
    }

    /// <summary>The first time after a game, the heading explains the missions instead.</summary>
    void SeeExplanationOfMissions()
    {
        MissionsEndGameScreenIntent noMissions = new([], GameLogic.GameMode.Classic);
        var navigation = ZorvaneNavigation.Instance!;
        navigation.Push<MissionsEndGameScreen, MissionsEndGameScreenIntent>(noMissions, animated: false);
        Host.Run(3);
    }

    [Fact]
    public void Rewards_can_be_collected_one_by_one_or_together_before_the_result_screen()
    {
        OpenTab(
            Goal(CollectXMissionsKey, 9),
            Goal(ClearXRowsKey, 1),
            Goal(ClearXColumnsKey, 1),
            Goal(PlaceXShapes, 500));
        // This value selects the screen with collect buttons, so it has to be set before the game
        // is lost.
        SDK.RemoteConfig.NewValuesFetched(new() { ["tasks_xp_on_game_end"] = true });

        LoseClassicGame();
        WaitFor(static () => RunningGame.CurrentScreen is NewMissionsEndGameScreen);
        // Unlike the screen without buttons, this one must still be open after 25 seconds.
        Host.Run(25);   // the player can take their time
        Assert.Equal(new[] { CollectXMissionsKey, ClearXRowsKey, ClearXColumnsKey }.Order(), ShownTypes.Order());
        Player.Click("Collect");
        Host.Run(5);
        Assert.Equal(10, Manager.GetCumulativeXp());

        Player.Click("CollectAll");
        // The button must disappear at once, before more time passes, so that it cannot be clicked
        // twice.
        Assert.DoesNotContain(Scene.FindAll<Button>(), static button =>
            button is { Name: "CollectAll", Object.ActiveInHierarchy: true });
        Host.Run(5);
        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        Assert.Equal(20, Manager.GetCumulativeXp());
        AssertNothingFailed();
    }

    [Fact]
    public void All_rewards_are_collected_in_the_order_of_the_cards()
    {
        var large = Goal(ClearXRowsKey, 1);
        // Index 1 is the XP reward that Goal creates after the coins. The row mission is now worth
        // 20 XP and the column mission 10.
        large.Rewards![1] = new() { RewardType = "xp", Quantity = 20 };
        OpenTab(large, Goal(ClearXColumnsKey, 1), Goal(PlaceXShapes, 500));
        Move(rows: 1, columns: 1);

        List<string> collected = [];
        Scene.Container.Signals.Subscribe<MissionCollectedSignal>(signal => collected.Add(signal.MissionType));
        Mission[] completed = [Get(ClearXRowsKey), Get(ClearXColumnsKey)];
        MissionsEndGameScreenIntent intent = new(completed, GameLogic.GameMode.Classic);
        var navigation = ZorvaneNavigation.Instance!;
        navigation.Push<NewMissionsEndGameScreen, MissionsEndGameScreenIntent>(intent, animated: false);
        Host.Run(1);
        Player.Click("CollectAll");
        // The intent lists the row mission first, but the smaller reward is collected first. The
        // order therefore comes from the cards and not from the intent.
        Assert.Equal([ClearXColumnsKey, ClearXRowsKey], collected);
    }

    /// <summary>The last move clears a row and a column.</summary>
    void LoseClassicGame()
    {
        PreparedGame.OpenClassic(0, AlmostLostBoard, "1", "111\n111\n111", "111\n111\n111");
        Host.Run(2);
        // Drops the single tile into the only gap of the lowest row, at column 8 and row 0 counted
        // from the bottom. The two remaining figures of 3 × 3 tiles do not fit, which ends the
        // game.
        Player.Drag(Player.Game.figureControllers[0], new(8, 0));
    }
}
