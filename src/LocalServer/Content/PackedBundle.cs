using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;
using Zorvane.Engine;

namespace Zorvane.Server;

/// <summary>
/// A bundle in the form that clients download: a zip file with the list of its assets, "bundle.json", and the files
/// that they refer to. Packing the same files again produces the same bytes.
/// </summary>
public sealed class PackedBundle
{
    const string ListEntry = "bundle.json";

    /// <summary>
    /// The embedded bundles packed so far. Clients request each of them twice: first its manifest, then its content.
    /// </summary>
    static readonly ConcurrentDictionary<string, PackedBundle> embedded = [];

    public PackedBundle(string name, JArray assets, params IEnumerable<(string Entry, byte[] Bytes)> files)
    {
        Name = name;

        var list = new JObject { ["name"] = name, ["assets"] = assets };
        var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            Add(zip, ListEntry, Encoding.UTF8.GetBytes(list.ToString()));
            foreach (var (entry, bytes) in files) Add(zip, entry, bytes);
        }

        Content = packed.ToArray();
        Crc = Crc32.Of(Content);
        Hash = Convert.ToHexStringLower(MD5.HashData(Content));
        // Clients read the checksum from the second line and the hash from the sixth.
        Manifest = Encoding.UTF8.GetBytes(
            $"Bundle: {name}\nCRC: {Crc}\nBytes: {Content.Length}\nAssets: {assets.Count}\nFormat: 1\nHash: {Hash}\n");
    }

    /// <summary>The names of the embedded folders "Bundles/NAME" of all areas.</summary>
    internal static IEnumerable<string> EmbeddedNames =>
        from resource in typeof(PackedBundle).Assembly.GetManifestResourceNames()
        where resource.EndsWith("/" + ListEntry, StringComparison.Ordinal)
        select resource.Split('/')[^2];

    public string Name { get; }
    public byte[] Content { get; }
    public uint Crc { get; }
    public string Hash { get; }

    /// <summary>The content of the bundle's ".manifest" file, which states its checksum and hash.</summary>
    public byte[] Manifest { get; }

    /// <summary>A bundle that tells live-ops clients the name and hash of this one.</summary>
    public PackedBundle LiveOpsManifest
    {
        get
        {
            var manifest = new JObject
            {
                ["name"] = "manifest",
                ["type"] = "BundleManifest",
                ["data"] = new JObject { [Name] = Hash },
            };
            return new(Name + "_manifest", [manifest]);
        }
    }

    /// <summary>
    /// Packs a folder whose "bundle.json" lists the assets. Files that the list does not mention are left out, such as
    /// drafts.
    /// </summary>
    public static PackedBundle FromFiles(string name, IEnumerable<(string Entry, byte[] Bytes)> files)
    {
        var all = files.OrderBy(static file => file.Entry, StringComparer.Ordinal).ToArray();
        var list = all.FirstOrDefault(static file => file.Entry == ListEntry).Bytes
            ?? throw new FileNotFoundException($"Bundle '{name}' has no \"{ListEntry}\"");
        var assets = Documents.Parse(Encoding.UTF8.GetString(list))["assets"] as JArray
            ?? throw new InvalidDataException($"The \"{ListEntry}\" of bundle '{name}' has no list of assets");

        // The comparison is case-sensitive on all systems, like that of the game.
        var mentioned = assets.Descendants().OfType<JValue>().Select(static value => value.Value as string).ToHashSet();
        var missing = mentioned.Except(all.Select(static file => file.Entry)).FirstOrDefault(IsMedia);
        if (missing is not null)
        {
            throw new FileNotFoundException($"\"{ListEntry}\" refers to the missing file '{missing}'");
        }
        return new(name, assets, all.Where(file => mentioned.Contains(file.Entry)));
    }

    /// <summary>Returns whether this is the name of an image or a sound.</summary>
    static bool IsMedia(string? text) =>
        Path.GetExtension(text)?.ToLowerInvariant() is ".path" or ".png" or ".jpg" or ".jpeg" or ".wav";

    /// <summary>Packs the embedded folder "Bundles/NAME" of any area.</summary>
    internal static PackedBundle FromContent(string name) => embedded.GetOrAdd(name, PackEmbedded);

    static PackedBundle PackEmbedded(string name)
    {
        var assembly = typeof(PackedBundle).Assembly;
        var folder = $"/Bundles/{name}/";
        var files =
            from resource in assembly.GetManifestResourceNames()
            let index = resource.IndexOf(folder, StringComparison.Ordinal)
            where index >= 0
            let entry = resource[(index + folder.Length)..]
            select (entry, Read(assembly.GetManifestResourceStream(resource)!));
        return FromFiles(name, files);
    }

    internal static byte[] Read(Stream stream)
    {
        using (stream)
        {
            var bytes = new byte[stream.Length];
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    static void Add(ZipArchive zip, string name, byte[] bytes)
    {
        var entry = zip.CreateEntry(name);
        entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
        using var stream = entry.Open();
        stream.Write(bytes);
    }
}
