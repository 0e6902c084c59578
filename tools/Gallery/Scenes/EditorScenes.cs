namespace Zorvane.Gallery.Scenes;

/// <summary>The editor of levels, as designers see it.</summary>
static class EditorScenes
{
    public static IReadOnlyList<Demo> All { get; } =
    [
        new("editor", "wait 2; picture", static game => game.LoadEditor()),
    ];
}
