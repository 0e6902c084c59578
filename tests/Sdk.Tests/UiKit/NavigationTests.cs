/*
 * Tests how a stack of screens is opened, closed, hidden and locked against input. The constructor
 * registers templates for three recording screens, of which Clear is transparent, and puts a
 * navigation on a canvas. The screens write their hooks into a shared list of calls, to which some
 * tests add the events of the navigation, so that the order can be compared as text. Open pushes a
 * screen and waits for its animation; a typical test then navigates, lets time pass and checks the
 * calls, the stack or the input.
 */
namespace Zorvane.Game.Tests;

public sealed class NavigationTests : GameTest
{
    /// <summary>
    /// The list is static because the navigation creates the screens, which therefore have no
    /// reference to the test. It outlives a single test, so the constructor has to clear it.
    /// </summary>
    static readonly List<string> calls = [];

    /// <summary>
    /// Logs its hooks and can be told to fail, to wait while loading or closing, or to act when
    /// closed. Tests set these fields on an open screen, or on the registered template if the hook
    /// runs before Push returns; instances take the values over from there.
    /// </summary>
    abstract class RecordingScreen : UIScreen<string>
    {
        public string FailingHook = "";
        public Func<Task>? Load;
        public TaskCompletionSource? Closing;
        public Action? WhenClosed;

        public override SceneObject? ScreenTemplateOverride(string? intent)
        {
            calls.Add($"{Name} template for {intent}");
            // An object without a screen component makes opening fail, which the tests request
            // with the intent "variant". Null keeps the registered template.
            return intent == "variant" ? new SceneObject("no screen") : null;
        }

        /// <summary>
        /// The type name replaces the name of the template, so an instance logs as "Second" while
        /// the template logs as "SecondTemplate".
        /// </summary>
        protected override void OnCreated() => Name = GetType().Name;
        protected override void OnDestroyed() => calls.Add($"{Name} destroyed");

        public override Task StartOpenAnimation()
        {
            Note("opening");
            return base.StartOpenAnimation();
        }

        public override async Task StartCloseAnimation()
        {
            // In an async method a failing note ends up in the returned task, whereas
            // StartOpenAnimation throws directly to its caller. The navigation has to cope with
            // both.
            Note("closing");
            if (Closing is not null) await Closing.Task;
            await base.StartCloseAnimation();
        }

        public override async Task LoadScreenAsync()
        {
            // Without a Load function the task is complete at once, so "loaded" follows "loading"
            // without a frame in between.
            if (Load is not null) await Load();
        }

        public override void OnScreenLoading() => Note($"loading {Intent}");
        public override void OnScreenLoaded() => Note("loaded");
        public override void OnScreenLoadFailed() => Note("load failed");

        public override void OnSuspend()
        {
            base.OnSuspend();
            Note("suspend");
        }

        public override void OnResume()
        {
            base.OnResume();
            Note("resume");
        }

        public override void OnClose()
        {
            // The result is set before the note, which may throw, so it is there even if this hook
            // fails. WhenClosed is skipped in that case.
            closeTaskResult = true;
            Note("close");
            WhenClosed?.Invoke();
        }

        public override Event? ScreenShownEvent()
        {
            Note("shown");
            return null;
        }

        void Note(string hook)
        {
            calls.Add($"{Name} {hook}");

            // The prefix is enough because "loading" is followed by the intent. The length is
            // checked first, as each text starts with an empty string and every hook would fail
            // otherwise.
            var mustFail = FailingHook.Length > 0 && hook.StartsWith(FailingHook, StringComparison.Ordinal);
            if (mustFail) throw new InvalidOperationException(hook);
        }
    }

    sealed class First : RecordingScreen;
    sealed class Second : RecordingScreen;
    sealed class Clear : RecordingScreen;

    readonly NavigationScreen navigation;

    public NavigationTests()
    {
        GameResources.Register();
        Register<First>();
        Register<Second>();
        Register<Clear>(transparent: true);

        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<UIScreenFactory>();

        navigation = SceneObject.Create("Screens", canvas).Add<NavigationScreen>();
        navigation.DisableHiddenScreens = true;
        navigation.HandleAndroidBackButton = true;

        calls.Clear();
    }

