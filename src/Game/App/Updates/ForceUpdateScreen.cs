using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>Nothing goes on without the new version of the game.</summary>
public class ForceUpdateScreen : Component
{
    public static SceneObject Build()
    {
        var root = PlainScreen.Build("ForceUpdateScreen");
        root.Add<ForceUpdateScreen>();
        root.AddText("Text", "Please update the game", 64, default, PlainScreen.Ink);
        return root;
    }
}
