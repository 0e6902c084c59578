using System.IO.Compression;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>
/// The container of a bundle: a zip file with "bundle.json", which names the bundle and its assets, beside the files they use.
/// </summary>
sealed class BundleFile
{
    public const string ListEntry = "bundle.json";
    /// <summary>In bytes, as it comes and each entry unpacked.</summary>
    public const int Largest = 64 << 20;
    const int LargestWhole = 256 << 20;

    readonly ZipArchive zip;

    /// <summary>Any thread. What is no bundle is an <see cref="InvalidDataException"/>.</summary>
    public BundleFile(byte[] bytes, uint crc = 0)
    {
        if (crc != 0 && Crc32.Of(bytes) is var found && found != crc)
            throw new InvalidDataException($"Its checksum is {found} and should be {crc}");
        zip = new(new MemoryStream(bytes));
        if (zip.Entries.Sum(static e => (decimal)e.Length) > LargestWhole)
            throw new InvalidDataException($"It would unpack to more than {LargestWhole >> 20} MiB");
        var list = Read(ListEntry) ?? throw new InvalidDataException($"It has no \"{ListEntry}\"");
        try
        {
            var json = new JsonTextReader(new StreamReader(new MemoryStream(list), Encoding.UTF8)).LoadPlain<JObject>();
            Name = json["name"] is JValue { Value: string name } ? name : throw new InvalidDataException("It has no name");
            Assets = json["assets"] as JArray ?? [];
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"Its \"{ListEntry}\" cannot be read: {e.Message}", e);
        }
    }

    public string Name { get; }
    public JArray Assets { get; }

    /// <summary>The unpacked bytes of an entry, or null when there is none of this name.</summary>
    public byte[]? Read(string name)
    {
        if (zip.GetEntry(name) is not { } entry) return null;
        if (entry.Length > Largest) throw new InvalidDataException($"\"{name}\" would unpack to more than {Largest >> 20} MiB");
        using var stream = entry.Open();
        var bytes = new byte[entry.Length];   // and not a byte more, whatever is packed in it
        stream.ReadExactly(bytes);
        return stream.ReadByte() < 0 ? bytes : throw new InvalidDataException($"\"{name}\" is longer than it says");
    }
}
