namespace Zorvane.Scripts.Game;

/// <summary>A tile that a move has cleared, and how much of it.</summary>
public readonly record struct MergeTilesProcessorData(BaseTileData BaseTileData, GameControllerVexo.MergingTiles MergingTiles);
