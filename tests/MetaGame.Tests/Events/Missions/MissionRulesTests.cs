using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>The rules for missions, their rewards and the player's level.</summary>
public sealed class MissionRulesTests : MissionsTest
{
    [Fact]
    public void A_move_advances_each_mission_by_its_own_measure()
    {
        string[] types =
            [ClearXRowsKey, ClearXColumnsKey, ClearXRegionsKey, PerformXCombosKey, PerformXStreaksKey, PlaceXShapes];
        StartWith(Offer(9, types.Select(static type => Goal(type, target: 9))));

        Move(rows: 2, columns: 1, combos: 2, streak: 3);
        Move();

        Assert.Equal(
            new()
            {
                [ClearXRowsKey] = 2,
                [ClearXColumnsKey] = 1,
                [ClearXRegionsKey] = 0,
                [PerformXCombosKey] = 2,
                [PerformXStreaksKey] = 1,
                [PlaceXShapes] = 2,
            },
            Missions.ToDictionary(static mission => mission.Type, static mission => mission.CurrentProgressValue));
        AssertNothingFailed();
    }

    [Fact]
    public void All_gems_but_no_other_tiles_count_for_the_gem_mission()
    {
        StartWith(Offer(9, [.. UnconditionalMissions, Goal(CollectXGems, 0)]));
        PreparedGame.OpenClassic(0, AlmostLostBoard.Replace("########.", "###333##."), "1", "1", "1");
        Host.Run(2);
        Player.Drag(Player.Game.figureControllers[0], new(8, 0));
        Assert.Equal(3, Data(CollectXGems).CurrentProgressValue);

        var collected = new Dictionary<int, int> { [3] = 2, [400] = 5 };
        Scene.Container.Signals.Fire(new TilesCollectedSignal("level", collected));
        Assert.Equal(5, Data(CollectXGems).CurrentProgressValue);
    }

    [Fact]
    public void A_mission_is_completed_and_rewarded_only_once()
    {
        StartWith(Offer(9, UnconditionalMissions));
        Move(rows: 4);
        Assert.Equal(0, Manager.MissionsToCollect.Value);
        Get(ClearXRowsKey).Collect();   // not completed yet

        Move(rows: 3);
        Move(rows: 1);
        var rows = Data(ClearXRowsKey);
        Assert.Equal(MissionProgressState.Completed, rows.State);
        Assert.Equal((8, 1f), (rows.CurrentProgressValue, rows.NormalizedProgress));
        Assert.Equal((1, 0), (Manager.MissionsToCollect.Value, Manager.GetCumulativeXp()));

        Get(ClearXRowsKey).Collect();
        Get(ClearXRowsKey).Collect();
        Assert.Equal((0, 10), (Manager.MissionsToCollect.Value, Manager.GetCumulativeXp()));
        Assert.Single(Events, static e => e.Name == "Quest_Complete");
        var levelUp = Assert.Single(Events, static e => e.Name == "Level_Up");
        Assert.Equal(("Level_Up level 2 Tasks", 5L), (levelUp.ToString(), levelUp.Payload["xp"]));
    }

    /// <summary>A type without a logic would leave players without any missions on some days.</summary>
    [Fact]
    public void Every_type_of_mission_has_a_logic_and_an_icon()
    {
        Program.Start();
        var factory = Scene.Container.Resolve<MissionsFactory>();
        var icons = Resources.Load<SmarterTasksIconConfig>("SmarterTasksIconConfig")!;
        Assert.All(MissionTypes.All, type => Assert.NotNull(factory.GetLogicByType(type)));
        Assert.All(MissionTypes.All, type => Assert.NotNull(icons.TryGetSmarterTaskIcon(type)));
    }

    /// <summary>The daily goal is completed, and reported, before the mission that completes it is reported.</summary>
    [Fact]
    public void The_daily_goal_counts_the_other_missions_but_not_itself()
    {
        StartWith(Offer(9, [Goal(CollectXMissionsKey, 2), .. UnconditionalMissions]));
        Move(columns: 2);
        Move(rows: 5);
        Assert.Equal(MissionProgressState.Completed, Get(CollectXMissionsKey).State);
        Move(combos: 2);

        var completions =
            from e in Events
            where e.Name == "Quest_Complete"
            select $"{e.Payload["quest_desc"]} {e.Payload["is_daily_goal"]}";
        Assert.Equal(
            [
                "clear_x_columns_2 True",
                "\u0441omplete_x_tasks_for_daily_goal_2 False",
                "clear_x_rows_5 True",
                "perform_x_combos_2 False",
            ],
            completions);
    }

