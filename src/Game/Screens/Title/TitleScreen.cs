using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The picture that stands while the game starts.</summary>
public sealed class TitleScreen : Component
{
    public static SceneObject Build() =>
        Page("Screen_TitleScreen").Add(out TitleScreen _).With(Title("Zorvane", Huge).Pin(Align.Center));
}
