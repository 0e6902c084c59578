namespace Zorvane.Scripts.Game;

/// <summary>The number of items collected in a game, by tile id.</summary>
public interface ITilesCollectState
{
    Dictionary<int, int> GetCollectedTilesDictionaryCopy();
    void RecordTileCollection(int tileType, int amount);
    int GetCollectedTilesAmount(int tileType);
}
