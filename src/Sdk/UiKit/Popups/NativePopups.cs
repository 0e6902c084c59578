namespace Corvantis.UI;

/// <summary>
/// Replaces the system popups of phones. Popups are shown on a separate stack above all screens, while input to the
/// main stack is disabled.
/// </summary>
public static class NativePopups
{
    const string Key = "native";

    static NavigationScreen? stack;

    public static bool IsShown => stack.Alive();

    static NativePopups() => Statics.OnReset(static () => stack = null);

    /// <summary>
    /// Asks a question and returns true for yes. Dismissing the popup means no, or yes if there is no "no" button.
    /// </summary>
    /// <param name="callback">Receives the answer before the task completes.</param>
    public static async Task<bool> ShowPopup(
        string title, string message, string yesText, string? noText = null, Action<bool>? callback = null)
    {
        var popup = await Show<SimplePopup, SimplePopupIntent>(new()
        {
            Title = title,
            Message = message,
            YesButtonText = yesText,
            NoButtonText = noText ?? "",
            HasNoButton = !string.IsNullOrEmpty(noText),
        });
        var isYes = await popup.CloseTask;
        callback?.Invoke(isYes);
        return isYes;
    }

    /// <summary>
    /// Shows the screen and completes once it has closed. Further calls show their screens on top of it.
    /// </summary>
    public static async Task<TScreen> Show<TScreen, TIntent>(TIntent intent) where TScreen : UIScreen<TIntent>
    {
        var game = NavigationScreen.Main;
        if (!stack.Alive()) stack = CreateStack();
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

    static NavigationScreen CreateStack()
    {
        var created = new SceneObject("Native", ScreenManager.Instance!.Object).Fill().Add<NavigationScreen>();
        created.HandleAndroidBackButton = true;
        return created;
    }
}
