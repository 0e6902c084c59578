namespace Zorvane.Scripts.Screens;

/// <summary>Asks the player whether to replay the tutorial.</summary>
public sealed class PopupStartTutorialScreen : SimplePopup;
