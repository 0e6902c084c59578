/*
 * Makes one demo for the debug menu itself and one for each category page. Every demo turns on
 * tester treatment in the built-in server before the game starts, and only then opens its page
 * through the scene's container.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>The pages of the debug menu, as testers see them in the running game.</summary>
static class DebugMenuScenes
{
    static readonly string[] categories =
    [
        "General", "Game", "Ads", "Progression event", "Classic Game", "Collection Events", "Daily Challenge",
        "Daily Tasks", "Economy", "Screens", "Counters", "Minigames", "Bonus levels", "Audio",
    ];

    /// <summary>
    /// Static initializers run in textual order, so `categories` must stay above this property.
    /// "Daily Tasks" gives the demo `debug/daily-tasks`.
    /// </summary>
    public static IEnumerable<Demo> All { get; } =
    [
        Create("menu", static () => Scene.Container.Resolve<DebugScreenShower>().Show()),
        .. from name in categories
           select Create(name.ToLowerInvariant().Replace(' ', '-'), () => ShowCategory(name)),
    ];

    static Demo Create(string name, Action open) => new($"debug/{name}", "wait 1; picture", game =>
    {
        game.BuiltInServer.TreatsAllAsTesters = true;
        game.Start();
        open();
    });

    static void ShowCategory(string name)
    {
        var pages = Scene.Container.Resolve<IReadOnlyList<IBaseCategoryList>>();
        // `First` throws when no page has exactly this screen name.
        pages.First(page => page.ScreenName == name).Show();
    }
}
