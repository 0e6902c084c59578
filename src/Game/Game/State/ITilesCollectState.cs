namespace Zorvane.Scripts.Game;

/// <summary>The tiles collected in a game, as exposed to the rules of the game mode.</summary>
public interface ITilesCollectState
{
    Dictionary<int, int> GetCollectedTilesDictionaryCopy();
    void RecordTileCollection(int tileType, int amount);
    int GetCollectedTilesAmount(int tileType);
}
