namespace Zorvane.Scripts.Screens;

/// <summary>Asks for confirmation before the program exits.</summary>
public sealed class PopupExitAppScreen : SimplePopup;
