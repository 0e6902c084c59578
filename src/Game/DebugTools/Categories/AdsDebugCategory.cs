namespace Zorvane.Scripts.DebugTools;

public sealed class AdsDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Ads";

    protected override IEnumerable<DebugItem> GetCategoryItems() => [DebugItem.Toggle("SDK Ads enabled", DebugOptions.AdsEnabled)];
}
