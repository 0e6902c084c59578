namespace Corvantis;

/// <summary>A folder of documents, one file for each key.</summary>
public abstract class StorageFolder(string folder)
{
    public string SavePath { get; set; } = Path.Combine(Folders.Files, folder);

    /// <summary>Keys may name a folder below with "/", but nothing outside: some of them come from servers.</summary>
    public virtual string FilePathForKey(string key) =>
        SafeFile.TryInside(SavePath, key + ".json", out var path)
            ? path
            : throw new ArgumentException($"The key \"{key}\" names no file inside the store", nameof(key));

    public void Delete(string key)
    {
        var path = FilePathForKey(key);
        if (DocumentFile.Exists(path)) File.Delete(path);
    }

    public void DeleteAll()
    {
        DiskQueue.Finish();
        if (Directory.Exists(SavePath)) Directory.Delete(SavePath, recursive: true);
    }
}
