namespace Zorvane.Scripts.Screens;

/// <summary>Asks the player whether to reset the score statistics.</summary>
public sealed class PopupResetStatsScreen : SimplePopup;
