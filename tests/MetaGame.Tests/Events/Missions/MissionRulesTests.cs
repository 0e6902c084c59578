using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>What counts for missions, and what they pay.</summary>
public sealed class MissionRulesTests : MissionsTest
{
    [Fact]
    public void A_move_counts_for_each_mission_in_its_own_way()
    {
        StartWith(Offer(9, Ask(ClearXRowsKey, 9), Ask(ClearXColumnsKey, 9), Ask(ClearXRegionsKey, 9), Ask(PerformXCombosKey, 9),
            Ask(PerformXStreaksKey, 9), Ask(PlaceXShapes, 9)));
        Move(rows: 2, columns: 1, combos: 2, streak: 3);
        Move();
        Assert.Equal(
            new()
            {
                [ClearXRowsKey] = 2, [ClearXColumnsKey] = 1, [ClearXRegionsKey] = 0,
                [PerformXCombosKey] = 2, [PerformXStreaksKey] = 1, [PlaceXShapes] = 2,
            },
            Missions.ToDictionary(static mission => mission.Type, static mission => mission.CurrentProgressValue));
        AssertNothingFailed();
    }

    [Fact]
    public void Gems_count_and_other_tiles_do_not()
    {
        StartWith(Offer(9, [.. Always, Ask(CollectXGems, 0)]));
        Scene.Container.Signals.Fire(new TilesCollectedSignal("level", new Dictionary<int, int> { [3] = 2, [400] = 5 }));
        Assert.Equal(2, Data(CollectXGems).CurrentProgressValue);
    }

    [Fact]
    public void A_mission_is_completed_once_and_pays_once()
    {
        StartWith(Offer(9, Always));
        Move(rows: 4);
        Assert.Equal(0, Manager.MissionsToCollect.Value);
        Get(ClearXRowsKey).Collect();   // not yet
        Move(rows: 3);
        Move(rows: 1);
        var rows = Data(ClearXRowsKey);
        Assert.Equal((MissionProgressState.Completed, 8, 1f), (rows.State, rows.CurrentProgressValue, rows.NormalizedProgress));
        Assert.Equal((1, 0), (Manager.MissionsToCollect.Value, Manager.GetCumulativeXp()));

        Get(ClearXRowsKey).Collect();
        Get(ClearXRowsKey).Collect();
        Assert.Equal((0, 10), (Manager.MissionsToCollect.Value, Manager.GetCumulativeXp()));
        Assert.Single(Events, static told => told.Name == "Quest_Complete");
        var levelUp = Assert.Single(Events, static told => told.Name == "Level_Up");
        Assert.Equal(("Level_Up level 2 Tasks", 5L), (levelUp.ToString(), levelUp.Payload["xp"]));
    }

    /// <summary>The goal of the day is over before the mission that it counted last is told.</summary>
    [Fact]
    public void The_goal_of_the_day_counts_the_others_but_never_itself()
    {
        StartWith(Offer(9, [Ask(CollectXMissionsKey, 2), .. Always]));
        Move(columns: 2);
        Move(rows: 5);
        Assert.Equal(MissionProgressState.Completed, Get(CollectXMissionsKey).State);
        Move(combos: 2);
        Assert.Equal(
            ["clear_x_columns_2 True", "\u0441omplete_x_tasks_for_daily_goal_2 False", "clear_x_rows_5 True", "perform_x_combos_2 False"],
            from told in Events where told.Name == "Quest_Complete" select $"{told.Payload["quest_desc"]} {told.Payload["is_daily_goal"]}");
    }

    /// <summary>Each mission has its own score to reach, which stays when the player gets better.</summary>
    [Fact]
    public void Missions_for_a_score_follow_from_the_best_of_the_week()
    {
        Program.Start();
        PreparedGame.SetBestScores(2000, 1000, 1000);
        StartWith(Offer(9, [Ask(AchieveXClassicScore, 1, 1.15), Ask(AchieveXClassicScore, 1, 0.333), .. Always]));
        var scores = from mission in Missions where mission.Type == AchieveXClassicScore orderby mission.TextValue select mission.TextValue;
        Assert.Equal([333, 1150], scores);

        PreparedGame.SetBestScores(2000, 1900, 1900);
        StartWith(Config.MissionAllocation!);
        Assert.Equal([333, 1150], scores);
        PreparedGame.OpenClassic(332, string.Join('\n', Enumerable.Repeat(".........", 9)), "1", "1", "1");
        Host.Run(2);
        Assert.True(Player.Move());
        Assert.Equal(333, Assert.Single(Missions, static mission => mission.State == MissionProgressState.Completed).TextValue);
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(0, 1, 0, 5)]
    [InlineData(4, 1, 4, 5)]
    [InlineData(5, 2, 0, 45)]
    [InlineData(60, 3, 10, 45)]
    public void Experience_makes_levels(long xp, int level, long xpInLevel, long xpToNext)
    {
        MissionsLevel levels = new([new("seed", 0), new("leaf", 5), new("tree", 50)]);
        var (info, current) = levels.GetData(xp);
        Assert.Equal((level, level == 3, xpInLevel), (info.Level, info.IsLast, current));
        Assert.Equal(xpToNext, levels.GetXpForLevelUpToLevel(level + 1));
    }

    /// <summary>The level on the button waits until the player has seen it rise.</summary>
    [Fact]
    public void The_way_to_the_missions_shows_the_level_and_what_waits_to_pay()
    {
        StartWith(Offer(9, Always));
        var lobby = RunningGame.Shown.Object;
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
