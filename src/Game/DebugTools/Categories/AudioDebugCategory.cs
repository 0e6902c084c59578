namespace Zorvane.Scripts.DebugTools;

public sealed class AudioDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Audio";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
        [DebugItem.Toggle("Force custom clear sounds on", DebugOptions.AudioCustomClearSoundsEnabled)];
}