    static void Register<T>(bool transparent = false) where T : RecordingScreen, new()
    {
        var name = typeof(T).Name;
        // The function builds a complete template: the screen, a canvas group, and an animator
        // with the graph for opening and closing. Without that graph the tests that wait for
        // animations would have nothing to wait for.
        Templates.Register<T>(name, () =>
        {
            var root = new SceneObject($"{name}Template");
            root.Add<T>().Transparent = transparent;
            root.Add<CanvasGroup>();
            root.Add<Animator>().Graph = ScreenAnimations.Graph;
            return root;
        });
    }

    /// <summary>Adds the events of the navigation to the calls, in brackets.</summary>
    void RecordEvents()
    {
        navigation.ScreenSuspended += static screen => calls.Add($"({screen.Name} suspended)");
        navigation.ScreenPushed += static screen => calls.Add($"({screen.Name} pushed)");
        navigation.ScreenResumed += static screen => calls.Add($"({screen.Name} resumed)");
    }

    [Fact]
    public void Opening_a_screen_calls_the_hooks_in_order()
    {
        Open<First>();
        calls.Clear();
        // Recording starts after the first screen is open, so the list holds nothing but the
        // effects of the second push.
        RecordEvents();

        Open<Second>("b");
        // The template is looked up before First is suspended, so a push that fails for lack of a
        // template leaves First untouched. Loading starts after the push event and the opening
        // animation.
        string[] expected =
        [
            "SecondTemplate template for b",
            "First suspend",
            "(First suspended)",
            "(Second pushed)",
            "Second opening",
            "Second loading b",
            "Second loaded",
            "Second shown",
        ];
        Assert.Equal(expected, calls);
    }

    [Fact]
    public void Closing_a_screen_calls_the_hooks_in_order()
    {
        Open<First>();
        var second = Open<Second>();
        calls.Clear();
        RecordEvents();
        // The await must already be pending when the screen closes. Its entry then shows that
        // CloseTask completes after the closing animation and before First resumes, with the True
        // that OnClose has set.
        RecordResult(second);

        _ = navigation.Pop(animated: true);
        Host.Run(0.5);
        string[] expected =
        [
            "Second close",
            "Second closing",
            "Second closed with True",
            "First resume",
            "(First resumed)",
            "Second destroyed",
        ];
        Assert.Equal(expected, calls);

        static async void RecordResult(UIScreenWithoutIntent screen)
        {
            var result = await screen.CloseTask;
            calls.Add($"{screen.Name} closed with {result}");
        }
    }

