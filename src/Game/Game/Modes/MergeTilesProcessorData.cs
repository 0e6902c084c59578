namespace Zorvane.Scripts.Game;

/// <summary>A tile cleared by a move, and the amount collected from it.</summary>
public readonly record struct MergeTilesProcessorData(BaseTileData BaseTileData, GameControllerVexo.MergingTiles MergingTiles);
