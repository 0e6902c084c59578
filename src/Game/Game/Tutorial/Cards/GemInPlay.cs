namespace Zorvane.Scripts.Screens;

/// <summary>Puts the gem of the game that lies below the card into the picture, for journeys have gems of their own.</summary>
public sealed class GemInPlay : Component
{
    protected override void OnFirstFrame()
    {
        if (Scene.Find<GemTile>() is not { } tile || Scene.Find<GameControllerVexo>()?.gemsConfig is not { } gems) return;
        Get<Image>()!.Enabled = false;
        gems.CreateInGameGem(GemTileData.MonthOf(tile.GetData().Id), Object, addSocket: false);
    }
}
