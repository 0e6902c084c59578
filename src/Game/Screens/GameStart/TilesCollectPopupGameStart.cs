namespace Zorvane.Scripts.Screens;

/// <summary>Announces the tiles to collect in a level.</summary>
public sealed class TilesCollectPopupGameStart : LevelPopupGameStart
{
    public override Type GetWinProcessorType() => typeof(TilesCollectWinProcessor);
}
