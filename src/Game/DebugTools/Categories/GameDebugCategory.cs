namespace Zorvane.Scripts.DebugTools;

public sealed class GameDebugCategory(IZorvaneNavigation navigation, GameControllerWrapper game, LazyInject<EconomyManager> economy)
    : BaseDebugCategory(navigation)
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
        DebugItem.Toggle("Rotates enabled", DebugOptions.RotatesEnabled, _ => LayOutGame()),
        DebugItem.Integer(
            "Rotates", $"{economy.Value!.GetItemAmount<RotatePowerUpData>()}", economy.Value!.DebugSetAmount<RotatePowerUpData>),
    ];

    /// <summary>Lets the game on the screen show at once what it has now.</summary>
    void LayOutGame()
    {
        if (game.Instance.Alive()) game.Instance.gameScreenBottomContainer.InitLayout(game.Instance);
    }
}
