namespace Zorvane.Scripts.Game;

/// <summary>A cleared tile, and the items collected from it.</summary>
public readonly record struct MergeTilesProcessorData(
    BaseTileData BaseTileData, GameControllerVexo.MergingTiles MergingTiles);
