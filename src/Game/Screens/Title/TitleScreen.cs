using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>The picture that stands while the game starts.</summary>
public sealed class TitleScreen : Component
{
    public static SceneObject Build()
    {
        var screen = new SceneObject("Screen_TitleScreen");
        screen.Add<TitleScreen>();
        return screen;
    }
}
