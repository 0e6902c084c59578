namespace Zorvane.Scripts.LevelEditor;

/// <summary>Stores text files on this computer.</summary>
public interface ILevelEditorDataStorage
{
    /// <summary>Returns the content of a file, or null if it does not exist.</summary>
    Task<string?> Load(string filename);
    Task Save(string filename, string data);
}
