/*
 * Records, under its tile ID, the collectibles amount of each merged tile that is not plain, for
 * TilesCollectWinProcessor to compare the collected amounts with its goals.
 */
namespace Zorvane.Scripts.Managers.ProgressEvents.TilesCollect;

/// <summary>Counts the items collected from all tiles except plain ones.</summary>
public sealed class TilesCollectMergeTilesProcessor : AbstractMergeTilesProcessor
{
    public override void MergeTiles(
        IEnumerable<MergeTilesProcessorData> mergeTilesProcessorData, ITilesCollectState state)
    {
        foreach (var (tile, merging) in mergeTilesProcessorData)
        {
            if (tile.Type != TileType.Simple) state.RecordTileCollection(tile.Id, merging.CollectiblesAmount);
        }
    }
}
