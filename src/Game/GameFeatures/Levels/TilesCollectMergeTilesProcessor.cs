namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>Counts what the player collects; plain tiles are no treasure.</summary>
public sealed class TilesCollectMergeTilesProcessor : AbstractMergeTilesProcessor
{
    public override void MergeTiles(IEnumerable<MergeTilesProcessorData> mergeTilesProcessorData, ITilesCollectState state)
    {
        foreach (var (tile, merging) in mergeTilesProcessorData)
            if (tile.Type != TileType.Simple) state.RecordTileCollection(tile.Id, merging.CollectiblesAmount);
    }
}
