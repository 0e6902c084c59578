namespace Zorvane.Scripts.Screens;

public static class ScreenExtension
{
    /// <summary>Whether the screen is visible and on top of its stack, and the help desk is closed.</summary>
    public static bool IsActive(this UIScreenWithoutIntent? screen)
    {
        if (!screen.Alive() || !screen.Object.ActiveInHierarchy) return false;

        var isOnTop = screen.Navigation?.IsScreenOnTop(screen) == true;
        return isOnTop && !HelpDeskManager.IsHelpDeskOpen;
    }

    public static bool IsScreenOnTop(this INavigation navigation, UIScreenWithoutIntent screen) =>
        navigation.Stack is [.., var top] && top == screen;

    public static bool IsOpening(this UIScreenWithoutIntent screen) =>
        screen.Get<Animator>() is { Current.Name: "Opening" };

    /// <summary>Whether the screen is on the stack, either on top or covered.</summary>
    public static bool IsOpen(this UIScreenWithoutIntent? screen) =>
        screen.Alive() && screen.Navigation?.Stack.Contains(screen) == true;

    /// <summary>
    /// Returns the nearest screen above or below this one that is not transparent, even if it is closing.
    /// </summary>
    public static UIScreenWithoutIntent? FindPage(this UIScreenWithoutIntent screen, bool above)
    {
        var screens = screen.Object.Parent!.Children;
        var step = above ? 1 : -1;
        for (var i = screen.Object.SiblingIndex + step; i >= 0 && i < screens.Count; i += step)
        {
            if (screens[i].Get<UIScreenWithoutIntent>() is { Transparent: false } page) return page;
        }
        return null;
    }
}
