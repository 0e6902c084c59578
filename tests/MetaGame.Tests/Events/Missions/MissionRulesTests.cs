/*
 * Checks how missions measure progress, when they complete and pay out, how target scores and
 * levels are calculated, and what the lobby shows of all this. Most tests offer missions with
 * StartWith and simulate play with Move, which reports cleared lines and combos without a real
 * game. Where the board or the score matters, PreparedGame opens a real game instead. A mission
 * goes from active to completed when its target is reached, and to collected only through Collect,
 * which is the step that adds experience. Events records what was reported along the way, and its
 * order matters in the test of the daily goal.
 */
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
        // A target of 9 is out of reach for the two moves, so no mission completes and the plain
        // counts can be compared.
        StartWith(Offer(9, types.Select(static type => Goal(type, target: 9))));

        // Two combos count as two, but a streak of 3 counts as one streak.
        Move(rows: 2, columns: 1, combos: 2, streak: 3);
        // A move that clears nothing still places a shape, which brings the shapes to 2.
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
    public void Gems_that_are_cleared_in_a_game_count_for_the_gem_mission()
    {
        // With a target of 0 the mission can be offered whatever gems are available. Progress is
        // still counted beyond the target, up to 3 here.
        StartWith(Offer(9, [.. UnconditionalMissions, Goal(CollectXGems, 0)]));
        // Puts three tiles of kind 3 into a row that lacks only its last cell, which the first
        // figure then fills.
        var boardWithGems = AlmostLostBoard.Replace("########.", "###333##.");
        PreparedGame.OpenClassic(0, boardWithGems, "1", "1", "1");
        Host.Run(2);
        Player.Drag(Player.Game.figureControllers[0], new(8, 0));   // clears the lowest row
        Assert.Equal(3, Data(CollectXGems).CurrentProgressValue);
    }

    [Fact]
    public void Other_tiles_do_not_count_for_the_gem_mission()
    {
        const int gem = 3;
        const int otherTile = 400;
        StartWith(Offer(9, [.. UnconditionalMissions, Goal(CollectXGems, 0)]));
        // Maps each kind of tile to the number collected. Only the 2 gems may count, not the 5
        // other tiles or the sum of 7.
        var collected = new Dictionary<int, int> { [gem] = 2, [otherTile] = 5 };
        Scene.Container.Signals.Fire(new TilesCollectedSignal("level", collected));
        Assert.Equal(2, Data(CollectXGems).CurrentProgressValue);
    }

    [Fact]
    public void A_mission_is_complete_once_its_target_is_reached()
    {
        StartWith(Offer(9, UnconditionalMissions));
        Move(rows: 4);
        Get(ClearXRowsKey).Collect();   // has no effect yet
        Assert.Equal(MissionProgressState.Active, Data(ClearXRowsKey).State);
        Assert.Equal(0, Manager.GetCumulativeXp());
        Assert.Equal(0, Manager.MissionsToCollect.Value);

        // Goes from 4 to 7 and so past the target of 5. The move after it shows that a completed
        // mission keeps counting but is not reported again.
        Move(rows: 3);
        Move(rows: 1);
        var rows = Data(ClearXRowsKey);
        Assert.Equal(MissionProgressState.Completed, rows.State);
        Assert.Equal(4 + 3 + 1, rows.CurrentProgressValue);
        // The normalized value stops at 1, although 8 of 5 rows would be 1.6.
        Assert.Equal(1, rows.NormalizedProgress);
        Assert.Equal(1, Manager.MissionsToCollect.Value);
        Assert.Single(Events, static e => e.Name == "Quest_Complete");
    }

    [Fact]
    public void A_mission_is_rewarded_only_once()
    {
        StartWith(Offer(9, UnconditionalMissions));
        Move(rows: 5);
        // Completing a mission gives no experience by itself. The 10 points come with the first
        // call of Collect, and the second adds nothing.
        Assert.Equal(0, Manager.GetCumulativeXp());

        Get(ClearXRowsKey).Collect();
        Get(ClearXRowsKey).Collect();
        Assert.Equal(10, Manager.GetCumulativeXp());
        Assert.Equal(0, Manager.MissionsToCollect.Value);
        Assert.Single(Events, static e => e.Name == "Quest_Complete");
        var levelUp = Assert.Single(Events, static e => e.Name == "Level_Up");
        Assert.Equal("Level_Up level 2 Tasks", levelUp.ToString());
        Assert.Equal(5L, levelUp.Payload["xp"]);
    }

    /// <summary>A type without a logic would leave players without any missions on some days.</summary>
    [Fact]
    public void Every_type_of_mission_has_a_logic_and_an_icon()
    {
        Program.Start();
        var factory = Scene.Container.Resolve<MissionsFactory>();
        var icons = Resources.Load<SmarterTasksIconConfig>("SmarterTasksIconConfig")!;
        // Runs over the complete list of types, so a type that is added there without a logic or
        // an icon makes this test fail.
        Assert.All(MissionTypes.All, type => Assert.NotNull(factory.GetLogicByType(type)));
        Assert.All(MissionTypes.All, type => Assert.NotNull(icons.TryGetSmarterTaskIcon(type)));
    }

    /// <summary>The daily goal is completed, and reported, before the mission that completes it is reported.</summary>
    [Fact]
    public void The_daily_goal_counts_the_other_missions_but_not_itself()
    {
        StartWith(Offer(9, [Goal(CollectXMissionsKey, 2), .. UnconditionalMissions]));
        // Completes the first of the two missions that the daily goal needs. The five rows
        // complete the second, and the goal with it.
        Move(columns: 2);
        Move(rows: 5);
        Assert.Equal(MissionProgressState.Completed, Get(CollectXMissionsKey).State);
        // Completed after the daily goal was reached, so it no longer counts towards it and is
        // reported with False, as is the goal itself.
        Move(combos: 2);

        var completions =
            from e in Events
            where e.Name == "Quest_Complete"
            select $"{e.Payload["quest_desc"]} {e.Payload["is_daily_goal"]}";
        Assert.Equal(
            [
                "clear_x_columns_2 True",
                $"{CollectXMissionsKey}_2 False",
                "clear_x_rows_5 True",
                "perform_x_combos_2 False",
            ],
            completions);
    }

    [Fact]
    public void Target_scores_depend_on_the_best_score_of_the_week_and_do_not_change_afterwards()
    {
        // The targets are 0.333 and 1.15 times the best score of the week. The all-time best of
        // 2000 would give 666 and 2300.
        StartWithScoreMissions(bestScoreOfWeek: 1000);
        Assert.Equal([333, 1150], TargetScores());

        // Scores of 1900 would lead to targets of about 633 and 2185 if they were calculated again
        // at the next start.
        PreparedGame.SetBestScores(allTime: 2000, 1900, 1900);
        StartWith(Config.MissionAllocation!);
        Assert.Equal([333, 1150], TargetScores());

        // The score to reach is in TextValue, since the target of these missions is 1: reaching
        // the score once.
        static IEnumerable<int> TargetScores() =>
            Missions.Where(static mission => mission.Type == AchieveXClassicScore)
                .Select(static mission => mission.TextValue)
                .Order();
    }

    [Fact]
    public void A_score_mission_is_completed_once_its_target_is_reached_in_a_classic_game()
    {
        StartWithScoreMissions(bestScoreOfWeek: 1000);
        // The score already equals the lower target, yet a move in another level must not complete
        // the mission.
        PreparedGame.OpenClassic(333, PreparedGame.EmptyBoard, "1", "1", "1");
        Host.Run(2);
        Move("meadow");   // only classic games count
        Assert.DoesNotContain(Missions, static mission => mission.State == MissionProgressState.Completed);

        // One point below the target, so that the next move reaches exactly 333. The mission for
        // 1150 must stay active.
        PreparedGame.OpenClassic(332, PreparedGame.EmptyBoard, "1", "1", "1");
        Host.Run(2);
        Assert.True(Player.Move());   // scores one point
        var completed = Assert.Single(Missions, static mission => mission.State == MissionProgressState.Completed);
        Assert.Equal(333, completed.TextValue);
        AssertNothingFailed();
    }

    [Fact]
    public void The_missions_tab_shows_target_scores()
    {
        StartWithScoreMissions(bestScoreOfWeek: 1000);
        GoToMissionsTab();
        Host.Run(0.3);
        var texts = RunningGame.CurrentScreen.GetAllInChildren<TextLabel>().Select(static label => label.Text);
        Assert.Contains("Score 1150 in Classic", texts);
        AssertNothingFailed();
    }

    /// <summary>Offers missions to reach a third of the best score, and 15 % more than it.</summary>
    void StartWithScoreMissions(int bestScoreOfWeek)
    {
        const string title = "Screen_LobbyScreen/DailyTasks/SmartTask/AchieveClassic";
        Program.Start();
        // The scores must be in place before the missions are offered below, because the targets
        // are fixed at that moment and do not follow later scores.
        PreparedGame.SetBestScores(allTime: 2000, bestScoreOfWeek, bestScoreOfWeek);
        MissionConfig[] scoreMissions =
            [Goal(AchieveXClassicScore, 1, 1.15, title), Goal(AchieveXClassicScore, 1, 0.333, title)];
        StartWith(Offer(9, [.. scoreMissions, .. UnconditionalMissions]));
    }

    [Theory]
    [InlineData(0, 1, 0, 5)]
    [InlineData(4, 1, 4, 5)]
    [InlineData(5, 2, 0, 45)]
    [InlineData(60, 3, 10, 45)]   // the last level
    public void The_level_follows_from_the_experience_points(long xp, int level, long xpInLevel, long xpToNext)
    {
        // The numbers are the total experience at which a level begins. With 60 points the player
        // is in level 3, 10 points past its start at 50.
        MissionsLevel levels = new([new("seed", 0), new("leaf", 5), new("tree", 50)]);
        var (info, currentXp) = levels.GetData(xp);
        Assert.Equal(level, info.Level);
        Assert.Equal(level == 3, info.IsLast);
        Assert.Equal(xpInLevel, currentXp);
        // The cost of a level is the distance between two starts: 5 - 0 for level 2 and 50 - 5 for
        // level 3. Beyond the last level the cost of the last step, 45, is returned again.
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
        var tooltip = Scene.Container.Instantiate(MissionsTooltip.Build(), lobby).Get<MissionsTooltip>()!;
        var button = Scene.Container.Instantiate(TaskButtonView.Build(), lobby).Get<TaskButtonView>()!;
        Host.Run(0.1);
        AssertShows(level: "1", rewards: null);

        // Completes two missions, which the badge must show at once, without a new instance of the
        // view.
        Move(rows: 5, columns: 2);
        AssertShows(level: "1", rewards: "2");

        // The 10 points are enough for level 2, but the button stays at level 1 until the signal
        // below is fired.
        Get(ClearXRowsKey).Collect();
        AssertShows(level: "1", rewards: "1");

        Scene.Container.Signals.Fire(new MissionsLevelAnimationUpdateSignal(2));
        Get(ClearXColumnsKey).Collect();
        AssertShows(level: "2", rewards: null);
        AssertNothingFailed();

        void AssertShows(string level, string? rewards)
        {
            Assert.Equal(level, button.currentLevelText.Text);
            // A hidden badge counts as null whatever text its label still holds.
            Assert.Equal(rewards, tooltip.badge.ActiveSelf ? tooltip.valueText!.Text : null);
        }
    }
}
