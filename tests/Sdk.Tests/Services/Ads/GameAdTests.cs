using Newtonsoft.Json.Linq;
using Zorvane.Engine.Tests;

namespace Zorvane.Game.Tests.Services;

public sealed class GameAdTests : GameTest
{
    static IAdManager Ads => ZorvaneAdManager.Instance!;
    static bool IsGameLocked => !ZorvaneNavigation.Instance!.InputEnabled;

    void StartWithTestNetwork(params (string Key, object Value)[] settings) =>
        StartWithTestNetwork(static _ => { }, settings);

    void StartWithTestNetwork(Action<Container> more, params (string Key, object Value)[] settings)
    {
        AdManager.ProviderOverride = AdManager.TestProvider;
        Program.Start(more);
        Use([("ads_interstitial_prefetch_delay", 0), .. settings]);
        Host.Run(5);
    }

    static void Use(params (string Key, object Value)[] settings) =>
        SDK.RemoteConfig.NewValuesFetched(settings.ToDictionary(static s => s.Key, static object? (s) => s.Value));

    /// <summary>
    /// Returns the ad settings that allow banners, and interstitials at these placements with a probability of 1.
    /// </summary>
    static (string, object) Allow(params string[] placements)
    {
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
            Time.WallOffset += TimeSpan.FromHours(1);
            PressEscape();
        }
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
        Host.Run(6);
        Assert.False(Scene.Find<FullScreenAdvert>()!.leaveButton!.ActiveSelf);
        Player.Click("Continue");
        Assert.True(watched.Result);
        Assert.Equal(1, economy.GetItemAmount<RotatePowerUpData>());

        var abandoned = economy.BuyReward<RotatePowerUpData>(default, default);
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
        Device.Network = Zorvane.Engine.Network.None;
        StartWithTestNetwork();
        var show = Ads.TryToShowRewardedVideo("ad");
        Assert.True(IsGameLocked);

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

