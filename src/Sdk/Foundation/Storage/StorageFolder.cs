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

    /// <summary>Deletes documents that nobody asks for any more, beside the frames. What is out of reach stays for the next time.</summary>
    /// <param name="keys">May hold "*" for anything.</param>
    public void DeleteSoon(string keys)
    {
        var folder = SavePath;
        DiskQueue.Add(() =>
        {
            if (!Directory.Exists(folder)) return;
            foreach (var path in Directory.EnumerateFiles(folder, $"{keys}.json*"))   // with the copies beside them
                try { File.Delete(path); }
                catch (Exception e) when (SafeFile.IsOutOfReach(e)) { }
        });
    }

    public void DeleteAll() => DocumentFile.DeleteFolder(SavePath);

    protected bool TryFindPath(string key, out string path) => SafeFile.TryInside(SavePath, key + ".json", out path);
}
