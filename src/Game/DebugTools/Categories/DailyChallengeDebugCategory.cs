namespace Zorvane.Scripts.DebugTools;

public sealed class DailyChallengeDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Daily Challenge";

    protected override IEnumerable<DebugItem> GetCategoryItems() => [DebugItem.Toggle("Force old DC logic", DebugOptions.ForceOldDcLogic)];
}
