using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Which of the server's events the player gets, and when.</summary>
public sealed class JourneyChoiceTests : ServedJourneys
{
    static int? Active => Journey.ActiveProgressionEventData?.EventData.Id;
    static int? Next => Journey.NextProgressionEventData?.EventData.Id;

    static string Unlock(string rule, int x) => $$"""{ "unlock_journey": "{{rule}}", "x_for_unlock_journey": {{x}} }""";

    static void Complete()
    {
        var active = Journey.ActiveProgressionEventData!.EventData;
        foreach (var level in active.Levels) Journey.ProgressionEventLevelCompleted(new(active.Id, active.LevelBankId, level));
        Journey.ProgressionSaveManager.SaveEventState(active.Id, static (ref state) => state.CompletedAnimated = true);
    }

    [Fact]
    public void New_players_take_one_invitation_after_the_other_before_the_seasons()
    {
        invitations = [Invitation(1, days: 3, isRigid: true), Invitation(2, days: 3, priority: 5)];
        seasons = [Season(10, from: -5, to: 20)];
        PlayOn(day: 0);
        Assert.Equal((2, null), (Active, Next));
        Complete();
        Journey.TrySetNewActiveEvent();
        PlayOn(day: 2.9);
        Assert.Equal((1, 10), (Active, Next));
        PlayOn(day: 3.1);
        Assert.Equal((10, null), (Active, Next));
        AssertNothingFailed();
    }

    [Fact]
    public void Of_seasons_that_run_side_by_side_the_more_important_one_comes_first()
    {
        seasons = [Season(10, from: -5, to: 20), Season(11, from: -5, to: 20, priority: 5), Season(12, from: -5, to: 20, priority: 2)];
        PlayOn(day: 0);
        Assert.Equal(11, Active);
    }

    [Theory]
    [InlineData(false, 9, 1, null)]     // it lasts until a season begins that does not begin while its own time runs
    [InlineData(false, 13, 11, null)]
    [InlineData(true, 9, 10, null)]
    public void The_last_invitation_may_last_until_the_next_season(bool isRigid, double day, int active, int? next)
    {
        invitations = [Invitation(1, days: 7, isRigid: isRigid)];
        seasons = [Season(10, from: 5, to: 12), Season(11, from: 12, to: 20)];
        PlayOn(day: 0);
        PlayOn(day);
        Assert.Equal((active, next), (Active, Next));
    }

    [Theory]
    [InlineData(3, false, 1)]
    [InlineData(4, false, 10)]   // too old for a first journey
    [InlineData(4, true, 1)]     // but on it already
    public void Only_new_players_are_invited(double day, bool hasBegun, int active)
    {
        invitations = [Invitation(1, days: 7, cohort: 3)];
        seasons = [Season(10, from: -5, to: 30)];
        PlayOn(day: 0, hasBegun ? "{}" : Unlock("x_hours_after_install", 99));
        PlayOn(day);
        Assert.Equal(active, Active);
    }

    /// <summary>The player begins a journey while his clock is a month ahead.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_clock_that_is_put_right_takes_no_journey_away(bool isInvited)
    {
        if (isInvited) invitations = [Invitation(1, days: 7)];
        seasons = [Season(10, from: -5, to: 20), Season(11, from: 20, to: 50)];
        PlayOn(day: 30);
        Assert.Equal(isInvited ? 1 : 11, Active);
        Time.WallOffset -= TimeSpan.FromDays(30);
        Journey.TrySetNewActiveEvent();
        Assert.Equal((isInvited ? 1 : 10, ProgressionEventManager.EventStates.Active), (Active, Journey.GetEventState()));
    }

