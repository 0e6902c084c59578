namespace Corvantis;

/// <summary>Stores documents that are only kept for a while and then deleted together.</summary>
public class StorageContainer(string folder) : StorageFolder(folder)
{
    /// <summary>Writes in the background, so that a busy or full disk does not interrupt the game.</summary>
    public void Save<T>(string key, T document) => JSON.SerializeToFileSoon(FilePathForKey(key), document);

    public T? Load<T>(string key, T? defaultValue) => JSON.DeserializeFromFile(FilePathForKey(key), defaultValue);
}
