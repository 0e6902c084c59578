namespace Zorvane.Game.Tests;

public sealed class NavigationTests : GameTest
{
    static readonly List<string> calls = [];

    abstract class RecordingScreen : UIScreen<string>
    {
        public string FailingHook = "";
        public Func<Task>? Load;
        public TaskCompletionSource? Closing;
        public Action? WhenClosed;

        public override SceneObject? ScreenTemplateOverride(string? intent)
        {
            calls.Add($"{Name} template for {intent}");
            return intent == "variant" ? new SceneObject("no screen") : null;
        }

        protected override void OnCreated() => Name = GetType().Name;
        protected override void OnDestroyed() => calls.Add($"{Name} destroyed");

        public override Task StartOpenAnimation()
        {
            Note("opening");
            return base.StartOpenAnimation();
        }

        public override async Task StartCloseAnimation()
        {
            Note("closing");
            if (Closing is not null) await Closing.Task;
            await base.StartCloseAnimation();
        }

        public override async Task LoadScreenAsync()
        {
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
        Templates.Register<T>(name, () =>
        {
            var root = new SceneObject($"{name}Template");
            root.Add<T>().Transparent = transparent;
            root.Add<CanvasGroup>();
            root.Add<Animator>().Graph = ScreenAnimations.Graph;
            return root;
        });
    }

    [Fact]
    public void Push_and_pop_call_the_hooks_in_order()
    {
        navigation.ScreenSuspended += static screen => calls.Add($"({screen.Name} suspended)");
        navigation.ScreenPushed += static screen => calls.Add($"({screen.Name} pushed)");
        navigation.ScreenResumed += static screen => calls.Add($"({screen.Name} resumed)");
        Open<First>();
        calls.Clear();

        var second = Open<Second>("b");
        string[] opening =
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
        Assert.Equal(opening, calls);
        calls.Clear();

        AppendClosed(second);
        var pop = navigation.Pop(animated: true);
        Assert.False(navigation.InputEnabled);
        Assert.False(second.CloseTask.IsCompleted);
        Assert.Single(navigation.Stack);

        Host.Run(0.5);
        Assert.True(pop.IsCompletedSuccessfully && navigation.InputEnabled);
        string[] closing =
        [
            "Second close",
            "Second closing",
            "Second closed with True",
            "First resume",
            "(First resumed)",
            "Second destroyed",
        ];
        Assert.Equal(closing, calls);
    }

    static async void AppendClosed(UIScreenWithoutIntent screen)
    {
        var result = await screen.CloseTask;
        calls.Add($"{screen.Name} closed with {result}");
    }

    [Fact]
    public void A_screen_is_hidden_once_covered_and_shown_again_before_the_cover_closes()
    {
        var first = Open<First>();
        var clear = Open<Clear>();
        Assert.True(first.Object.ActiveSelf);
        Assert.Equal((true, false), (first.IsOpen(), first.IsActive()));

        navigation.Push<Second, string>("", animated: true);
        Assert.True(first.Object.ActiveSelf);
        Host.Run(0.5);
        Assert.False(first.Object.ActiveSelf || clear.Object.ActiveSelf);

        _ = navigation.Pop(animated: true);
        Assert.True(first.Object.ActiveSelf && clear.Object.ActiveSelf);
    }

    [Fact]
    public void An_aborted_push_does_not_hide_the_screen_behind_a_popup()
    {
        var first = Open<First>();
        navigation.Push<Second, string>("", animated: true);
        _ = navigation.Pop(animated: false);

        Open<Clear>();
        Assert.True(first.Object.ActiveSelf);
    }

    [Theory]
    [InlineData("Replace", "First Second", "")]
    [InlineData("NavigateTo", "First Second", "")]
    [InlineData("Pop", "First Clear", "Clear")]
    [InlineData("PopTo", "First", "First")]
    [InlineData("PopToRoot", "First", "First")]
    [InlineData("PopEverything", "", "First")]
    public void Each_navigation_method_keeps_and_resumes_the_right_screens(string method, string left, string resumed)
    {
        Open<First>();
        Open<Clear>();
        if (method is not ("Replace" or "NavigateTo")) Open<Second>();
        calls.Clear();

        switch (method)
        {
            case "Replace":
                navigation.Replace<Second, string>("");
                break;
            case "NavigateTo":
                _ = navigation.NavigateTo<Second, string>("", pushWithOpenAnimation: true, popWithCloseAnimation: true);
                break;
            case "Pop":
                _ = navigation.Pop(animated: true);
                break;
            case "PopTo":
                navigation.PopTo<First>(animated: true);
                break;
            case "PopToRoot":
                navigation.PopToRoot(animated: true);
                break;
            default:
                navigation.PopEverything(animated: false);
                break;
        }
        Host.Run(1);

        Assert.Equal(left, string.Join(' ', navigation.Stack.Select(static s => s.Name)));
        var resumedScreens = calls.Where(static c => c.EndsWith("resume")).Select(static c => c.Split(' ')[0]);
        Assert.Equal(resumed, string.Join(' ', resumedScreens));
        Assert.True(navigation.InputEnabled);
    }

