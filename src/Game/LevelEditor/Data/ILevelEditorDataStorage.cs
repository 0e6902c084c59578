namespace Zorvane.Scripts.LevelEditor;

/// <summary>Keeps texts by name on this computer.</summary>
public interface ILevelEditorDataStorage
{
    /// <summary>Null when there is no such text.</summary>
    Task<string?> Load(string filename);
    Task Save(string filename, string data);
}
