using System.IO.Compression;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>
/// The zip file of a bundle. Contains the files of the assets, and a "bundle.json" with the bundle's name and the list
/// of assets.
/// </summary>
sealed class BundleFile
{
    public const string ListEntry = "bundle.json";
    /// <summary>The size limit in bytes, for a downloaded file and for each unpacked entry.</summary>
    public const int MaxSize = 64 << 20;
    const int MaxUnpackedSize = 256 << 20;

    readonly ZipArchive zip;

    /// <summary>Parses a bundle. Thread-safe. Throws if the data is not a valid bundle.</summary>
    public BundleFile(byte[] bytes, uint crc = 0)
    {
        if (crc != 0)
        {
            var actualCrc = Crc32.Of(bytes);
            if (actualCrc != crc)
            {
                throw new InvalidDataException($"Checksum {actualCrc} does not match the expected {crc}");
            }
        }

        zip = new(new MemoryStream(bytes));
        // Add up the sizes as decimals, because the sum of invalid ones could overflow a long.
        var unpackedSize = zip.Entries.Sum(static e => (decimal)e.Length);
        if (unpackedSize > MaxUnpackedSize)
        {
            throw new InvalidDataException($"The unpacked size exceeds {MaxUnpackedSize >> 20} MiB");
        }

        var list = Read(ListEntry) ?? throw new InvalidDataException($"\"{ListEntry}\" is missing");
        try
        {
            var reader = new JsonTextReader(new StreamReader(new MemoryStream(list), Encoding.UTF8));
            var json = reader.LoadWithoutDates<JObject>();
            var name = (json["name"] as JValue)?.Value as string;
            Name = name ?? throw new InvalidDataException("The bundle has no name");
            Assets = json["assets"] as JArray ?? [];
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"Failed to parse \"{ListEntry}\": {e.Message}", e);
        }
    }

    public string Name { get; }
    public JArray Assets { get; }

    /// <summary>Returns the unpacked content of an entry, or null if there is no entry with this name.</summary>
    public byte[]? Read(string name)
    {
        var entry = zip.GetEntry(name);
        if (entry is null) return null;
        if (entry.Length > MaxSize)
        {
            throw new InvalidDataException($"The unpacked size of \"{name}\" exceeds {MaxSize >> 20} MiB");
        }

        // Read no more than the declared size, because a malicious entry could unpack to much more.
        using var stream = entry.Open();
        var bytes = new byte[entry.Length];
        stream.ReadExactly(bytes);
        var isAtEnd = stream.ReadByte() < 0;
        return isAtEnd ? bytes : throw new InvalidDataException($"\"{name}\" is longer than its declared size");
    }
}
