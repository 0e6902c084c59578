/*
 * Plays games and moves the clock to check that missions advance, survive a restart and give way
 * to new ones when the day ends. Tests about progress pass an offer to StartWith, open a game and
 * drive it through Player. Tests about days set the time with Restart before they start the
 * program, and most of them use the missions it gets without an offer from the test. Host.Run lets
 * simulated time pass, so the steps before it take effect only if it runs long enough. Results are
 * read from Data, Missions and Manager, or from the journal of the built-in server.
 */
using static Zorvane.Missions.MissionTypes;

namespace Zorvane.Game.Tests;

/// <summary>How missions progress in games and change from day to day.</summary>
public sealed class MissionProgressTests : MissionsTest
{
    [Fact]
    public void Games_advance_missions_and_the_progress_survives_a_kill()
    {
        // The targets are chosen so that one short game completes rows, columns and games, which
        // together complete the daily goal of 3. Shapes stop at 2 of 5 and stay active.
        StartWith(Offer(
            9,
            Goal(CollectXMissionsKey, 3),
            Goal(ClearXRowsKey, 1),
            Goal(ClearXColumnsKey, 1),
            Goal(PlaceXShapes, 5),
            Goal(PlayXGamesKey, 1)));
        // The score starts at 0, and the figures are two single cells and a block of three by
        // three, which is the one that will not fit.
        PreparedGame.OpenClassic(0, AlmostLostBoard, "1", "1", "111\n111\n111");
        Host.Run(2);

        Player.Drag(Player.Game.figureControllers[0], new(8, 0));   // clears a row and a column
        AssertMission(ClearXRowsKey, 1, MissionProgressState.Completed);
        Player.Drag(Player.Game.figureControllers[1], new(0, 0));   // the last figure does not fit, so the game is lost
        Host.Run(5);
        Get(ClearXRowsKey).Collect();

        // The same allocation is offered again, so the missions must come back with their progress
        // and state instead of being replaced.
        StartWith(Config.MissionAllocation!);
        AssertMission(ClearXRowsKey, 1, MissionProgressState.Collected);
        AssertMission(ClearXColumnsKey, 1, MissionProgressState.Completed);
        AssertMission(PlaceXShapes, 2, MissionProgressState.Active);
        AssertMission(PlayXGamesKey, 1, MissionProgressState.Completed);
        AssertMission(CollectXMissionsKey, 3, MissionProgressState.Completed);
        // Four missions are completed, but the one for rows was collected before the restart,
        // which leaves columns, games and the daily goal.
        Assert.Equal(3, Manager.MissionsToCollect.Value);
        Assert.Equal(10, Manager.GetCumulativeXp());

        Get(ClearXRowsKey).Collect();   // has been collected already
        Assert.Equal(10, Manager.GetCumulativeXp());
        AssertNothingFailed();

        static void AssertMission(string type, int progress, MissionProgressState state)
        {
            Assert.Equal(progress, Data(type).CurrentProgressValue);
            Assert.Equal(state, Data(type).State);
        }
    }

    [Fact]
    public void The_start_of_a_game_is_reported_with_the_level_of_the_player()
    {
        StartWith(Offer(9, UnconditionalMissions));
        RunningGame.OpenClassic();
        Host.Run(2);
        Assert.True(Player.Move());
        // Single also requires that opening the game and making the first move report the start
        // once, not twice.
        Assert.Equal(1, Events.Single(static e => e.Name == "Game_Start").Payload["user_level"]);
    }

    [Fact]
    public void A_game_continued_after_a_loss_counts_once()
    {
        StartWith(Offer(9, [Goal(PlayXJourneyLevels, 1), .. UnconditionalMissions]));
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(2);
        Assert.True(Player.Move());

        Player.Game.DebugEndGame(win: false);
        Host.Run(5);
        AssertProgress(journeyLevels: 0, games: 1);

        // The loss has already counted as one game. Playing on and winning must add the journey
        // level without adding a second game.
        Player.Click("PlayOn");
        Host.Run(12);
        Player.Game.DebugEndGame(win: true);
        AssertProgress(journeyLevels: 1, games: 1);
        AssertNothingFailed();

        static void AssertProgress(int journeyLevels, int games)
        {
            Assert.Equal(journeyLevels, Data(PlayXJourneyLevels).CurrentProgressValue);
            Assert.Equal(games, Data(PlayXGamesKey).CurrentProgressValue);
        }
    }

    [Theory]
    [InlineData(true, 0, 1)]
    [InlineData(false, 0, 0)]
    [InlineData(true, 20, 0)]   // after midnight it is yesterday's challenge
    public void The_daily_challenge_counts_only_if_won_on_its_day(bool win, int minutesPlayed, int expectedProgress)
    {
        Restart(new(2026, 6, 3, 23, 50, 0, default));
        StartWith(Offer(9, [Goal(CompleteTodayDc, 1), .. UnconditionalMissions]));
        // Taken before the clock moves, so that the game stays the challenge of 3 June even if it
        // ends on 4 June.
        var today = Time.Local.Date;
        ZorvaneDailyChallengeManager.Instance.OpenGame(today, "", false, skipBlockOfflineCheck: true, skipPopups: true);
        Host.Run(2);

        // From 23:50, 20 minutes lead to 00:10 on the next day, while 0 minutes leave the date as
        // it is.
        Time.WallOffset += TimeSpan.FromMinutes(minutesPlayed);
        Player.Game.DebugEndGame(win);
        Assert.Equal(expectedProgress, Data(CompleteTodayDc).CurrentProgressValue);
    }

