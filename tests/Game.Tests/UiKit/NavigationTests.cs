/*
 * Tests how NavigationScreen stacks screens, when it tells them about changes, and when it blocks
 * input. Small screens derived from Noting write each callback into a shared list, which tests
 * compare with the expected order. The constructor registers their templates, builds the canvas
 * and then clears the list. Pushes and pops are animated, so states checked before Host.Run belong
 * to the transition and those checked after it to its end.
 */
using Corvantis.UI;
using Zorvane.Engine;

namespace Zorvane.Game.Tests;

public sealed class NavigationTests : GameTest
{
    /// <summary>
    /// Static, so that the screens and the navigation handler can write to it. It outlives a test,
    /// which is why the constructor empties it.
    /// </summary>
    static readonly List<string> calls = [];

    abstract class Noting : UIScreen<string>
    {
        public bool FailsToClose;

        public override void OnScreenLoading() => calls.Add($"{Name} loading {Intent}");
        public override void OnScreenLoaded() => calls.Add($"{Name} loaded");
        public override void OnSuspend() { base.OnSuspend(); calls.Add($"{Name} suspend"); }
        public override void OnResume() { base.OnResume(); calls.Add($"{Name} resume"); }

        public override void OnClose()
        {
            calls.Add($"{Name} close");
            // Throws after noting the call, so the list shows the attempt even when closing fails.
            if (FailsToClose) throw new InvalidOperationException("no");
        }
    }

    sealed class First : Noting;
    sealed class Second : Noting;
    sealed class Clear : Noting;

    readonly NavigationScreen navigation;

    public NavigationTests()
    {
        GameResources.Register();
        Register<First>(false);
        Register<Second>(false);
        // The one transparent screen: what lies beneath it remains visible and must not be hidden.
        Register<Clear>(true);
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<Raycaster>();
        canvas.Add<UIScreenFactory>();
        navigation = SceneObject.Create("Screens", canvas).Add<NavigationScreen>();
        (navigation.DisableHiddenScreens, navigation.HandleAndroidBackButton) = (true, true);
        navigation.ScreenPushed += screen => calls.Add($"{screen.Name} pushed");
        calls.Clear();
    }

    /// <summary>
    /// Registers a function that builds the template: a root named after the type, with the screen,
    /// a canvas group and an animator that plays the usual screen motions.
    /// </summary>
    static void Register<T>(bool transparent) where T : Noting, new() => Templates.Register<T>(typeof(T).Name, () =>
    {
        var root = new SceneObject(typeof(T).Name);
        root.Add<T>().Transparent = transparent;
        root.Add<CanvasGroup>();
        root.Add<Animator>().Graph = ScreenMotion.Graph;
        return root;
    });

    [Fact]
    public void A_push_and_a_pop_tell_the_screens_in_order()
    {
        navigation.Push<First, string>("a", animated: true);
        Host.Run(0.5);
        var second = navigation.Push<Second, string>("b", animated: true);
        Host.Run(0.5);
        // The names end in "(Clone)" because the screens are copies of their templates. The
        // covered screen is suspended before the new one is announced.
        Assert.Equal(
        [
            "First(Clone) pushed", "First(Clone) loading a", "First(Clone) loaded",
            "First(Clone) suspend", "Second(Clone) pushed", "Second(Clone) loading b", "Second(Clone) loaded",
        ], calls);
        calls.Clear();
        var pop = navigation.Pop(animated: true);
        // Right after the call the closing motion is still to come, so input is blocked and
        // CloseTask is pending.
        Assert.False(navigation.InputEnabled);
        Assert.False(second.CloseTask.IsCompleted);
        Host.Run(0.5);
        Assert.True(pop.IsCompletedSuccessfully && second.CloseTask.IsCompleted && navigation.InputEnabled);
        Assert.Equal(["Second(Clone) close", "First(Clone) resume"], calls);
    }

    [Fact]
    public void A_screen_is_hidden_once_it_is_covered_and_shown_before_the_cover_goes()
    {
        var first = navigation.Push<First, string>("", animated: true);
        var clear = navigation.Push<Clear, string>("", animated: true);
        Host.Run(0.5);
        // The screen above is transparent, so this one stays active even after the motion has
        // ended.
        Assert.True(first.Object.ActiveSelf);
        navigation.Push<Second, string>("", animated: true);
        // The opaque screen is still moving in and does not cover the others yet. Hiding them now
        // would leave a gap behind it.
        Assert.True(first.Object.ActiveSelf);
        Host.Run(0.5);
        Assert.False(first.Object.ActiveSelf || clear.Object.ActiveSelf);
        _ = navigation.Pop(animated: true);
        // Checked without running the host: both have to be back before the cover starts to leave,
        // the first one because it shows through the transparent one.
        Assert.True(first.Object.ActiveSelf && clear.Object.ActiveSelf);
    }

    [Fact]
    public void Nothing_that_fails_while_a_screen_closes_leaves_the_input_blocked()
    {
        navigation.Push<First, string>("", animated: true);
        var second = navigation.Push<Second, string>("", animated: true);
        Host.Run(0.5);
        second.FailsToClose = true;
        // Takes away the usual motions as well, so closing meets two troubles at once: a callback
        // that throws and an animator without the expected graph.
        second.Get<Animator>()!.Graph = new AnimatorGraph("Idle");
        second.Close();
        Host.Run(1);
        // Closing the same screen again must not remove the one below, which is why a single
        // screen has to remain on the stack.
        second.Close();
        Host.Run(6);
        Assert.True(navigation.InputEnabled);
        Assert.True(second.CloseTask.IsCompleted);
        Assert.Single(navigation.Stack);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void The_back_key_answers_a_question_with_what_costs_least(bool hasNoButton, bool answer)
    {
        List<string> actions = [];
        var asked = navigation.ShowPopup<SimplePopup>(new() { Message = "Sure?", HasNoButton = hasNoButton, YesButtonAction = () => actions.Add("yes"), NoButtonAction = () => actions.Add("no") });
        Host.Run(0.5);
        InputFeed.Key(Key.Escape, true);
        Host.Run(0.5);
        Assert.Equal(answer, asked.Result);
        Assert.Equal([answer ? "yes" : "no"], actions);
    }

    [Fact]
    public void Input_rests_while_any_key_is_held()
    {
        navigation.DisableInput("a");
        navigation.DisableInput("b");
        // Input is blocked by key, so releasing "a" does not lift the block held by "b".
        navigation.EnableInput("a");
        Assert.False(navigation.InputEnabled);
        navigation.EnableInput("b");
        Assert.True(navigation.InputEnabled);
    }
}
