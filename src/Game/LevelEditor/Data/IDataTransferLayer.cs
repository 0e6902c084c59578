namespace Zorvane.Scripts.LevelEditor;

/// <summary>Opens and saves levels in the editor.</summary>
public interface IDataTransferLayer
{
    /// <summary>Overwrites the most recently opened level.</summary>
    Task Save(LevelData data);
    /// <summary>
    /// Selects a level and loads it. If none is selected, loads the current one again, or asks again if there is none.
    /// </summary>
    Task<LevelData> Load();
}

/// <summary>Loads and saves a level by its key.</summary>
public interface IDataLayerService
{
    Task<LevelData> Load(LevelKey levelKey);
    Task Save(LevelKey levelKey, LevelData data);
}
