using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The picture that stands while the game starts. Its name stays in place when the lobby comes.</summary>
public sealed class TitleScreen : Component
{
    /// <summary>Where the name of the game stands, above the middle of the screen.</summary>
    public const float NameY = 680;

    public static SceneObject Build() =>
        Page("Screen_TitleScreen").Add(out TitleScreen _).With(Title("Zorvane", Huge).Pin(Align.Center, 0, NameY));
}
