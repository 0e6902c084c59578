namespace Zorvane.Scripts.Screens;

/// <summary>Replaces the default gem on a tutorial card with a gem of the current game, if there is one.</summary>
public sealed class CurrentGameGem : Component
{
    protected override void OnFirstFrame()
    {
        if (Scene.Find<GameControllerVexo>() is not { } game) return;

        // Check the goals first, because the board may contain other gems too, or none at the start.
        var id = game.GameInitDataMap.gemCounterData?.Keys.FirstOrDefault(TilesConfig.IsGem) ?? 0;
        if (id == 0) id = Scene.Find<GemTile>()?.GetData().Id ?? 0;
        if (id == 0) return;

        Get<Image>()!.Enabled = false;
        var gems = game.gemsConfig ?? ZorvaneDailyChallengeGemsHolder.GetGemsConfig();
        gems.CreateInGameGem(GemTileData.MonthOf(id), Object, addSocket: false);
    }
}
