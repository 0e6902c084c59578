/*
 * Operates the journey's tab through clicks, swipes, links and Escape, and checks which page is on
 * top and what it shows. Other tests follow the journey's widget on the home screen and the glow
 * of the tab. Open applies server settings, starts the journey, switches to its tab and closes
 * popups, while StartAtHome prepares the widget. Pages change, and assets load, over several
 * frames, so most steps run the host for a while before the next check.
 */
using PopupIntent = Zorvane.Scripts.Screens.PopupProgressionEventsBase.PopupProgressionEventIntent;

namespace Zorvane.Game.Tests;

/// <summary>The journey's tab in the lobby, with its map and awards, and the journey on the home screen.</summary>
public sealed class JourneyTabTests : ActiveJourneyTest
{
    /// <summary>
    /// Looks at the bottom of the game's screens on each use, so it follows changes of the stack
    /// and fails if another screen is there.
    /// </summary>
    static ProgressionEventNavigationScreen Tab =>
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Screens[0]);

    /// <summary>
    /// The tab keeps a stack of its own for the map and the awards, so Page can change while Tab
    /// remains the same screen.
    /// </summary>
    static UIScreenWithoutIntent Page => Tab.screensNavigation.Stack[^1];

    /// <summary>
    /// A button below a hidden parent counts as hidden, and so does one that does not exist. A
    /// misspelt name therefore yields false as well.
    /// </summary>
    static bool IsVisible(string button) =>
        Scene.FindAll<Button>().Any(shown => shown.Object.Name == button && shown.Object.ActiveInHierarchy);

    void Open(string settings = "{}")
    {
        SDK.RemoteConfig.SetLocalOverrides(settings);
        StartJourney();
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: true);
        Host.Run(2);
        // Removes popups that came up in the meantime, such as the one that announces the journey,
        // since they would cover the tab.
        Player.CloseUntil<ILobbyScreen>();
    }

    /// <summary>
    /// Covers an upright and a wide window.
    /// </summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1280, 720)]
    public void The_map_and_the_awards_replace_each_other(int width, int height)
    {
        Host.Resize(width, height);
        Open();
        var map = Assert.IsType<ProgressionEventsMapScreen>(Page);
        Assert.True(Tab.mapTab.IsSelected);

        Player.Click("Awards");
        // Single proves that the awards took the place of the map instead of lying above it. Full
        // opacity and position 0 prove that the transition has come to its end, and input must be
        // enabled again by then.
        var awards = Assert.IsType<ProgressionEventsAwardsScreen>(Assert.Single(Tab.screensNavigation.Stack));
        Assert.Equal(1, awards.Get<CanvasGroup>()!.Alpha);
        Assert.Equal(0, awards.Rectangle.AnchoredPosition.X);
        Assert.False(map.Alive());
        Assert.Equal(ScreenNames.JourneyAwardsScreen, Tab.ScreenName());
        Assert.False(Tab.mapTab.IsSelected);
        Assert.True(Tab.awardsTab.IsSelected);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);

        Player.Click("Map");
        Assert.IsType<ProgressionEventsMapScreen>(Page);
        Assert.False(IsVisible("OpenBonusLevels"));   // introductory journeys have none
        AssertNothingFailed();
    }

    [Fact]
    public void Swiping_leads_from_the_map_to_the_awards_and_back()
    {
        Open();
        Swipe(from: 400, to: 100);
        Assert.IsType<ProgressionEventsAwardsScreen>(Page);

        Swipe(from: 100, to: 400);
        Assert.IsType<ProgressionEventsMapScreen>(Page);

        // Drags at a constant height, with frames between the steps so that the game sees the
        // press, the movement and the release one after another. From 400 to 100 is a swipe to the
        // left by 300.
        void Swipe(int from, int to)
        {
            InputFeed.Move(new(from, 480));
            InputFeed.Press();
            Host.Run(0.1);
            InputFeed.Move(new(to, 480));
            Host.Run(0.1);
            InputFeed.Release();
            Host.Run(1);
        }
    }

    [Fact]
    public void A_link_opens_the_awards_and_Escape_leads_home()
    {
        Open();
        Host.OpenLink("zorvane://open?action=EventJourneyAwards");
        Host.Run(2);
        Assert.IsType<ProgressionEventsAwardsScreen>(Page);

        // Escape leaves the whole tab here. It does not go back to the map first, as it does with
        // the new navigation below.
        PressEscape();
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void With_the_new_navigation_the_awards_open_above_the_map()
    {
        // With this setting, the awards are a screen of the game above Tab, so Page still is the
        // map beneath them. Escape and the journey's tab must uncover that same Tab, whereas the
        // classic tab removes both screens.
        Open("""{ "new_navigation_enabled": true }""");
        Player.Click("Awards");
        Assert.IsType<ProgressionEventNavigationScreenAwards>(RunningGame.CurrentScreen);
        Assert.IsType<ProgressionEventsMapScreen>(Page);
        PressEscape();
        Assert.Same(Tab, RunningGame.CurrentScreen);

        Player.Click("Awards");
        Player.Click("JourneyTab");
        Assert.Same(Tab, RunningGame.CurrentScreen);

        Player.Click("Awards");
        Player.Click("ClassicTab");
        Host.Run(2);
        Assert.IsType<ClassicScreen>(Assert.Single(RunningGame.Screens));

        Player.Click("Back");   // leads from the other tabs to the journey
        Host.Run(2);
        Assert.Same(Tab, RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Theory]
    [InlineData("Back")]
    [InlineData("JourneyTab")]
    public void Leaving_an_awards_screen_without_a_map_below_opens_the_map(string button)
    {
        Open();
        // Puts the awards at the bottom, with no tab beneath. Both buttons must therefore open the
        // tab anew, since there is nothing to uncover.
        ZorvaneNavigation.Instance!.PushNewAwardsScreen(new());
        Host.Run(2);
        Assert.IsType<ProgressionEventNavigationScreenAwards>(Assert.Single(RunningGame.Screens));

        Player.Click(button);
        Assert.IsType<ProgressionEventsMapScreen>(Page);
    }

    [Fact]
    public void The_home_screen_checks_for_journey_assets_only_while_it_is_visible()
    {
        Program.Start();
        Finish(PreparedJourney.Prepare(won: 2, seen: 2));

        var pictures = Path.Combine(BundleCache.Folder, Save.AssetBundle!);
        var away = Path.Combine(Folders.Cache, "away");
        // Moving the folder makes the pictures missing without deleting them, so they can return
        // later without a download.
        Directory.Move(pictures, away);
        ZorvaneNavigation.Instance!.PopToRoot(animated: false);
        var widget = Assert.IsType<HomeScreen>(RunningGame.CurrentScreen).journey;

        RunningGame.OpenClassic();
        Host.Run(3);
        // The pictures are back, but the home screen is covered by the classic game. That the
        // widget still reports no journey after two seconds shows that it does not check while
        // hidden. Returning home makes it check at once.
        Directory.Move(away, pictures);
        Host.Run(2);
        Assert.False(widget.IsJourneyRunning);

        ZorvaneNavigation.Instance.PopToRoot(animated: false);
        Assert.True(widget.IsJourneyRunning);
    }

    [Theory]
    [InlineData(false, "Journey")]
    [InlineData(true, "Garden saga")]
    public void The_server_config_can_replace_the_coins_on_the_map_with_a_title(bool isSaga, string name)
    {
        // The doubled dollar sign leaves single braces to the JSON and makes double ones insert a
        // value. The flag is written out because C# would format it as "True", which is not valid
        // JSON.
        Open($$"""{ "show_purse_in_journey": false, "journey_saga_enabled": {{(isSaga ? "true" : "false")}} }""");
        Assert.Equal(name, Scene.Find<UISagaStateElement>()!.GetAllInChildren<TextLabel>().Single().Text);
        Assert.DoesNotContain(Scene.FindAll<CoinsCurrencyDisplayer>(), static purse => purse.IsVisibleOnScreen);
    }

    [Fact]
    public void A_popup_that_leads_to_the_map_just_closes_when_the_map_is_already_open()
    {
        // Open is not used here, because it would close the popup whose Play button this test
        // needs.
        StartJourney();
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(new(), animated: true);
        Host.Run(2);
        var map = Page;

        Player.Click("Play");
        Host.Run(1);
        // Same compares references, so neither the tab nor the map may have been rebuilt.
        Assert.Same(Tab, RunningGame.CurrentScreen);
        Assert.Same(map, Page);

        Time.WallOffset += Save.NotLongLeftTime - Time.Local;
        Assert.False(Journey.NeedShowEventNotLongLeftPopup());   // players who have seen the map need no reminder
    }

    [Fact]
    public void The_play_button_returns_once_new_pictures_of_the_journey_have_been_downloaded()
    {
        Open();
        BundleCache.Clear();   // as if the server had announced new ones
        // The click comes upon the missing pictures, so the button disappears instead of opening a
        // level.
        Player.Click("PlayNextLevel");
        Host.Run(1);
        Assert.False(IsVisible("PlayNextLevel"));

        // Waits for one bundle after the other. The open map must then bring the button back
        // without being reopened.
        foreach (var bundle in Journey.PendingEventAssets()) Finish(SDK.AssetBundles.LoadAssetBundle(bundle));
        Host.Run(1);
        Assert.True(IsVisible("PlayNextLevel"));
    }

    [Fact]
    public void The_map_appears_once_its_assets_have_been_downloaded()
    {
        // Fails only requests for journey bundles. Null leaves the others to their usual course,
        // so the game itself can start.
        Program.Proxy.Interceptor = static (request, _) =>
        {
            if (request.RequestUri!.AbsolutePath.Contains("journey_")) throw new HttpRequestException("Unreachable");
            return Task.FromResult<HttpResponseMessage?>(null);
        };
        Program.Start();
        Player.Click("JourneyTab");
        Host.Run(10);
        var map = Assert.IsType<ProgressionEventsMapScreen>(Page);
        Assert.False(map.MapInitialized);
        Assert.False(map.GetInChildren<DownloadProgressView>()!.progressBar!.Object.ActiveInHierarchy);

        // Both obstacles are removed only after an attempt was skipped for lack of a network. The
        // map must try again by itself afterwards, since nothing here reopens it.
        Device.Network = Network.None;
        Host.Run(10);   // long enough for the next attempt to be skipped
        Device.Network = Network.Local;
        Program.Proxy.Interceptor = null;
        Host.Run(10);
        Assert.True(map.MapInitialized);
    }

    [Fact]
    public void The_journey_unlocks_while_its_tab_is_open()
    {
        var settings = """{ "unlock_journey": "x_hours_after_install", "x_for_unlock_journey": 1 }""";
        SDK.RemoteConfig.SetLocalOverrides(settings);
        Program.Start();
        Player.Click("JourneyTab");
        Host.Run(5);
        var map = Assert.IsType<ProgressionEventsMapScreen>(Page);
        Assert.False(map.MapInitialized);

        // These 3,600 seconds are the one hour set above. A second later, the open tab must have
        // noticed it without a click.
        Host.Clock.Advance(3600);
        Host.Run(1);
        Assert.True(map.MapInitialized);
        Assert.IsType<PopupProgressionEventsSurfacing>(RunningGame.CurrentScreen);

        PressEscape();
        Player.Click("PlayNextLevel");
        Host.Run(2);
        Assert.Contains(RunningGame.Screens, static screen => screen is GameScreen);
    }

    [Fact]
    public void The_home_screen_shows_the_journey_once_it_is_announced()
    {
        Program.Start();
        var home = Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        Assert.False(home.journey.Object.ActiveSelf);

        // An active journey alone does not bring up the widget. It stays hidden until the popup
        // about the start counts as seen, and OnResume makes the home screen look again.
        ActivateJourney();
        home.OnResume();
        Assert.False(home.journey.Object.ActiveSelf);

        Journey.SeeSurfacingPopupForActiveEvent();
        home.OnResume();
        Assert.True(home.journey.Object.ActiveSelf);

        // The announcement must have been saved, because the widget now appears without another
        // popup and without a call of OnResume.
        Restart();
        Program.Start();
        Assert.True(Assert.IsType<HomeScreen>(RunningGame.CurrentScreen).journey.Object.ActiveSelf);
    }

    [Fact]
    public void The_home_screen_shows_the_progress_of_the_journey_and_continues_it_at_the_next_level()
    {
        // With four levels won, 5 is the next one. Station 4 is the last that is marked as won,
        // and among the stations shown only 6 has a gift.
        var journey = StartAtHome(won: 4);
        var gifts = journey.stations.Where(static station => station.reward.ActiveSelf);
        Assert.Equal(["6"], gifts.Select(static station => station.number.Text));
        var won = journey.stations.Where(static station => station.won.ActiveSelf);
        Assert.Equal("4", won.Last().number.Text);
        var playButton = journey.playButton!.GetInChildren<Button>()!;
        Assert.Equal("Play level 5", playButton.GetInChildren<TextLabel>()!.Text);

        Player.Click("PlayNextLevel");
        Host.Run(2);
        var game = RunningGame.Screens.OfType<GameScreen>().Single();
        Assert.Equal(5, game.Intent!.Info!.LevelInfo!.Number);
    }

    [Fact]
    public void The_home_screen_shows_the_journey_up_to_its_last_level()
    {
        var journey = StartAtHome(won: 0);
        var home = (HomeScreen)RunningGame.CurrentScreen;
        var levels = Journey.ActiveProgressionEventData!.EventData.Levels.Count;
        // Win adds to what is already won: all levels but one here, and the last one below. That
        // completes the journey, and the widget disappears.
        PreparedJourney.Win(levels - 1);
        home.OnResume();
        Assert.Equal($"{levels}", journey.stations[^1].number.Text);

        PreparedJourney.Win(1);
        home.OnResume();
        Assert.False(journey.Object.ActiveSelf);
    }

    JourneyWidget StartAtHome(int won)
    {
        // The order matters: the widget stays hidden for a journey that was not announced, and it
        // takes up the wins only when the home screen resumes.
        StartJourney();
        Journey.SeeSurfacingPopupForActiveEvent();
        PreparedJourney.Win(won);
        var home = Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        home.OnResume();
        return home.journey;
    }

    [Fact]
    public void The_tab_of_a_new_journey_glows_until_a_level_is_won()
    {
        StartJourney();
        var tabs = Scene.Find<ProgressionEventNavigation>()!;
        // The glow may take some frames to appear, so the test waits for it.
        WaitFor(() => tabs.glowAvailable.ActiveSelf);

        Journey.OpenNextGame(ScreenNames.LobbyScreen, cancelIfBlockingOfflineMatch: false, placement: "");
        Host.Run(2);
        PreparedJourney.Win(1);
        Player.CloseUntil<HomeScreen>(wait: 2);
        Host.Run(1);
        Assert.False(tabs.glowAvailable.ActiveSelf);
    }

    [Fact]
    public void Players_without_awards_see_placeholders_for_the_medallions_of_the_journey()
    {
        Open();
        Player.Click("Awards");

        var levels = Journey.ActiveProgressionEventData!.EventData.Levels;
        var medallions = levels.Count(static level => level.Rewards.HasReward(LevelReward.Medallion));
        // Without any medallion in the journey, zero placeholders would be enough to pass the
        // checks below.
        Assert.NotEqual(0, medallions);
        AssertPlaceholders();

        // Leaves the awards for the menu and returns. The placeholders must be neither lost nor
        // doubled by that.
        Player.Click("Menu");
        PressEscape();
        AssertPlaceholders();

        void AssertPlaceholders()
        {
            var preview = Scene.Find<UpcomingAwardsPreview>()!;
            Assert.Equal(medallions, preview.GetAllInChildren<ProgressionEventAward>().Count);
            Assert.False(preview.placeholder.ActiveSelf);
        }
    }

    [Fact]
    public void The_awards_show_the_level_that_the_player_reached_in_a_journey()
    {
        Open();
        // Writes the progress directly into the save, before the click builds the awards from it.
        Save.LevelCompleted = 7;
        Save.CollectibleAwards.Add([new() { Type = LevelReward.Medallion, Value = "1" }]);
        Player.Click("Awards");

        var journey = Assert.Single(Scene.FindAll<AwardsCollectionCell>());
        Assert.Equal("Level 7", journey.bestLevelLevelBadge.GetInChildren<TextLabel>()?.Text);
    }

    [Fact]
    public void The_dates_of_a_journey_are_formatted_in_the_current_language()
    {
        StartJourney();
        // The end is exclusive: midnight at the start of the 9th is shown as the 8th, the last
        // full day.
        var save = new ProgressionEventSaveData
        {
            StartTime = new(2026, 5, 12),
            EndTime = new(2026, 6, 9),
            AwardsDateTranslationKey = "Journey/Awards/Dates",
        };

        var cell = AwardsCollectionCell.Build().Instantiate(RunningGame.CurrentScreen.Object);
        cell.SetModel(0, new AwardsCollectionItem(save));
        Assert.Equal("May 12 – June 8", cell.dates.Get<TextLabel>()!.Text);

        // The cell is not set up again, so its existing label has to follow the change of
        // language.
        Localization.CurrentCode = "de";
        Assert.Equal("12. Mai – 8. Juni", cell.dates.Get<TextLabel>()!.Text);
    }

    [Fact]
    public void Medallions_won_in_a_level_opened_from_the_awards_appear_there_afterwards()
    {
        StartJourney();
        ProgressionEventMapIntent awards = new() { ScreenTab = ProgressionEventMapIntent.ScreenTabs.Awards };
        ZorvaneNavigation.Instance!.SwitchToProgressionScreen(awards, animated: false);
        Host.Run(1);
        PressEscape();   // closes the popup that announces the journey

        Player.Click("PlayNextLevel");
        Host.Run(2);
        PreparedJourney.Win(int.MaxValue);
        // Counts before the extra award is inserted, so the cell must show the real medallions and
        // leave out number 99.
        var medallions = Save.MedallionsCollected;
        Save.CollectibleAwards.Insert(0, [new() { Type = LevelReward.Medallion, Value = "99" }]);   // has no picture
        Player.CloseUntil<ILobbyScreen>(wait: 2);

        AssertMedallions();
        Assert.False(IsVisible("PlayNextLevel"));   // all levels are won

        // The medallions must also survive a return to the awards when the bundles are no longer
        // listed.
        DelistBundles();
        Player.Click("Menu");
        PressEscape();
        AssertMedallions();
        // Tolerates failures about the award without a picture, and no others.
        Assert.All(Program.Failures, static failure => Assert.Contains("award 99", failure));

        void AssertMedallions()
        {
            var cell = Assert.Single(Scene.FindAll<AwardsCollectionCell>());
            Assert.Equal(medallions, cell.GetAllInChildren<ProgressionEventAward>().Count);
        }
    }

    [Fact]
    public void The_awards_do_not_wait_for_journey_popups_that_remote_config_suppresses()
    {
        SDK.RemoteConfig.SetLocalOverrides("""{ "new_journey_popup_delay": 1000 }""");
        StartJourney();
        PreparedJourney.Win(int.MaxValue);
        // The popup for this gift has to come up at the end, which it could not do if the awards
        // were still waiting for journey popups.
        ManualRewardsPopupManager.Add(RewardType.Coins, 5);

        var look = Journey.ProgressionEventConfigManager.GetMainConfig(Save.AssetBundle)!;
        PopupIntent intent = new(Save, look, JourneySurfacingTriggerType.MapOpen, AnalyticsSourceScreen: null);
        ZorvaneNavigation.Instance!.Push<PopupProgressionEventsEnd, PopupIntent>(intent, animated: false);
        Host.Run(1);
        Player.Click("Awards");
        Host.Run(10);
        Assert.IsType<FlexiblePopup>(RunningGame.CurrentScreen);   // announces the gift

        var awards = Assert.IsType<ProgressionEventsAwardsScreen>(Page);
        Assert.False(awards.Intent!.IsEventFinished);   // the medallions shine only once
    }

    [Fact]
    public void The_home_screen_shows_the_translated_journey_title_on_every_visit()
    {
        StartJourney();
        Localization.CurrentCode = "de";
        Journey.SeeSurfacingPopupForActiveEvent();

        var home = Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        // Resumes twice, because the second visit starts from a title that the first has already
        // translated.
        for (var i = 0; i < 2; i++) home.OnResume();
        Assert.Equal("Erste Schritte", home.journey.title!.Get<TextLabel>()!.Text);
    }
}
