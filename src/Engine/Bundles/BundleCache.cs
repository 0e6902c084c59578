using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Zorvane.Engine;

/// <summary>The disk cache for downloaded bundles, keyed by name and content hash. Both come from servers and are not trusted.</summary>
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
    public static long Size => FindAll().Sum(static f => f.Length);

    /// <summary>Returns the path at which a bundle is cached, or would be if it were. Returns null if the hash is malformed.</summary>
    public static string? DataPath(string name, string hash) =>
        Hash().IsMatch(hash) ? Path.Combine(FolderOf(name), hash.ToLowerInvariant(), DataFile) : null;

    public static bool Has(string name, string hash) => File.Exists(DataPath(name, hash));

    /// <summary>Returns the hashes of all cached versions of a bundle.</summary>
    public static IReadOnlyList<string> Versions(string name) =>
        Directory.Exists(FolderOf(name))
            ? [.. Directory.GetDirectories(FolderOf(name)).Select(static f => Path.GetFileName(f)).Where(hash => Has(name, hash)).Order()]
            : [];

    public static void DeleteOtherVersions(string name, string keptHash)
    {
        foreach (var hash in Versions(name))
            if (!hash.Equals(keptHash, StringComparison.OrdinalIgnoreCase)) Delete(Path.Combine(FolderOf(name), hash));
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
            FileInfo[] bundles = [.. FindAll().OrderBy(static f => f.LastWriteTimeUtc)];
            var size = bundles.Sum(static f => f.Length);
            foreach (var data in bundles)
            {
                if (size <= Limit) break;
                if (data.FullName == newest) continue;
                size -= data.Length;
                var versions = data.Directory!.Parent!;
                Delete(data.DirectoryName!);
                if (!versions.EnumerateFileSystemInfos().Any()) Delete(versions.FullName);
            }
        }
    }

    /// <summary>Marks a cached bundle as recently used. Call this whenever a bundle is loaded from the cache.</summary>
    public static void Touch(string path) => Log.Guard(() => File.SetLastWriteTimeUtc(path, DateTime.UtcNow));

    /// <summary>Enumerates all cached bundles. Other threads may add or delete bundles at the same time.</summary>
    static IEnumerable<FileInfo> FindAll() =>
        Directory.Exists(Folder)
            ? new DirectoryInfo(Folder).EnumerateFiles(DataFile, SearchOption.AllDirectories).Where(static f => f.Exists)
            : [];

    /// <summary>
    /// Returns the folder for a bundle. An unusual name, which may be invalid on some systems or point outside the cache, is replaced by
    /// its hash.
    /// </summary>
    static string FolderOf(string name) =>
        Path.Combine(Folder, PlainName().IsMatch(name) ? name : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name))));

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
    private static partial Regex Hash();

    // Excludes device names such as "con", which Windows reserves in every folder.
    [GeneratedRegex(@"\A(?!(con|prn|aux|nul|com\d|lpt\d)(\.|\z))[a-z0-9_]([a-z0-9_.-]{0,98}[a-z0-9_-])?\z",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex PlainName();
}
