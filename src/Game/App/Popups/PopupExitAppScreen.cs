namespace Zorvane.Scripts.Screens;

/// <summary>Asks the player whether to quit the game.</summary>
public sealed class PopupExitAppScreen : SimplePopup;
