namespace Zorvane.Scripts.DebugTools;

/// <summary>The journey.</summary>
public sealed class ProgressionEventDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Progression event";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("Force Unlock Event", DebugOptions.EventForceUnblocked),
        DebugItem.Toggle("PE Tap any level", DebugOptions.TapAnyLevelNodeToPlay),
        DebugItem.Toggle("Disable Activation Events", DebugOptions.DisableActivationEvents),
    ];
}