    [Fact]
    public void A_popup_opened_during_navigation_stays_above_the_next_screen()
    {
        Open<First>();
        var next = navigation.NavigateTo<Second, string>("", pushWithOpenAnimation: true, popWithCloseAnimation: true);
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
        Templates.Find("Second")!.Get<Second>()!.FailingHook = hook;

        var second = Open<Second>();
        second.Close();
        Host.Run(0.5);

        Assert.Contains(Logged, static line => line.Type == LogType.Exception);
        Assert.True(navigation.InputEnabled && second.CloseTask.IsCompletedSuccessfully && !second.Alive());
        Assert.Equal([first], navigation.Stack);
    }

    [Fact]
    public void An_endless_close_animation_times_out_and_enables_input_again()
    {
        var first = Open<First>();
        first.Closing = new();
        var second = Open<Second>();
        second.Get<Animator>()!.Graph = new AnimatorGraph("Idle").State("Idle").Trigger("Close");

        navigation.PopEverything(animated: true);
        Time.Scale = 0;
        Host.Run(4);
        Assert.False(navigation.InputEnabled);

        Host.Run(2);
        Assert.True(navigation.InputEnabled && first.CloseTask.IsCompleted && second.CloseTask.IsCompleted);
        Assert.Equal(2, Logged.Count(static line => line.Text.Contains("did not finish")));
    }

    [Fact]
    public void A_close_animation_continues_after_the_window_was_minimised()
    {
        Open<First>();
        var second = Open<Second>();

        second.Close();
        Host.Frame(3600);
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
        await Assert.ThrowsAsync<InvalidOperationException>(() => navigation.NavigateTo<Second, string>(
            "variant", pushWithOpenAnimation: true, popWithCloseAnimation: true));

        for (var i = 0; i < 2; i++)
        {
            Assert.Throws<InvalidOperationException>(() => navigation.Push<UIScreen<int>, int>(1, animated: true));
        }
        Assert.Single(Logged, static line => line.Text.StartsWith("Can't find screen"));

        Assert.DoesNotContain("First suspend", calls);
        Assert.Equal([first], navigation.Stack);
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

        navigation.DisableInput("game");
        inner.Pop(animated: true);
        Host.Run(0.5);
        Assert.Equal((true, false), (inner.Get<Raycaster>()!.Enabled, navigation.Get<Raycaster>()!.Enabled));
    }

    [Theory]
    [InlineData("done", "loaded")]
    [InlineData("failed", "load failed")]
    [InlineData("cancelled", "")]
    [InlineData("closed meanwhile", "")]
    public void A_screen_is_notified_when_loading_succeeds_or_fails(string end, string notification)
    {
        var load = new TaskCompletionSource();
        Templates.Find("First")!.Get<First>()!.Load = () => load.Task;
        navigation.Push<First, string>("", animated: false);
        calls.Clear();

        switch (end)
        {
            case "failed":
                load.SetException(new IOException());
                break;
            case "cancelled":
                load.SetCanceled(TestContext.Current.CancellationToken);
                break;
            case "closed meanwhile":
                _ = navigation.Pop(animated: true);
                load.SetResult();
                break;
            default:
                load.SetResult();
                break;
        }
        Host.Frame();

        var notifications = calls.Where(static c => c.Contains("load")).Select(static c => c["First ".Length..]);
        Assert.Equal(notification, string.Join(' ', notifications));
    }

    [Fact]
    public void Each_screen_has_a_higher_sorting_order_than_the_one_below()
    {
        navigation.UseSortingOverrides = true;
        Assert.Equal(100, Order(Open<First>()));
        Assert.Equal(200, Order(Open<Clear>()));

        _ = navigation.Pop(animated: false);
        Assert.Equal(200, Order(Open<Second>()));

        static int Order(UIScreenWithoutIntent screen) => screen.Get<Canvas>()!.SortingOrder;
    }

    [Fact]
    public void A_closing_popup_stays_above_the_screen_that_it_opens()
    {
        Open<First>();
        var popup = Open<Clear>();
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

        InputFeed.Key(Key.Escape, true);
        Host.Run(0.5);
        Assert.Single(navigation.Stack);

        navigation.EnableInput("b");
        AssertInput(enabled: true);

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
        Host.Run(0.5);
        return screen;
    }
}
