namespace Zorvane.Scripts.Screens;

/// <summary>Asks for confirmation before the game exits.</summary>
public sealed class PopupExitAppScreen : SimplePopup;
