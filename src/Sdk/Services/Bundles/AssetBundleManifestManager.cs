using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Corvantis;

/// <summary>
/// Provides the hash and checksum of each bundle, which the server keeps in a small manifest file next to it.
/// Downloaded manifests never expire, because each version of a bundle has its own URL. They are only downloaded again
/// if the bundle turns out to be invalid.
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
        if (request.Result != WebResult.Success) return null;

        var manifest = Parse(url, request.Text);
        if (manifest is null) return null;

        Cache[url] = manifest;
        Save();
        return manifest;
    }

    public static ManifestData? GetManifestCached(string url)
    {
        var manifest = Cache.GetValueOrDefault(url);
        return manifest?.Hash is null ? null : manifest;
    }

    public static void ClearManifestData(string url)
    {
        if (Cache.Remove(url)) Save();
    }

    static void Save() => SimpleStorage.Instance.Save(StorageKey, Cache);

    static ManifestData? Parse(string url, string text)
    {
        var lines = text.Split('\n');
        if (lines.Length > HashLine)
        {
            var crc = ParseCrc(lines[CrcLine]);
            var hash = ParseHash(lines[HashLine]);
            if (crc is not null && hash is not null) return new(crc.Value, hash);
        }

        Log.Error(
            $"Invalid manifest for bundle '{url}': "
            + $"no valid checksum in line {CrcLine + 1} or no valid hash in line {HashLine + 1}");
        return null;
    }

    static uint? ParseCrc(string line)
    {
        if (!line.StartsWith(CrcMark, StringComparison.Ordinal)) return null;

        var digits = line.AsSpan(CrcMark.Length);
        return uint.TryParse(digits, CultureInfo.InvariantCulture, out var crc) ? crc : null;
    }

    static string? ParseHash(string line)
    {
        line = line.Trim();
        if (!line.StartsWith(HashMark, StringComparison.Ordinal)) return null;

        var hash = line[HashMark.Length..].Trim();
        return HashPattern().IsMatch(hash) ? hash.ToLowerInvariant() : null;
    }

    [GeneratedRegex(@"\A[0-9a-fA-F]{32}\z")]
    private static partial Regex HashPattern();
}
