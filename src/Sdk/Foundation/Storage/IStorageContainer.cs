namespace Zorvane.Scripts.Installers;

/// <summary>A folder of JSON documents, for injection into services.</summary>
public interface IStorageContainer
{
    string SavePath { get; }
    string FilePathForKey(string key);
    void Save<T>(string key, T document);
    T? Load<T>(string key, T? defaultValue);
    void Delete(string key);
    void DeleteAll();
}

/// <summary>The storage container that is cleared every day.</summary>
public interface IDailyStorageContainer : IStorageContainer;

/// <summary>Forwards all calls to a storage container of the SDK.</summary>
public abstract class StorageContainerWrapper(StorageContainer container) : IStorageContainer
{
    public string SavePath => container.SavePath;
    public string FilePathForKey(string key) => container.FilePathForKey(key);
    public void Save<T>(string key, T document) => container.Save(key, document);
    public T? Load<T>(string key, T? defaultValue) => container.Load(key, defaultValue);
    public void Delete(string key) => container.Delete(key);
    public void DeleteAll() => container.DeleteAll();
}

public sealed class DailyStorageContainer() : StorageContainerWrapper(Storage.Daily), IDailyStorageContainer;
