using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>Builds bundles for a content server.</summary>
public static class BundleWriter
{
    /// <summary>
    /// Writes the bundle and, beside it, the small text file that tells its checksum and hash. The same content gives the same bytes.
    /// </summary>
    public static (uint Crc, string Hash) Write(string path, string name, IEnumerable<(string Entry, byte[] Bytes)> files, JArray assets)
    {
        var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            Add(zip, BundleFile.ListEntry, Encoding.UTF8.GetBytes(new JObject { ["name"] = name, ["assets"] = assets }.ToString()));
            foreach (var (entry, bytes) in files) Add(zip, entry, bytes);
        }
        var all = packed.ToArray();
        var (crc, hash) = (Crc32.Of(all), Convert.ToHexStringLower(MD5.HashData(all)));
        SafeFile.Write(path, stream => stream.Write(all));
        // Readers go by the place of the lines: the checksum is the second, the hash the sixth.
        var manifest = $"Bundle: {name}\nCRC: {crc}\nBytes: {all.Length}\nAssets: {assets.Count}\nFormat: 1\nHash: {hash}\n";
        SafeFile.Write(path + ".manifest", stream => stream.Write(Encoding.UTF8.GetBytes(manifest)));
        return (crc, hash);
    }

    static void Add(ZipArchive zip, string name, byte[] bytes)
    {
        var entry = zip.CreateEntry(name);
        entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
        using var stream = entry.Open();
        stream.Write(bytes);
    }
}
