/*
 * Makes demos that load the level editor in place of the normal game start and then work it
 * through scripts. The clicks go to fixed points, so a change in the editor's layout can make them
 * miss.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>The level editor, as designers see it.</summary>
static class EditorScenes
{
    /// <summary>Opens the first level bank and its third level.</summary>
    const string OpenLevel = "wait 1; click 540,82; wait 1.5; click 540,233; wait 1.5; ";

    /// <summary>
    /// `OpenLevel` ends with a semicolon and a space, so the steps of a demo can be appended
    /// directly.
    /// </summary>
    public static IReadOnlyList<Demo> All { get; } =
    [
        Show("editor", "wait 1; picture bank; click 540,82; wait 1.5; picture level; click 540,233; wait 1.5; picture"),
        Show("editor/new", """
            wait 1; click 540,82; wait 1.5; click 540,82; wait 1; type Garden; picture
            click 540,130; wait 1.5; picture made
            """),
        Show("editor/goal", OpenLevel + """
            click 904,130; wait 0.3; click 870,147; wait 0.3; picture open; type stone; picture none
            """),
        Show("editor/game", OpenLevel + "click Play; wait 2; picture; play well; wait 1; picture end"),
    ];

    static Demo Show(string name, string script) => new(name, script, static game => game.LoadEditor());
}
