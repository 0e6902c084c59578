using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

/// <summary>The picture that stands while the game starts.</summary>
public sealed class TitleScreen : Component
{
    public static SceneObject Build()
    {
        var root = PlainScreen.Build("Screen_TitleScreen");
        root.Add<TitleScreen>();
        root.AddText("Title", "Zorvane", 176, default, PlainScreen.Ink);
        return root;
    }
}
