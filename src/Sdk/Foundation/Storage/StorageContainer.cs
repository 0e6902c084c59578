namespace Corvantis;

/// <summary>Plain documents that are thrown away as a whole.</summary>
public class StorageContainer(string folder) : StorageFolder(folder)
{
    /// <summary>Neither a busy nor a full disk stops the game.</summary>
    public void Save<T>(string key, T document) => JSON.SerializeToFileSoon(FilePathForKey(key), document);

    public T? Load<T>(string key, T? defaultValue) => JSON.DeserializeFromFile(FilePathForKey(key), defaultValue);
}
