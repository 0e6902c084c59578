namespace Corvantis;

/// <summary>Stores documents without the time they were saved, unlike <see cref="SimpleStorage"/>.</summary>
public class StorageContainer(string folder) : StorageFolder(folder)
{
    /// <summary>Saves a document in the background, so that a busy or full disk does not interrupt the game.</summary>
    public void Save<T>(string key, T document) => JSON.SerializeToFileSoon(FilePathForKey(key), document);

    public T? Load<T>(string key, T? defaultValue) => JSON.DeserializeFromFile(FilePathForKey(key), defaultValue);
}
