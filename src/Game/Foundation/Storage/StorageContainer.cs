namespace Corvantis;

/// <summary>Plain documents that are thrown away as a whole.</summary>
public class StorageContainer(string folder) : StorageFolder(folder)
{
    public void Save<T>(string key, T document) => JSON.SerializeToFile(FilePathForKey(key), document);

    public T? Load<T>(string key, T? defaultValue) => JSON.DeserializeFromFile(FilePathForKey(key), defaultValue);
}