    /// <summary>The computer's battery is empty: until the clock is put right it shows a day of long ago.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_start_with_a_lost_clock_ends_no_invitation(bool hasBegun)
    {
        invitations = [Invitation(1, days: 7)];
        seasons = [Season(10, from: 0, to: 40)];
        if (hasBegun) PlayOn(day: 1);
        foreach (var day in (int[])[-4000, 2])
        {
            PlayOn(day);
            Assert.Equal((1, ProgressionEventManager.EventStates.Active), (Active, Journey.GetEventState()));
        }
    }

    /// <summary>With an answer of the server it is chosen anew which journey to offer, before anybody asks for the active one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_clock_that_is_found_again_while_the_game_runs_gives_the_journey_its_time_back(bool hasAnswer)
    {
        invitations = [Invitation(1, days: 7)];
        seasons = [Season(10, from: 0, to: 40)];
        PlayOn(day: -4000);
        Time.WallOffset += TimeSpan.FromDays(4002);
        if (hasAnswer) Journey.FindPendingEvent();
        Journey.TrySetNewActiveEvent();
        Assert.True(Journey.GetActiveEventSaveData()!.GetRemainingTime() > TimeSpan.Zero);
    }

    /// <summary>Its awards lie on the page of that month.</summary>
    [Fact]
    public void A_lost_clock_leaves_a_journey_that_is_over_in_its_month()
    {
        invitations = [Invitation(1, days: 7, isRigid: true)];
        seasons = [Season(10, from: -5, to: 30)];
        foreach (var day in (int[])[0, 10, -4000, 11]) PlayOn(day);
        Assert.Equal(10, Active);
        Assert.Equal(installed.UtcDateTime.AddDays(7).Date, Journey.ProgressionSaveManager.GetEventSaveData(1)!.EndTime.Date);
    }

    [Fact]
    public void A_lost_clock_makes_no_new_player_of_an_old_one()
    {
        invitations = [Invitation(1, days: 7, cohort: 3)];
        seasons = [Season(10, from: -5, to: 30)];
        PlayOn(day: 0, Unlock("x_hours_after_install", 99));
        foreach (var day in (int[])[10, -4000, 11]) PlayOn(day);
        Assert.Equal(10, Active);
    }

    /// <summary>The server has a new edition of its journeys from the fifth day on.</summary>
    [Fact]
    public void A_season_that_is_given_more_time_goes_on()
    {
        seasons = [Season(10, from: -5, to: 6)];
        PlayOn(day: 4);
        seasons = [Season(10, from: -5, to: 9)];
        Time.WallOffset += TimeSpan.FromDays(3);
        SDK.GameServer.ForceReinit();
        Host.Run(3);
        Journey.TrySetNewActiveEvent();
        Assert.Equal(ProgressionEventManager.EventStates.Active, Journey.GetEventState());
    }

    [Fact]
    public void What_a_file_leaves_empty_costs_only_itself()
    {
        var gaps = Season(11, from: -1, to: 9, priority: 9);
        (gaps["levels"], gaps["config"]) = (null, null);
        invitations = [JValue.CreateNull()];
        seasons = [JValue.CreateNull(), gaps, Season(10, from: -1, to: 9)];
        ((JArray)seasons[2]["levels"]!).Add(JValue.CreateNull());
        PlayOn(day: 0);
        Assert.Equal(10, Active);
    }

    [Fact]
    public void Of_seasons_at_the_same_time_the_more_important_one_runs_and_an_empty_one_never_does()
    {
        var empty = Season(12, from: -1, to: 9, priority: 9);
        empty["levels"] = new JArray();
        seasons = [Season(10, from: -1, to: 5, priority: 1), Season(11, from: -2, to: 5, priority: 2), empty, Season(13, from: 5, to: 9)];
        PlayOn(day: 0);
        Assert.Equal((11, null), (Active, Next));
        PlayOn(day: 4.5);
        Assert.Equal((11, 13), (Active, Next));
        Complete();   // nothing else runs until the next one begins
        Journey.TrySetNewActiveEvent();
        Assert.Equal((11, 13), (Active, Next));
        PlayOn(day: 5);
        Assert.Equal((13, null), (Active, Next));
    }