    [Fact]
    public void Input_is_disabled_until_the_close_animation_has_ended()
    {
        Open<First>();
        var second = Open<Second>();

        var pop = navigation.Pop(animated: true);
        Assert.False(navigation.InputEnabled);
        Assert.False(second.CloseTask.IsCompleted);
        // The closing screen leaves the stack immediately, while its object, its CloseTask and the
        // input lock last until the animation ends.
        Assert.Single(navigation.Stack);

        Host.Run(0.5);
        Assert.True(navigation.InputEnabled);
        Assert.True(pop.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_screen_is_hidden_once_covered_and_shown_again_before_the_cover_closes()
    {
        var first = Open<First>();
        var clear = Open<Clear>();
        // Clear is transparent, so First stays visible below it: still open, but no longer the
        // active screen.
        Assert.True(first.Object.ActiveSelf);
        Assert.True(first.IsOpen());
        Assert.False(first.IsActive());

        navigation.Push<Second, string>("", animated: true);
        // The opaque screen is still fading in and does not cover the others yet. They are hidden
        // only after its animation, within the half second that follows.
        Assert.True(first.Object.ActiveSelf);
        Host.Run(0.5);
        Assert.False(first.Object.ActiveSelf);
        Assert.False(clear.Object.ActiveSelf);

        _ = navigation.Pop(animated: true);
        // No frame has run since Pop, so both screens must be back at once to be seen behind the
        // closing one.
        Assert.True(first.Object.ActiveSelf);
        Assert.True(clear.Object.ActiveSelf);
    }

    [Fact]
    public void An_aborted_push_does_not_hide_the_screen_behind_a_popup()
    {
        var first = Open<First>();
        navigation.Push<Second, string>("", animated: true);
        // The pop comes before the opening animation has ended. The hiding planned for its end
        // must be dropped, or First would vanish behind the transparent popup opened next.
        _ = navigation.Pop(animated: false);

        Open<Clear>();
        Assert.True(first.Object.ActiveSelf);
    }

    /// <summary>Which of the screens First, Clear and Second each method leaves open, and which it resumes.</summary>
    public static TheoryData<string, Action<NavigationScreen>, string[], string[]> Methods => new()
    {
        { "Replace", static n => n.Replace<First, string>(""), ["First", "Clear", "First"], [] },
        { "NavigateTo", static n => n.NavigateTo<First, string>("", true, true), ["First", "Clear", "First"], [] },
        { "Pop", static n => n.Pop(animated: true), ["First", "Clear"], ["Clear"] },
        { "PopTo", static n => n.PopTo<First>(animated: true), ["First"], ["First"] },
        { "PopToRoot", static n => n.PopToRoot(animated: true), ["First"], ["First"] },
        { "PopEverything", static n => n.PopEverything(animated: false), [], ["First"] },
    };

    [Theory, MemberData(nameof(Methods), DisableDiscoveryEnumeration = true)]
    public void Each_navigation_method_keeps_and_resumes_the_right_screens(
        string _, Action<NavigationScreen> navigate, string[] open, string[] resumed)
    {
        Open<First>();
        Open<Clear>();
        Open<Second>();
        calls.Clear();

        // The stack is First, Clear, Second, from bottom to top. Replace and NavigateTo exchange
        // just Second, so Clear remains covered and is not resumed. PopEverything leaves nothing
        // open, yet First is resumed once on the way.
        navigate(navigation);
        Host.Run(1);
        Assert.Equal(open, navigation.Stack.Select(static screen => screen.Name));
        // The leading space selects the hook entries such as "Clear resume", and the part before
        // the space is the name of the screen.
        Assert.Equal(resumed, from call in calls where call.EndsWith(" resume") select call.Split(' ')[0]);
        Assert.True(navigation.InputEnabled);
    }

    [Fact]
    public void A_popup_opened_during_navigation_stays_above_the_next_screen()
    {
        Open<First>();
        var next = navigation.NavigateTo<Second, string>("", pushWithOpenAnimation: true, popWithCloseAnimation: true);
        // NavigateTo has taken First off but pushes Second only after the closing animation. The
        // popup opened in this gap is therefore first on the stack, and Second has to be inserted
        // below it.
        Assert.Empty(navigation.Stack);

        var popup = Open<Clear>();
        Host.Run(1);
        Assert.Equal([next.Result, popup], navigation.Stack);
    }

    [Fact]
    public void Closing_a_screen_during_navigation_does_not_close_the_next_one()
    {
        var first = Open<First>();
        Open<Clear>();
        var next = navigation.NavigateTo<Second, string>("", pushWithOpenAnimation: true, popWithCloseAnimation: true);

        // Clear is already off the stack, which leaves First on top. Closing it now must remove
        // First itself and not the Second that arrives later.
        first.Close();
        Host.Run(1);
        Assert.Equal([next.Result], navigation.Stack);
    }

    [Theory]
    [InlineData("opening")]
    [InlineData("loading")]
    [InlineData("loaded")]
    [InlineData("suspend")]
    [InlineData("shown")]
    [InlineData("resume")]
    [InlineData("close")]
    [InlineData("closing")]
    public void A_failing_hook_is_logged_without_interrupting_navigation(string hook)
    {
        var first = Open<First>();
        first.FailingHook = hook;
        // Second does not exist yet and its opening hooks run inside Push, so the failure is set
        // on its template. First is already open and covers the hooks "suspend" and "resume".
        Templates.Find("Second")!.Get<Second>()!.FailingHook = hook;

        var second = Open<Second>();
        second.Close();
        Host.Run(0.5);

        Assert.Contains(Logged, static line => line.Type == LogType.Exception);
        Assert.True(navigation.InputEnabled);
        Assert.True(second.CloseTask.IsCompletedSuccessfully);
        Assert.False(second.Alive());
        Assert.Equal([first], navigation.Stack);
    }

    [Fact]
    public void An_endless_close_animation_times_out_and_enables_input_again()
    {
        var first = Open<First>();
        // Both screens are made unable to finish: First waits for a task that nobody completes,
        // and the animator of Second has a "Close" trigger but no state to go to.
        first.Closing = new();
        var second = Open<Second>();
        second.Get<Animator>()!.Graph = new AnimatorGraph("Idle").State("Idle").Trigger("Close");

        navigation.PopEverything(animated: true);
        // Stopping the game time shows that the timeout does not depend on it. Input is still
        // locked after 4 seconds and free after 6, with one logged message for each of the two
        // screens.
        Time.Scale = 0;
        Host.Run(4);
        Assert.False(navigation.InputEnabled);

        Host.Run(2);
        Assert.True(navigation.InputEnabled);
        Assert.True(first.CloseTask.IsCompleted);
        Assert.True(second.CloseTask.IsCompleted);
        Assert.Equal(2, Logged.Count(static line => line.Text.Contains("did not finish")));
    }

    [Fact]
    public void A_close_animation_continues_after_the_window_was_minimised()
    {
        Open<First>();
        var second = Open<Second>();

        second.Close();
        // A single frame of an hour must neither finish the animation nor use up its timeout; half
        // a second of normal frames then completes it.
        Host.Frame(3600);   // an hour without frames
        Assert.True(second.Alive());

        Host.Run(0.5);
        Assert.False(second.Alive());
        Assert.DoesNotContain(Logged, static line => line.Text.Contains("did not finish"));
    }

    [Fact]
    public void Closing_a_screen_twice_does_not_close_another_one()
    {
        Open<First>();
        var second = Open<Second>();

        second.Close();
        // The second call comes during the animation and the third after the screen has been
        // destroyed. Neither may take First off the stack.
        second.Close();
        Host.Run(0.5);
        second.Close();
        Host.Run(0.5);
        Assert.Single(navigation.Stack);
    }

    [Fact]
    public async Task Opening_a_screen_without_a_template_throws_and_changes_nothing()
    {
        var first = Open<First>();
        Assert.Throws<InvalidOperationException>(() => navigation.Push<Second, string>("variant", animated: true));
        Assert.Throws<InvalidOperationException>(() => navigation.Replace<Second, string>("variant"));
        // Push and Replace throw directly, while the exception of NavigateTo is awaited through
        // its task.
        await Assert.ThrowsAsync<InvalidOperationException>(() => navigation.NavigateTo<Second, string>(
            "variant", pushWithOpenAnimation: true, popWithCloseAnimation: true));

        Assert.DoesNotContain("First suspend", calls);
        Assert.Equal([first], navigation.Stack);
    }

    [Fact]
    public void An_unregistered_screen_is_logged_only_once()
    {
        // Both attempts must throw, but the message is logged for the first one only.
        Assert.Throws<InvalidOperationException>(OpenUnregistered);
        Assert.Throws<InvalidOperationException>(OpenUnregistered);
        Assert.Single(Logged, static line => line.Text.StartsWith("Can't find screen"));

        void OpenUnregistered() => navigation.Push<UIScreen<int>, int>(1, animated: true);
    }

    /// <summary>Fails to instantiate <see cref="Second"/>.</summary>
    sealed class Broken : NavigationScreen
    {
        public override UIScreenWithoutIntent InstantiateScreen(SceneObject template, SceneObject parent)
        {
            if (template.Get<Second>() is not null) throw new InvalidOperationException("no service");
            return base.InstantiateScreen(template, parent);
        }
    }

    [Fact]
    public void A_failed_replacement_resumes_the_screen_below()
    {
        var broken = SceneObject.Create("Broken", navigation.Object.Parent).Add<Broken>();
        var first = broken.Push<First, string>("", animated: false);
        broken.Push<Clear, string>("", animated: false);

        // Clear is already gone when creating Second fails, so First is on top and has to be
        // resumed although the replacement never arrived.
        Assert.Throws<InvalidOperationException>(() => broken.Replace<Second, string>(""));
        Assert.Equal([first], broken.Stack);
        Assert.False(first.IsSuspended);
    }

    [Fact]
    public void A_nested_navigation_locks_and_unlocks_only_its_own_input()
    {
        var inner = SceneObject.Create("Tabs", Open<First>().Object).Add<NavigationScreen>();
        inner.Push<Second, string>("", animated: true);
        Host.Run(0.5);

        // The outer navigation has a lock of its own before the inner one pops. When the inner
        // lock ends, it must free the inner raycaster and leave the outer one disabled.
        navigation.DisableInput("game");
        inner.Pop(animated: true);
        Host.Run(0.5);
        Assert.True(inner.Get<Raycaster>()!.Enabled);
        Assert.False(navigation.Get<Raycaster>()!.Enabled);
    }

    public static TheoryData<string, Action<TaskCompletionSource>, string[]> LoadResults => new()
    {
        { "done", static load => load.SetResult(), ["First loaded"] },
        { "failed", static load => load.SetException(new IOException()), ["First load failed"] },
        { "cancelled", static load => load.SetCanceled(TestContext.Current.CancellationToken), [] },
    };

    [Theory, MemberData(nameof(LoadResults), DisableDiscoveryEnumeration = true)]
    public void A_screen_is_notified_when_loading_succeeds_or_fails(
        string _, Action<TaskCompletionSource> finish, string[] notifications)
    {
        var load = StartLoading();
        finish(load);
        // The frame lets the code waiting for the load continue. Cancelling is neither success nor
        // failure, so it leads to no call.
        Host.Frame();
        Assert.Equal(notifications, calls);
    }

    [Fact]
    public void A_screen_closed_while_it_is_loading_is_not_notified()
    {
        var load = StartLoading();
        _ = navigation.Pop(animated: true);
        // The load succeeds after the screen was closed. The text "load" would match "loaded" as
        // well as "load failed", so both are ruled out.
        load.SetResult();
        Host.Frame();
        Assert.DoesNotContain(calls, static call => call.Contains("load"));
    }

    /// <summary>Opens a screen that is loading until the test completes the returned task.</summary>
    TaskCompletionSource StartLoading()
    {
        var load = new TaskCompletionSource();
        // Loading begins inside Push, before the test has the screen in hand, so the waiting
        // function is put on the template.
        Templates.Find("First")!.Get<First>()!.Load = () => load.Task;
        navigation.Push<First, string>("", animated: false);
        // Push has already logged "loading"; clearing it leaves just what happens after the load
        // has ended.
        calls.Clear();
        return load;
    }

    [Fact]
    public void Each_screen_has_a_higher_sorting_order_than_the_one_below()
    {
        navigation.UseSortingOverrides = true;
        Assert.Equal(100, Order(Open<First>()));
        Assert.Equal(200, Order(Open<Clear>()));

        _ = navigation.Pop(animated: false);
        // Second gets the 200 that Clear had, because the order follows from the place in the
        // stack and not from how many screens have been opened.
        Assert.Equal(200, Order(Open<Second>()));

        static int Order(UIScreenWithoutIntent screen) => screen.Get<Canvas>()!.SortingOrder;
    }

    [Fact]
    public void A_closing_popup_stays_above_the_screen_that_it_opens()
    {
        Open<First>();
        var popup = Open<Clear>();
        // The push happens inside OnClose, when the popup has yet to play its closing animation.
        // Second must be inserted before it among the children, since later children are drawn
        // above earlier ones.
        popup.WhenClosed = () => navigation.Push<Second, string>("", animated: true);

        popup.Close();
        Host.Frame();
        var screens = navigation.Object.Children.Select(static child => child.Get<RecordingScreen>()!.Name);
        Assert.Equal(["First", "Second", "Clear"], screens);
    }

    [Fact]
    public void Input_stays_disabled_until_every_lock_is_released()
    {
        Open<First>();
        var blocker = SceneObject.Create("Blocker");
        navigation.UIBlocker = blocker;

        navigation.DisableInput("a");
        navigation.DisableInput("b");
        navigation.EnableInput("a");
        AssertInput(enabled: false);

        // Escape acts as the back button, which must be ignored while lock "b" is still held.
        InputFeed.Key(Key.Escape, true);
        Host.Run(0.5);
        Assert.Single(navigation.Stack);

        navigation.EnableInput("b");
        AssertInput(enabled: true);

        // Three signs of the lock have to agree: the property, the raycaster, and the blocker,
        // which is active exactly while input is disabled.
        void AssertInput(bool enabled)
        {
            Assert.Equal(enabled, navigation.InputEnabled);
            Assert.Equal(enabled, navigation.Get<Raycaster>()!.Enabled);
            Assert.Equal(!enabled, blocker.ActiveSelf);
        }
    }

    /// <summary>Pushes a screen and waits until it is open.</summary>
    TScreen Open<TScreen>(string intent = "") where TScreen : UIScreen<string>
    {
        var screen = navigation.Push<TScreen, string>(intent, animated: true);
        // Half a second is enough for the opening animation, so callers start with an open screen
        // and unlocked input.
        Host.Run(0.5);
        return screen;
    }
}
