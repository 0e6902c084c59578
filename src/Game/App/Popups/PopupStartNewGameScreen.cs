namespace Zorvane.Scripts.Screens;

/// <summary>Asks before a game that can be gone on with is given up.</summary>
public sealed class PopupStartNewGameScreen : SimplePopup
{
    public static void Ask(INavigation navigation, Action yes, Action? no = null) =>
        navigation.Push<PopupStartNewGameScreen, SimplePopupIntent>(SimplePopupIntent.Ask("Popup/NewGame", yes, no), animated: true);
}
