namespace Zorvane.Scripts.Screens;

/// <summary>Asks the player to confirm that a new game should replace the current one.</summary>
public sealed class PopupStartNewGameScreen : SimplePopup
{
    public static void Ask(INavigation navigation, Action yes, Action? no = null) =>
        navigation.Push<PopupStartNewGameScreen, SimplePopupIntent>(
            SimplePopupIntent.CreateQuestion("Popup/NewGame", yes, no), animated: true);
}
