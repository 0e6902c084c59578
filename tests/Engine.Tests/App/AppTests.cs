/*
 * Checks in which order changes of focus, pausing and quitting reach components and the events of
 * App, and what else they cause, such as saved preferences, released keys and halted game time.
 * The constructor adds a recorder component and two event handlers that write to one list, so the
 * list shows how both kinds of notification interleave. Tests change the state with Host.SetState,
 * or close the app from a posted call, and compare the list or the clocks afterwards.
 */
using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class AppTests : DataFolderTest
{
    sealed class CallbackRecorder : Component
    {
        public List<string> Calls = [];

        protected internal override void OnFrame() => Calls.Add("frame");
        protected internal override void OnAppFocus(bool focused) => Calls.Add($"focus {focused}");
        protected internal override void OnAppPause(bool paused) => Calls.Add($"pause {paused}");
        protected internal override void OnDisabled() => Calls.Add("disabled");
        protected internal override void OnDestroyed() => Calls.Add("destroyed");
    }

    /// <summary>
    /// The recorder's own list and not a copy, so clearing it between two steps also discards what
    /// the component has recorded.
    /// </summary>
    readonly List<string> calls;

    public AppTests()
    {
        calls = SceneObject.Create("Recorder").Add<CallbackRecorder>().Calls;
        App.FocusChanged += on => calls.Add($"event focus {on}");
        App.PauseChanged += on => calls.Add($"event pause {on}");
    }

    [Fact]
    public void Pausing_loses_focus_first_and_resuming_regains_it_last()
    {
        // The window claims to be focused, yet a paused app counts as unfocused, so the loss of
        // focus is reported as well.
        Host.SetState(focused: true, paused: true);
        Assert.Equal(["focus False", "event focus False", "pause True", "event pause True"], calls);

        calls.Clear();
        Host.SetState(focused: true, paused: false);
        Assert.Equal(["pause False", "event pause False", "focus True", "event focus True"], calls);
    }

    [Fact]
    public void A_state_that_stays_the_same_is_not_reported_again()
    {
        // Equals the state in which the host starts, so nothing may be reported.
        Host.SetState(focused: true, paused: false);
        Assert.Empty(calls);

        Host.SetState(focused: true, paused: true);
        calls.Clear();
        Host.SetState(focused: false, paused: true);   // pausing has already taken the focus away
        Assert.Empty(calls);
    }

    [Fact]
    public void Minimising_a_window_without_focus_only_pauses()
    {
        Host.SetState(focused: false, paused: false);
        calls.Clear();

        Host.SetState(focused: false, paused: true);

        Assert.Equal(["pause True", "event pause True"], calls);
    }

    sealed class DeafComponent : Component
    {
        protected internal override void OnAppFocus(bool focused) => throw new InvalidOperationException("deaf");
    }

    [Fact]
    public void A_failing_component_does_not_keep_the_others_from_noticing_a_loss_of_focus()
    {
        var deaf = SceneObject.Create("Deaf").Add<DeafComponent>();
        // Puts the failing component before the recorder, which the constructor created earlier.
        // Otherwise the recorder might be called before the exception and the test would pass
        // without proving anything.
        deaf.Object.MoveFirst();

        Host.SetState(focused: false, paused: false);
        Assert.Equal(["focus False", "event focus False"], calls);
        Assert.Contains("deaf", Assert.Single(Logged).Text);
    }

    [Fact]
    public void Losing_focus_saves_the_preferences()
    {
        Prefs.SetInt("n", 1);

        Host.SetState(focused: false, paused: false);
        // Preferences are written through the disk queue, so the file need not exist until the
        // queue is done.
        DiskQueue.Finish();

        Assert.True(File.Exists(Path.Combine(Root, "preferences.json")));
    }

    [Fact]
    public void Losing_focus_releases_all_keys()
    {
        // No release of the key is ever fed in; the loss of focus alone must cause it.
        InputFeed.Key(Key.LeftShift, true);

        Host.SetState(focused: false, paused: false);
        Host.Frame();

        Assert.False(Keys.Held(Key.LeftShift));
    }

    [Fact]
    public void Game_time_stops_while_paused_and_due_timers_fire_in_the_first_frame_after()
    {
        Host.Frame();
        // The delay of 1000 ms follows real time, so it falls due during the 5 second pause. It
        // completes only when a frame runs, while game time moves on by that single frame and not
        // by 5 seconds.
        var delay = Time.Delay(1000);
        var timeBefore = Time.Now;
        var frameBefore = Time.Frame;

        Pause(seconds: 5);
        Assert.Equal(timeBefore, Time.Now);
        Assert.Equal(frameBefore, Time.Frame);
        Assert.False(delay.IsCompleted);

        Host.Frame();
        Assert.True(delay.IsCompleted);
        Assert.Equal(timeBefore + OffscreenHost.FrameSeconds, Time.Now, 1e-4);
    }

    [Fact]
    public void The_time_in_the_app_does_not_include_pauses()
    {
        Host.Frame();
        var timeInApp = Time.RealUnpaused;

        // Two pauses, 5 + 3 = 8 seconds, must leave no trace in the sum, which would reveal an
        // error that adds up.
        Pause(seconds: 5);
        Pause(seconds: 3);

        Assert.Equal(timeInApp, Time.RealUnpaused, 1e-4);
    }

    [Fact]
    public void The_delay_before_an_object_is_destroyed_counts_in_game_time()
    {
        Pause(seconds: 5);   // game time is now behind real time
        var item = SceneObject.Create("Item");
        item.Destroy(afterSeconds: 1);

        // The object must be alive after 0.9 seconds and gone after 1.1. Mixing the two clocks
        // would shift its end by the 5 seconds of the pause.
        Host.Run(0.9);
        Assert.True(item.Alive());
        Host.Run(0.2);
        Assert.False(item.Alive());
    }

    /// <summary>
    /// Lets time pass while paused and resumes with focus, but runs no frame afterwards, so callers
    /// can check the state before the first one.
    /// </summary>
    void Pause(double seconds)
    {
        Host.SetState(focused: false, paused: true);
        Host.Run(seconds);
        Host.SetState(focused: true, paused: false);
    }

    [Fact]
    public void Closing_the_window_finishes_the_frame_before_the_game_is_paused_and_destroyed()
    {
        // Throws ahead of the recording subscriber, which must be called nevertheless; the
        // exception is logged once.
        App.Quitting += () => throw new InvalidOperationException("bad subscriber");
        App.Quitting += () => calls.Add($"quitting {App.IsQuitting}");
        MainThread.Post(() => App.TryClose());

        Host.Frame();

        // After the pause one more frame runs before Quitting is raised. IsQuitting is already
        // true by then, and components are disabled and destroyed last.
        string[] expected =
        [
            "frame", "focus False", "event focus False", "pause True", "event pause True",
            "frame", "quitting True", "disabled", "destroyed",
        ];
        Assert.Equal(expected, calls);
        Assert.Single(Logged, line => line.Text.Contains("bad subscriber"));
    }

    [Fact]
    public void Preferences_changed_while_the_app_closes_are_saved()
    {
        // Continues only after a delay, so this change comes later than the loss of focus that
        // caused it and must still be saved.
        App.FocusChanged += async _ =>
        {
            await Time.Delay(1);
            Prefs.SetString("late", "saved");
        };
        MainThread.Post(() =>
        {
            // Returns before the app has closed, so the two changes below are made while it is
            // closing.
            App.TryClose();
            Prefs.SetInt("first", 1);
            Prefs.SetInt("second", 2);
        });

        Host.Frame();

        Assert.True(Folders.TryOpen(Root));   // as the next launch does
        Assert.Equal(1, Prefs.GetInt("first"));
        Assert.Equal(2, Prefs.GetInt("second"));
        Assert.Equal("saved", Prefs.GetString("late"));
    }

    [Fact]
    public void The_device_keeps_its_id_when_the_players_files_are_deleted()
    {
        var id = Device.Id;
        Directory.Delete(Folders.Files, recursive: true);
        Prefs.DeleteAll();
        Folders.Close();
        // Drops what is held in memory, so the id has to be read again from storage that outlived
        // both deletions.
        Statics.Reset();

        Assert.True(Folders.TryOpen(Root));
        Assert.Equal(id, Device.Id);
    }

    [Fact]
    public void A_screenshot_has_no_alpha_channel()
    {
        var path = Path.Combine(Root, "screenshot.png");
        Host.SavePicture(path);

        // Checks the format of the saved file and not that of a picture in memory.
        using var file = SKCodec.Create(path);
        Assert.Equal(SKAlphaType.Opaque, file.Info.AlphaType);
    }
}