    /// <summary>The days are those of the server. In the time zone of the player, they end at 7 p.m.</summary>
    [Fact]
    public void Each_day_has_its_own_missions()
    {
        Restart(new(2026, 6, 3, 23, 50, 0, default));
        // Five hours behind UTC, so the server's midnight falls at 19:00 and its day differs from
        // the player's for the rest of the evening.
        Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(-5), "Here", "Here");
        Program.Start();
        Host.Run(2);
        Assert.Equal(6, Missions.Length);
        Assert.All(Missions, static mission => Assert.StartsWith("2026-06-03-", mission.Uuid));
        // The end is held in local time, 19:00 on 3 June, and has to be converted before it can be
        // compared with midnight of the server.
        Assert.Equal(new(2026, 6, 4), Time.ToUtc(Manager.AllocationLocalEndTime));

        Restart(new(2026, 6, 4, 0, 1, 0, default));
        Program.Start();
        Host.Run(2);
        Assert.All(Missions, static mission => Assert.StartsWith("2026-06-04-", mission.Uuid));
    }

    [Fact]
    public void Collected_experience_is_kept_on_the_next_day_and_reported_to_the_server()
    {
        Restart(new(2026, 6, 3, 23, 50, 0, default));
        Program.Start();
        Host.Run(2);
        Manager.DebugSetupXp(59);   // the next reward leads to level 2
        // Makes sure that there is at least one reward to collect. The daily goal comes first in
        // the list, so the last entry is an ordinary mission.
        var last = Manager.GetMissions()[^1];
        if (last.GetMissionData().State == MissionProgressState.Active) last.DebugCompleteMission();
        foreach (var mission in Manager.GetMissions())
        {
            if (mission.GetMissionData().State == MissionProgressState.Completed) mission.Collect();
        }
        Assert.Equal(2, Manager.GetLevelData().CurrentLevelInfo.Level);
        // Read back instead of written as a number, because the sum depends on how many missions
        // were completed and what they are worth.
        var xp = Manager.GetCumulativeXp();
        Host.Run(0.1);

        Restart(new(2026, 6, 4, 0, 1, 0, default));
        Program.Start();
        // Runs for longer than the other tests because the events must have reached the server
        // before its journal is read.
        Host.Run(60);
        Assert.Equal(xp, Manager.GetCumulativeXp());

        // Lines without an event or a name become null, which matches none of the names below.
        var logged = Program.BuiltInServer.ReadJournal()
            .Select(static line => (string?)line["event"]?["name"])
            .ToArray();
        Assert.Equal(9 + 9, logged.Count("Quest_New".Equals));   // nine missions are offered each day
        // The level-up on the first day must not be reported again when the program starts on the
        // second.
        Assert.Equal(1, logged.Count("Level_Up".Equals));
        Assert.Contains("Quest_Complete", logged);
        AssertNothingFailed();
    }

    [Fact]
    public void New_missions_arrive_at_midnight_during_a_game()
    {
        Restart(new(2026, 6, 3, 23, 59, 50, default));
        Program.Start();
        RunningGame.OpenClassic();
        // Passes midnight about ten seconds into the run, while the game is open. The move below
        // shows that it can still be played.
        Host.Run(20);

        Assert.True(Player.Move());
        Assert.All(Missions, static mission => Assert.StartsWith("2026-06-04-", mission.Uuid));
        AssertNothingFailed();
    }

    /// <summary>Simulates a server whose clock is behind the player's.</summary>
    [Fact]
    public void The_game_keeps_asking_until_the_server_has_new_missions()
    {
        StartWith(Offer(3, UnconditionalMissions));
        // Puts the clock exactly at the end of the current missions, although the server still
        // offers the same ones.
        Time.WallOffset += Manager.AllocationLocalEndTime - Time.Local;
        Host.Run(10);

        // Nothing but time passes after this, so the game has to ask for the new offer by itself.
        Serve(Offer(3, OtherMissions));
        Host.Run(10);
        Assert.Equal([20, 40, 50], Missions.Select(static mission => mission.TargetValue).Order());
    }

    [Fact]
    public void The_open_missions_tab_shows_the_new_missions_at_midnight()
    {
        Restart(new(2026, 6, 3, 23, 59, 40, default));
        Program.Start();
        Host.Run(2);
        GoToMissionsTab();
        // Midnight comes while the tab is open, so its cards must change without the player
        // leaving the tab and returning.
        Host.Run(30);

        var cards = RunningGame.CurrentScreen.GetAllInChildren<MissionCellView>();
        var uuids = cards.Select(static card => card.Model!.Uuid).ToArray();
        // Checked first because Assert.All would also pass if there were no cards at all.
        Assert.Equal(6, uuids.Length);
        Assert.All(uuids, static uuid => Assert.StartsWith("2026-06-04-", uuid));
        AssertNothingFailed();
    }

    /// <summary>Simulates a game that was killed after it had downloaded new missions, but before they began.</summary>
    [Fact]
    public void Completed_missions_are_rewarded_once_if_others_replace_them_between_two_launches()
    {
        StartWith(Offer(9, UnconditionalMissions));
        Move(rows: 5);

        var nextMissions = Offer(3, OtherMissions);
        // The first launch replaces the old missions and pays 10 points for the completed one. The
        // second gets the same offer and must leave the total at 10.
        for (var launch = 1; launch <= 2; launch++)
        {
            StartWith(nextMissions);
            Assert.Equal(3, Missions.Length);
            Assert.Equal(10, Manager.GetCumulativeXp());
        }
    }
}
