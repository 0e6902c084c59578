/*
 * Plays through the lobby: its tabs, the best scores with their percentiles, and the fitting of
 * translated texts. Tests start the game, act through Player.Click, raw input or the navigation,
 * and let Host run for a given time before they look at the current screen. Because switching tabs
 * takes time and replaces the screen, many assertions check that exactly one screen is left.
 * Objects found on an earlier screen are kept on purpose in some tests and looked up again in
 * others.
 */
using System.Text;

namespace Zorvane.Game.Tests;

public sealed class LobbyTests : GameTest
{
    /// <summary>
    /// Opens the Classic tab with different best scores for today, this week, this month and this year.
    /// </summary>
    ClassicScreen OpenClassicTab()
    {
        Program.Start();
        // The scores differ so that a text reveals its period: 900 is today's, 1900 this week's,
        // 2900 this month's. They are set before the tab opens and reads them.
        PreparedGame.SetBestScores(allTime: 5000, 900, 1900, 2900, 3900);
        Player.Click("ClassicTab");
        Host.Run(1);
        return Assert.IsType<ClassicScreen>(RunningGame.CurrentScreen);
    }

    /// <summary>The explanations that players see after tapping a percentile.</summary>
    static IEnumerable<string> Explanations =>
        Scene.FindAll<StatPercentileInfoElement>()
            .Where(static info => info.Object.ActiveInHierarchy)
            .Select(static info => info.GetInChildren<TextLabel>()!.Text);

    [Fact]
    public void The_open_classic_tab_starts_a_new_day_at_midnight()
    {
        const int hour = 60 * 60;
        // Keeps the label rather than its text, so the later check proves that the screen already
        // open was updated.
        var today = OpenClassicTab().scoresSorted[0].scoreText;
        Assert.Equal("900", today.Text);

        Host.SetState(focused: false, paused: true);
        Host.Clock.Advance(hour);   // long enough for a new session
        Host.SetState(focused: true, paused: false);
        Host.Run(1);
        Assert.Equal(1, ScreenShownHelper.LobbyStatsViewsToday);

        // A full day crosses midnight whatever the time at which it starts.
        Host.Clock.Advance(24 * hour);
        Host.Run(2);
        Assert.Equal("0", today.Text);
        Assert.Equal(0, ScreenShownHelper.LobbyStatsViewsToday);

        Player.Click("PercentileThisWeek");   // the best scores of longer periods keep their percentiles
        // Exactly one explanation may be open, and the 1900 in it shows that the weekly score
        // survived the change of day.
        Assert.Contains("1900", Assert.Single(Explanations));
    }

    [Fact]
    public void Tapping_a_percentile_of_the_best_scores_shows_or_hides_its_explanation()
    {
        OpenClassicTab();

        Player.Click("PercentileThisWeek");
        Player.Click("PercentileThisMonth");
        // The week's explanation must have closed when the month's opened, or Single would find
        // two.
        Assert.Contains("2900", Assert.Single(Explanations));

        Player.Click("PercentileThisMonth");
        Assert.Empty(Explanations);
    }

    [Fact]
    public void The_config_can_hide_the_percentile_of_a_best_score()
    {
        OpenClassicTab();
        var percentiles = Scene.Find<StatPercentilesView>()!;
        // Today's score has no percentile button, so three periods are listed.
        Assert.Equal(["PercentileThisWeek", "PercentileThisMonth", "PercentileThisYear"], Shown());

        // The config is changed in place, which the view takes into account at the Refresh below.
        ZorvaneApplication.Instance!.PercentilesManager.Config.StatTypesVisible!.Month = false;
        percentiles.Refresh();
        Assert.Equal(["PercentileThisWeek", "PercentileThisYear"], Shown());

        // Runs the search again at each call, so the second assertion sees the buttons left after
        // Refresh.
        IEnumerable<string> Shown() => percentiles.GetAllInChildren<Button>().Select(static badge => badge.Name);
    }

    [Fact]
    public void The_last_of_several_quick_taps_on_tabs_wins()
    {
        Program.Start();

        foreach (var tab in (ReadOnlySpan<string>)["DailyTab", "MissionsTab", "ClassicTab"])
        {
            // Looked up again for each tap, because the tap before may already have replaced the
            // current screen and its buttons.
            var button = RunningGame.CurrentScreen.Object.FindChildRecursively(tab)!;
            // Raw input gives exact control of the timing: two frames pressed, then 0.15 seconds
            // until the next tap, which may fall into the switch that the last one began.
            InputFeed.Move(Pixel.Of(button.Rectangle));
            InputFeed.Press();
            Host.Frames(2);
            InputFeed.Release();
            Host.Run(0.15);   // the pause between two taps
        }

        Host.Run(1);
        Assert.IsType<ClassicScreen>(Assert.Single(RunningGame.Screens));
        // Interrupted switches must not leave the input locked.
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        AssertNothingFailed();
    }

    [Fact]
    public void The_missions_tab_does_not_appear_late_after_a_game()
    {
        Program.Start();
        var missionsTab = RunningGame.CurrentScreen.Object.FindChildRecursively("MissionsTab")!;
        RunningGame.OpenClassic();
        Host.Run(2);
        missionsTab.SetActive(false);   // its state while there were no missions

        // No waiting here, because the test has to catch the moment at which the lobby reappears.
        Player.PressEscape(wait: 0);
        WaitFor(() => missionsTab.Parent!.ActiveInHierarchy);
        // The tab gets two frames to appear. A longer wait would hide the delay that this test
        // looks for.
        Host.Frames(2);
        Assert.True(missionsTab.ActiveSelf);
    }

