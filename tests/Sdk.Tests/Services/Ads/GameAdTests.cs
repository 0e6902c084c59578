/*
 * Plays the game in a simulated host and checks when ads appear, what they pay, what they log and
 * when the game accepts input again. A test first sets the network state and local overrides, then
 * starts the program through a helper or directly, and then requests ads or plays until one is
 * due. Host.Run lets the game run for some seconds, while Time.WallOffset moves only the wall
 * clock, which breaks and time limits are measured by. Outcomes are read from the show results,
 * the input lock, the objects in the scene and the logged events. The last tests replace the ad
 * network with a silent one, whose events the test reports by hand.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Engine.Tests;

namespace Zorvane.Game.Tests.Services;

public sealed class GameAdTests : GameTest
{
    static IAdManager Ads => ZorvaneAdManager.Instance!;
    /// <summary>
    /// Input is disabled from the moment an ad is requested, even while it is still loading, so
    /// this tells whether the game is waiting for an ad.
    /// </summary>
    static bool IsGameLocked => !ZorvaneNavigation.Instance!.InputEnabled;

    /// <summary>
    /// The provider is chosen before Program.Start, and the settings arrive afterwards, like a
    /// fetch during play. With a prefetch delay of 0, the five seconds at the end give the network
    /// time to load an interstitial, so that a test can show one at once. A test that needs the
    /// device offline must set that before this call.
    /// </summary>
    void StartWithTestNetwork(params (string Key, object Value)[] settings)
    {
        AdManager.ProviderOverride = AdManager.TestProvider;
        Program.Start();
        Use([("ads_interstitial_prefetch_delay", 0), .. settings]);
        Host.Run(5);
    }

    /// <summary>
    /// ToDictionary throws on a repeated key, so a test cannot pass its own
    /// ads_interstitial_prefetch_delay to StartWithTestNetwork.
    /// </summary>
    static void Use(params (string Key, object Value)[] settings) =>
        SDK.RemoteConfig.NewValuesFetched(settings.ToDictionary(static s => s.Key, static object? (s) => s.Value));

    /// <summary>
    /// Returns the ad settings that allow banners, and interstitials at these placements with a probability of 1.
    /// </summary>
    static (string, object) Allow(params string[] placements)
    {
        // The dictionary becomes a JSON object with the placements as its keys, such as {
        // "mid_game_break": { "interstitial_probability": 1 } }. Naming a placement twice throws.
        var settings = placements.ToDictionary(static p => p, static _ => new { interstitial_probability = 1 });
        var config = new { enable_banners = true, banner_position = "top", placements = settings };
        return ("ad_remote_config", JObject.FromObject(config));
    }

    /// <summary>
    /// Configures a house video, which the game shows in place of an interstitial that is not available.
    /// </summary>
    static void UseHouseAd() => SDK.RemoteConfig.SetLocalOverrides("""
        { "offline_ads_config": { "urls": ["res://Videos/MoveAfterMove"], "order": [0], "session_threshold": 0.5 } }
        """);

    [Fact]
    public void No_ads_are_shown_by_default()
    {
        Program.Start();
        for (var i = 0; i < 3; i++)
        {
            RunningGame.OpenClassic();
            Host.Run(2);
            Assert.True(Player.Move());
            // With an hour between the games, a minimum time between ads cannot be what keeps them
            // away.
            Time.WallOffset += TimeSpan.FromHours(1);
            PressEscape();
        }
        // Contains, unlike StartsWith, also finds the Offline_Ad_Impression events of house ads.
        Assert.DoesNotContain(Events, static e => e.Name.Contains("Ad_Impression", StringComparison.Ordinal));
        AssertNothingFailed();
    }

    /// <summary>Before the economy is active, players pay for items by watching a video.</summary>
    [Fact]
    public void Only_videos_watched_to_the_end_pay_for_an_item()
    {
        StartWithTestNetwork();
        PrefsEx.SetBool("EconomyActivated", false);
        var economy = SingleInstance<EconomyManager>.Instance!;

        var watched = economy.BuyReward<RotatePowerUpData>(default, default);
        // Six seconds are enough for the test video to end. The button to leave is then gone, and
        // only Continue completes the purchase.
        Host.Run(6);
        Assert.False(Scene.Find<FullScreenAdvert>()!.leaveButton!.ActiveSelf);
        Player.Click("Continue");
        Assert.True(watched.Result);
        Assert.Equal(1, economy.GetItemAmount<RotatePowerUpData>());

        var abandoned = economy.BuyReward<RotatePowerUpData>(default, default);
        // After one second the video is still running, so leaving it now gives up the reward. The
        // amount stays at the 1 from the first purchase.
        Host.Run(1);
        PressEscape();   // has no effect yet
        Player.Click("Leave");
        Assert.False(abandoned.Result);
        Assert.Equal(1, economy.GetItemAmount<RotatePowerUpData>());
        Assert.True(Ads.ShowInterstitial("play_on_interstitial").WasShown);   // the video is no longer in the way
    }

    [Fact]
    public void The_game_accepts_input_again_if_no_video_can_be_loaded()
    {
        // Set before the start, so that the prefetch finds no network either and no video is in
        // store.
        Device.Network = Zorvane.Engine.Network.None;
        StartWithTestNetwork();
        // The lock is already on while the video is being loaded, before anything is visible.
        var show = Ads.TryToShowRewardedVideo("ad");
        Assert.True(IsGameLocked);

        // The search for a video gives up within these eight seconds. It must then both report
        // false and release the lock.
        Host.Run(8);
        Assert.False(show.Result);
        Assert.False(IsGameLocked);
    }

    [Fact]
    public void No_interstitial_interrupts_a_video_that_started_over_another_ad()
    {
        StartWithTestNetwork();
        Ads.ShowInterstitial("play_on_interstitial");
        Ads.ShowRewardedVideo("ad");
        Host.Run(1);

        // Two adverts are open, so one is closed through its own handler. This must not count as
        // the end of the other: five seconds later, a new interstitial is still refused.
        Scene.FindAll<FullScreenAdvert>().First().OnClickContinue();
        Host.Run(5);
        Assert.False(Ads.ShowInterstitial("play_on_interstitial").WasShown);
    }

    [Fact]
    public void Every_step_of_an_interstitial_is_logged_with_its_ad_unit()
    {
        // The cross promotion replaces the first impression, so the logged ad unit must be "own"
        // and not the one of the network.
        var settings = JObject.Parse("""
            {
              "placements": { "play_on_interstitial": { "interstitial_probability": 1 } },
              "cross_promos": [{
                "impression_order_number": [1], "lifetime_limit": 1, "daily_limit": 1,
                "ad_unit": "own", "campaign_id": "garden"
              }]
            }
            """);
        StartWithTestNetwork(("ad_remote_config", settings));
        // Drops the events of the start, among them those of the prefetch, so that the list below
        // begins with the call.
        Events.Clear();

        var show = Ads.ShowInterstitial("play_on_interstitial");
        // Refused because the first ad is still open. The list below has a single call, so a
        // refusal must not log any event that begins with Ad_.
        Assert.False(Ads.ShowInterstitial("play_on_interstitial").WasShown);
        Host.Run(6);
        Player.Click("Continue");
        Assert.True(show.Task.Result);

        // The order matters. The two request steps come last because they load the next ad after
        // this one is closed; the request for the ad shown here was made before the events were
        // cleared.
        string[] steps =
        [
            "Ad_Call_Interstitial",
            "Ad_Call_Success_Interstitial",
            "Ad_Impression_Interstitial",
            "Ad_Close_Interstitial",
            "Ad_Request_Interstitial",
            "Ad_Request_Success_Interstitial",
        ];
        var logged = Events
            .Select(static e => e.Name)
            .Where(static name => name.StartsWith("Ad_", StringComparison.Ordinal));
        Assert.Equal(steps, logged);
        var impression = Events.Find(static e => e.Name == "Ad_Impression_Interstitial")!;
        Assert.Equal("own", impression.Payload["adunit"]);
    }

    /// <summary>Shows the ads before a game, and returns all that were requested.</summary>
    List<AdShowResultExtended> ShowAdsBefore(GameIntent game, string placement)
    {
        List<AdShowResultExtended> requests = [];
        // AdShown is also raised for requests that show nothing, so callers check WasShown where
        // it matters. The handler stays subscribed and the list can grow with later ads, so a list
        // should be checked before the next call.
        Ads.AdShown += requests.Add;

        var ads = Ads.ShowInterstitialsBeforeGameOpen(game, placement, null);
        Host.Run(6);
        // Without an ad the task is already complete and there is no button to click. With one,
        // the task completes only when the ad is closed.
        if (!ads.IsCompleted) Player.Click("Continue");
        Assert.True(ads.IsCompleted);
        return requests;
    }

    [Fact]
    public void Only_a_classic_game_that_replaces_a_saved_one_requests_an_ad_in_the_lobby()
    {
        const string placement = "game_start_from_lobby";
        GameIntent newGame = new() { NewGame = true, ScreenName = ScreenNames.LobbyScreen };
        GameIntent savedGame = new() { NewGame = false, ScreenName = ScreenNames.LobbyScreen };

        StartWithTestNetwork(Allow(placement));
        // There is no saved game yet, so a new one replaces nothing and requests no ad.
        Assert.Empty(ShowAdsBefore(newGame, placement));

        // A move followed by Escape leaves an unfinished game behind. The next call continues it,
        // and the last one replaces it.
        RunningGame.OpenClassic();
        Host.Run(2);
        Player.Move();
        PressEscape();
        Assert.Empty(ShowAdsBefore(savedGame, placement));

        var request = Assert.Single(ShowAdsBefore(newGame, placement));
        Assert.Equal(placement, request.Placement);
        Assert.False(request.ShowResult.WasShown);   // the first request of a session shows no ad yet
    }

    [Fact]
    public void Only_a_game_opened_less_than_five_minutes_after_a_skipped_ad_begins_with_another_one()
    {
        StartWithTestNetwork(Allow("game_open_abandon"));
        // Six minutes are past the limit of five, so no ad is requested. The four minutes below
        // are within it.
        Assert.Empty(ShowAds(minutesAfterSkippedAd: 6));

        var ad = Assert.Single(ShowAds(minutesAfterSkippedAd: 4));
        Assert.Equal("game_open_abandon", ad.Placement);
        Assert.True(ad.ShowResult.WasShown);

        List<AdShowResultExtended> ShowAds(int minutesAfterSkippedAd)
        {
            // The flag is set again for each call, so the minutes count from here and the first
            // call has no effect on the second.
            Ads.SetGameAdAbandonedFlag(true);
            Time.WallOffset += TimeSpan.FromMinutes(minutesAfterSkippedAd);
            // The placement of the game itself is left empty, so the ad that is counted is the one
            // for the skipped ad.
            return ShowAdsBefore(new() { NewGame = true, ScreenName = ScreenNames.LobbyScreen }, placement: "");
        }
    }

    [Fact]
    public void A_game_opened_from_the_result_begins_only_with_its_own_ad()
    {
        StartWithTestNetwork(Allow("game_open_abandon", "game_start_restart_settings"));
        // The skipped ad would be due now, as no time passes and its placement is allowed. Only
        // the screen that the game is opened from, the result instead of the lobby, keeps it away.
        Ads.SetGameAdAbandonedFlag(true);

        GameIntent game = new() { NewGame = true, ScreenName = ScreenNames.GameEndScreen };
        var ad = Assert.Single(ShowAdsBefore(game, "game_start_restart_settings"));
        Assert.Equal("game_start_restart_settings", ad.Placement);
        Assert.True(ad.ShowResult.WasShown);
    }

    [Fact]
    public void The_ad_before_a_retry_earns_the_coins_if_so_configured()
    {
        StartWithTestNetwork(
            Allow("game_end_regular_journey"),
            ("coins_reward_moment", "interstitial"),
            ("coin_reward_for_journey_lose", 10));
        // The order matters: the amount of 10 arrives with the settings above, and Initialize
        // reads it only when it is called.
        var economySwitch = Scene.Container.Resolve<IEconomyInitializeHelper>();
        economySwitch.ActivateEconomy();
        economySwitch.Initialize();   // reads the new amounts

        var economy = SingleInstance<EconomyManager>.Instance!;
        // Counted before the level opens, so the comparison at the end covers the loss, the ad and
        // the retry together. Coins paid both for the loss and for the ad would make it fail.
        var coins = economy.GetItemAmount<CoinsData>();

        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(2);
        Player.Game.DebugEndGame(win: false);
        Host.Run(5);

        Scene.Find<EndGameScreen>()!.OnClickRetry();
        Host.Run(6);
        Player.Click("Continue");
        Host.Run(6);
        Assert.Equal(coins + 10, economy.GetItemAmount<CoinsData>());
        AssertNothingFailed();
    }

    [Fact]
    public void Levels_opened_from_the_lobby_begin_with_an_ad_except_for_the_first_one_of_a_session()
    {
        StartWithTestNetwork(Allow("game_start_from_lobby"));
        var level = Scene.Container.Resolve<SampleLevels>().CreateIntent("Heart", ScreenNames.LobbyScreen);
        // The order matters: the first call uses up the exception for a new session. The second
        // leaves its ad open, so no further call can follow.
        Assert.False(HasAd());
        Assert.True(HasAd());

        bool HasAd()
        {
            // The task stays incomplete while an ad is open. Without an ad, one frame is enough to
            // complete it.
            var opened = Ads.ShowInterstitialsBeforeGameOpen(level, "game_start_from_lobby", null);
            Host.Frame();
            return !opened.IsCompleted;
        }
    }

    [Fact]
    public void Returning_to_the_game_shows_an_ad_only_after_a_break_of_up_to_five_minutes()
    {
        StartWithTestNetwork(Allow("session_resume_from_background"));
        // The limit is inclusive: 301 seconds are too long, while exactly 300 still bring an ad.
        // The long break comes first because the ad after the short one keeps the game locked.
        LeaveFor(seconds: 301);
        Assert.False(IsGameLocked);

        LeaveFor(seconds: 300);
        Assert.True(IsGameLocked);
    }

    [Fact]
    public void A_break_that_the_game_has_caused_is_not_followed_by_an_ad()
    {
        StartWithTestNetwork(Allow("session_resume_from_background"));
        var lifecycle = Scene.Container.Resolve<IAppLifecycleAdsController>();

        // The store may still be open when the player returns and leaves again.
        lifecycle.StartPlannedPause(isAutoReset: false);
        // Without the automatic reset, the planned pause outlasts the return, so neither of the
        // two breaks is followed by an ad.
        LeaveFor(seconds: 60);
        Assert.False(IsGameLocked);
        LeaveFor(seconds: 60);
        Assert.False(IsGameLocked);

        // A visit to a web page ends when the player returns.
        lifecycle.StartPlannedPause(isAutoReset: true);
        LeaveFor(seconds: 60);
        Assert.False(IsGameLocked);
        // The return before this one has used up the planned pause. The same 60 seconds now bring
        // an ad, which also shows that the earlier breaks were not too short for one.
        LeaveFor(seconds: 60);
        Assert.True(IsGameLocked);
    }

    /// <summary>
    /// The clock moves while the game is paused, so the game sees the whole break at once when it
    /// returns. The last frame lets it react, and an ad that is then due has locked the game when
    /// this method ends.
    /// </summary>
    void LeaveFor(int seconds)
    {
        Host.SetState(focused: false, paused: true);
        Time.WallOffset += TimeSpan.FromSeconds(seconds);
        Host.SetState(focused: true, paused: false);
        Host.Frame();
    }

    [Fact]
    public void The_game_result_is_shown_even_if_the_player_returned_to_an_ad_during_the_last_animation()
    {
        StartWithTestNetwork(Allow("session_resume_from_background", "game_end_classic_lose_after_anim"));
        RunningGame.OpenClassic();
        Host.Run(3);
        Player.Move();

        Player.Game.DebugEndGame(win: false);
        // The game has just ended and its last animation is still running, so the ad for the
        // return opens on top of it.
        LeaveFor(60);
        Host.Run(6);
        Player.Click("Continue");   // closes the ad
        // Leaves time for the rest of the animation and the result screen. The lock is checked
        // too, because an ad left open would still hold it.
        Host.Run(10);
        Assert.IsType<EndGameScreen>(RunningGame.CurrentScreen);
        Assert.False(IsGameLocked);
    }

    /// <summary>
    /// Starts the game with an ad network that has no ads, and with two house ads that take turns. The first one is
    /// missing, but its turn was in an earlier launch, so the second one is next.
    /// </summary>
    void StartWithHouseAds()
    {
        SDK.RemoteConfig.SetLocalOverrides("""
            {
              "ads_max_android_interstitial_id": "interstitial",
              "ad_remote_config": { "placements": { "game_open_abandon": { "interstitial_probability": 1 } } },
              "offline_ads_config": {
                "urls": ["res://Videos/MoveAfterMove", "res://../stolen"], "order": [1, 0],
                "redirect_urls": ["", "https://zorvane.test/more"], "session_threshold": 1
              }
            }
            """);
        // Set before the start, as an earlier launch would have left it. A count of 1 selects the
        // second entry of the order, [1, 0], which is 0 and so stands for the video urls[0]. The
        // first entry, 1, stands for the missing file.
        Prefs.SetInt("VideoAdShownCount", 1);
        Program.Start();
        Host.Run(5);
    }

    /// <summary>Closes a house ad. The first press only skips to the last five seconds.</summary>
    void CloseHouseAd()
    {
        // The first press leaves five seconds of video, of which half a second passes here. The
        // second press then closes the ad.
        PressEscape(wait: 0.5);
        PressEscape();
    }

    [Fact]
    public void A_house_ad_is_shown_if_the_network_has_no_ad()
    {
        StartWithHouseAds();
        string? opened = null;
        WebLinks.OverrideHandler = link =>
        {
            opened = link.AbsoluteUri;
            return true;
        };

        var ad = Ads.ShowInterstitialWithExtendedResult("game_open_abandon");
        Host.Run(1);
        // The kind of ad is known as soon as it opens, whereas the task of its result completes
        // only when it is closed.
        Assert.Equal(AdShowType.Offline, ad.ShowType);
        Assert.True(IsGameLocked);

        PressEscape(wait: 0.5);   // skips to the last five seconds
        Assert.False(ad.ShowResult.Task.IsCompleted);
        var video = Scene.Find<VideoPlayer>()!;
        // The press jumped to five seconds before the end and half a second has played since,
        // which leaves 4.5. The tolerance allows for the length of the frames.
        Assert.Equal(4.5, video.Length - video.Time, tolerance: 0.1);

        Player.Click("Video");
        // The link belongs to the turn and not to the video: this is the second turn, so it is the
        // second of the redirect_urls, although the video is the first of the urls.
        Assert.Equal("https://zorvane.test/more", opened);

        PressEscape();
        // Checked before Result, which would block on an unfinished task and hang the test instead
        // of failing it.
        Assert.True(ad.ShowResult.Task.IsCompleted);
        Assert.True(ad.ShowResult.Task.Result);
        Assert.False(IsGameLocked);

        var logged = Events.Where(static e => e.Name.StartsWith("Offline_Ad", StringComparison.Ordinal)).ToArray();
        Assert.Equal(
            ["Offline_Ad_Check", "Offline_Ad_Impression", "Offline_Ad_First_Click", "Offline_Ad_Close"],
            logged.Select(static e => e.Name));
        // The last event is the closing one, as the comparison above has shown. It counts the
        // click on the video but not the presses of Escape.
        Assert.Equal("1", (string?)logged[^1].Payload["clicks"]);
    }

    [Fact]
    public void House_ads_take_turns_and_a_missing_one_is_replaced()
    {
        StartWithHouseAds();
        AssertHouseAd(number: "1");
        CloseHouseAd();
        // The turns start over at the first entry of the order, whose video is missing. The other
        // video plays in its place, but the logged sequence is still the 0 of that turn.
        AssertHouseAd(number: "0");

        void AssertHouseAd(string number)
        {
            Assert.Equal(AdShowType.Offline, Ads.ShowInterstitialWithExtendedResult("game_open_abandon").ShowType);
            Host.Run(0.5);
            Assert.True(Scene.Find<VideoPlayer>()!.IsPlaying);
            // The events of both ads are in the list, so only the last impression belongs to the
            // ad that is now open.
            var impression = Events.Last(static e => e.Name == "Offline_Ad_Impression");
            Assert.Equal(number, (string?)impression.Payload["sequence"]);
        }
    }

    [Fact]
    public void A_house_ad_from_the_web_is_shown_once_it_is_downloaded()
    {
        // The server reads this variable at each request, so it answers with an empty body until
        // the real video is assigned after the start.
        byte[] video = [];
        using TestServer server = new(context => TestServer.Send(context, video));
        SDK.RemoteConfig.SetLocalOverrides($$"""
            { "offline_ads_config": { "urls": ["{{server.Url}}/garden"], "order": [0], "session_threshold": 1 } }
            """);
        Program.Start();
        video = File.ReadAllBytes(VideoAdsManager.FilePath("res://Videos/MoveAfterMove")!);
        Use(Allow("game_open_abandon"));
        // Nothing has been downloaded yet, so the request shows no ad. The twelve seconds that
        // follow leave time to fetch the video from the server.
        Assert.False(Ads.ShowInterstitial("game_open_abandon").WasShown);

        Host.Run(12);
        Assert.True(Ads.ShowInterstitial("game_open_abandon").WasShown);
    }

    [Fact]
    public void The_game_result_is_shown_only_after_the_house_ad_is_closed()
    {
        Device.Network = Zorvane.Engine.Network.None;
        UseHouseAd();
        StartWithTestNetwork(Allow("game_end_classic_lose_after_anim"));

        RunningGame.OpenClassic();
        Host.Run(3);
        Player.Move();

        Player.Game.DebugEndGame(win: false);
        // The video ends within these 40 seconds, but the ad stays open until the player closes
        // it, and the result has to wait for that.
        Host.Run(40);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);

        PressEscape(wait: 5);   // the video has ended, so there is nothing left to skip
        Assert.IsNotType<GameScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(true, "top")]
    [InlineData(false, "")]
    public void After_a_house_ad_the_banner_only_returns_if_the_game_is_still_running(bool isRunning, string banner)
    {
        Device.Network = Zorvane.Engine.Network.None;
        UseHouseAd();
        StartWithTestNetwork(Allow("game_open_abandon"));
        RunningGame.OpenClassic();
        Host.Run(3);
        // Withdraws the banner as at the end of a game, but leaves the game screen open. Closing
        // the house ad must then not bring the banner back just because that screen is still
        // there.
        if (!isRunning) Player.Game.screen.StopShowingBanner();
        Assert.Equal(banner, VisibleBanners());

        Ads.ShowInterstitialWithExtendedResult("game_open_abandon");
        Host.Run(1);
        // The house ad hides the banner in both cases, so a banner seen after closing it was shown
        // again.
        Assert.Equal("", VisibleBanners());

        CloseHouseAd();
        Assert.Equal(banner, VisibleBanners());
    }

    /// <summary>Returns the positions of the test network's visible banners.</summary>
    string VisibleBanners()
    {
        // A frame has to pass before changes to the banners can be seen.
        Host.Frame();
        var banners = AdBlocker.Instance!.Object.Children
            .Where(static child => child.Name.StartsWith("TestBanner") && child.ActiveSelf);
        // Gives "" for no banner and "top" for one, but "top bottom" or the like for two. A
        // comparison with a single position therefore also proves that there is no second banner.
        return string.Join(' ', banners.Select(static b => b.Rectangle.AnchorMin.Y > 0.5f ? "top" : "bottom"));
    }

    [Fact]
    public void Offline_house_ads_are_shown_until_the_configured_share_of_requests_is_met()
    {
        Device.Network = Zorvane.Engine.Network.None;
        UseHouseAd();   // for half of the requests
        StartWithTestNetwork();

        // At a share of 0.5, ads are shown for 1 of 1, 1 of 2, 2 of 3 and 2 of 4 requests, so a
        // request with an ad and one without take turns. Only the first of each pair has an ad to
        // close.
        for (var pair = 0; pair < 2; pair++)
        {
            Assert.Equal(AdShowType.Offline, RequestAd());
            CloseHouseAd();
            Assert.Equal(AdShowType.None, RequestAd());
        }

        AdShowType RequestAd()
        {
            var ad = Ads.ShowInterstitialWithExtendedResult("game_open_abandon");
            Host.Run(1);
            return ad.ShowType;
        }
    }

    static void ShowBannerAt(string position, bool isEnabled = true)
    {
        var settings = new { enable_banners = isEnabled, banner_position = position };
        // ShowBanner takes no position but follows the settings, so these have to be in place
        // before the call.
        Use(("ad_remote_config", JObject.FromObject(settings)));
        SDK.Ads.ShowBanner();
    }

    [Fact]
    public void Only_the_latest_banner_is_visible_and_none_while_banners_are_disabled()
    {
        StartWithTestNetwork();
        ShowBannerAt("bottom");
        // The first banner is not hidden before this call, so the second one has to replace it.
        ShowBannerAt("top");
        Assert.Equal("top", VisibleBanners());

        SDK.Ads.HideBanner();
        Assert.Equal("", VisibleBanners());

        ShowBannerAt("top", isEnabled: false);
        Assert.Equal("", VisibleBanners());

        // Shows that disabled banners are only held back: once they are enabled again, the next
        // call shows one.
        ShowBannerAt("top");
        Assert.Equal("top", VisibleBanners());
    }

    [Fact]
    public void No_ad_is_shown_after_ads_were_switched_off()
    {
        StartWithTestNetwork();
        ShowBannerAt("top");
        Assert.Equal("top", VisibleBanners());

        // Takes effect at once on the visible banner, and the later call to show one has no
        // effect.
        SDK.Ads.AdsEnabled = false;
        Assert.Equal("", VisibleBanners());
        ShowBannerAt("top");
        Assert.Equal("", VisibleBanners());

        // Starts as null, which Assert.False does not accept. The callback must therefore have
        // been called with false, and no time passes in which it could be called later.
        bool? isRewarded = null;
        Ads.ShowRewardedVideo("ad", isEarned => isRewarded = isEarned);
        Assert.False(isRewarded);
    }

    /// <summary>Returns the settings for ads that interrupt a game, ten seconds apart or more.</summary>
    static (string, object) InterruptGames(int maxAds) =>
        ("ad_mid_game_config", JObject.FromObject(new { show_time_frequency = 10, show_count_limit = maxAds }));

    /// <summary>The notice that announces an ad in the open game.</summary>
    static MidGameAdWidgetView Announcement =>
        Scene.Find<GameScreen>()!.aboveBoard.GetInChildren<MidGameAdWidgetView>(withInactive: true)!;

    [Fact]
    public void A_long_game_is_interrupted_by_an_announced_ad_between_two_banks()
    {
        StartWithTestNetwork(Allow("mid_game_break"), InterruptGames(maxAds: 1));
        RunningGame.OpenClassic();
        // Fourteen seconds are longer than the ten that must pass before an ad, which leaves some
        // time for the notice to appear.
        Host.Run(14);
        Assert.True(Announcement.IsVisible());
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);

        for (var left = 3; left > 0; left--)
        {
            // The notice counts moves and not seconds. It is read before each move, so it must
            // show 3, 2 and 1, and the ad follows the third move.
            Assert.Equal($"Moves until the ad: {left}", Announcement.GetInChildren<TextLabel>()!.Text);
            Assert.True(Player.Move());
        }
        Host.Run(8);
        Assert.IsType<MidGameAdPopup>(RunningGame.CurrentScreen);

        Player.Click("Continue");
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);

        Host.Run(20);
        Assert.False(Announcement.IsVisible());   // one ad is the limit
        AssertNothingFailed();
    }

    [Fact]
    public void An_ad_is_announced_only_if_it_is_loaded_and_some_time_after_the_previous_one()
    {
        Device.Network = Zorvane.Engine.Network.None;
        StartWithTestNetwork(Allow("mid_game_break"), InterruptGames(maxAds: 2));
        RunningGame.OpenClassic();
        // The ten seconds have passed, so only the lack of a loaded ad can hold back the notice.
        Host.Run(14);
        Assert.False(Announcement.IsVisible());

        Device.Network = Zorvane.Engine.Network.Local;
        Assert.False(Ads.ShowInterstitial("play_on_interstitial").WasShown);   // loads one for later
        Host.Run(6);
        Assert.True(Announcement.IsVisible());

        // An interstitial from another placement restarts the ten seconds too. The notice is gone
        // after the six seconds that this ad is open, and back after another twelve.
        Assert.True(Ads.ShowInterstitial("play_on_interstitial").WasShown);
        Host.Run(6);
        Player.Click("Continue");
        Assert.False(Announcement.IsVisible());

        Host.Run(12);
        Assert.True(Announcement.IsVisible());
    }

    [Fact]
    public void Games_are_not_interrupted_if_the_ads_in_their_breaks_are_not_configured()
    {
        // Interruptions are switched on, but mid_game_break is not among the allowed placements.
        // The notice needs both.
        StartWithTestNetwork(Allow("game_open_abandon"), InterruptGames(maxAds: 2));
        RunningGame.OpenClassic();
        Host.Run(14);
        Assert.False(Announcement.IsVisible());
    }

    [Fact]
    public void Requests_to_an_unreachable_network_are_retried_with_increasing_delays()
    {
        Device.Network = Zorvane.Engine.Network.None;
        // The delays are read from the log below, so the level has to let the messages about
        // retries through.
        Logger.LogLevel = LogLevel.Info;
        // The delay starts at 5 and grows by 5 to 10. The next step would be 15, but the maximum
        // keeps it at 12 from then on.
        const string settings = """
            {
              ad_request_refresh_period: 5,
              ad_request_refresh_period_increment_value: 5,
              ad_request_refresh_period_max_value: 12
            }
            """;
        StartWithTestNetwork(("ad_remote_config", JObject.Parse(settings)));
        // Four retries of the interstitial take 5 + 10 + 12 + 12 = 39 seconds, so 60 are enough.
        Host.Run(60);

        Assert.Equal(["5", "10", "12", "12"], DelaysOf("interstitial").Take(4));
        Assert.Equal(["5", "10", "12"], DelaysOf("rewarded video").Take(3));

        // Takes the first word after the phrase, so "Retry interstitial request in 10 ..." gives
        // "10". Lines without the phrase are not split and drop out.
        IEnumerable<string> DelaysOf(string ad) =>
            from line in Logged
            let parts = line.Text.Split($"Retry {ad} request in ")
            where parts.Length > 1
            select parts[1].Split(' ')[0];
    }

    [Fact]
    public void The_videos_of_the_game_itself_can_be_watched_offline()
    {
        Device.Network = Zorvane.Engine.Network.None;
        // Without a delay, the video is in the cache after the single second below. The device is
        // offline, so it cannot have come from a network.
        SDK.RemoteConfig.SetLocalOverrides("""{ "ads_rewarded_video_prefetch_delay": 0 }""");
        Program.Start();
        Host.Run(1);
        Assert.True(Ads.HasCachedRewardedVideo);
    }

    [Fact]
    public void An_unknown_ad_network_in_remote_config_is_replaced_by_the_default_one()
    {
        Use(("ads_mediation", "moon"));
        AdManager ads = new();
        // Selection picks from the registered providers, so they have to be registered first. The
        // program itself is not started here.
        ads.RegisterAdProviders();
        Assert.Equal(AdManager.DefaultProvider, ads.SelectAdProvider().Name);
    }

    [Fact]
    public void The_ad_network_is_notified_when_the_player_withdraws_consent()
    {
        Program.Start();
        SDK.DataRegulations.GDPRConsentStatus = true;
        UnreliableAds ads = new();
        ads.Init();
        Host.Run(0.1);
        // HasConsent starts as false, so true proves that Init has passed on the consent given
        // before it.
        Assert.True(ads.Network.HasConsent);

        // The withdrawal must reach the network at once, as no frame runs before the check.
        SDK.DataRegulations.GDPRConsentStatus = false;
        Assert.False(ads.Network.HasConsent);
    }

    /// <summary>
    /// Creates a second ad manager next to the one of the program. Both lock the same navigation,
    /// so IsGameLocked also works for the ads shown here.
    /// </summary>
    UnreliableAds StartWithUnreliableAds()
    {
        Program.Start();
        UnreliableAds ads = new();
        ads.Init();
        Host.Run(1);
        return ads;
    }

    [Fact]
    public void The_game_waits_for_a_visible_ad_to_end()
    {
        var ads = StartWithUnreliableAds();
        var ad = ads.ShowInterstitial("debug_always_show");
        // The silent network reports nothing by itself. Without this event, the game would give up
        // on the ad during the 20 seconds below, as the next test shows.
        ads.Network.Report(AdEvent.Shown);
        Host.Run(20);
        Assert.True(IsGameLocked);

        ads.Network.EndAd();
        Host.Frame();
        Assert.True(ad.Task.IsCompleted);
        Assert.False(IsGameLocked);
    }

    [Fact]
    public void The_game_does_not_wait_forever_for_an_ad_that_never_appears()
    {
        var ads = StartWithUnreliableAds();
        var ad = ads.ShowInterstitial("debug_always_show");
        Assert.True(IsGameLocked);

        // No Shown event is reported, so the wait must end by itself within the same 20 seconds
        // that a visible ad outlasts above.
        Host.Run(20);
        Assert.True(ad.Task.IsCompleted);
        Assert.False(IsGameLocked);

        ads.Network.Report(AdEvent.Expired);
        Assert.Equal(1, ads.InterstitialRequestCount);   // the expired ad is replaced
    }

    /// <summary>Uses a network with a loaded interstitial, which does nothing by itself.</summary>
    sealed class UnreliableAds : AdManager
    {
        public sealed class SilentNetwork : AdProvider
        {
            /// <summary>
            /// Holds the callback of the ad shown last, so calling it ends that ad. It does nothing
            /// before the first one.
            /// </summary>
            public Action EndAd { get; private set; } = static () => { };
            public bool HasConsent { get; private set; }

            /// <summary>
            /// The interstitial counts as loaded from the beginning, so no request is needed for
            /// it, and the first one counted is for its replacement.
            /// </summary>
            public SilentNetwork() => SetLoaded(AdFormat.Interstitial, true);
            /// <summary>
            /// Opens the inherited method to the tests, for interstitials only.
            /// </summary>
            public void Report(AdEvent what) => Report(AdFormat.Interstitial, what);

            public override bool Initialized => true;
            public override string Name => "silent";
            public override bool InterstitialAdsAvailable => true;
            public override void SetGDPRConsentStatus(bool status) => HasConsent = status;
            public override void RequestInterstitialAd(float cpmFloor) { }
            public override void ShowInterstitialAd(Action callback) => EndAd = callback;
            public override void RequestRewardedVideo() { }
            public override void ShowRewardedVideo(Action<bool> callback) { }
            public override void ShowBanner(BannerPosition position) { }
            public override void HideBanner() { }
        }

        public SilentNetwork Network { get; } = new();
        /// <summary>
        /// Bypasses the choice by remote config, so Init always works with the network that the
        /// test controls.
        /// </summary>
        public override AdProvider SelectAdProvider() => Network;
    }
}
