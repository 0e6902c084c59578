using Corvantis.UI;
using Zorvane.Engine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Nothing goes on without the new version of the game.</summary>
public class ForceUpdateScreen : UIScreenWithoutIntent
{
    public static SceneObject Build() =>
        Page("ForceUpdateScreen").Add(out ForceUpdateScreen _).With(Title("Please update the game").Pin(Align.Center));
}
