/*
 * Drives the debug menu through simulated taps, typed text and drawn lines, and checks what the
 * game does in response. A test usually starts with StartAsTester, opens a page with OpenMenu and
 * acts on its rows through Press, Type or Choose. These helpers find rows by title on whatever
 * screen is current, so the menu or its selection list must be on top when they are called.
 * Screens need simulated time to open and close, which is why Host.Run follows most steps. Restart
 * ends a session, and what is checked after it must come from saved data.
 */
using System.Globalization;
using System.IO.Compression;
using System.Numerics;

namespace Zorvane.Game.Tests;

/// <summary>The debug menu, as seen by testers and by regular players.</summary>
public sealed class DebugMenuTests : GameTest
{
    /// <summary>
    /// The screen is looked up at each use and must be exactly a DebugScreen, so a helper fails at
    /// once if another screen covers the menu.
    /// </summary>
    static DebugScreen Menu => Assert.IsType<DebugScreen>(RunningGame.CurrentScreen);
    /// <summary>
    /// The query is lazy: titles are read when it is enumerated, so a test that goes on to press
    /// rows must copy them first.
    /// </summary>
    static IEnumerable<string?> RowTitles => Menu.list.Cells.Select(static cell => cell.Model!.Title);

    /// <summary>The options of the selection list that is open.</summary>
    static List<SimpleItemCell> Options =>
        Assert.IsType<SimpleSelectorScreen>(RunningGame.CurrentScreen).GetAllInChildren<SimpleItemCell>();

    /// <summary>
    /// Throws if no row has this title; if several have it, the first one in the list wins.
    /// </summary>
    static DebugInfoCell Row(string title) => Menu.list.Cells.First(cell => cell.Model!.Title == title);

    /// <summary>
    /// Setting the text alone does not stand for finished input, so EndEdit is raised by hand, as
    /// if the tester had left the field. Rows_pass_on_every_change relies on one notification per
    /// call.
    /// </summary>
    static void Type(string row, string text)
    {
        var field = Row(row).inputField;
        field.Text = text;
        field.EndEdit.Invoke(text);
    }

    /// <summary>
    /// The flag is set before the start so that the game is already talking to a server that treats
    /// its player as a tester.
    /// </summary>
    void StartAsTester()
    {
        Program.BuiltInServer.TreatsAllAsTesters = true;
        Program.Start();
    }

    /// <summary>
    /// Needs an open settings screen, because the version text is part of it.
    /// </summary>
    void TapVersion() => Player.Click(Scene.Find<SettingsScreen>()!.versionText.Rectangle);

