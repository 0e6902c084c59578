/*
 * Each test describes its actions as an enumerator, Steps, and hands it to Play. Play opens a
 * WindowHost whose scene comes from LoadScene, advances the enumerator once per frame from a
 * coroutine on the background, and quits at its end. A "yield return null" in Steps therefore lets
 * the window handle the pushed events before the next assertion. The constructor chooses the data
 * folder and the dummy drivers before SDL starts. What the program saves is checked after Play has
 * returned and the host is disposed.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.ExceptionServices;
using SDL;
using Zorvane.Desktop;
using static SDL.SDL3;

namespace Zorvane.Game.Tests.Desktop;

/// <summary>Runs the code of the window on a simulated display of 1024 × 768 pixels.</summary>
public sealed class WindowHostTests : IDisposable
{
    sealed class Background : Component, IPointerClick
    {
        public readonly List<(PointerButton, Vector2)> Clicks = [];
        public void OnPointerClick(PointerEvent e) => Clicks.Add((e.Button, e.Position));
    }

    const int DisplayHeight = 768;

    readonly string folder = Directory.CreateTempSubdirectory("zorvane-").FullName;
    /// <summary>
    /// Remembered before the window runs and restored in Dispose, so a context set in between does
    /// not stay on the thread of the test runner.
    /// </summary>
    readonly SynchronizationContext? originalContext = SynchronizationContext.Current;
    readonly Background background = new SceneObject("Background").Add<Background>();

    /// <summary>
    /// Known only after the host exists; Play looks it up through the keyboard focus.
    /// </summary>
    unsafe SDL_Window* window;

    string PlacementFile => Path.Combine(folder, "window.json");

    public WindowHostTests()
    {
        Log.Echo = null;
        Assert.True(Folders.TryOpen(folder));
        // The hints have to precede the start of SDL, which chooses its drivers then. The last one
        // turns OpenGL off, which one of the tests checks.
        SdlHint.Override(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        SdlHint.Override(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        SdlHint.Override(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    public void Dispose()
    {
        Statics.Reset();
        SDL_Quit();
        SynchronizationContext.SetSynchronizationContext(originalContext);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Opens the window, performs one step per frame, and quits.</summary>
    void Play(IEnumerator steps, bool remembersPlacement = true)
    {
        using var host = new WindowHost("", "", remembersPlacement, LoadScene);
        using var pipe = new LinkPipe(folder);
        App.FrameRate = 500;
        FindWindow();

        var isOver = false;
        // An exception in a step is kept here, ends the loop and is thrown again after the host
        // has stopped, with its original stack trace.
        ExceptionDispatchInfo? failure = null;
        background.Run(Perform());
        // The timer calls Abort on another thread, because the thread of the test is busy in
        // host.Run.
        using var timeout = new Timer(_ => Abort(), null, dueTime: 60_000, period: Timeout.Infinite);
        host.Run(pipe);

        failure?.Throw();
        // Fails if the host stopped before the steps were over, for example because the window
        // closed too early.
        Assert.True(isOver);

        IEnumerator Perform()
        {
            yield return null;   // the window handles no events before the first frame
            while (!isOver && failure is null)
            {
                // Only the number of yields matters: whatever a step yields, the next one runs a
                // frame later.
                try { isOver = !steps.MoveNext(); }
                catch (Exception e) { failure = ExceptionDispatchInfo.Capture(e); }
                yield return null;
            }
            App.Quit();
        }

        void Abort()
        {
            failure = ExceptionDispatchInfo.Capture(new TimeoutException("The steps took more than a minute"));
            App.Quit();
            LinkPipe.TrySend(folder, "");   // ends the pause if the window is hidden
        }
    }

    void LoadScene()
    {
        SceneObject.Create("Camera").Add<Camera>();
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<Raycaster>();

        background.Object.SetParent(canvas);
        // Anchors from zero to one without a size difference stretch the background over the whole
        // canvas, so that clicks anywhere in the game reach it.
        background.Rectangle.AnchorMin = Vector2.Zero;
        background.Rectangle.AnchorMax = Vector2.One;
        background.Rectangle.SizeDelta = Vector2.Zero;
        background.Object.Add<Image>();
    }

    void AssertSavedSize(int width, int height)
    {
        var placement = WindowPlacement.Parse(File.ReadAllText(PlacementFile));
        Assert.Equal((width, height), (placement.Width, placement.Height));
    }

    unsafe void FindWindow() => window = SDL_GetKeyboardFocus();
    unsafe void ShowWindow() => SDL_ShowWindow(window);
    unsafe void HideWindow() => SDL_HideWindow(window);

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter needs to be valid only
    /// during the call.
    /// </summary>
    static unsafe void Push(SDL_Event e) => SDL_PushEvent(&e);

    /// <summary>
    /// Queues press and release together, to be handled in the same frame. SDL counts in
    /// nanoseconds, so 1033 milliseconds become 1,033,000,000.
    /// </summary>
    static void RightClick(float x, float y, ulong milliseconds = 1000)
    {
        // Without this timestamp, a click in the first milliseconds would be ignored as a duplicate.
        var click = new SDL_MouseButtonEvent { button = 3, x = x, y = y, timestamp = milliseconds * 1_000_000 };
        Push(new() { button = click with { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, down = true } });
        Push(new() { button = click with { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP } });
    }

    /// <summary>
    /// Sends no release, as full screen changes when the key goes down.
    /// </summary>
    static void PressF11()
    {
        var press = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, down = true };
        Push(new() { key = press with { key = SDL_Keycode.SDLK_F11 } });
    }

    [Fact]
    public void The_size_of_the_window_is_saved_for_the_next_launch_even_over_a_damaged_file()
    {
        // The file is no valid placement, so the launch has to cope with it and replace it when it
        // saves.
        File.WriteAllText(PlacementFile, "damaged");

        Play(Steps());

        AssertSavedSize(1000, 700);

        static IEnumerator Steps()
        {
            App.SetWindowSize(1000, 700);
            yield return null;
            Assert.Equal(700, Screen.Height);
        }
    }

    [Fact]
    public void F11_toggles_full_screen_and_the_size_of_the_window_is_kept()
    {
        Play(Steps());

        // The saved size is that of the window, not the 768 pixels of height measured in full
        // screen.
        AssertSavedSize(1000, 700);

        static IEnumerator Steps()
        {
            App.SetWindowSize(1000, 700);
            yield return null;

            PressF11();
            yield return null;
            yield return null;   // the new size arrives one frame later
            Assert.Equal(DisplayHeight, Screen.Height);

            PressF11();
            yield return null;
            yield return null;
            Assert.Equal(700, Screen.Height);
        }
    }

    [Fact]
    public void Clicks_reach_the_game_in_the_middle_of_a_wide_window()
    {
        Play(Steps());

        IEnumerator Steps()
        {
            App.SetWindowSize(1000, 700);
            yield return null;

            // The game does not fill the wide window, which leaves a margin at its side. Window
            // positions include it, game positions do not: margin + 10 becomes 10, and 20 from the
            // top becomes 680 from the bottom.
            var margin = Screen.AreaInWindow.X;
            Assert.True(margin > 0);
            RightClick(margin + 10, 20);
            yield return null;
            Assert.Equal([(PointerButton.Right, new(10, 700 - 20))], background.Clicks);   // y points up in the game
        }
    }

    /// <summary>
    /// A repetition after 33 milliseconds is dropped, while a click 80 milliseconds after the first
    /// counts as a new one.
    /// </summary>
    [Fact]
    public void A_tap_that_the_window_manager_reports_again_a_frame_later_counts_only_once()
    {
        Play(Steps());

        IEnumerator Steps()
        {
            RightClick(200, 200, milliseconds: 1000);
            yield return null;
            RightClick(200, 200, milliseconds: 1033);
            yield return null;
            Assert.Single(background.Clicks);

            RightClick(200, 200, milliseconds: 1080);   // the second click of a fast player
            yield return null;
            Assert.Equal(2, background.Clicks.Count);
        }
    }

    [Fact]
    public void The_game_can_refuse_to_close_the_window()
    {
        // Shows that the handler was really called. That the window stayed open follows from Play,
        // which requires the steps to finish.
        var isAsked = false;

        Play(Steps());

        Assert.True(isAsked);

        IEnumerator Steps()
        {
            App.MayClose = () =>
            {
                isAsked = true;
                return false;
            };
            Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED });
            yield return null;
        }
    }

    [Fact]
    public void The_level_editor_neither_uses_nor_changes_the_window_placement_of_the_game()
    {
        // The height of 700 would show in Screen.Height if the file were used, and the comparison
        // of the whole text reveals any rewriting.
        const string placement = """{"X":5,"Y":5,"Width":600,"Height":700}""";
        File.WriteAllText(PlacementFile, placement);

        Play(Steps(), remembersPlacement: false);
        Assert.Equal(placement, File.ReadAllText(PlacementFile));

        static IEnumerator Steps()
        {
            Assert.NotEqual(700, Screen.Height);
            yield return null;
        }
    }

    [Fact]
    public void The_environment_can_switch_OpenGL_off() => Assert.False(OpenGlSurface.IsPreferred);

    [Fact]
    public void Later_launches_open_their_links_and_notifications_even_while_the_window_is_hidden()
    {
        List<string> events = [];

        Play(Steps());

        string[] expected =
        [
            "notification 1", "zorvane://a",   // from a launch while the window is visible
            "paused", "notification 2", "zorvane://b", "resumed",   // from a launch while it is hidden
            "paused",
        ];
        Assert.Equal(expected, events);

        IEnumerator Steps()
        {
            App.NotificationOpened += notification => events.Add($"notification {notification}");
            App.LinkOpened += events.Add;
            App.PauseChanged += isPaused => events.Add(isPaused ? "paused" : "resumed");
            Assert.True(LinkPipe.TrySend(folder, "zorvane://a", "1"));
            yield return null;

            // Subscribed after the handler that records events, so "paused" is noted before the
            // link is sent. The link arrives while the window is hidden, and ShowAgain then shows
            // it, which resumes the game.
            App.PauseChanged += SendLink;
            App.LinkOpened += ShowAgain;
            HideWindow();
            yield return null;

            App.PauseChanged += static _ => App.Quit();   // must also work while the game is paused
            HideWindow();
            yield return null;
        }

        void SendLink(bool isPaused)
        {
            // Unsubscribes first, so that neither the resumption nor the second pause sends
            // another link.
            App.PauseChanged -= SendLink;
            LinkPipe.TrySend(folder, "zorvane://b", "2");
        }

        void ShowAgain(string link) => ShowWindow();
    }

    [Fact]
    public void A_launch_while_the_program_is_closing_waits_to_open_it_again()
    {
        // Starts as true so that the test also fails if Quitting is never raised. A closing
        // program must refuse the message: if TrySend succeeded, the launch would count as
        // delivered to a program about to end.
        var isSwallowed = true;
        Play(Steps());
        Assert.False(isSwallowed);

        IEnumerator Steps()
        {
            App.Quitting += () => isSwallowed = LinkPipe.TrySend(folder, "");
            yield return null;
        }
    }
}
