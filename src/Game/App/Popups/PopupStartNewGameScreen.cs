namespace Zorvane.Scripts.Screens;

/// <summary>Asks before a game that can be gone on with is given up.</summary>
public sealed class PopupStartNewGameScreen : SimplePopup
{
    public static void Ask(INavigation navigation, Action yes, Action? no = null) =>
        navigation.Push<PopupStartNewGameScreen, SimplePopupIntent>(new()
        {
            TitleKey = "Popup/NewGame/Title", MessageKey = "Popup/NewGame/Message",
            YesButtonTextKey = "Popup/NewGame/Yes", NoButtonTextKey = "Popup/NewGame/No",
            YesButtonAction = yes, NoButtonAction = no,
        }, animated: true);
}
