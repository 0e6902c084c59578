namespace Zorvane.Scripts.Managers;

/// <param name="Source">The analytics name of the screen that opens the popup.</param>
public sealed record FlexiblePopupIntent(string Source, FlexiblePopupTriggerConfig? Config);
