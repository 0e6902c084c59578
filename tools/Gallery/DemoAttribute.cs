namespace Zorvane.Gallery;

/// <summary>
/// Lists a static method under this name in the gallery. It takes nothing and returns the tree to show, or opens it in the game.
/// </summary>
/// <remarks>
/// A tree is shown on a stage: a canvas 1080 units wide on paper. A tree that brings its own <see cref="Engine.Camera"/>
/// is a whole scene and replaces the stage.
/// </remarks>
[AttributeUsage(AttributeTargets.Method)]
sealed class DemoAttribute(string name) : Attribute
{
    /// <summary>One picture after half a second.</summary>
    public const string Glance = "wait 0.5; picture";

    public string Name => name;

    /// <summary>What happens when no script is given, in the words of <c>--help</c>.</summary>
    public string Script { get; init; } = Glance;
}
