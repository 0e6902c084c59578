namespace Zorvane.Scripts.Screens;

/// <summary>Asks before the first lessons are played again.</summary>
public sealed class PopupStartTutorialScreen : SimplePopup;