    [Fact]
    public void The_missions_tab_stays_until_the_next_screen_if_missions_are_disabled_while_it_is_visible()
    {
        Program.Start();
        var missionsTab = RunningGame.CurrentScreen.Object.FindChildRecursively("MissionsTab")!;
        var missions = Scene.Container.Resolve<IMissionsEntryPoint>();

        SDK.RemoteConfig.SetLocalOverrides("""{ "missions_enabled": false }""");
        Host.Clock.Advance(4 * 24 * 60 * 60);   // the game then reloads its settings
        // Waits for the new setting to arrive. Otherwise the tab could be visible just because
        // missions were still enabled.
        WaitFor(() => !missions.MissionsEnabled);
        Host.Run(2);
        Assert.True(missionsTab.ActiveInHierarchy);

        Player.Click("ClassicTab");
        // The Classic screen has its own copy of the tab, so the variable from the old screen
        // cannot be used here.
        Assert.False(RunningGame.CurrentScreen.Object.FindChildRecursively("MissionsTab")!.ActiveSelf);
    }

    /// <summary>The page is empty until the next tab appears.</summary>
    [Fact]
    public void Switching_tabs_is_quick_even_at_a_low_frame_rate()
    {
        const double slowFrame = 0.04;
        Program.Start();
        Host.Run(1);

        // Calls the button's handler directly, so that no time is spent on simulating a tap and
        // the 0.2 seconds below start with the switch.
        Scene.Find<ProgressionEventNavigation>()!.OnClickClassicButton();
        // At 0.04 seconds a frame, the switch gets about five frames.
        for (var waited = 0.0; waited < 0.2; waited += slowFrame) Host.Frame(slowFrame);

        Assert.IsType<ClassicScreen>(Assert.Single(RunningGame.Screens));
    }

    [Fact]
    public void The_home_tab_opens_if_another_tab_fails_to_build()
    {
        // The factory has to be replaced while the services are registered, before the game builds
        // any screen with it.
        Program.Start(static services => services.Replace<MissionsScreenController.Factory>()
            .FromMethod(static _ => throw new InvalidDataException("no missions")));

        // Leaves the home tab first. The home screen at the end is then the result of the failed
        // switch and not simply the screen that was open before.
        Player.Click("ClassicTab");
        Player.Click("MissionsTab");

        Assert.IsType<HomeScreen>(Assert.Single(RunningGame.Screens));
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
        // The player sees a working tab, but the exception must still be reported.
        Assert.Contains(Program.Failures, static line => line.Contains("no missions"));
    }

    /// <summary>The texts are Italian, which the game does not have yet.</summary>
    [Theory]
    [InlineData("HomeTab", "Lobby/Daily", "Il livello del giorno", 410)]
    [InlineData("DailyTab", "Lobby/Daily", "Livello del giorno", 984)]
    [InlineData("ClassicTab", "Lobby/Best/ThisWeek", "Questa settimana", 250)]
    public void Texts_that_are_long_in_a_new_language_shrink_to_fit(
        string tab, string term, string translation, float availableWidth)
    {
        Program.Start();
        // The translation is stored under "en", the language in which the test runs, so Italian
        // need not exist. In this string single braces are literal and double ones insert a value.
        var texts = $$"""{ "terms": { "{{term}}": { "en": "{{translation}}" } } }""";
        Localization.Load(new MemoryStream(Encoding.UTF8.GetBytes(texts)));
        Player.Click(tab);
        Host.Run(1);

        // Single also fails if the translation is missing or appears twice, so the measured label
        // is certainly the right one.
        var label = RunningGame.CurrentScreen.GetAllInChildren<TextLabel>().Single(label => label.Text == translation);
        // The lower bound rules out a label without width, and the extra 1 allows for rounding:
        // 410 accepts up to 411.
        Assert.InRange(label.Preferred(Axis.Horizontal), 1, availableWidth + 1);
    }

    /// <summary>Names that come from the server are translated too, and must stay translated.</summary>
    [Fact]
    public void The_texts_of_lobby_tabs_are_unchanged_after_visiting_the_settings()
    {
        Program.Start();
        // With German as the language, a name that falls back to English after the visit changes
        // the list of texts.
        LanguageManager.SetLanguage("de", ScreenNames.SettingsScreen);
        Finish(PreparedJourney.Prepare(won: 3, seen: 3));

        LobbyScreen[] tabs = [LobbyScreen.Classic, LobbyScreen.Daily, LobbyScreen.Missions, LobbyScreen.Home];
        foreach (var tab in tabs)
        {
            ZorvaneNavigation.Instance!.PushLobby(fade: false, tab, animated: false, source: "", skipPopups: true);
            // The texts have to settle first, or a change still under way would look like an
            // effect of the settings.
            Host.Run(5);
            var before = ReadTexts();

            Player.Click("Menu");
            Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen);
            PressEscape(wait: 2);
            Assert.Equal(before, ReadTexts());
        }

        // Timers are left out because they count on between the two readings.
        static List<string> ReadTexts() =>
        [
            .. from label in RunningGame.CurrentScreen.GetAllInChildren<TextLabel>()
               where label.GetInParents<TimerView>() is null
               select label.Text,
        ];
    }
}
