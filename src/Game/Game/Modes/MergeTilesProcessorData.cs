namespace Zorvane.Scripts.Game;

/// <summary>A tile that a move has cleared, with the amount collected from it.</summary>
public readonly record struct MergeTilesProcessorData(BaseTileData BaseTileData, GameControllerVexo.MergingTiles MergingTiles);
