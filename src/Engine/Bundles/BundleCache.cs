using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Zorvane.Engine;

/// <summary>Downloaded bundles on the disk, by name and content hash. Names and hashes come from servers.</summary>
public static partial class BundleCache
{
    const string DataFile = "__data";
    const long UsualLimit = 256 << 20;

    static readonly Lock deleting = new();

    static BundleCache() => Statics.OnReset(static () => Limit = UsualLimit);

    /// <summary>So many bytes may lie there, whatever servers offer.</summary>
    public static long Limit { get; set; } = UsualLimit;

    public static string Folder => Path.Combine(Folders.Cache, "Bundles");

    /// <summary>Bytes of all bundles.</summary>
    public static long Size => FindAll().Sum(static f => f.Length);

    /// <summary>Where a bundle lies when the cache has it; null when the hash is none.</summary>
    public static string? DataPath(string name, string hash) =>
        Hash().IsMatch(hash) ? Path.Combine(FolderOf(name), hash.ToLowerInvariant(), DataFile) : null;

    public static bool Has(string name, string hash) => File.Exists(DataPath(name, hash));

    /// <summary>The hashes of all versions of a bundle.</summary>
    public static IReadOnlyList<string> Versions(string name) =>
        Directory.Exists(FolderOf(name))
            ? [.. Directory.GetDirectories(FolderOf(name)).Select(static f => Path.GetFileName(f)).Where(hash => Has(name, hash)).Order()]
            : [];

    public static void DeleteOthers(string name, string keep)
    {
        foreach (var hash in Versions(name))
            if (!hash.Equals(keep, StringComparison.OrdinalIgnoreCase)) Delete(Path.Combine(FolderOf(name), hash));
    }

    /// <summary>Deletes all versions; false when something of them is left.</summary>
    public static bool DeleteAll(string name) => Delete(FolderOf(name));

    public static void Clear() => Delete(Folder);

    /// <summary>Makes room for a bundle that has just come: those that were not used for longest go.</summary>
    internal static void KeepLimit(string newest)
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

    /// <summary>Lets a bundle count as used now. Whoever loads one from here says so.</summary>
    public static void Touch(string path) => Log.Guard(() => File.SetLastWriteTimeUtc(path, DateTime.UtcNow));

    /// <summary>Other threads may write and delete some meanwhile.</summary>
    static IEnumerable<FileInfo> FindAll() =>
        Directory.Exists(Folder)
            ? new DirectoryInfo(Folder).EnumerateFiles(DataFile, SearchOption.AllDirectories).Where(static f => f.Exists)
            : [];

    /// <summary>Names that could mean another place, or none on some system, are replaced.</summary>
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
            Log.Warning($"Cached bundles in '{folder}' cannot be deleted: {e.Message}");
            return false;
        }
    }

    [GeneratedRegex(@"\A[0-9a-fA-F]{32}\z")]
    private static partial Regex Hash();

    // Not the names of devices, which Windows finds in every folder.
    [GeneratedRegex(@"\A(?!(con|prn|aux|nul|com\d|lpt\d)(\.|\z))[a-z0-9_]([a-z0-9_.-]{0,98}[a-z0-9_-])?\z",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex PlainName();
}
