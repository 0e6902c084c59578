/*
 * Starts the SDK without the game and checks its statistics, services, lifecycle events and
 * helpers. Settings, replaced services and early crash metadata are assigned before SDK.Init,
 * which reads or forwards them while starting. Restart stands for a new launch that keeps the
 * stored data and can set the date. Waiting times pass in the simulated time of the host.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class SdkTests : GameTest
{
    [Fact]
    public void Statistics_include_the_launch_count_and_the_previous_version()
    {
        // An "AppVersion" preference that exists before the first start is taken over as the
        // previous version and then removed.
        Prefs.SetString("AppVersion", "0.7.0");
        SDK.Init(null);
        var installed = SDK.Stats.InstallDate;
        Assert.Equal(DateTimeKind.Utc, installed.Kind);
        Assert.Equal(1, SDK.Stats.AppStartCount);
        Assert.True(SDK.Stats.FirstStartup);
        Assert.Equal("0.7.0", SDK.Stats.PrevAppVersion);
        Assert.False(Prefs.Has("AppVersion"));

        // The second launch has a later date, so an install date that was determined anew would
        // differ from the first.
        Restart(new(2026, 6, 3, 9, 0, 0, TimeSpan.Zero));
        SDK.Init(null);
        Assert.Equal(2, SDK.Stats.AppStartCount);
        Assert.False(SDK.Stats.FirstStartup);
        // The first launch stored the running version, which the second one now reports as the
        // previous one.
        Assert.Equal(App.Version, SDK.Stats.PrevAppVersion);
        Assert.Equal(installed, SDK.Stats.InstallDate);
    }

    [Theory, InlineData(2036), InlineData(2000)]
    public void An_implausible_install_date_is_corrected_at_the_next_launch(int installYear)
    {
        // Seen from the second launch in June 2026, an install in 2036 lies in the future and one
        // in 2000 is too long ago. Both are replaced with the date of that launch.
        LaunchOn(new(installYear, 1, 1));
        LaunchOn(new(2026, 6, 3));
        Assert.Equal(new(2026, 6, 3), SDK.Stats.InstallDate.Date);

        // A clock that is wrong later on must not overwrite the corrected date.
        LaunchOn(new(2000, 1, 1));   // as with an empty clock battery
        Assert.Equal(new(2026, 6, 3), SDK.Stats.InstallDate.Date);

        // Restart has to come before Init, because a second Init within the same launch is
        // ignored.
        void LaunchOn(DateOnly date)
        {
            Restart(new(date, new(9, 0), TimeSpan.Zero));
            SDK.Init(null);
        }
    }

    [Fact]
    public void A_second_initialization_is_ignored()
    {
        SDK.Init(null);
        // If the second call built anything, the scene object would be a different one. The call
        // logs an error and does not throw.
        var scene = SDK.SceneObject;
        SDK.Init(null);
        Assert.Same(scene, SDK.SceneObject);
        Assert.Contains(("[QRVSDK] Already initialized", LogType.Error), Logged);
    }

    [Fact]
    public void After_a_test_cleanup_the_SDK_can_start_again_with_shorter_retry_delays()
    {
        SDK.Init(null);
        // Both are remembered before the cleanup, to show that the old scene object is destroyed
        // and the next start creates a new server object.
        var scene = SDK.SceneObject;
        var server = SDK.GameServer;

        SDK.UnitTestCleanup();
        Assert.False(SDK.Initialized);
        Assert.False(scene.Alive());
        Assert.Null(SDK.LifecycleHelper);

        SDK.Init(null);
        Assert.NotSame(server, SDK.GameServer);
        Assert.DoesNotContain(Logged, static line => line.Text.Contains("Already initialized"));

        // Five seconds are requested, yet the wait must be over after 0.6, because delays are
        // shortened once the cleanup has run.
        var wait = SDK.RetryCooldown(seconds: 5, maxCooldown: 10);
        Host.Run(0.6);
        Assert.True(wait.IsCompletedSuccessfully);
    }

    [Fact]
    public void Crash_reports_include_the_install_IDs_and_metadata_set_before_the_start()
    {
        // This key is set before there is a started service to receive it, so it has to be held
        // back and then delivered ahead of the IDs.
        SDK.SetCrashMetadata("before", "1");
        SDK.Init(null);
        Host.Run(0.1);
        // The calls are written through the disk queue, so the file is complete only once the
        // queue has finished.
        DiskQueue.Finish();

        // Each line of the file is a JSON object of its own. The query keeps the crash report
        // calls and compares their keys in the order of writing.
        var calls = File.ReadLines(Path.Combine(Folders.Cache, "vendor-calls.jsonl")).Select(JObject.Parse);
        var keys = from call in calls
                   where (string?)call["service"] == "crash_reports"
                   select (string?)call["values"]!["key"];
        Assert.Equal(["before", "external_id", "idfv", "idfa"], keys);
    }

    /// <summary>
    /// Behaves like the dummy service except that its start throws.
    /// </summary>
    sealed class BrokenPush : DummyPushNotifications
    {
        public override void Init() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_service_that_fails_to_start_does_not_stop_the_others()
    {
        SDK.Settings.DebugLogsEnabled = true;
        SDK.PushNotifications = new BrokenPush();
        SDK.Init(null);

        // Takes the announcement of the failing service and the two lines after it, which have to
        // be the exception and the announcement of the next service.
        var lines = Logged
            .Select(static line => line.Text)
            .SkipWhile(static text => !text.EndsWith("push notifications"))
            .Take(3);
        Assert.Equal(
            ["[QRVSDK] Init: push notifications", "InvalidOperationException: broken", "[QRVSDK] Init: asset bundles"],
            lines);
    }

    [Fact]
    public void Pauses_are_measured_and_reported_even_if_another_listener_fails()
    {
        SDK.Init(null);
        List<(bool Paused, float Seconds)> changes = [];
        // Listeners run in the order in which they were added. The failing one comes first,
        // because an exception from it would end an ordinary event call before the second
        // listener.
        SDK.LifecycleHelper!.OnApplicationPauseEvent += static (_, _) => throw new InvalidOperationException("broken");
        SDK.LifecycleHelper.OnApplicationPauseEvent += (paused, seconds) => changes.Add((paused, seconds));

        Host.SetState(focused: false, paused: true);
        Host.Clock.Advance(90);
        // The running pause already counts. The total is still 90 after the resume, so the same
        // pause is not added twice.
        Assert.Equal(90, SDK.LifecycleHelper.TotalPauseTime);
        Assert.Equal(90, SDK.LifecycleHelper.TimeFromLastUnfocus);

        Host.SetState(focused: true, paused: false);
        // The start of a pause is reported with 0 seconds, and its end with the full length.
        Assert.Equal([(true, 0), (false, 90)], changes);
        Assert.Equal(90, SDK.LifecycleHelper.TotalPauseTime);
    }

    /// <summary>
    /// The shortest limit decides: 0.5 stays below the maximum of 10, 5 is cut to 3, and a
    /// cancellation after 1 second ends the wait before that.
    /// </summary>
    [Theory]
    [InlineData(0.5, 10, null, 0.5)]
    [InlineData(5, 3, null, 3)]
    [InlineData(5, 3, 1.0, 1)]
    public void Retry_delays_can_be_limited_and_cancelled(
        float seconds, float max, double? cancelledAfter, double expected)
    {
        // The cancellation runs on the simulated clock, so it takes effect during Host.Run and not
        // after real time.
        using var cancel = cancelledAfter is { } delay
            ? new CancellationTokenSource(TimeSpan.FromSeconds(delay), Time.Provider)
            : null;
        var wait = SDK.RetryCooldown(seconds, max, cancel);

        // Brackets the expected end by 0.1 seconds on both sides, for example 2.9 and 3.1 for an
        // expected 3.
        Host.Run(expected - 0.1);
        Assert.False(wait.IsCompleted);
        Host.Run(0.2);
        // A cancelled task would not count as completed successfully, so the cancellation has to
        // end the wait without an exception.
        Assert.True(wait.IsCompletedSuccessfully);
    }

    /// <summary>
    /// Units change at powers of 1024, so 1536 bytes are 1.50 Kb. The last case is 5 times 1024 Gb,
    /// which stays in Gb because no larger unit is used.
    /// </summary>
    [Theory]
    [InlineData(500, "500.00 b")]
    [InlineData(1536, "1.50 Kb")]
    [InlineData(1048576, "1.00 Mb")]
    [InlineData(5L << 40, "5120.00 Gb")]
    public void Sizes_are_formatted_with_a_suitable_unit(long size, string expected)
    {
        // The decimal separator depends on the culture, so it is fixed before comparing text.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(expected, FileSystem.Pretty(size));
    }
}
