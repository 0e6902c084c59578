namespace Zorvane.Scripts.Screens;

/// <summary>Asks for confirmation before the tutorial is replayed.</summary>
public sealed class PopupStartTutorialScreen : SimplePopup;
