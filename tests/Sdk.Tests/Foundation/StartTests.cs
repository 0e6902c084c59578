/*
 * Runs the game from loading to its first screen and checks the order of the services, the title,
 * the lobby and the demand for an update. Start loads the program, and the host is then moved on,
 * so faults, window sizes and settings have to be prepared before Start. The tests observe the run
 * through the types of the open screens, the events told and the logged lines. Two of them look
 * beyond the screens, at the saved game and at the comparison of versions.
 */
using System.Text.RegularExpressions;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class StartTests : GameTest
{
    /// <summary>
    /// Without the debug log the lines that announce each service would be missing, so it is
    /// switched on before the program loads.
    /// </summary>
    void Start()
    {
        PrefsEx.SetBool("QRV_SDK_EnableDebugLogs", true);
        Program.Load();
    }

    /// <summary>
    /// Evaluated at each use, so it can serve as a loop condition while frames pass. An empty list
    /// means that no screen has opened yet.
    /// </summary>
    static Type[] Shown => [.. RunningGame.Screens.Select(static screen => screen.GetType())];

    /// <summary>
    /// Null stands for an event that was not told, and with several of the same name the first one
    /// counts.
    /// </summary>
    ToldEvent? Event(string name) => Events.Find(told => told.Name == name);

    [Fact]
    public void Services_start_in_their_order_and_the_lobby_opens()
    {
        Start();
        Host.Run(1);
        AssertNothingFailed();
        // Each announcing line counts, so the second start of "analytics" has its own place. Other
        // lines give an empty group and are filtered out.
        Assert.Equal(
            [
                "storage", "statistics", "analytics", "game server", "ads", "purchases", "rewards", "push notifications", "asset bundles",
                "main thread", "debug controllers", "start count", "tiles", "notifications", "journey", "daily challenge", "configuration",
                "economy", "tutorial", "completed games", "percentiles", "live-ops", "live-ops attributes",
                "collection events configuration", "collection events", "collection events analytics", "missions", "splash",
                "help desk", "analytics", "surveys", "migrations",
            ],
            Logged.Select(static line => Regex.Match(line.Text, "] (Init|Start): (.*)").Groups[2].Value).Where(static name => name != ""));
        Assert.Equal([typeof(HomeScreen)], Shown);
        Assert.True(ZorvaneApplication.Instance!.SplashScreenClosedTcs.Task.IsCompletedSuccessfully);
        var started = Event("App_Start")!;
        Assert.Matches("^App_Start time [0-9]+ Lobby$", $"{started}");
        // Without a timeout no calls are reported as left, so the entry is null and not an empty
        // text.
        Assert.Equal(("False", null), (started.Payload["timeout"], started.Payload["api_left"]));
    }

    [Fact]
    public void The_screens_can_be_seen_to_be_locked()
    {
        Start();
        Host.Run(1);
        var navigation = ZorvaneNavigation.Instance!;
        // The blocker has to be off at first, or the later check would pass without DisableInput
        // having done anything.
        Assert.False(navigation.UIBlocker!.ActiveInHierarchy);
        navigation.DisableInput("test");
        Assert.True(navigation.UIBlocker!.ActiveInHierarchy);
    }

    [Fact]
    public void The_title_is_the_first_picture_also_where_the_server_answers_at_once()
    {
        Start();
        // Goes frame by frame to catch the very first picture, and gives up after 30 frames
        // without one.
        for (var frame = 0; frame < 30 && !Drawing.HasContent; frame++) Host.Frames(1);
        Assert.NotNull(Scene.Find<TitleScreen>());
        Host.Run(1);
        Assert.Equal([typeof(HomeScreen)], Shown);
        Assert.Null(Scene.Find<TitleScreen>());
    }

    /// <summary>In low windows the lobby has no room for its name, and the title's would lie over what stands there.</summary>
    [Theory, InlineData(540, 960, true), InlineData(1280, 960, false)]
    public void The_name_of_the_title_stays_only_where_the_lobby_shows_it_too(int width, int height, bool stays)
    {
        Host.Resize(width, height);
        Start();
        // Ends as soon as a screen is shown, at the latest after 200 frames. The title remains for
        // a short time after that, and this is the only moment in which its name can be compared
        // with the lobby.
        for (var frame = 0; frame < 200 && Shown is []; frame++) Host.Frames(1);
        Host.Run(0.2);
        // At 540 by 960 the name stays fully visible with an alpha of 1. At 1280 by 960 it has to
        // be faded out to 0.
        Assert.Equal(stays ? 1 : 0, Scene.Find<TitleScreen>()!.Object.FindChildRecursively("Things")!.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void The_title_stands_until_its_time_is_over_when_the_server_is_silent()
    {
        // Has to be set before Start, so that the first calls of the launch already get no answer.
        Program.Gate.Instead = Faults.Silent;
        Start();
        // Stays just below the limit of 2.5 seconds. The next 0.2 seconds cross it, and only then
        // may the lobby open.
        Host.Run(2.4);
        Assert.NotNull(Scene.Find<TitleScreen>());
        Assert.Empty(Shown);
        Host.Run(0.2);
        Assert.Equal([typeof(HomeScreen)], Shown);
        // The title is taken away some time after the lobby has opened, not in the same step.
        Host.Run(0.5);
        Assert.Null(Scene.Find<TitleScreen>());
        Assert.Contains(Logged, static line => line.Text == $"[ZOR][Game] Splash screen closed by timeout {2.5}");
        var payload = Event("App_Start")!.Payload;
        // Lists the calls that had no answer when the time was over, in exactly this order.
        Assert.Equal(("True", "EconomyPushTagsUpdate,InitCall,ProgressionEvent"), (payload["timeout"], payload["api_left"]));
    }

    /// <summary>
    /// A negative time and one too large for a TimeSpan must neither stop the launch nor delay the
    /// lobby beyond a second.
    /// </summary>
    [Theory]
    [InlineData("-1")]
    [InlineData("1e300")]
    public void No_setting_of_the_title_keeps_the_player_from_the_lobby(string seconds)
    {
        SDK.RemoteConfig.SetLocalOverrides($$"""{"splashscreen_timeout":{{seconds}}}""");
        Start();
        Host.Run(1);
        Assert.Equal([typeof(HomeScreen)], Shown);
    }

    [Fact]
    public void A_full_disk_keeps_nobody_from_the_lobby()
    {
        Prefs.Save();   // else what is still on its way to the disk comes between
        // Names that are taken already refuse a file as a full disk does.
        Directory.CreateDirectory(Path.Combine(Folders.Root, "preferences.json.new"));
        File.WriteAllText(SimpleStorage.Instance.SavePath, "");
        Start();
        Host.Run(1);
        Assert.Equal([typeof(HomeScreen)], Shown);
    }

    [Fact]
    public void A_refused_version_sees_nothing_but_the_demand_for_an_update()
    {
        Program.Gate.Instead = Faults.Refuse((int)ErrorCodes.UpdateRequired);
        Start();
        // Longer than the 2.5 seconds after which a silent server lets the player in, so a refusal
        // must not end in the same way.
        Host.Run(3);
        Assert.Equal([typeof(ForceUpdateScreen)], Shown);
        // Going back is the player's obvious way around the screen, so it has to stay open.
        ZorvaneNavigation.Instance!.OnAndroidBackPressed();
        Host.Run(1);
        Assert.Equal([typeof(ForceUpdateScreen)], Shown);
        // The start counts as unfinished: the title's task stays open, and App_Start is not told.
        Assert.False(ZorvaneApplication.Instance!.SplashScreenClosedTcs.Task.IsCompleted);
        Assert.Null(Event("App_Start"));
    }

    [Fact]
    public void Services_that_ask_for_the_game_get_the_one_saved_last()
    {
        Start();
        var saved = Scene.Container.Resolve<ISavedValue<GameStateVexo>>();
        Assert.Same(saved.Value, Scene.Container.Resolve<GameStateVexo>());
        // Replaces the whole object, so a container that held on to the earlier one would now give
        // a different instance.
        saved.SetValue(new());
        Assert.Same(saved.Value, Scene.Container.Resolve<GameStateVexo>());
    }

    /// <summary>
    /// Null and unreadable text ask for nothing and are met. "1.0" equals the app's version and
    /// passes, while "1.0.1" is later and does not.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("0.9", true)]
    [InlineData("1.0", true)]
    [InlineData("1.0.1", false)]
    [InlineData("soon", true)]
    public void Files_may_ask_for_a_version(string? minimum, bool expected) =>
        Assert.Equal(expected, ZorvaneApplication.MinVersionLessOrEqualCurrent(minimum));
}
