/*
 * Checks which popups announce the start, the approaching end and the end of a journey, and in
 * which order. SeePopups runs the job that the journey manager creates for a trigger and closes
 * popups until the job completes, while other tests let the lobby or a game raise them. Time
 * passes through a restart at a later date or, in a running game, through Time.WallOffset. What a
 * player has seen counts for later calls, so the order of the steps in a test matters.
 */
using PopupIntent = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupProgressionEventIntent;

namespace Zorvane.Game.Tests;

/// <summary>The popups that announce the start and the end of a journey. Each is shown only once per journey.</summary>
public sealed class JourneyPopupTests : ActiveJourneyTest
{
    const string Begins = nameof(PopupProgressionEventsSurfacing);
    const string EndsSoon = nameof(PopupProgressionEventsNotLongLeft);
    const string Ended = nameof(PopupProgressionEventsEnd);

    /// <summary>
    /// Starts the job without waiting for it. The task stays incomplete while a popup is open, so
    /// the caller has to run frames and close the popups.
    /// </summary>
    static Task ShowDuePopups(JourneySurfacingTriggerType trigger)
    {
        var screen = (IScreenData)RunningGame.CurrentScreen;
        var job = Journey.CreateJobProgressionEventPopupsJob(
            screen,
            trigger,
            ScreenNames.LobbyScreen,
            static () => false);
        return job.Execute();
    }

    /// <summary>Shows the journey popups that are due, closes each one and returns their names.</summary>
    IReadOnlyList<string> SeePopups(JourneySurfacingTriggerType trigger = JourneySurfacingTriggerType.MapOpen)
    {
        var popups = ShowDuePopups(trigger);
        Host.Run(1);

        List<string> seen = [];
        // Each pass takes the current screen for a popup of the job, and Escape lets the job go
        // on. If nothing is due, the task is already complete and the list stays empty.
        while (!popups.IsCompleted)
        {
            seen.Add(RunningGame.CurrentScreen.GetType().Name);
            PressEscape();
        }
        return seen;
    }

    /// <summary>
    /// Counts from the present time of the host's clock, so calls add up: 3, 3.2 and 2 days lead to
    /// 8.2 days after the first start.
    /// </summary>
    void ComeBackAfter(double days)
    {
        Restart(Host.Clock.GetUtcNow().AddDays(days));
        StartJourney();
    }

    [Fact]
    public void Popups_announce_the_start_the_approaching_end_and_the_end_of_a_journey()
    {
        StartJourney();
        Assert.Equal([Begins], SeePopups());
        Assert.Empty(SeePopups());
        // Opens a level first, so that the journey counts as played. Other tests set
        // LastPlayedLevel for this.
        Journey.OpenGame(1, ScreenNames.LobbyScreen, placement: "");
        Host.Run(1);

        ComeBackAfter(days: 3);
        Assert.Empty(SeePopups());

        ComeBackAfter(days: 3.2);
        Assert.Equal([EndsSoon], SeePopups());
        Assert.Empty(SeePopups());

        ComeBackAfter(days: 2);
        AssertNothingFailed();
        DelistBundles();
        Assert.Equal([Ended], SeePopups());   // the next journey cannot begin without its bundles
        Assert.Empty(SeePopups());
    }

    [Fact]
    public void Players_with_levels_left_are_told_that_the_journey_ends_soon_and_is_over()
    {
        PlayUntilReminder(won: 10);
        Assert.Equal([EndsSoon], SeePopups());

        // Moves the time exactly to the end of the journey while the game keeps running. A single
        // job must then show the end before the next start.
        Time.WallOffset += Save.GetRemainingTime();
        Assert.Equal([Ended, Begins], SeePopups());
    }

    [Fact]
    public void Players_who_have_completed_the_journey_are_only_told_when_the_next_one_begins()
    {
        // Completing all levels silences both the reminder and the popup about the end, which the
        // test above expects with 10 levels won.
        PlayUntilReminder(won: int.MaxValue);
        Assert.Empty(SeePopups());

        Time.WallOffset += Save.GetRemainingTime();
        Assert.Equal([Begins], SeePopups());
    }

    /// <summary>Wins levels, and advances the clock until the game reminds players of the journey's end.</summary>
    void PlayUntilReminder(int won)
    {
        StartJourney();
        Finish(PreparedJourney.Prepare(won, seen: 0));
        Journey.ProgressionSaveManager.SaveEventState(Save.Id, static (ref state) => state.LastPlayedLevel = 1);
        // Adds the gap between now and the time of the reminder, so that local time lands exactly
        // on it.
        Time.WallOffset += Save.NotLongLeftTime - Time.Local;
    }

