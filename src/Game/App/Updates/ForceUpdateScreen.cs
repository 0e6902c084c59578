using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>Nothing goes on without the new version of the game.</summary>
public class ForceUpdateScreen : Component
{
    public static SceneObject Build()
    {
        var screen = new SceneObject("ForceUpdateScreen");
        screen.Add<ForceUpdateScreen>();
        return screen;
    }
}
