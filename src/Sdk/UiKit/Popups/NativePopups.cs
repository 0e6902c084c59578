namespace Corvantis.UI;

/// <summary>
/// What a phone's system shows over a game. A desktop has nothing of the kind, so it comes from here, on a stack of its own above all
/// screens; whatever lies below rests meanwhile.
/// </summary>
public static class NativePopups
{
    const string Key = "native";

    static NavigationScreen? stack;

    public static bool IsShown => stack.Alive();

    static NativePopups() => Statics.OnReset(static () => stack = null);

    /// <summary>True for yes. Closed without an answer it counts as no, or as yes where there is no "no".</summary>
    /// <param name="callback">Gets the answer before all who wait for it.</param>
    public static async Task<bool> ShowPopup(
        string title, string message, string yesText, string? noText = null, Action<bool>? callback = null)
    {
        var popup = await Show<SimplePopup, SimplePopupIntent>(new()
        {
            Title = title, Message = message, YesButtonText = yesText,
            NoButtonText = noText ?? "", HasNoButton = !string.IsNullOrEmpty(noText),
        });
        var isYes = await popup.CloseTask;
        callback?.Invoke(isYes);
        return isYes;
    }

    /// <summary>Ends when the player has closed the screen, and returns it. One that comes meanwhile lies on it.</summary>
    public static async Task<TScreen> Show<TScreen, TIntent>(TIntent intent) where TScreen : UIScreen<TIntent>
    {
        var game = NavigationScreen.Main;
        if (!stack.Alive())
        {
            stack = new SceneObject("Native", ScreenManager.Instance!.Object).Fill().Add<NavigationScreen>();
            stack.HandleAndroidBackButton = true;
        }
        var shownOn = stack;
        game.DisableInput(Key);
        try
        {
            var screen = shownOn.Push<TScreen, TIntent>(intent, animated: true);
            await screen.CloseTask;
            return screen;
        }
        finally
        {
            if (shownOn.Stack.Count == 0)
            {
                game.EnableInput(Key);
                shownOn.Object.Destroy();
            }
        }
    }
}
