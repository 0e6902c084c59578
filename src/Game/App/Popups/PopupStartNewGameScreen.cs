namespace Zorvane.Scripts.Screens;

/// <summary>Asks for confirmation before a new game replaces one that could be continued.</summary>
public sealed class PopupStartNewGameScreen : SimplePopup
{
    public static void Ask(INavigation navigation, Action yes, Action? no = null) =>
        navigation.Push<PopupStartNewGameScreen, SimplePopupIntent>(
            SimplePopupIntent.CreateQuestion("Popup/NewGame", yes, no), animated: true);
}
