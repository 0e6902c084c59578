namespace Corvantis;

/// <summary>A folder of documents, one file for each key.</summary>
public abstract class StorageFolder(string folder)
{
    public string SavePath { get; set; } = Path.Combine(Folders.Files, folder);

    /// <summary>Keys may name a folder below with "/", but nothing outside: some of them come from servers.</summary>
    public virtual string FilePathForKey(string key) => TryFindPath(key, out var path)
        ? path
        : throw new ArgumentException($"The key \"{key}\" names no file inside the store", nameof(key));

    public void Delete(string key) => DocumentFile.Delete(FilePathForKey(key));

    public void DeleteAll() => DocumentFile.DeleteFolder(SavePath);

    protected bool TryFindPath(string key, out string path) => SafeFile.TryInside(SavePath, key + ".json", out path);
}
