namespace Zorvane.Scripts.Screens;

/// <summary>Asks before the game on the board is given up.</summary>
public sealed class PopupStartNewGameScreen : SimplePopup;
