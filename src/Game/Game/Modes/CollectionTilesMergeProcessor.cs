namespace Zorvane.Scripts.Game;

/// <summary>Counts the cleared collectible tiles towards the goal of a collection event.</summary>
public sealed class CollectionTilesMergeProcessor(Objective collectionObjective) : AbstractMergeTilesProcessor
{
    public override void MergeTiles(
        IEnumerable<MergeTilesProcessorData> mergeTilesProcessorData, ITilesCollectState state)
    {
        var count = mergeTilesProcessorData.Count(
            static merged => merged.BaseTileData is SimpleTileData { IsCollectible: true });
        collectionObjective.Collect(count, Objective.CollectionSource.Tile);
    }
}
