namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>Counts the collected tiles, except for plain ones.</summary>
public sealed class TilesCollectMergeTilesProcessor : AbstractMergeTilesProcessor
{
    public override void MergeTiles(IEnumerable<MergeTilesProcessorData> mergeTilesProcessorData, ITilesCollectState state)
    {
        foreach (var (tile, merging) in mergeTilesProcessorData)
            if (tile.Type != TileType.Simple) state.RecordTileCollection(tile.Id, merging.CollectiblesAmount);
    }
}
