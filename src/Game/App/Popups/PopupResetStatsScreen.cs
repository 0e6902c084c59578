namespace Zorvane.Scripts.Screens;

/// <summary>Asks for confirmation before the score statistics are reset.</summary>
public sealed class PopupResetStatsScreen : SimplePopup;
