/*
 * Checks which journey the game activates for given server data, dates, priorities, saves and
 * clock settings. A test fills introductions and seasons, then StartOn restarts the game on a day
 * and selects a journey. The server's answers are built from these two fields when a request
 * arrives, so they must be filled before the start, and a later change takes effect only after
 * another download. Several StartOn calls in one test are successive launches of the same install,
 * which keep its saves.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;
using EventStates = Zorvane.Scripts.Managers.ProgressionEventManager.EventStates;

namespace Zorvane.Game.Tests;

/// <summary>
/// Which of the server's journeys the player gets and when, and how saved journeys are read. Introductory journeys have
/// IDs from 1, seasons from 10.
/// </summary>
public sealed class JourneyChoiceTests : JourneyConfigTest
{
    /// <summary>The day according to a clock that was reset, for example because its battery was empty.</summary>
    const int ResetClock = -4000;

    static int? Active => Journey.ActiveProgressionEventData?.EventData.Id;

    static void AssertJourneys(int active, int? next)
    {
        Assert.Equal(active, Active);
        Assert.Equal(next, Journey.NextProgressionEventData?.EventData.Id);
    }

    /// <summary>
    /// The two dollar signs make single braces literal, so only the doubled ones insert values: a
    /// rule with x = 24 ends in "x_for_unlock_journey": 24 }.
    /// </summary>
    static string Unlock(string rule, int x) => $$"""{ "unlock_journey": "{{rule}}", "x_for_unlock_journey": {{x}} }""";

    /// <summary>
    /// Reports the levels in order and then marks the completion as already animated. It selects no
    /// new journey; callers do that afterwards with TrySetNewActiveEvent.
    /// </summary>
    static void Complete()
    {
        var active = Journey.ActiveProgressionEventData!.EventData;
        foreach (var level in active.Levels)
        {
            Journey.ProgressionEventLevelCompleted(new(active.Id, active.LevelBankId, level));
        }
        Journey.ProgressionSaveManager.SaveEventState(active.Id, static (ref state) => state.CompletedAnimated = true);
    }

    [Fact]
    public void New_players_get_the_introductory_journeys_one_by_one_before_the_first_season()
    {
        // Journey 2 comes first because its priority 5 beats the default 0, despite its higher ID.
        // Season 10 has been running since day -5, but gets its turn only after both introductions
        // are completed.
        introductions = [Introduction(1, days: 3, isRigid: true), Introduction(2, days: 3, priority: 5)];
        seasons = [Season(10, from: -5, to: 20)];
        StartOn(day: 0);
        AssertJourneys(active: 2, next: null);

        Complete();
        Journey.TrySetNewActiveEvent();
        StartOn(day: 2.9);
        AssertJourneys(active: 1, next: 10);

        Complete();
        Journey.TrySetNewActiveEvent();
        AssertJourneys(active: 10, next: null);
        AssertNothingFailed();
    }

    [Fact]
    public void A_journey_started_offline_continues_when_the_server_offers_others()
    {
        var server = Program.Proxy.Interceptor;
        // The test does not fix which journey the game starts without a server. It only remembers
        // the ID and expects the same one on day 1, when the server offers introduction 1 instead.
        Program.Proxy.Interceptor = Faults.Unreachable;
        StartOn(day: 0);
        var started = Active;
        Assert.NotNull(started);

        Program.Proxy.Interceptor = server;
        introductions = [Introduction(1, days: 3)];
        StartOn(day: 1);
        Assert.Equal(started, Active);
    }

    [Fact]
    public void The_running_season_with_the_highest_priority_is_active()
    {
        // The dates are identical, so only the priority can decide. The winner is neither the
        // first nor the last entry, so picking by position or ID would fail.
        seasons =
        [
            Season(10, from: -5, to: 20),
            Season(11, from: -5, to: 20, priority: 5),
            Season(12, from: -5, to: 20, priority: 2),
        ];
        StartOn(day: 0);
        Assert.Equal(11, Active);
    }

    /// <summary>
    /// The introduction lasts until day 7. Season 10 starts before that, on day 5, so a flexible
    /// introduction runs on until season 11 starts on day 12. A rigid one ends on day 7, which
    /// leaves season 10 active on day 9. Nothing is next on day 9, as the countdown of season 11
    /// starts on day 11.
    /// </summary>
    [Theory]
    [InlineData(false, 9, 1, null)]     // extended until the first season that starts after its own end
    [InlineData(false, 13, 11, null)]
    [InlineData(true, 9, 10, null)]
    public void The_last_introductory_journey_is_extended_until_the_next_season_if_flexible(
        bool isRigid, double day, int active, int? next)
    {
        introductions = [Introduction(1, days: 7, isRigid: isRigid)];
        seasons = [Season(10, from: 5, to: 12), Season(11, from: 12, to: 20)];
        StartOn(day: 0);
        StartOn(day);
        AssertJourneys(active, next);
    }

    [Theory]
    [InlineData(3, false, 1)]
    [InlineData(4, false, 10)]   // the install is too old
    [InlineData(4, true, 1)]     // but the journey has already started
    public void Only_new_players_can_start_an_introductory_journey(double day, bool hasBegun, int active)
    {
        introductions = [Introduction(1, days: 7, maxInstallAge: 3)];
        seasons = [Season(10, from: -5, to: 30)];
        // The 99 hours exceed four days, so this rule keeps the journey locked on day 0. The
        // second launch drops the rule, and then only the install age counts, for which day 3 is
        // still within the limit of 3.
        StartOn(day: 0, hasBegun ? "{}" : Unlock("x_hours_after_install", 99));
        StartOn(day);
        Assert.Equal(active, Active);
    }

    /// <summary>The journey is started while the player's clock is a month ahead.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_journey_is_active_after_a_wrong_clock_is_corrected(bool isIntroduction)
    {
        if (isIntroduction) introductions = [Introduction(1, days: 7)];
        seasons = [Season(10, from: -5, to: 20), Season(11, from: 20, to: 50)];
        // On day 30 season 10 is over and season 11 is running. Back on day 0 season 11 has not
        // started yet, so the game must return to season 10, whereas an introduction stays
        // although it was started at a time that is now in the future.
        StartOn(day: 30);
        Assert.Equal(isIntroduction ? 1 : 11, Active);

        Time.WallOffset -= TimeSpan.FromDays(30);
        Journey.TrySetNewActiveEvent();
        Assert.Equal(isIntroduction ? 1 : 10, Active);
        Assert.Equal(EventStates.Active, Journey.GetEventState());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_launch_with_a_reset_clock_does_not_end_an_introductory_journey(bool hasBegun)
    {
        introductions = [Introduction(1, days: 7)];
        seasons = [Season(10, from: 0, to: 40)];
        // Without this launch the introduction is first started at the reset clock. On day 2 that
        // start is 4002 days ago, far more than its seven days, and it must be active all the
        // same.
        if (hasBegun) StartOn(day: 1);

        StartOn(ResetClock);
        AssertIntroductionIsActive();
        StartOn(day: 2);
        AssertIntroductionIsActive();

        static void AssertIntroductionIsActive()
        {
            Assert.Equal(1, Active);
            Assert.Equal(EventStates.Active, Journey.GetEventState());
        }
    }

    /// <param name="serverRespondsFirst">
    /// Whether a server response first makes the game select the pending journey again.
    /// </param>
    [Theory, InlineData(false), InlineData(true)]
    public void A_journey_has_time_left_once_a_reset_clock_is_corrected(bool serverRespondsFirst)
    {
        introductions = [Introduction(1, days: 7)];
        seasons = [Season(10, from: 0, to: 40)];
        StartOn(ResetClock);

        // Moves the running game by 2 - (-4000) = 4002 days, from the reset clock to day 2,
        // without a restart. The journey that was selected before the jump therefore has to get a
        // new end.
        Time.WallOffset += TimeSpan.FromDays(2 - ResetClock);
        if (serverRespondsFirst) Journey.FindPendingEvent();
        Journey.TrySetNewActiveEvent();
        Assert.True(Journey.GetActiveEventSaveData()!.GetRemainingTime() > TimeSpan.Zero);
    }

    /// <summary>The awards list journeys by date.</summary>
    [Fact]
    public void A_reset_clock_does_not_change_the_end_date_of_a_past_journey()
    {
        introductions = [Introduction(1, days: 7, isRigid: true)];
        seasons = [Season(10, from: -5, to: 30)];
        // The introduction runs from day 0 to day 7 and is over by day 10. The launch at the reset
        // clock, where that end lies in the future again, must not move it.
        StartOn(day: 0);
        StartOn(day: 10);
        StartOn(ResetClock);
        StartOn(day: 11);

        Assert.Equal(10, Active);
        var introduction = Journey.ProgressionSaveManager.GetEventSaveData(1)!;
        Assert.Equal(dayZero.UtcDateTime.AddDays(7).Date, introduction.EndTime.Date);
    }

    [Fact]
    public void A_reset_clock_does_not_turn_existing_players_into_new_ones()
    {
        introductions = [Introduction(1, days: 7, maxInstallAge: 3)];
        seasons = [Season(10, from: -5, to: 30)];
        // The lock keeps the introduction from starting while the install is new enough. By day 10
        // the limit of 3 days has passed, and a launch at a time before the install must not make
        // the player eligible again.
        StartOn(day: 0, Unlock("x_hours_after_install", 99));
        StartOn(day: 10);
        StartOn(ResetClock);
        StartOn(day: 11);
        Assert.Equal(10, Active);
    }

    [Fact]
    public void A_season_stays_active_when_the_server_extends_it()
    {
        seasons = [Season(10, from: -5, to: 6)];
        StartOn(day: 4);

        // After the download it is day 7, which is past the old end on day 6 but before the new
        // one on day 9. The saved end must therefore be updated, or no time would be left.
        seasons = [Season(10, from: -5, to: 9)];
        DownloadJourneysAgain();
        Assert.Equal(EventStates.Active, Journey.GetEventState());
        Assert.True(Journey.GetActiveEventSaveData()!.GetRemainingTime() > TimeSpan.Zero);
    }

    [Fact]
    public void A_season_without_pictures_continues_once_the_server_names_the_right_bundle()
    {
        // The array holds this same object, so changing the bundle name below also changes the
        // server's next answer. The level completed while the pictures are missing must still
        // count afterwards.
        var season = Season(10, from: -5, to: 9);
        season["asset_bundle_main"] = "not_there";
        seasons = [season];
        StartOn(day: 4);
        var data = Journey.ActiveProgressionEventData!.EventData;
        Journey.ProgressionEventLevelCompleted(new(data.Id, data.LevelBankId, data.Levels[0]));

        season["asset_bundle_main"] = "journey_spring";
        DownloadJourneysAgain();
        Assert.Equal(EventStates.Active, Journey.GetEventState());
        Assert.Equal(1, Journey.GetActiveEventSaveData()!.LevelCompleted);
    }

    [Theory]
    [InlineData("asset_bundle_main", "not_there")]
    [InlineData("min_app_version", "99.0")]
    public void A_season_that_cannot_be_played_ends_when_the_server_offers_another(string member, string value)
    {
        var season = Season(10, from: -5, to: 9);
        season[member] = value;
        seasons = [season];
        StartOn(day: 4);

        // On day 7 season 10 would still have two days left, so it is replaced because it cannot
        // be played and not because its time is up.
        seasons = [Season(11, from: -5, to: 9)];
        DownloadJourneysAgain();
        Assert.Equal(11, Active);
        Assert.Equal(EventStates.Active, Journey.GetEventState());
    }

    /// <summary>Each version of a bundle has its own URL.</summary>
    [Fact]
    public void A_season_is_not_replaced_by_another_while_its_pictures_are_being_updated()
    {
        var season = Season(10, from: -5, to: 9);
        season["asset_bundle_main"] = "journey_spring";
        seasons = [season];
        StartOn(day: 4);

        seasons = [Season(11, from: -5, to: 9)];
        DownloadJourneysAgain();
        var bundles = (ZorvaneAssetBundleManager)SDK.AssetBundles;
        // The new URL stands for a version that has not been downloaded. Unlike a bundle that
        // never existed, this must not end season 10, even though the server now offers only
        // season 11.
        bundles.AddBundleConfigItem("journey_spring", new() { Url = "https://looks.invalid/journey_spring_2" });
        Journey.TrySetNewActiveEvent();
        Assert.Equal(10, Active);
    }

    /// <summary>Moves a running game from day 4 to day 7. The URL of the server's journey file changes on day 5.</summary>
    void DownloadJourneysAgain()
    {
        // The clock has to move before the reinitialisation, so that the file is requested under
        // its new URL. The run lets the answer arrive before a journey is selected.
        Time.WallOffset += TimeSpan.FromDays(3);
        SDK.GameServer.ForceReinit();
        Host.Run(3);
        Journey.TrySetNewActiveEvent();
    }

    [Fact]
    public void Null_values_in_a_file_do_not_affect_other_journeys()
    {
        // Priority 9 would make this season win if it were accepted despite its null members.
        var gaps = Season(11, from: -1, to: 9, priority: 9);
        gaps["levels"] = null;
        gaps["config"] = null;
        introductions = [JValue.CreateNull()];
        seasons = [JValue.CreateNull(), gaps, Season(10, from: -1, to: 9)];
        // Season 10 itself gets a null reward and a null third level, and has to remain playable.
        var levels = (JArray)seasons[2]["levels"]!;
        levels[0]["rewards"] = new JArray(JValue.CreateNull());
        levels.Add(JValue.CreateNull());

        StartOn(day: 0);
        Assert.Equal(10, Active);
    }

    [Fact]
    public void Seasons_with_missing_levels_are_skipped()
    {
        // Both faulty seasons have a higher priority than season 10. A level that exists but has
        // no config rules out the whole season.
        var empty = Season(11, from: -1, to: 9, priority: 9);
        empty["levels"] = new JArray();
        var incomplete = Season(12, from: -1, to: 9, priority: 8);
        incomplete["levels"]![1]!["config"] = null;
        seasons = [Season(10, from: -1, to: 9), empty, incomplete];
        StartOn(day: 0);
        Assert.Equal(10, Active);
    }

    [Fact]
    public void After_a_completed_season_the_player_waits_for_the_next_one_that_starts()
    {
        // On day 0 seasons 10, 11 and 14 are running and 11 has the highest priority. Once it is
        // completed, 10 and 14 are passed over although they still run, because the player waits
        // for a season that is yet to start: 12, on day 5.
        seasons =
        [
            Season(10, from: -1, to: 5, priority: 1),
            Season(11, from: -2, to: 4.8, priority: 2),
            Season(12, from: 5, to: 5.5),
            Season(13, from: 5.5, to: 9),
            Season(14, from: -3, to: 20, priority: -1),
        ];
        StartOn(day: 0);
        AssertJourneys(active: 11, next: null);
        StartOn(day: 4.5);
        AssertJourneys(active: 11, next: 12);

        Complete();
        Journey.TrySetNewActiveEvent();
        AssertJourneys(active: 11, next: 12);
        ProgressionEventMapIntent awards = new() { ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards };
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(awards, animated: false);
        Host.Run(1);
        // Season 12 starts on day 5 and it is day 4.5, so half a day remains.
        Assert.Equal("12h", Scene.Find<ProgressionEventsAwardsScreen>()!.timeLeftView!.textHour!.Text);

        StartOn(day: 5);
        AssertJourneys(active: 12, next: 13);
    }

    /// <summary>
    /// Day zero begins at 09:00, so day 1.62 is 23:52 on the next date and day 1.63 is 00:07 on the
    /// one after, the second calendar day. The hour rule opens at exactly 24 hours; 0.99 days are
    /// only 23.76. Waiting 30 days does not replace a daily challenge win.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0, true)]
    [InlineData("x_hours_after_install", 24, 0.99, false)]
    [InlineData("x_hours_after_install", 24, 1, true)]
    [InlineData("x_calendar_days_after_install", 2, 1.62, false)]   // shortly before midnight
    [InlineData("x_calendar_days_after_install", 2, 1.63, true)]
    [InlineData("with_x_daily_challenge_wins", 1, 30, false)]
    public void The_journey_unlocks_by_the_rule_of_the_server(string rule, int x, double day, bool isOpen)
    {
        seasons = [Season(10, from: -5, to: 40)];
        StartOn(day: 0, Unlock(rule, x));
        StartOn(day, Unlock(rule, x));
        Assert.Equal(isOpen ? EventStates.Active : EventStates.Locked, Journey.GetEventState());
    }

    [Fact]
    public void The_map_shows_how_many_daily_challenges_must_be_won_to_unlock_the_journey()
    {
        var settings = Unlock("with_x_daily_challenge_wins", 2);
        seasons = [Season(10, from: -5, to: 40)];
        StartOn(day: 0, settings);
        Assert.Equal("Daily wins needed to unlock the journey: 2", ReadMap());

        // One of the two wins is now done. Today's challenge is used up, so the text points to
        // tomorrow, and after the restart on day 1 to today.
        ZorvaneDailyChallengeManager.Instance.CompleteChallenge(CalendarModel.Today);
        Assert.Equal("Win tomorrow’s level to unlock the journey.", ReadMap());

        StartOn(day: 1, settings);
        Assert.Equal("Win today’s level to unlock the journey.", ReadMap());

        string ReadMap()
        {
            // Leaves the journey tab first, so that the next click opens it again with current
            // text.
            Player.Click("HomeTab");
            Player.Click("JourneyTab");
            return Scene.Find<ChallengesLeftView>()!.GetInChildren<TextLabel>()!.Text;
        }
    }

    [Fact]
    public void The_map_and_the_awards_count_down_to_the_start_of_a_journey_and_then_to_its_end()
    {
        // The steps of half a day hit each phase: 12 hours before season 10 on day 0, its run on
        // day 0.5, the 12-hour gap after its end on day 1, and season 11 with 7.5 days left on day
        // 1.5, shown as 7d.
        seasons = [Season(10, from: 0.5, to: 1), Season(11, from: 1.5, to: 9)];
        StartOn(day: 0);
        Player.Click("JourneyTab");
        var map = Scene.Find<ProgressionEventsMapScreen>()!;
        Assert.Equal("12h", map.GetInChildren<TimerView>()!.textHour!.Text);

        WaitHalfADay();
        Assert.True(map.MapInitialized);

        PressEscape();   // closes the introduction to the bonus levels
        WaitHalfADay();
        Player.Click("Awards");
        var timer = Scene.Find<ProgressionEventsAwardsScreen>()!.timeLeftView!;
        Assert.Equal("12h", timer.textHour!.Text);

        WaitHalfADay();
        Assert.Equal("7d", timer.textDay!.Text);

        void WaitHalfADay()
        {
            Host.Clock.Advance(12 * 60 * 60);
            Host.Run(1);
        }
    }

    [Theory]
    [InlineData("min_app_version", "99.0", EventStates.WaitForUpdate)]
    [InlineData("asset_bundle_main", "not_there", EventStates.NoAssets)]
    public void A_journey_that_this_version_cannot_play_says_why(string member, string value, EventStates state)
    {
        var season = Season(10, from: 0, to: 9);
        season[member] = value;
        seasons = [season];
        StartOn(day: 0);
        Assert.Equal(state, Journey.GetEventState());
    }

    /// <summary>
    /// The countdown begins one day before the start. For a start on day 0.5 that was day -0.5, so
    /// it is running; for day 2 it begins on day 1.
    /// </summary>
    [Theory]
    [InlineData(0.5, EventStates.Countdown)]
    [InlineData(2, EventStates.None)]
    public void A_journey_is_announced_on_the_day_before_it_starts(double start, EventStates state)
    {
        seasons = [Season(10, from: start, to: 9)];
        StartOn(day: 0);
        Assert.Equal(state, Journey.GetEventState());
    }

    /// <summary>The player won 18 levels of the previous journey, and 25 levels of the one before it.</summary>
    [Theory]
    [InlineData(18, 0, BestLevelBadgeState.None)]
    [InlineData(19, 18, BestLevelBadgeState.PreviousBest)]
    [InlineData(25, 0, BestLevelBadgeState.None)]
    [InlineData(26, 25, BestLevelBadgeState.BestEver)]
    [InlineData(27, 0, BestLevelBadgeState.None)]
    public void Passing_the_best_level_of_an_earlier_journey_earns_a_badge(
        int level, int passedLevel, BestLevelBadgeState state)
    {
        seasons = [Season(10, from: 0, to: 9)];
        StartOn(day: 1);
        AddEarlierJourney(id: 1, start: -8, won: 25);
        AddEarlierJourney(id: 2, start: -7, won: 18);
        Journey.GetActiveEventSaveData()!.LevelCompleted = level;

        var badges = Scene.Container.Resolve<IBestLevelDataProvider>();
        Assert.Equal(new(passedLevel, state), badges.GetBestLevelBadgeDataGame(level));

        static void AddEarlierJourney(int id, int start, int won)
        {
            // The start dates make journey 2 the more recent one. The save has to be created
            // before its progress can be set.
            ProgressionEvent earlier = new() { Id = id, StartTime = dayZero.UtcDateTime.AddDays(start) };
            Journey.ProgressionSaveManager.SaveActiveEventData(new(earlier));
            Journey.ProgressionSaveManager.GetEventSaveData(id)!.LevelCompleted = won;
        }
    }

    [Fact]
    public void Saves_of_earlier_versions_find_their_asset_bundles_by_the_saved_URL()
    {
        Program.Start();
        ProgressionEventSaveData save = new()
        {
            AssetBundleUrl = "https://looks.invalid/space",
            Levels = [1, 2],
            LevelCompleted = 2,
            StartTime = new(2021, 5, 1),
        };
        // The save has no bundle names and no event state, so these have to be derived from the
        // URL, the start time and the progress of 2 out of 2 levels.
        save.ResolveOldSaveData();

        Assert.Equal("space", save.AssetBundle);
        Assert.Equal("space_rewards", save.AssetBundleRewards);
        var keptBundles = SimpleStorage.Instance.Load<HashSet<string>>("persistent_asset_bundles", null);
        Assert.Contains("space_rewards", keptBundles!);
        Assert.True(save.EventState!.Value.CompletedAnimated);
        Assert.Equal(save.StartTime, save.EventState.Value.StartedAtTime);   // the awards are sorted by it
    }

    [Fact]
    public void A_journey_shortened_below_the_players_progress_counts_as_completed()
    {
        Program.Start();
        // Three completed levels face only two after the update, so a check for equal numbers
        // would never see this journey as completed.
        ProgressionEventSaveData save = new() { LevelCompleted = 3 };
        save.UpdateValues(new(new() { Levels = [new() { Number = 1 }, new() { Number = 2 }] }));
        Assert.True(save.IsCompleted());
    }
}
