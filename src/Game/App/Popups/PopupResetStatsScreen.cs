namespace Zorvane.Scripts.Screens;

/// <summary>Asks before the scores are forgotten.</summary>
public sealed class PopupResetStatsScreen : SimplePopup;
