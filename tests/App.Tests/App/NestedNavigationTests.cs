/*
 * Opens tutorial libraries on a second stack, which lives inside the settings screen of the main
 * one. The constructor builds this arrangement for each test, and Open adds a library to the inner
 * stack.
 */
namespace Zorvane.Game.Tests;

/// <summary>Screens on a navigation stack that is nested inside another screen.</summary>
public sealed class NestedNavigationTests : GameTest
{
    sealed class Tabs : NavigationScreen
    {
        [Inject]
        void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;
    }

    readonly Tabs tabs;

    public NestedNavigationTests()
    {
        Program.Load();
        Host.Run(1);
        Navigation.Push<SettingsScreen>(animated: true);
        Host.Run(1);
        // Becomes a child of the settings screen on top of the main stack, so closing that screen
        // removes the tabs too.
        tabs = SceneObject.Create("Tabs", Navigation.Stack[^1].Object).Fill().Add<Tabs>();
        // Supplies the screen factory, which must be there before Open pushes anything.
        Scene.Container.Inject(tabs);
    }

    static ZorvaneNavigation Navigation => ZorvaneNavigation.Instance!;

    TutorialLibraryScreen Open()
    {
        var intent = ZorvaneTutorialManager.GetIntentForLibrary("");
        return tabs.Push<TutorialLibraryScreen, TutorialIntent>(intent, animated: true);
    }

    [Fact]
    public void Back_returns_through_the_open_screens_to_the_lobby()
    {
        var first = Open();
        var second = Open();

        second.OnBackButton();
        Host.Run(1);
        Assert.Equal([first], tabs.Stack);
        Assert.Equal(2, Navigation.Stack.Count);

        // The inner stack has no other screen to return to, so going back closes the settings
        // around it as well.
        first.OnBackButton();
        Host.Run(1);
        Assert.IsType<HomeScreen>(Assert.Single(Navigation.Stack));
        AssertNothingFailed();
    }

    [Fact]
    public void A_popped_screen_stays_until_the_next_one_covers_it()
    {
        var first = Open();
        Host.Run(1);
        tabs.PopInternal(animated: true);
        Open();

        // The old screen is still there 0.2 seconds into the transition and must be gone after
        // 0.5.
        Host.Run(0.2);
        Assert.True(first.Alive());
        Host.Run(0.3);
        Assert.False(first.Alive());
    }
}