    /// <summary>Each mission keeps its target score, even if the player improves.</summary>
    [Fact]
    public void Target_scores_are_based_on_the_best_score_of_the_week()
    {
        const string title = "Screen_LobbyScreen/DailyTasks/SmartTask/AchieveClassic";
        Program.Start();
        PreparedGame.SetBestScores(2000, 1000, 1000);
        MissionConfig[] scoreMissions =
            [Goal(AchieveXClassicScore, 1, 1.15, title), Goal(AchieveXClassicScore, 1, 0.333, title)];
        StartWith(Offer(9, [.. scoreMissions, .. UnconditionalMissions]));
        Assert.Equal([333, 1150], TargetScores());

        PreparedGame.SetBestScores(2000, 1900, 1900);
        StartWith(Config.MissionAllocation!);
        Assert.Equal([333, 1150], TargetScores());

        PreparedGame.OpenClassic(333, PreparedGame.EmptyBoard, "1", "1", "1");
        Host.Run(2);
        Move("meadow");   // only classic games count
        Assert.DoesNotContain(Missions, static mission => mission.State == MissionProgressState.Completed);

        PreparedGame.OpenClassic(332, PreparedGame.EmptyBoard, "1", "1", "1");
        Host.Run(2);
        Assert.True(Player.Move());
        var completed = Assert.Single(Missions, static mission => mission.State == MissionProgressState.Completed);
        Assert.Equal(333, completed.TextValue);

        GoToMissionsTab();
        Host.Run(0.3);
        var texts = RunningGame.CurrentScreen.GetAllInChildren<TextLabel>().Select(static label => label.Text);
        Assert.Contains("Score 1150 in Classic", texts);
        AssertNothingFailed();

        static IEnumerable<int> TargetScores() =>
            from mission in Missions
            where mission.Type == AchieveXClassicScore
            orderby mission.TextValue
            select mission.TextValue;
    }

    [Theory]
    [InlineData(0, 1, 0, 5)]
    [InlineData(4, 1, 4, 5)]
    [InlineData(5, 2, 0, 45)]
    [InlineData(60, 3, 10, 45)]
    public void The_level_follows_from_the_experience_points(long xp, int level, long xpInLevel, long xpToNext)
    {
        MissionsLevel levels = new([new("seed", 0), new("leaf", 5), new("tree", 50)]);
        var (info, current) = levels.GetData(xp);
        Assert.Equal((level, level == 3, xpInLevel), (info.Level, info.IsLast, current));
        Assert.Equal(xpToNext, levels.GetXpForLevelUpToLevel(level + 1));
    }

    /// <summary>
    /// The level on the button changes with the level-up animation, not when the reward is collected.
    /// </summary>
    [Fact]
    public void The_missions_button_shows_the_level_and_the_number_of_rewards_to_collect()
    {
        StartWith(Offer(9, UnconditionalMissions));
        var lobby = RunningGame.CurrentScreen.Object;
        var badge = Scene.Container.Instantiate(MissionsTooltip.Build(), lobby).Get<MissionsTooltip>()!;
        var level = Scene.Container.Instantiate(TaskButtonView.Build(), lobby).Get<TaskButtonView>()!;

        Host.Run(0.1);
        Assert.Equal(("1", false), (level.currentLevelText.Text, badge.badge.ActiveSelf));

        Move(rows: 5, columns: 2);
        Assert.Equal(("2", true), (badge.valueText!.Text, badge.badge.ActiveSelf));

        Get(ClearXRowsKey).Collect();
        Assert.Equal(("1", "1"), (badge.valueText.Text, level.currentLevelText.Text));

        Scene.Container.Signals.Fire(new MissionsLevelAnimationUpdateSignal(2));
        Get(ClearXColumnsKey).Collect();
        Assert.Equal(("2", false), (level.currentLevelText.Text, badge.badge.ActiveSelf));
        AssertNothingFailed();
    }
}
