using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Zorvane.Engine;

/// <summary>
/// The disk cache for downloaded bundles, keyed by name and content hash. Both come from servers and are not trusted.
/// </summary>
/// <remarks>Each cached bundle is a file of its own, at NAME/HASH/__data.</remarks>
public static partial class BundleCache
{
    const string DataFile = "__data";
    const long DefaultLimit = 256 << 20;

    static readonly Lock deleting = new();

    static BundleCache() => Statics.OnReset(static () => Limit = DefaultLimit);

    /// <summary>The maximum size of the cache in bytes.</summary>
    public static long Limit { get; set; } = DefaultLimit;

    public static string Folder => Path.Combine(Folders.Cache, "Bundles");

    /// <summary>The total size of all cached bundles in bytes.</summary>
    public static long Size => FindAll().Sum(static bundle => bundle.Length);

    /// <summary>
    /// Returns the path at which a bundle is cached, or would be if it were. Returns null if the hash is malformed.
    /// </summary>
    public static string? DataPath(string name, string hash)
    {
        if (!ValidHash().IsMatch(hash)) return null;
        return Path.Combine(FolderOf(name), hash.ToLowerInvariant(), DataFile);
    }

    public static bool Has(string name, string hash) => File.Exists(DataPath(name, hash));

    /// <summary>Returns the hashes of all cached versions of a bundle.</summary>
    public static IReadOnlyList<string> Versions(string name)
    {
        var folder = FolderOf(name);
        if (!Directory.Exists(folder)) return [];
        var hashes = Directory.GetDirectories(folder).Select(static path => Path.GetFileName(path));
        return [.. hashes.Where(hash => Has(name, hash)).Order()];
    }

    /// <summary>Marks a cached bundle as recently used. Call this whenever a bundle is loaded from the cache.</summary>
    public static void Touch(string path) => Log.Guard(() => File.SetLastWriteTimeUtc(path, DateTime.UtcNow));

    public static void DeleteOtherVersions(string name, string keptHash)
    {
        foreach (var hash in Versions(name))
        {
            var isKept = hash.Equals(keptHash, StringComparison.OrdinalIgnoreCase);
            if (!isKept) Delete(Path.Combine(FolderOf(name), hash));
        }
    }

    /// <summary>Deletes all cached versions of a bundle. Returns false if any of them could not be deleted.</summary>
    public static bool DeleteAll(string name) => Delete(FolderOf(name));

    public static void Clear() => Delete(Folder);

    /// <summary>Deletes the least recently used bundles until the cache is within its limit.</summary>
    /// <param name="newest">The path of the bundle that has just been added, which is never deleted.</param>
    internal static void EnforceLimit(string newest)
    {
        lock (deleting)
        {
            FileInfo[] oldestFirst = [.. FindAll().OrderBy(static bundle => bundle.LastWriteTimeUtc)];
            var size = oldestFirst.Sum(static bundle => bundle.Length);

            foreach (var bundle in oldestFirst)
            {
                if (size <= Limit) break;
                if (bundle.FullName == newest) continue;

                size -= bundle.Length;
                DeleteVersion(bundle.Directory!);
            }
        }
    }

    /// <summary>
    /// Enumerates the data files of all cached bundles. Other threads may add or delete bundles at the same time.
    /// </summary>
    static IEnumerable<FileInfo> FindAll()
    {
        if (!Directory.Exists(Folder)) return [];
        return new DirectoryInfo(Folder)
            .EnumerateFiles(DataFile, SearchOption.AllDirectories)
            .Where(static file => file.Exists);
    }

    /// <summary>
    /// Returns the folder for a bundle. An unusual name, which may be invalid on some systems or point outside the
    /// cache, is replaced by its hash.
    /// </summary>
    static string FolderOf(string name)
    {
        if (PlainName().IsMatch(name)) return Path.Combine(Folder, name);
        var nameHash = SHA256.HashData(Encoding.UTF8.GetBytes(name));
        return Path.Combine(Folder, Convert.ToHexStringLower(nameHash));
    }

    /// <summary>Deletes the folder of a cached version, and the bundle's folder if no other version is left.</summary>
    static void DeleteVersion(DirectoryInfo versionFolder)
    {
        Delete(versionFolder.FullName);
        var bundleFolder = versionFolder.Parent!;
        var isEmpty = !bundleFolder.EnumerateFileSystemInfos().Any();
        if (isEmpty) Delete(bundleFolder.FullName);
    }

    static bool Delete(string folder)
    {
        try
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Failed to delete cached bundles in '{folder}': {e.Message}");
            return false;
        }
    }

    [GeneratedRegex(@"\A[0-9a-fA-F]{32}\z")]
    private static partial Regex ValidHash();

    // Excludes device names such as "con", which Windows reserves in every folder.
    [GeneratedRegex(
        @"\A(?!(con|prn|aux|nul|com\d|lpt\d)(\.|\z))[a-z0-9_]([a-z0-9_.-]{0,98}[a-z0-9_-])?\z",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex PlainName();
}