    /// <summary>Players who do not open the map must see these popups too.</summary>
    [Fact]
    public void The_lobby_announces_the_end_of_a_journey_and_the_start_of_the_next_one()
    {
        StartJourney();
        Journey.SeeSurfacingPopupForActiveEvent();
        Journey.ProgressionSaveManager.SaveEventState(Save.Id, static (ref state) => state.LastPlayedLevel = 1);

        // The journey is over after eight days. The lobby has to raise the popups on its own here,
        // without a job from the test.
        Restart(Host.Clock.GetUtcNow().AddDays(8));
        Program.Start();
        Assert.Equal([Ended, Begins], SeeLobby());

        // The next journey ends while the player is in a game.
        Journey.ProgressionSaveManager.SaveEventState(Save.Id, static (ref state) => state.LastPlayedLevel = 1);
        var navigation = ZorvaneNavigation.Instance!;   // popups are skipped only until the next screen
        navigation.PushLobby(fade: false, LobbyScreen.Home, animated: false, source: "", skipPopups: true);
        RunningGame.OpenClassic();
        Host.Run(2);
        // The journey ends while the classic game covers the lobby, so the popups can come only
        // after Escape has closed the game.
        Time.WallOffset += Save.GetRemainingTime();
        PressEscape();
        Assert.Equal([Ended, Begins], SeeLobby());
        AssertNothingFailed();

        IReadOnlyList<string> SeeLobby()
        {
            Host.Run(3);
            return Player.CloseUntil<HomeScreen>(wait: 3);
        }
    }

    [Fact]
    public void The_journey_is_announced_in_the_fifth_classic_game()
    {
        const JourneySurfacingTriggerType games = JourneySurfacingTriggerType.ClassicGamesADay;
        Program.Start();
        Finish(Journey.FetchingTask);
        // The condition is checked before each game is counted: in the fourth pass, three games
        // are finished. Four are finished when the game below opens, which makes it the fifth.
        for (var game = 1; game <= 4; game++)
        {
            Assert.False(JourneySurfacingManager.PopupShowConditionsForScreenReached(games));
            GameLevelStatsManager.Instance.SetGameFinished(ClassicGameUtil.LevelId);
        }
        RunningGame.OpenClassic();
        Host.Run(3);
        Assert.IsType<PopupProgressionEventsSurfacing>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_won_daily_challenge_starts_the_journey_only_after_its_progress_was_shown()
    {
        const JourneySurfacingTriggerType win = JourneySurfacingTriggerType.DcWin;
        Program.Start();
        Finish(Journey.FetchingTask);
        Assert.Empty(SeePopups(win));
        Assert.Null(Journey.ActiveProgressionEventData);
        Assert.False(JourneySurfacingManager.PopupShowConditionsForScreenReached(win));

        // This flag is all that changes between the two checks, so it alone holds the popup back.
        JourneySurfacingManager.ConditionsForTrigger.DcProgressViewAnimationPlayed = true;
        Assert.True(JourneySurfacingManager.PopupShowConditionsForScreenReached(win));
    }

    [Fact]
    public void The_start_popup_can_open_the_next_level()
    {
        SDK.RemoteConfig.SetLocalOverrides("""{ "journey_start_popup_flow": "open_active_level" }""");
        StartJourney();
        // The task is not awaited, since it cannot complete while the popup is open, and the popup
        // must stay open for the click on Play.
        ShowDuePopups(JourneySurfacingTriggerType.MapOpen);
        Host.Run(1);
        var timer = RunningGame.CurrentScreen.GetInChildren<TimerView>()!;
        Assert.Equal("7d", timer.textDay!.Text);

        Player.Click("Play");
        Host.Run(1);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen, exactMatch: false);

        // Single also fails if the popup was reported more than once.
        var shown = Events.Single(static e => e.Name == "Screen_Shown" && e.Event.ScreenName == ScreenNames.EventPopup);
        Assert.Equal("map", shown.Payload["source"]);
        Assert.Equal("start", shown.Payload["details"]);
    }

    [Fact]
    public void A_bundle_that_replaces_one_end_popup_leaves_the_other_unchanged()
    {
        Program.Start();
        // Provides only one of the two popups. The other must come from the game and keep its
        // usual name.
        Bundle.Register("journey_awards", static (_, _) => new ProgressionEventPopupsConfig
        {
            PopupProgressionEventsEnd = PopupProgressionEventsEnd.Build().Named("Own"),
        });
        ActivateJourney();
        // Makes the journey take its popups from the bundle of its rewards, and thus from the
        // config registered above.
        Save.AssetBundlePopups = Save.AssetBundleRewards;
        var look = Journey.ProgressionEventConfigManager.GetMainConfig(Save.AssetBundle)!;

        // Compares only the beginning, so that additions to the name of an instance do not matter.
        Assert.StartsWith("Own", Show<PopupProgressionEventsEnd>());
        Assert.StartsWith(nameof(PopupProgressionEventsEndAwards), Show<PopupProgressionEventsEndAwards>());
        Host.Run(1);
        AssertNothingFailed();

        string Show<TPopup>() where TPopup : PopupProgressionEventsBase
        {
            PopupIntent intent = new(Save, look, JourneySurfacingTriggerType.MapOpen, AnalyticsSourceScreen: null);
            return ZorvaneNavigation.Instance!.Push<TPopup, PopupIntent>(intent, animated: false).Object.Name;
        }
    }
}
