namespace Zorvane.Scripts.Screens;

/// <summary>Asks before the lessons are left out.</summary>
public sealed class PopupSkipTutorialScreen : SimplePopup;
