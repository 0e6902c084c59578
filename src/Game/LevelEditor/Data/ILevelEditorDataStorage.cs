namespace Zorvane.Scripts.LevelEditor;

/// <summary>Stores text files on this computer.</summary>
public interface ILevelEditorDataStorage
{
    /// <summary>Returns null if the file does not exist.</summary>
    Task<string?> Load(string filename);
    Task Save(string filename, string data);
}
