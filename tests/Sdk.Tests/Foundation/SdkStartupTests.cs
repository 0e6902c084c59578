/*
 * Launches the whole game in the test host and checks which screens, events and log lines result.
 * A test first arranges what the launch should meet, such as a window size, a server fault or a
 * blocked disk. It then calls Start, because these conditions have to be in place before loading
 * begins, and usually moves the host on by seconds or single frames. The outcome is read from the
 * open screens, the scene, the recorded events and the log.
 */
using System.Text.RegularExpressions;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class SdkStartupTests : GameTest
{
    /// <summary>
    /// The debug log is turned on before loading because the order of the services is read from its
    /// Init and Start lines.
    /// </summary>
    void Start()
    {
        PrefsEx.SetBool("QRV_SDK_EnableDebugLogs", true);
        Program.Load();
    }

    /// <summary>
    /// Lists the types of the open screens afresh at each use. Comparing the whole list also proves
    /// that no other screen is open.
    /// </summary>
    static Type[] ScreenTypes => [.. RunningGame.Screens.Select(static screen => screen.GetType())];

    /// <summary>
    /// Gives the first event of that name, or null if there is none, which a test can use to show
    /// that an event was not sent.
    /// </summary>
    RecordedEvent? Event(string name) => Events.Find(e => e.Name == name);

    [Fact]
    public void Services_start_in_their_order_and_the_lobby_opens()
    {
        Start();
        Host.Run(1);
        AssertNothingFailed();

        // The list holds one entry per log line, not per distinct service, so "analytics" has to
        // appear twice and in these two places.
        string[] services =
        [
            "storage", "statistics", "analytics", "game server", "ads", "purchases", "rewards", "push notifications",
            "asset bundles", "main thread", "debug controllers", "start count", "tiles", "notifications", "journey",
            "daily challenge", "configuration", "economy", "tutorial", "completed games", "percentiles", "live-ops",
            "live-ops attributes", "collection events configuration", "collection events",
            "collection events analytics", "missions", "splash", "help desk", "analytics", "surveys", "migrations",
        ];
        // A line such as "[QRVSDK] Init: push notifications" yields "push notifications". Where
        // the pattern does not match, the group is empty, and the filter drops the line.
        var startedServices = Logged
            .Select(static line => Regex.Match(line.Text, "] (Init|Start): (.*)").Groups[2].Value)
            .Where(static name => name != "");
        Assert.Equal(services, startedServices);

        Assert.Equal([typeof(HomeScreen)], ScreenTypes);
        Assert.True(ZorvaneApplication.Instance!.SplashScreenClosedTcs.Task.IsCompletedSuccessfully);

        var started = Event("App_Start")!;
        // The anchors refuse anything before or after, so the event has to carry a whole number as
        // its time and end with Lobby.
        Assert.Matches("^App_Start time [0-9]+ Lobby$", $"{started}");
        Assert.Equal("False", started.Payload["timeout"]);
        // The names of unanswered calls are only expected after a timeout, so a normal start
        // leaves this entry null.
        Assert.Null(started.Payload["api_left"]);
    }

    [Fact]
    public void Disabling_input_shows_the_UI_blocker()
    {
        Start();
        Host.Run(1);

        var navigation = ZorvaneNavigation.Instance!;
        // Checked before the call as well, so that the second check proves that DisableInput
        // turned the blocker on.
        Assert.False(navigation.UIBlocker!.ActiveInHierarchy);

        navigation.DisableInput("test");
        Assert.True(navigation.UIBlocker!.ActiveInHierarchy);
    }

    [Fact]
    public void The_title_screen_is_shown_first_even_if_the_server_responds_immediately()
    {
        Start();
        // Single frames are needed to stop at the first one that draws something, as a longer run
        // could skip past the title screen. The limit of 30 ends the loop if nothing is ever
        // drawn.
        for (var frame = 0; frame < 30 && !Drawing.HasContent; frame++) Host.Frames(1);
        Assert.NotNull(Scene.Find<TitleScreen>());

        Host.Run(1);
        Assert.Equal([typeof(HomeScreen)], ScreenTypes);
        Assert.Null(Scene.Find<TitleScreen>());
    }

    /// <summary>
    /// If the lobby has no space for the game's name, the one on the title screen would overlap other content.
    /// </summary>
    [Theory]
    [InlineData(540, 960, true)]
    [InlineData(1280, 960, false)]
    public void The_name_on_the_title_screen_stays_visible_only_if_the_lobby_shows_it_too(
        int width, int height, bool stays)
    {
        Host.Resize(width, height);
        Start();
        // Stops at the frame in which the first screen opens, or after 200 frames. The title
        // screen is still present shortly afterwards, and the next 0.2 seconds let its name reach
        // the final alpha. A much longer run would remove the title screen and leave nothing to
        // look up.
        for (var frame = 0; frame < 200 && ScreenTypes is []; frame++) Host.Frames(1);
        Host.Run(0.2);

        var foreground = Scene.Find<TitleScreen>()!.Object.FindChildRecursively("Foreground")!;
        Assert.Equal(stays ? 1 : 0, foreground.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void The_title_screen_closes_after_a_timeout_if_the_server_does_not_respond()
    {
        Program.Proxy.Interceptor = Faults.Unreachable;
        Start();

        // The timeout is 2.5 seconds, as the log line below shows. At 2.4 seconds the lobby must
        // still be closed, and at 2.6 it must be open.
        Host.Run(2.4);
        Assert.NotNull(Scene.Find<TitleScreen>());
        Assert.Empty(ScreenTypes);

        Host.Run(0.2);
        Assert.Equal([typeof(HomeScreen)], ScreenTypes);

        // The title screen outlives the opening of the lobby for a moment, so its removal is
        // checked half a second later.
        Host.Run(0.5);
        Assert.Null(Scene.Find<TitleScreen>());
        // Interpolating the number formats it in the current culture, so the expected text has the
        // decimal separator of the machine.
        Assert.Contains(Logged, static line => line.Text == $"[ZOR][Game] Splash screen closed by timeout {2.5}");

        var payload = Event("App_Start")!.Payload;
        Assert.Equal("True", payload["timeout"]);
        // The calls still unanswered at the timeout are joined by commas without spaces, and their
        // order matters here.
        Assert.Equal("EconomyPushTagsUpdate,InitCall,ProgressionEvent", payload["api_left"]);
    }

    /// <summary>
    /// The text is inserted as a bare JSON number, for example {"splashscreen_timeout":-1}. One
    /// case is negative, and the other is far beyond what a TimeSpan can hold.
    /// </summary>
    [Theory]
    [InlineData("-1")]
    [InlineData("1e300")]
    public void Invalid_title_screen_timeouts_do_not_keep_the_lobby_from_opening(string seconds)
    {
        SDK.RemoteConfig.SetLocalOverrides($$"""{"splashscreen_timeout":{{seconds}}}""");
        Start();
        Host.Run(1);
        Assert.Equal([typeof(HomeScreen)], ScreenTypes);
    }

    [Fact]
    public void A_full_disk_does_not_keep_the_lobby_from_opening()
    {
        Prefs.Save();   // otherwise pending writes would interfere

        // Writing fails, because a folder is in place of the new preferences file, and a file in place of the documents
        // folder.
        Directory.CreateDirectory(Path.Combine(Folders.Root, "preferences.json.new"));
        File.WriteAllText(SimpleStorage.Instance.SavePath, "");

        Start();
        Host.Run(1);
        Assert.Equal([typeof(HomeScreen)], ScreenTypes);
    }

    [Fact]
    public void A_rejected_version_shows_only_the_update_screen_until_the_player_updates()
    {
        Program.Proxy.Interceptor = Faults.Refuse((int)ErrorCodes.UpdateRequired);
        Start();
        // Three seconds exceed the title screen's timeout of 2.5, so this also shows that the
        // timeout does not open the lobby after a rejection.
        Host.Run(3);
        Assert.Equal([typeof(ForceUpdateScreen)], ScreenTypes);

        // The back button must not lead past the update screen.
        ZorvaneNavigation.Instance!.OnAndroidBackPressed();
        Host.Run(1);
        Assert.Equal([typeof(ForceUpdateScreen)], ScreenTypes);
        Assert.False(ZorvaneApplication.Instance!.SplashScreenClosedTcs.Task.IsCompleted);
        Assert.Null(Event("App_Start"));

        Prefs.SetString("QRV_GameServer_ForceUpdate", "0.9");   // as if an earlier version had been rejected
        Assert.False(SDK.GameServer.ShowForceUpdatePopup);
    }

    [Fact]
    public void Resolving_the_game_state_returns_the_one_saved_last()
    {
        Start();
        // The container has to look up the current value at each request. If it kept the first
        // one, the comparison after SetValue would fail.
        var saved = Scene.Container.Resolve<ISavedValue<GameStateVexo>>();
        Assert.Same(saved.Value, Scene.Container.Resolve<GameStateVexo>());

        saved.SetValue(new());
        Assert.Same(saved.Value, Scene.Container.Resolve<GameStateVexo>());
    }

    /// <summary>
    /// The app version counts as 1.0, so "1.0" and "1.0.0" are met and "1.0.1" is not. A missing
    /// minimum or one that is not a version, like "soon", counts as met.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("0.9", true)]
    [InlineData("1.0", true)]
    [InlineData("1.0.0", true)]
    [InlineData("1.0.1", false)]
    [InlineData("soon", true)]
    public void Minimum_versions_are_compared_with_the_app_version(string? minimum, bool expected) =>
        Assert.Equal(expected, ZorvaneApplication.MinVersionLessOrEqualCurrent(minimum));
}