    void OpenSettings()
    {
        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: false);
        Host.Run(0.5);
    }

    /// <summary>
    /// Scrolls the row into view before clicking its position on the screen. The scroll position
    /// runs from 1 at the top to 0 at the bottom: of 5 rows, index 0 gives 1, index 2 gives 0.5 and
    /// index 4 gives 0. An unknown title gives index -1, and the access to the cells then throws.
    /// </summary>
    void Press(string row)
    {
        var cells = Menu.list.Cells.ToList();
        var index = cells.FindIndex(cell => cell.Model!.Title == row);
        Menu.GetInChildren<ScrollView>()!.NormalizedPosition = new(0, 1 - index / (cells.Count - 1f));
        // The frame lets the scrolling take effect; without it, the rectangle below could still be
        // the one from before.
        Host.Frame();
        Player.Click(cells[index].Rectangle);
    }

    void OpenMenu()
    {
        Scene.Container.Resolve<DebugScreenShower>().Show();
        Host.Run(0.5);
    }

    /// <summary>
    /// The start page lists the categories as rows, so a category is opened by pressing its title.
    /// </summary>
    void OpenMenu(string category)
    {
        OpenMenu();
        Press(category);
        Host.Run(0.5);
    }

    /// <summary>
    /// Raises the button's event instead of clicking a position, so the option is found even if it
    /// lies outside the visible part of the list.
    /// </summary>
    void Choose(string name)
    {
        var option = Options.First(cell => cell.Model!.Label == name);
        option.Get<Button>()!.Clicked.Invoke();
        Host.Run(1);
    }

    [Fact]
    public void Players_can_copy_their_identifiers_after_tapping_the_version_four_times()
    {
        Program.Start();
        OpenSettings();
        for (var i = 0; i < 3; i++) TapVersion();
        // Three taps must not be enough, so the settings are still the current screen.
        Assert.IsType<SettingsScreen>(RunningGame.CurrentScreen);

        TapVersion();
        // Comparing the whole list also proves that regular players get no other rows.
        Assert.Equal(["IDFA", "IDFV", "External ID", "Install ID"], RowTitles);
        Assert.Null(Scene.Find<DebugConsole>());

        Press("Install ID");
        Assert.Equal(SDK.GameServer.InstallId, App.Clipboard);
        AssertNothingFailed();
    }

    [Fact]
    public void Testers_open_the_full_menu_with_one_tap_and_its_toggles_persist()
    {
        StartAsTester();
        OpenSettings();
        TapVersion();
        Assert.Contains("Delete All Data", RowTitles);

        Press("Game");
        Press("Force enable PlayOn");
        Assert.True(DebugOptions.ForceEnablePlayOn);

        // The second check is only meaningful after a restart, since the option must then come
        // from what was saved.
        Restart();
        Program.Start();
        Assert.True(DebugOptions.ForceEnablePlayOn);
        AssertNothingFailed();
    }

    [Fact]
    public void Translators_can_open_their_screen_from_the_menu_and_find_a_text_by_its_key()
    {
        StartAsTester();
        OpenMenu("Screens");
        Press("Open screen mocked");
        // This shows the bare template above the menu without making it the current screen, which
        // is why Menu can still be read two lines below.
        Choose(nameof(DebugTranslationScreen));
        Assert.NotNull(Scene.Find<DebugTranslationScreen>());
        Assert.Equal("Screens", Menu.headerText.Text);

        // This closes the bare template, so that the prepared screen opens.
        Player.Click(Menu.headerText.Rectangle);
        Host.Run(1);
        var screen = Assert.IsType<DebugTranslationScreen>(RunningGame.CurrentScreen);
        // Typed in lower case on purpose: the search must find the key although its case differs.
        screen.inputField.Text = "lobby/play";
        Assert.Contains("Lobby/Play", screen.dropdown.Options);
        Assert.Equal("Play", screen.regularTextTerm.Get<TextLabel>()!.Text);
        AssertNothingFailed();
    }

    /// <summary>Rows that fail on purpose, take long or ask for a restart.</summary>
    static readonly string[] specialRows =
    [
        "Test Crash/Exception",
        "Generate Local Event(s)",
        "Generate Local Bonus Levels",
        "Generate old events saves",
        "Use Debug Daily Tasks",
    ];

    /// <summary>
    /// Presses the rows of all categories except the special ones. The game is started once for all
    /// of them, so each row is tried from a freshly opened page, and failures are checked after
    /// each press to name the row that caused them.
    /// </summary>
    [Fact]
    public void Every_row_can_be_pressed_and_every_switch_can_be_switched_back()
    {
        StartAsTester();
        Host.Run(3);
        foreach (var category in Scene.Container.Resolve<IReadOnlyList<IBaseCategoryList>>())
        {
            OpenFromLobby(category);
            // Copied into an array because the page is reopened inside the loop. OfType drops rows
            // without a title, and Except also removes repeated titles.
            string[] rows = [.. RowTitles.OfType<string>().Except(specialRows)];
            foreach (var row in rows)
            {
                // The row before may have led to another screen, so the page is opened again from
                // the lobby.
                OpenFromLobby(category);
                PressAndSwitchBack(row);
                CloseAd();

                var failures = string.Join("; ", Program.Failures);
                Assert.True(failures == "", $"{category.ScreenName}, {row}: {failures}");
                // Rows that ask for a restart are in specialRows; another row that quits the game
                // would end the session for the rows after it.
                Assert.False(Host.IsQuitRequested);
            }
        }
    }

    void OpenFromLobby(IBaseCategoryList category)
    {
        ZorvaneNavigation.Instance!.PopToRoot(animated: false);
        Host.Run(0.5);
        category.Show();
        Host.Run(0.5);
    }

    /// <summary>Presses a row, and if it is a switch, presses it again.</summary>
    void PressAndSwitchBack(string row)
    {
        // The state must be read before the first press, since it is what the second press has to
        // restore.
        var toggle = Row(row).toggle;
        var wasOn = toggle.IsOn;
        Press(row);
        // The toggle is inactive in rows that are no switches, and also if the press has hidden
        // the menu. In both cases there is nothing to switch back.
        if (!toggle.Object.ActiveInHierarchy) return;

        Press(row);
        Assert.True(toggle.IsOn == wasOn, $"{row} cannot be switched back");
    }

    /// <summary>Closes the ad that a row may have opened, because it would block all further presses.</summary>
    void CloseAd()
    {
        // The limit turns an ad that cannot be closed into a failed assertion instead of an
        // endless loop. If input is enabled from the start, Escape is not pressed at all.
        const int maxPresses = 10;
        var navigation = ZorvaneNavigation.Instance!;
        for (var presses = 0; presses < maxPresses && !navigation.InputEnabled; presses++) PressEscape();
        Assert.True(navigation.InputEnabled);
    }

    [Fact]
    public void Testers_see_which_texture_formats_are_supported()
    {
        StartAsTester();
        OpenMenu("General");
        Press("Texture formats Report");
        Host.Run(1);

        var report = Assert.IsType<DebugViewerScreen>(RunningGame.CurrentScreen).viewerText.Text;
        Assert.Contains("SysInfo Rgba8888: True", report);
        AssertNothingFailed();
    }

    [Fact]
    public void Testers_see_the_tracking_status_when_they_return_to_the_page_where_they_requested_it()
    {
        StartAsTester();
        OpenMenu("General");
        Press("idfa status");
        // Escape leads back to the list of categories, and opening the page again makes its row
        // show the status that was requested before.
        PressEscape();
        Press("General");
        Host.Run(0.5);

        Assert.Contains($"Authorized, advertisingId: {Guid.Empty}", Row("idfa status").Model!.TextValue);
        AssertNothingFailed();
    }

    [Fact]
    public void Best_scores_set_by_testers_persist_across_restarts()
    {
        StartAsTester();
        OpenMenu("Classic Game");
        Type("Best Score Today", "300");
        Type("Best Score All Time", "500");

        Restart();
        Program.Start();
        OpenMenu("Classic Game");
        // Only the first and the last row were typed in, so the three between them must still be
        // zero.
        string[] scores = ["300", "0", "0", "0", "500"];   // today's, this week's and so on, and the all-time best
        Assert.Equal(scores, Menu.list.Cells.Select(static cell => cell.Model!.TextValue));
        // The all-time best must also reach the player's own data and not just the row in the
        // menu.
        Assert.Equal(500, SavesManager.UserInfo.Value.MaxScore);
        AssertNothingFailed();
    }

    [Fact]
    public void Rows_update_when_another_row_changes_their_value()
    {
        StartAsTester();
        OpenMenu("Progression event");
        Press("Enable Local Event");
        Assert.True(Row("Force Unlock Event").toggle.IsOn);

        // Opens the menu anew from its list of categories, although the page of another category
        // is still showing.
        OpenMenu("Economy");
        Press("Economy collect place");
        Choose("ClassicAllTimeHighScore");
        var coins = Scene.Container.Resolve<EconomyManager>().GetItemAmount<CoinsData>();
        // Choosing a place pays out its reward, so the amount must exceed what a new player starts
        // with.
        Assert.True(coins > Scene.Container.Resolve<IEconomyConfig>().InitialCoins);
        // The page was not reopened since the reward, so this passes only if the Coins row
        // refreshed itself.
        Assert.Equal($"{coins}", Row("Coins").inputField.Text);
        AssertNothingFailed();
    }

    /// <summary>The tester chooses the action that runs when the notification is opened.</summary>
    [Fact]
    public void Testers_can_send_themselves_a_notification()
    {
        StartAsTester();
        OpenMenu("General");
        Press("Debug push action");
        Choose("Daily");

        var sent = Assert.Single(NotificationCenter.Instance.Notifications);
        // The subtitle names the chosen action, which shows that the choice reached the
        // notification.
        Assert.Equal("Action Daily", sent.Content.Subtitle);
        AssertNothingFailed();
    }

    [Fact]
    public void Testers_can_force_single_cell_figures()
    {
        StartAsTester();
        RunningGame.OpenClassic();
        Host.Run(4);

        OpenMenu("Game");
        Press("Single Cell");

        // The game was already running when the row was pressed, so the figures on offer must be
        // exchanged at once and not just from the next deal on.
        Assert.All(Player.Game.GetState()!.figures, static figure => Assert.Equal("1", figure!.Value));
        AssertNothingFailed();
    }

    [Fact]
    public void Testers_can_pretend_to_beat_a_best_score_with_every_move()
    {
        StartAsTester();
        RunningGame.OpenClassic();
        Host.Run(4);

        OpenMenu("Game");
        Press("Debug ScoreChanging view");
        Choose("ThisWeek");
        // The menu has to be closed first, because the move is made on the game screen below it.
        ZorvaneNavigation.Instance!.PopTo<GameScreen>(animated: false);
        Host.Run(1);
        Player.Move();
        var lastMove = Player.Game.scoringController.LastScoreChanging!;
        Assert.Equal(ScoreInfo.ScoreType.ThisWeek, lastMove.BeatenScoreType);

        // Choosing "None" must clear the override. It is held in a static member, so it does not
        // vanish together with a game screen.
        OpenMenu("Game");
        Press("Debug ScoreChanging view");
        Choose("None");
        Assert.Null(GameScoringController.DebugScoreChanging);
        AssertNothingFailed();
    }

    [Fact]
    public void Testers_can_complete_all_missions_except_the_daily_goal()
    {
        StartAsTester();
        Host.Run(2);
        OpenMenu("Daily Tasks");
        Press("Complete all missions");

        var manager = Scene.Container.Resolve<IMissionsEntryPoint>().Manager;
        var missions = manager.GetMissions().Select(static mission => mission.GetMissionData()).ToList();
        // The daily goal is the first mission in the list, and the checks below depend on that
        // order.
        var dailyGoal = missions[0];
        Assert.Equal(MissionProgressState.Active, dailyGoal.State);
        Assert.Equal(0, dailyGoal.CurrentProgressValue);

        var others = missions.Skip(1).Select(static mission => mission.State);
        // Comparing with five repeated states checks the number of the other missions as well as
        // their state.
        Assert.Equal(Enumerable.Repeat(MissionProgressState.Completed, 5), others);
        Assert.Equal(5, manager.MissionsToCollect.Value);
        AssertNothingFailed();
    }

    [Fact]
    public void Testers_can_win_all_gems_of_the_year()
    {
        StartAsTester();
        OpenMenu("Daily Challenge");
        Press("DC Collect gems for the year");

        // Counts back from 0 to 11, so the current month is included and the year is not a
        // calendar year.
        var lastTwelveMonths = Enumerable.Range(0, 12).Select(static back => CalendarModel.Today.AddMonths(-back));
        Assert.All(lastTwelveMonths, static month =>
        {
            var progress = ZorvaneDailyChallengeManager.GetMonthProgressByDate(month).GetDataValue()!;
            Assert.Equal(4, progress.GetCalculatedGems());
        });
        AssertNothingFailed();
    }

    /// <summary>Puts a save on the server, and chooses it in the menu's list.</summary>
    void LoadSave(byte[] archive)
    {
        var offered = Directory.CreateDirectory(Path.Combine(Folders.Root, "Server", "debug_saves")).FullName;
        // The same file name is used each time, so a later call replaces the archive and the list
        // keeps offering a single save.
        File.WriteAllBytes(Path.Combine(offered, "A player with roses.zip"), archive);
        Press("Debug select load save file");
        Host.Run(1);
        Player.Click(Options.Single().Rectangle);
        Host.Run(1);
    }

    /// <summary>
    /// Tries two damaged archives before the good one. The damaged ones must only bring up a popup
    /// that Escape closes, so that the next attempt starts from the same page.
    /// </summary>
    [Fact]
    public void Testers_can_load_another_players_save_once_its_archive_is_undamaged()
    {
        StartAsTester();
        var bundles = (ZorvaneAssetBundleManager)SDK.AssetBundles;
        // The address contains the ios folder so that the last assertion can see it changed to the
        // android one.
        bundles.AddBundleConfigItem("roses", new() { Url = "http://studios.invalid/ios/roses" });
        OpenMenu("General");

        SimpleStorage.Instance.Save("garden", "roses");
        var lastMonth = Time.Local.Date.FirstDayOfMonth().AddMonths(-1);
        // Gives the archive progress from an earlier month, which must be found as the oldest
        // month after loading.
        ZorvaneDailyChallengeManager.GetMonthProgressByDate(lastMonth).CompleteChallenge();
        var archive = File.ReadAllBytes(DebugSaveFiles.CreateDebugSaveFile());
        // Overwrites the value after the archive was made, so "roses" can only come back from the
        // archive.
        SimpleStorage.Instance.Save("garden", "weeds");

        // A zip file ends with the record that locates its table of contents. Without the last 9
        // bytes this record is incomplete, and the archive cannot be opened.
        var incomplete = archive[..^9];
        LoadSave(incomplete);
        Assert.IsType<SimplePopup>(RunningGame.CurrentScreen);
        PressEscape();

        // Only the first byte changes, which belongs to the header of the first entry. The table
        // of contents at the end stays intact, so the damage shows up only when that entry is
        // read.
        byte[] withDamagedEntry = [0, .. archive[1..]];
        LoadSave(withDamagedEntry);
        Assert.IsType<SimplePopup>(RunningGame.CurrentScreen);
        PressEscape();

        LoadSave(archive);
        // The game is not started again afterwards, so the checks read the files just as loading
        // left them.
        Restart();
        Assert.Equal("roses", SimpleStorage.Instance.Load<string>("garden", null));
        Assert.True(ZorvaneTutorialManager.OnboardingTutorialCompleted);
        Assert.Equal(lastMonth, MonthOldestInfo.Get());
        Assert.Empty(Directory.GetFiles(SimpleStorage.Instance.SavePath, "*.damaged"));

        // The other player's bundles are for another platform.
        var savedBundles = SimpleStorage.Instance
            .Load<Dictionary<string, AssetBundleConfigItem>>("asset_bundle_config", null)!;
        Assert.Equal("http://studios.invalid/android/roses", savedBundles["roses"].Url);
    }

    /// <summary>
    /// Saves of other testers contain logs with the same names, and Windows does not replace a file that is open.
    /// </summary>
    [Fact]
    public void The_log_is_closed_before_a_save_replaces_it()
    {
        StartAsTester();
        var log = DebugLogToFile.FilePathForAppStart(1);
        // FileShare.None makes this fail if the log is still open elsewhere. The handler is added
        // after the start, and its exception would be noticed by AssertNothingFailed.
        App.Quitting += () => File.Open(log, FileMode.Open, FileAccess.Read, FileShare.None).Dispose();

        App.Quit();
        Host.Frame();
        AssertNothingFailed();
    }

    /// <summary>File managers put the folder itself into the archive.</summary>
    [Fact]
    public void Testers_keep_their_progress_if_a_save_contains_the_folder_instead_of_its_content()
    {
        var packed = new MemoryStream();
        // The archive writes its table of contents when it is disposed, so this block has to end
        // before the bytes are taken from the stream.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            // The leading "Files/" is the point of the test: the storage folder is one level
            // deeper than in a save made by the game.
            archive.CreateEntry("Files/SimpleStorage/garden.json");
        }

        StartAsTester();
        OpenMenu("General");
        LoadSave(packed.ToArray());
        Assert.IsType<SimplePopup>(RunningGame.CurrentScreen);   // loading another save would quit the game
    }

    /// <summary>
    /// With a time scale of zero, transitions that followed the scaled time would never end and
    /// would leave the input disabled.
    /// </summary>
    [Fact]
    public void A_time_scale_of_zero_leaves_the_menu_usable()
    {
        StartAsTester();
        OpenMenu("General");
        Type("Time Scale", "0");

        Press("SDK Show Config");
        Host.Run(3);
        // The first Escape closes the configuration, the second one the "General" page, so the
        // start page of the menu remains.
        PressEscape(wait: 3);
        PressEscape(wait: 3);

        Assert.Equal("Debug", Menu.headerText.Text);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    [Fact]
    public void Switching_the_server_resets_the_install()
    {
        StartAsTester();
        var installId = SDK.GameServer.InstallId;
        // Leaves something on disk, so that the check for an empty folder below has something to
        // prove.
        SimpleStorage.Instance.Save("old", "data");

        Scene.Container.Resolve<DebugScreenShower>().Show();
        Host.Run(1.5);
        // Choosing the server already in use must change nothing, which is checked before the real
        // switch.
        ChooseServer($"{SDK.GameServer.Config!.Environment}");
        Assert.False(Host.IsQuitRequested);   // the server stays the same
        ChooseServer("Staging");
        Restart();
        // Checked before the next start, because a started game may create folders again.
        Assert.Empty(Directory.GetDirectories(Folders.Files));

        Program.Start();
        Assert.Equal(GameServerConfig.ServerEnvironment.Staging, SDK.GameServer.Config!.Environment);
        Assert.NotEqual(installId, SDK.GameServer.InstallId);

        void ChooseServer(string name)
        {
            Press("SDK Server");
            Player.Click(Options.First(cell => cell.Model!.Label == name).Rectangle);
            Host.Run(1);
        }
    }

    /// <summary>Testers draw lines of different lengths.</summary>
    [Theory]
    [InlineData(0.22f)]
    [InlineData(0.3f)]
    [InlineData(0.38f)]
    [InlineData(0.5f)]
    public void Testers_open_the_menu_by_drawing_a_line_up_and_down(float length)
    {
        StartAsTester();

        // Both coordinates are fractions of the screen's width, so the shape of the line does not
        // depend on the height of the screen.
        var at = new Vector2(0.3f, 0.5f) * Screen.Width;
        InputFeed.Move(at);
        InputFeed.Press();
        Host.Frame();
        // Up to the right, then straight down. Both strokes are about equally long, since 0.7 in
        // each direction makes a diagonal of about 0.99 times the length. For 0.5, the line goes
        // from (0.3, 0.5) via (0.65, 0.85) to (0.65, 0.35).
        Draw(new(length * 0.7f, length * 0.7f));
        Draw(new(0, -length));
        InputFeed.Release();
        Host.Run(1);

        Assert.Equal("Debug", Menu.headerText.Text);
        AssertNothingFailed();

        // Moves the shared position in 12 steps with a frame after each, so the game sees a path
        // instead of a jump. The next stroke continues where this one ended.
        void Draw(Vector2 stroke)
        {
            const int steps = 12;
            for (var i = 0; i < steps; i++)
            {
                at += stroke * Screen.Width / steps;
                InputFeed.Move(at);
                Host.Frame();
            }
        }
    }

    [Fact]
    public void The_result_screen_appears_even_if_the_menu_was_opened_before_it()
    {
        StartAsTester();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);

        Player.Game.DebugEndGame(win: false);
        Host.Run(0.5);
        // The menu is requested in the short time between the end of the game and its result,
        // which must still end up on top.
        Scene.Container.Resolve<DebugControllersInitHelper>().GestureSymbolDetected("OpenDebugPopup");
        Host.Run(8);

        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);
    }

    /// <summary>Opens the menu before the level's goal is shown, or while it is shown.</summary>
    [Theory, InlineData(0.2), InlineData(1.5)]
    public void A_level_lost_through_the_menu_during_its_intro_can_be_continued(double seconds)
    {
        StartAsTester();
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(seconds);

        OpenMenu();
        Press("LOSE game");
        Host.Run(8);

        Player.Click("PlayOn");
        Host.Run(12);

        // The offer to continue must be used up, and the move below shows that the board accepts
        // input again.
        Assert.Null(Player.Game.GetState()!.PendingPlayOnData);
        Assert.True(Player.Move());
        AssertNothingFailed();
    }

    [Fact]
    public void Rows_pass_on_every_change()
    {
        List<string> passedOn = [];
        OpenForm(
            DebugItem.Integer("Coins", 5, number => passedOn.Add($"{number} coins")),
            DebugItem.FloatSlider("Speed", 2, minValue: 1, maxValue: 3, speed => passedOn.Add($"speed {speed}")));
        Assert.Equal(["speed 2"], passedOn);   // sliders also pass on their initial value

        passedOn.Clear();
        Type("Coins", "7");
        // Typing the initial value again must be passed on too, so a row may not compare the input
        // with the value it was created with.
        Type("Coins", "5");
        Row("Speed").slider.Value = 3;
        Assert.Equal(["7 coins", "5 coins", "speed 3"], passedOn);
    }

    [Fact]
    public void A_switch_jumps_back_if_it_has_no_effect()
    {
        // The getter stays false whatever the setter receives, so the switch must show the
        // getter's value again after the change.
        OpenForm(DebugItem.Toggle("Cannot be turned on", static () => false, static _ => { }));

        Row("Cannot be turned on").toggle.IsOn = true;
        Assert.False(Row("Cannot be turned on").toggle.IsOn);
    }

    [Fact]
    public void A_form_keeps_its_text_below_another_screen()
    {
        OpenForm(DebugItem.String("Name", "", static _ => { }));

        // EndEdit is not raised here, so the text is still unfinished input that must survive
        // while the settings cover the form.
        Row("Name").inputField.Text = "Maze";
        OpenSettings();
        PressEscape();
        Assert.Equal("Maze", Row("Name").inputField.Text);
    }

    /// <summary>
    /// Shows rows made by a test on a page of their own, without any category of the real menu.
    /// </summary>
    void OpenForm(params DebugItem[] rows)
    {
        StartAsTester();
        ZorvaneNavigation.Instance!.Push<DebugScreen, DebugScreenIntent>(new("Form", rows), animated: false);
        Host.Run(0.5);
    }

    [Fact]
    public void Fractions_are_shown_and_read_in_the_format_of_the_system()
    {
        // German uses a comma as the decimal separator, for showing the number as well as for
        // reading it.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de");
        var entered = 0f;
        var row = DebugItem.Float("Time Scale", 0.5f, number => entered = number);
        Assert.Equal("0,5", row.TextValue);

        row.OnTextValueChanged!("0,25");
        Assert.Equal(0.25f, entered);
    }

    /// <summary>
    /// Invalid input counts as 0 and does not keep the row's earlier value of 7. This covers
    /// letters after digits, an empty field and 99999999999, which is above the largest int,
    /// 2147483647.
    /// </summary>
    [Theory]
    [InlineData("-5", -5)]
    [InlineData("-5", -5, "ar")]   // the minus sign of this culture contains an invisible character
    [InlineData("12a", 0)]
    [InlineData("", 0)]
    [InlineData("99999999999", 0)]
    public void Entered_numbers_are_used_unless_they_are_invalid(string typed, int expected, string system = "en")
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(system);
        // None of the cases expects this value, so it would reveal that the row did not pass on
        // anything.
        var entered = int.MinValue;
        var row = DebugItem.Integer("Coins", 7, number => entered = number);

        row.OnTextValueChanged!(typed);

        Assert.Equal(expected, entered);
    }
}
