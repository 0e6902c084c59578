namespace Zorvane.Scripts.LevelEditor;

/// <summary>The one way in which the editor opens and saves levels.</summary>
public interface IDataTransferLayer
{
    /// <summary>Saves under the level that was opened last.</summary>
    Task Save(LevelData data);
    /// <summary>Lets the designer choose a level and opens it.</summary>
    Task<LevelData> Load();
}

/// <summary>Loads and saves a level by its key.</summary>
public interface IDataLayerService
{
    Task<LevelData> Load(LevelKey levelKey);
    Task Save(LevelKey levelKey, LevelData data);
}
