namespace Zorvane.Gallery;

/// <summary>
/// Lists a static, parameterless method in the gallery. The method either returns the object tree to show or sets up
/// the running game.
/// </summary>
/// <remarks>
/// A tree is shown on a paper-coloured canvas, 1080 units wide. A tree with its own <see cref="Engine.Camera"/> is a
/// complete scene and is shown without that canvas.
/// </remarks>
[AttributeUsage(AttributeTargets.Method)]
sealed class DemoAttribute(string name) : Attribute
{
    /// <summary>Takes one picture after half a second.</summary>
    public const string DefaultScript = "wait 0.5; picture";

    public string Name => name;

    /// <summary>The script to run if the command line contains none. <c>--help</c> explains the commands.</summary>
    public string Script { get; init; } = DefaultScript;
}