    [Theory]
    [InlineData("", 0, 0, true)]
    [InlineData("x_hours_after_install", 24, 0.99, false)]
    [InlineData("x_hours_after_install", 24, 1, true)]
    [InlineData("x_calendar_days_after_install", 2, 1.62, false)]   // a minute to midnight and more
    [InlineData("x_calendar_days_after_install", 2, 1.63, true)]
    [InlineData("with_x_daily_challenge_wins", 1, 30, false)]
    public void The_journey_opens_by_the_rule_of_the_server(string rule, int x, double day, bool isOpen)
    {
        seasons = [Season(10, from: -5, to: 40)];
        PlayOn(day: 0, Unlock(rule, x));
        PlayOn(day, Unlock(rule, x));
        Assert.Equal(isOpen ? ProgressionEventManager.EventStates.Active : ProgressionEventManager.EventStates.Locked,
            Journey.GetEventState());
    }

    [Theory]
    [InlineData("min_app_version", "99.0", 0, ProgressionEventManager.EventStates.WaitForUpdate)]
    [InlineData("asset_bundle_main", "not_there", 0, ProgressionEventManager.EventStates.NoAssets)]
    [InlineData("min_app_version", null, 0.5, ProgressionEventManager.EventStates.Countdown)]
    [InlineData("min_app_version", null, 2, ProgressionEventManager.EventStates.None)]
    public void An_event_that_cannot_be_played_yet_tells_why(
        string member, string? value, double from, ProgressionEventManager.EventStates state)
    {
        var season = Season(10, from, to: 9);
        season[member] = value;
        seasons = [season];
        PlayOn(day: 0);
        Assert.Equal(state, Journey.GetEventState());
    }

    /// <summary>The first journey led to level 25, the last one to level 18.</summary>
    [Theory]
    [InlineData(18, 0, BestLevelBadgeState.None)]
    [InlineData(19, 18, BestLevelBadgeState.PreviousBest)]
    [InlineData(25, 0, BestLevelBadgeState.None)]
    [InlineData(26, 25, BestLevelBadgeState.BestEver)]
    [InlineData(27, 0, BestLevelBadgeState.None)]
    public void A_win_that_passes_an_earlier_journey_is_marked(int level, int passed, BestLevelBadgeState state)
    {
        seasons = [Season(10, from: 0, to: 9)];
        PlayOn(day: 1);
        foreach (var (id, reached) in new[] { (1, 25), (2, 18) })
        {
            ZorvaneProgressionEventData earlier = new(new() { Id = id, StartTime = installed.UtcDateTime.AddDays(id - 9) });
            Journey.ProgressionSaveManager.SaveActiveEventData(earlier);
            Journey.ProgressionSaveManager.GetEventSaveData(id)!.LevelCompleted = reached;
        }
        Assert.Equal(new(passed, state), Scene.Container.Resolve<IBestLevelDataProvider>().GetBestLevelBadgeDataGame(level));
    }

    [Fact]
    public void Journeys_of_earlier_versions_find_their_looks_by_the_address_that_they_kept()
    {
        Program.Start();
        ProgressionEventSaveData save = new() { AssetBundleUrl = "https://looks.invalid/space", Levels = [1, 2], LevelCompleted = 2 };
        save.ResolveOldSaveData();
        Assert.Equal(("space", "space_rewards", true),
            (save.AssetBundle, save.AssetBundleRewards, save.EventState!.Value.CompletedAnimated));
    }

    [Fact]
    public void A_journey_that_lost_levels_is_over_for_whoever_was_further()
    {
        Program.Start();
        ProgressionEventSaveData save = new() { LevelCompleted = 3 };
        save.UpdateValues(new(new() { Levels = [new() { Number = 1 }, new() { Number = 2 }] }));
        Assert.True(save.IsCompleted());
    }
}
