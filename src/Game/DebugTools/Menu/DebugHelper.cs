using Corvantis.LiveOps;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Helper methods for the debug menu.</summary>
public static class DebugHelper
{
    /// <summary>The open game, even if other screens cover it.</summary>
    public static GameScreen? CurrentGameScreen => Scene.Find<GameScreen>();

    /// <summary>
    /// Lets the tester select a name from a list. Completes once the list has closed; returns null if they cancel.
    /// </summary>
    public static async Task<string?> Choose(INavigation navigation, IEnumerable<string> names)
    {
        string? chosen = null;
        await navigation.Push<SimpleSelectorScreen, SimpleListIntent>(new(names), animated: true)
            .SetOnSelect(item => chosen = item.Label)
            .AwaitScreen();
        return chosen;
    }

    /// <summary>Sets the server environment for the next launch.</summary>
    public static void SetPrefsServerEnvironment(int selectedEnvironment)
    {
        Prefs.SetInt(GameServerConfig.ServerEnvironmentPrefsKey, selectedEnvironment);
        Prefs.SetInt(LiveOpsConfig.EnvironmentPrefsKey, selectedEnvironment);
        Prefs.Save();
    }

    /// <summary>Asks the tester to restart the game after changing a setting that is only read at launch.</summary>
    public static async Task ShowRestartAppPopup(IZorvaneNavigation navigation)
    {
        await navigation.Pop(animated: true);

        var restart = CreateRestartPopupIntent();
        restart.YesButtonAction = App.Quit;
        await navigation.ShowPopup<SimplePopup>(restart);
    }

    public static SimplePopupIntent CreateRestartPopupIntent() => new()
    {
        Title = "",
        Message = "Please restart the app for the changes to take effect.",
        YesButtonText = "Ok",
        HasNoButton = false,
    };
}