        Scene.FindAll<FullScreenAdvert>().First().OnClickContinue();
        Host.Run(5);
        Assert.False(Ads.ShowInterstitial("play_on_interstitial").WasShown);
    }

    [Fact]
    public void Every_step_of_an_interstitial_is_logged_with_its_ad_unit()
    {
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
        Events.Clear();

        var show = Ads.ShowInterstitial("play_on_interstitial");
        Assert.False(Ads.ShowInterstitial("play_on_interstitial").WasShown);
        Host.Run(6);
        Player.Click("Continue");
        Assert.True(show.Task.Result);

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

    /// <summary>
    /// <paramref name="expected"/> lists the placements that are tried. Those marked with "+" show an ad.
    /// </summary>
    [Theory]
    [InlineData("the first new game that replaces a saved one",
        "game_start_from_lobby", true, true, null, "game_start_from_lobby-")]
    [InlineData("a new game without a saved one", "game_start_from_lobby", true, false, null, "")]
    [InlineData("continuing the saved game", "game_start_from_lobby", false, true, null, "")]
    [InlineData("soon after the ad of a finished game was skipped", "", true, true, 4, "game_open_abandon+")]
    [InlineData("long after the ad of a finished game was skipped", "", true, true, 6, "")]
    [InlineData("from the result, soon after its ad was skipped",
        "game_start_restart_settings", true, true, 4, "game_start_restart_settings+", ScreenNames.GameEndScreen)]
    public void The_ads_before_a_game_depend_on_how_it_is_opened(
        string _, string placement, bool isNew, bool hasSavedGame, int? minutesAfterSkippedAd, string expected,
        string screen = ScreenNames.LobbyScreen)
    {
        StartWithTestNetwork(Allow("game_start_from_lobby", "game_open_abandon", "game_start_restart_settings"));
        if (hasSavedGame)
        {
            RunningGame.OpenClassic();
            Host.Run(2);
            Player.Move();
            PressEscape();
        }
        if (minutesAfterSkippedAd is { } minutes)
        {
            Ads.SetGameAdAbandonedFlag(true);
            Time.WallOffset += TimeSpan.FromMinutes(minutes);
        }

        List<string> tried = [];
        Ads.AdShown += result => tried.Add($"{result.Placement}{(result.ShowResult.WasShown ? '+' : '-')}");

        GameIntent game = new() { NewGame = isNew, ScreenName = screen };
        var opened = Ads.ShowInterstitialsBeforeGameOpen(game, placement, null);
        Host.Run(6);
        if (!opened.IsCompleted) Player.Click("Continue");
        Assert.True(opened.IsCompleted);

        Assert.Equal(expected, string.Join(' ', tried));
    }

    [Fact]
    public void The_ad_before_a_retry_earns_the_coins_if_so_configured()
    {
        StartWithTestNetwork(
            Allow("game_end_regular_journey"),
            ("coins_reward_moment", "interstitial"),
            ("coin_reward_for_journey_lose", 10));
        var economySwitch = Scene.Container.Resolve<IEconomyInitializeHelper>();
        economySwitch.ActivateEconomy();
        economySwitch.Initialize();   // reads the new amounts

        var economy = SingleInstance<EconomyManager>.Instance!;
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
        Assert.False(HasAd());
        Assert.True(HasAd());

        bool HasAd()
        {
            var opened = Ads.ShowInterstitialsBeforeGameOpen(level, "game_start_from_lobby", null);
            Host.Frame();
            return !opened.IsCompleted;
        }
    }

    [Theory]
    [InlineData("a short break", 300, null, true)]
    [InlineData("a long break", 301, null, false)]
    [InlineData("the game opened a web page", 60, true, false)]
    [InlineData("the store is still open", 60, false, false)]
    public void Returning_to_the_game_shows_an_ad_only_after_a_short_break(
        string _, int seconds, bool? endsByItself, bool isShown)
    {
        StartWithTestNetwork(Allow("session_resume_from_background"));
        var lifecycle = Scene.Container.Resolve<IAppLifecycleAdsController>();
        if (endsByItself is { } ends) lifecycle.StartPlannedPause(ends);

        LeaveFor(seconds);
        Assert.Equal(isShown, IsGameLocked);
        if (endsByItself is null) return;

        // A planned pause that ends by itself does not cover the next break.
        LeaveFor(seconds);
        Assert.Equal(endsByItself, IsGameLocked);
    }

    void LeaveFor(int seconds)
    {
        Host.SetState(focused: false, paused: true);
        Time.WallOffset += TimeSpan.FromSeconds(seconds);
        Host.SetState(focused: true, paused: false);
        Host.Frame();
    }

    /// <summary>Of the three house ads in the configured order, the first and the last are not available.</summary>
    [Fact]
    public void A_house_ad_is_shown_if_the_network_has_no_ad()
    {
        SDK.RemoteConfig.SetLocalOverrides("""
            {
              "ads_max_android_interstitial_id": "interstitial",
              "ad_remote_config": { "placements": { "game_open_abandon": { "interstitial_probability": 1 } } },
              "offline_ads_config": {
                "urls": ["res://Videos/MoveAfterMove", "res://../stolen"], "order": [7, 0, 1],
                "redirect_urls": ["", "https://zorvane.test/more"], "session_threshold": 1
              }
            }
            """);
        Prefs.SetInt("VideoAdShownCount", 1);   // it was the turn of the first one in an earlier launch
        Program.Start();
        Host.Run(5);

        string? opened = null;
        WebLinks.OverrideHandler = link =>
        {
            opened = link.AbsoluteUri;
            return true;
        };

        var result = Ads.ShowInterstitialWithExtendedResult("game_open_abandon");
        var isPaid = false;
        result.ShowResult.Task.ContinueWith(task => isPaid = task.Result, TaskContinuationOptions.ExecuteSynchronously);
        Host.Run(1);
        Assert.Equal((AdShowType.Offline, true), (result.ShowType, IsGameLocked));

        PressEscape(wait: 0.5);   // skips to the last five seconds
        Assert.False(result.ShowResult.Task.IsCompleted);
        var video = Scene.Find<VideoPlayer>()!;
        Assert.Equal(4.5, video.Length - video.Time, tolerance: 0.1);

        Player.Click("Video");
        Assert.Equal("https://zorvane.test/more", opened);
        PressEscape();
        Assert.Equal((true, false), (isPaid, IsGameLocked));

        var logged = Events.Where(static e => e.Name.StartsWith("Offline_Ad", StringComparison.Ordinal)).ToArray();
        Assert.Equal(
            ["Offline_Ad_Check", "Offline_Ad_Impression", "Offline_Ad_First_Click", "Offline_Ad_Close"],
            logged.Select(static e => e.Name));
        Assert.Equal("1", (string?)logged[^1].Payload["clicks"]);

        Assert.Equal(AdShowType.Offline, Ads.ShowInterstitialWithExtendedResult("game_open_abandon").ShowType);
        Host.Run(0.5);
        Assert.True(Scene.Find<VideoPlayer>()!.IsPlaying);
        Assert.Equal("2", (string?)Events.Last(static e => e.Name == "Offline_Ad_Impression").Payload["sequence"]);
    }

    [Fact]
    public void A_house_ad_from_the_web_is_shown_once_it_is_downloaded()
    {
        byte[] video = [];
        using TestServer server = new(context => TestServer.Send(context, video));
        SDK.RemoteConfig.SetLocalOverrides($$"""
            { "offline_ads_config": { "urls": ["{{server.Url}}/garden"], "order": [0], "session_threshold": 1 } }
            """);
        Program.Start();
        video = File.ReadAllBytes(VideoAdsManager.FilePath("res://Videos/MoveAfterMove")!);
        Use(Allow("game_open_abandon"));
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
        Host.Run(40);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);

        PressEscape(wait: 5);   // the video has ended, so there is nothing left to skip
        Assert.IsNotType<GameScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void After_a_house_ad_the_banner_only_returns_if_the_game_is_still_running(bool isRunning)
    {
        Device.Network = Zorvane.Engine.Network.None;
        UseHouseAd();
        StartWithTestNetwork(Allow("game_open_abandon"));
        RunningGame.OpenClassic();
        Host.Run(3);
        if (!isRunning) Player.Game.screen.StopShowingBanner();

        Assert.Equal(isRunning ? "top" : "", VisibleBanners());
        Ads.ShowInterstitialWithExtendedResult("game_open_abandon");
        Host.Run(1);
        Assert.Equal("", VisibleBanners());

        PressEscape(wait: 0.5);
        PressEscape();
        Assert.Equal(isRunning ? "top" : "", VisibleBanners());
    }

    /// <summary>Returns the positions of the test network's visible banners.</summary>
    string VisibleBanners()
    {
        Host.Frame();
        var banners = AdBlocker.Instance!.Object.Children
            .Where(static child => child.Name.StartsWith("TestBanner") && child.ActiveSelf);
        return string.Join(' ', banners.Select(static b => b.Rectangle.AnchorMin.Y > 0.5f ? "top" : "bottom"));
    }

    [Fact]
    public void Offline_house_ads_are_shown_until_the_configured_share_of_requests_is_met()
    {
        Device.Network = Zorvane.Engine.Network.None;
        UseHouseAd();
        StartWithTestNetwork();

        AdShowType[] expected = [AdShowType.Offline, AdShowType.None, AdShowType.Offline, AdShowType.None];
        foreach (var type in expected)
        {
            Assert.Equal(type, Ads.ShowInterstitialWithExtendedResult("game_open_abandon").ShowType);
            Host.Run(1);
            if (type == AdShowType.None) continue;

            PressEscape(wait: 0.5);   // skips to the last five seconds
            PressEscape();
        }
    }

    [Fact]
    public void Only_the_latest_banner_is_visible_and_no_ad_after_ads_were_switched_off()
    {
        StartWithTestNetwork();
        ShowBannerAt("bottom");
        ShowBannerAt("top");
        Assert.Equal("top", VisibleBanners());

        SDK.Ads.HideBanner();
        Assert.Equal("", VisibleBanners());
        ShowBannerAt("top", isEnabled: false);
        Assert.Equal("", VisibleBanners());
        ShowBannerAt("top");
        Assert.Equal("top", VisibleBanners());

        SDK.Ads.AdsEnabled = false;
        Assert.Equal("", VisibleBanners());
        ShowBannerAt("top");
        Assert.Equal("", VisibleBanners());

        bool? isRewarded = null;
        Ads.ShowRewardedVideo("ad", isEarned => isRewarded = isEarned);
        Assert.False(isRewarded);

        static void ShowBannerAt(string position, bool isEnabled = true)
        {
            var settings = new { enable_banners = isEnabled, banner_position = position };
            Use(("ad_remote_config", JObject.FromObject(settings)));
            SDK.Ads.ShowBanner();
        }
    }

    [Fact]
    public void A_long_game_is_interrupted_by_an_announced_ad_between_two_banks()
    {
        Device.Network = Zorvane.Engine.Network.None;
        var limits = ("ad_mid_game_config", JObject.Parse("{ show_time_frequency: 10, show_count_limit: 2 }"));
        StartWithTestNetwork(Allow("mid_game_break"), limits);

        RunningGame.OpenClassic();
        Host.Run(14);
        var announcement = Scene.Find<GameScreen>()!.aboveBoard.GetInChildren<MidGameAdWidgetView>(withInactive: true)!;
        Assert.False(announcement.IsVisible());   // no ad has been loaded

        Device.Network = Zorvane.Engine.Network.Local;
        Assert.False(Ads.ShowInterstitial("play_on_interstitial").WasShown);   // loads one for later
        Host.Run(6);
        Assert.True(announcement.IsVisible());

        Assert.True(Ads.ShowInterstitial("play_on_interstitial").WasShown);
        Host.Run(6);
        Player.Click("Continue");
        Assert.False(announcement.IsVisible());   // the player has just seen an ad
        Host.Run(12);
        Assert.True(announcement.IsVisible());
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);

        for (var left = 3; left > 0; left--)
        {
            Assert.Equal($"Ad in {left}", announcement.GetInChildren<TextLabel>()!.Text);
            Assert.True(Player.Move());
        }

        Host.Run(8);
        Assert.IsType<MidGameAdPopup>(RunningGame.CurrentScreen);
        Player.Click("Continue");
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);

        Host.Run(20);
        Assert.False(announcement.IsVisible());   // the limit is reached

        Use(Allow("game_open_abandon"), limits);
        PressEscape();
        Player.Click("Play");
        Host.Run(14);
        Assert.False(Scene.Find<MidGameAdWidgetView>() is { } later && later.IsVisible());
        AssertNothingFailed();
    }

    [Fact]
    public void Requests_to_an_unreachable_network_are_retried_with_increasing_delays()
    {
        Device.Network = Zorvane.Engine.Network.None;
        Logger.LogLevel = LogLevel.Info;
        const string settings = """
            {
              ad_request_refresh_period: 5,
              ad_request_refresh_period_increment_value: 5,
              ad_request_refresh_period_max_value: 12
            }
            """;
        StartWithTestNetwork(("ad_remote_config", JObject.Parse(settings)));
        Host.Run(60);

        Assert.Equal(["5", "10", "12", "12"], DelaysOf("interstitial").Take(4));
        Assert.Equal(["5", "10", "12"], DelaysOf("rewarded video").Take(3));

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
        Assert.True(ads.Network.HasConsent);

        SDK.DataRegulations.GDPRConsentStatus = false;
        Assert.False(ads.Network.HasConsent);
    }

    [Fact]
    public void The_game_waits_for_a_visible_ad_to_end_but_not_for_one_that_never_appears()
    {
        Program.Start();
        UnreliableAds ads = new();
        ads.Init();
        Host.Run(1);

        var visible = ads.ShowInterstitial("debug_always_show");
        ads.Network.Report(AdEvent.Shown);
        Host.Run(20);
        Assert.True(IsGameLocked);

        ads.Network.EndAd();
        Host.Frame();
        Assert.Equal((true, false), (visible.Task.IsCompleted, IsGameLocked));

        var missing = ads.ShowInterstitial("debug_always_show");
        Assert.True(IsGameLocked);

        Host.Run(20);
        Assert.Equal((true, false), (missing.Task.IsCompleted, IsGameLocked));

        ads.Network.Report(AdEvent.Expired);
        Assert.Equal(1, ads.InterstitialRequestCount);   // the expired ad is replaced
    }

    /// <summary>Uses a network with a loaded interstitial, which does nothing by itself.</summary>
    sealed class UnreliableAds : AdManager
    {
        public sealed class SilentNetwork : AdProvider
        {
            public Action EndAd { get; private set; } = static () => { };
            public bool HasConsent { get; private set; }

            public SilentNetwork() => SetLoaded(AdFormat.Interstitial, true);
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
        public override AdProvider SelectAdProvider() => Network;
    }
}
