using Corvantis.LiveOps;

namespace Zorvane.Scripts.DebugTools;

/// <summary>What several rows of the debug menu do.</summary>
public static class DebugHelper
{
    /// <summary>The game that is open, also below other screens.</summary>
    public static GameScreen? CurrentGameScreen => Scene.Find<GameScreen>();

    /// <summary>Lets the tester pick a name from a list, which is gone when this ends; null when he picks none.</summary>
    public static async Task<string?> Choose(INavigation navigation, IEnumerable<string> names)
    {
        string? chosen = null;
        await navigation.Push<SimpleSelectorScreen, SimpleListIntent>(new(names), animated: true)
            .SetOnSelect(item => chosen = item.Label).AwaitScreen();
        return chosen;
    }

    /// <summary>Makes the next start talk to other servers.</summary>
    public static void SetPrefsServerEnvironment(int selectedEnvironment)
    {
        Prefs.SetInt(GameServerConfig.ServerEnvironmentPrefsKey, selectedEnvironment);
        Prefs.SetInt(LiveOpsConfig.EnvironmentPrefsKey, selectedEnvironment);
        Prefs.Save();
    }

    /// <summary>For whoever changed what is read only at the start.</summary>
    public static async Task ShowRestartAppPopup(IZorvaneNavigation navigation)
    {
        await navigation.Pop(animated: true);
        var restart = AskToRestart();
        restart.YesButtonAction = App.Quit;
        await navigation.ShowPopup<SimplePopup>(restart);
    }

    public static SimplePopupIntent AskToRestart() => new()
    {
        Title = "", Message = "Please restart the app for the changes to take effect.", YesButtonText = "Ok", HasNoButton = false,
    };
}
