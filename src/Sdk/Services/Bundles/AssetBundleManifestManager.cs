using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Corvantis;

/// <summary>
/// Provides the hash and checksum of each bundle, which the server keeps in a small manifest file next to it.
/// Downloaded manifests never expire, because each version of a bundle has its own URL.
/// </summary>
public static partial class AssetBundleManifestManager
{
    public sealed record ManifestData(
        [property: JsonProperty("CRC")] uint Crc,
        [property: JsonProperty("Hash")] string Hash);

    public const string StorageKey = "asset_bundle_manifest_cache";
    const string CrcMark = "CRC:";
    const string HashMark = "Hash:";
    const int CrcLine = 1;
    const int HashLine = 5;

    static Dictionary<string, ManifestData>? cache;

    static AssetBundleManifestManager() => Statics.OnReset(static () => cache = null);

    static Dictionary<string, ManifestData> Cache =>
        cache ??= SimpleStorage.Instance.Load<Dictionary<string, ManifestData>>(StorageKey, null) ?? [];

    /// <summary>
    /// Returns the bundle's manifest, downloading it if necessary. Returns null if it cannot be downloaded or parsed.
    /// </summary>
    public static async Task<ManifestData?> GetManifest(string url)
    {
        if (GetManifestCached(url) is { } known) return known;
        using var request = new WebRequest("GET", url + ".manifest");
        await request.Send();
        if (request.Result != WebResult.Success || Parse(url, request.Text) is not { } manifest) return null;
        Cache[url] = manifest;
        Save();
        return manifest;
    }

    public static ManifestData? GetManifestCached(string url) => Cache.GetValueOrDefault(url) is { Hash: not null } known ? known : null;

    public static void ClearManifestData(string url)
    {
        if (Cache.Remove(url)) Save();
    }

    static void Save() => SimpleStorage.Instance.Save(StorageKey, Cache);

    static ManifestData? Parse(string url, string text)
    {
        var lines = text.Split('\n');
        if (lines.Length > HashLine && lines[CrcLine].StartsWith(CrcMark, StringComparison.Ordinal)
            && uint.TryParse(lines[CrcLine].AsSpan(CrcMark.Length), CultureInfo.InvariantCulture, out var crc)
            && lines[HashLine].Trim() is var line && line.StartsWith(HashMark, StringComparison.Ordinal)
            && line[HashMark.Length..].Trim() is var hash && Hash().IsMatch(hash)) return new(crc, hash.ToLowerInvariant());
        Log.Error(
            $"Invalid manifest for bundle '{url}': no valid checksum in line {CrcLine + 1} or no valid hash in line {HashLine + 1}");
        return null;
    }

    [GeneratedRegex(@"\A[0-9a-fA-F]{32}\z")]
    private static partial Regex Hash();
}
