namespace Zorvane.Scripts.DebugTools;

public sealed class GameDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Game";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("All shapes placeable", DebugOptions.AllShapesPlaceable),
        DebugItem.Toggle("Disable OfflineGames Rule", DebugOptions.DisableOfflineGamesRule),
        DebugItem.Toggle("Single Cell", DebugOptions.DebugSingleCell),
        DebugItem.Toggle("Debug Score Changing in loop", DebugOptions.DebugScoreChangingInLoop),
        DebugItem.Toggle("New badge style enabled", DebugOptions.NewBadgeStyleEnabled),
        DebugItem.Toggle("Force enable PlayOn", DebugOptions.ForceEnablePlayOn),
        DebugItem.Toggle("Rotates enabled", DebugOptions.RotatesEnabled),
    ];
}
