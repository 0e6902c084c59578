namespace Zorvane.Scripts.Screens;

/// <summary>Names the tiles that the level asks for.</summary>
public sealed class TilesCollectPopupGameStart : LevelPopupGameStart
{
    public override Type GetWinProcessorType() => typeof(TilesCollectWinProcessor);
}
