namespace Corvantis;

/// <summary>A folder that contains one document per key.</summary>
public abstract class StorageFolder(string folder)
{
    public string SavePath { get; set; } = Path.Combine(Folders.Files, folder);

    /// <summary>
    /// Returns the path for a key. Throws if it leads outside the folder, because some keys come from servers.
    /// </summary>
    public virtual string FilePathForKey(string key)
    {
        if (TryResolvePath(key, out var path)) return path;
        throw new ArgumentException($"The key \"{key}\" is not a valid file name in the storage folder", nameof(key));
    }

    public void Delete(string key) => DocumentFile.Delete(FilePathForKey(key));

    /// <summary>Deletes documents in the background. Locked files are skipped.</summary>
    /// <param name="keys">The keys to delete; "*" is a wildcard.</param>
    public void DeleteSoon(string keys)
    {
        var folder = SavePath;
        DiskQueue.Add(() =>
        {
            if (!Directory.Exists(folder)) return;

            var pattern = $"{keys}.json*";   // includes backups and temporary files
            foreach (var path in Directory.EnumerateFiles(folder, pattern))
            {
                try { File.Delete(path); }
                catch (Exception e) when (SafeFile.IsAccessError(e)) { }
            }
        });
    }

    public void DeleteAll() => DocumentFile.DeleteFolder(SavePath);

    protected bool TryResolvePath(string key, out string path) =>
        SafeFile.TryResolve(SavePath, key + ".json", out path);
}
