namespace Zorvane.Scripts.Managers;

/// <param name="Source">The source to log for the popup, such as the name of the screen that opens it.</param>
public sealed record FlexiblePopupIntent(string Source, FlexiblePopupTriggerConfig? Config);
