namespace Zorvane.Scripts.Screens;

/// <summary>Asks before the program ends.</summary>
public sealed class PopupExitAppScreen : SimplePopup;
