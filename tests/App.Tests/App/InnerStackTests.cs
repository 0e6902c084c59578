/*
 * Checks a stack of screens that lies inside a screen of the main stack. The constructor opens the
 * settings above the lobby and places Tabs in them, and Open then pushes pages onto Tabs.
 */
namespace Zorvane.Game.Tests;

/// <summary>The game's screens as the pages of a stack that lies within one of them.</summary>
public sealed class InnerStackTests : GameTest
{
    sealed class Tabs : NavigationScreen
    {
        [Inject]
        void Construct(IUIScreenFactory screenFactory) => ScreenFactory = screenFactory;
    }

    readonly Tabs tabs;

    public InnerStackTests()
    {
        Program.Load();
        Host.Run(1);
        Lobby.Push<SettingsScreen>(animated: true);
        Host.Run(1);
        tabs = SceneObject.Create("Tabs", Lobby.Stack[^1].Object).Fill().Add<Tabs>();
        // The component was added by hand, so it must be injected before the first push, which
        // needs the screen factory.
        Scene.Container.Inject(tabs);
    }

    static ZorvaneNavigation Lobby => ZorvaneNavigation.Instance!;

    TutorialLibraryScreen Open()
    {
        var intent = ZorvaneTutorialManager.GetIntentForLibrary("");
        return tabs.Push<TutorialLibraryScreen, TutorialIntent>(intent, animated: true);
    }

    [Fact]
    public void The_way_back_leads_through_the_pages_and_then_to_the_lobby()
    {
        var first = Open();
        Open().OnBackButton();
        Host.Run(1);
        Assert.Equal([first], tabs.Stack);
        Assert.Equal(2, Lobby.Stack.Count);
        // No page is left beneath this one, so going back closes the settings that contain the
        // tabs.
        first.OnBackButton();
        Host.Run(1);
        Assert.IsType<HomeScreen>(Assert.Single(Lobby.Stack));
        AssertNothingFailed();
    }

    [Fact]
    public void A_page_stays_until_the_next_one_has_covered_it()
    {
        var first = Open();
        Host.Run(1);
        // The page is removed in the same frame in which the next one opens. It must still exist
        // after 0.2, while it is being covered, and be gone after 0.5.
        tabs.PopInternal(animated: true);
        Open();
        Host.Run(0.2);
        Assert.True(first.Alive());
        Host.Run(0.3);
        Assert.False(first.Alive());
    }
}
