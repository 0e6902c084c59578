namespace Zorvane.Scripts.Screens;

/// <summary>Puts the gem that the game below the card asks for into the picture, for journeys have gems of their own.</summary>
public sealed class GemInPlay : Component
{
    protected override void OnFirstFrame()
    {
        if (Scene.Find<GameControllerVexo>() is not { } game) return;
        // A board can show other gems as well, and at first none at all.
        var id = (game.GameInitDataMap.gemCounterData?.Keys ?? Enumerable.Empty<int>()).FirstOrDefault(TilesConfig.IsGem);
        if (id == 0) id = Scene.Find<GemTile>()?.GetData().Id ?? 0;
        if (id == 0) return;
        Get<Image>()!.Enabled = false;
        var gems = game.gemsConfig ?? ZorvaneDailyChallengeGemsHolder.GetGemsConfig();
        gems.CreateInGameGem(GemTileData.MonthOf(id), Object, addSocket: false);
    }
}
