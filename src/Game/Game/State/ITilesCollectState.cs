namespace Zorvane.Scripts.Game;

/// <summary>The tiles collected in a game, as the rules of a mode see them.</summary>
public interface ITilesCollectState
{
    Dictionary<int, int> GetCollectedTilesDictionaryCopy();
    void RecordTileCollection(int tileType, int amount);
    int GetCollectedTilesAmount(int tileType);
}
