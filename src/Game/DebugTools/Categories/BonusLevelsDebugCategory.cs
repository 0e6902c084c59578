namespace Zorvane.Scripts.DebugTools;

public sealed class BonusLevelsDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Bonus levels";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("Force Unlock Bonus Levels", DebugOptions.ForceBonusLevelsUnlocked),
        DebugItem.Toggle("Tap any level", DebugOptions.TapAnyBonusLevelNodeToPlay),
    ];
}
