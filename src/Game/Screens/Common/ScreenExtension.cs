using Corvantis.UI;
using Zorvane.Engine;

namespace Zorvane.Scripts.Screens;

public static class ScreenExtension
{
    /// <summary>Whether the player has the screen in front, with nothing over it.</summary>
    public static bool IsActive(this UIScreenWithoutIntent? screen) =>
        screen.Alive() && screen.Object.ActiveInHierarchy && screen.Navigation?.Stack is [.., var top] && top == screen;
}
