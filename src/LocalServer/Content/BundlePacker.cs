using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// Makes the bundles that clients download: zip files with a list of their assets, "bundle.json", beside the files that these use.
/// </summary>
static class BundlePacker
{
    const string ListEntry = "bundle.json";

    /// <summary>Packs the folder "Bundles/NAME" that one of the areas has; its "bundle.json" lists the assets.</summary>
    public static byte[] Pack(string name)
    {
        var assembly = typeof(BundlePacker).Assembly;
        var folder = $"/Bundles/{name}/";
        return Zip(from resource in assembly.GetManifestResourceNames().Order(StringComparer.Ordinal)
                   let at = resource.IndexOf(folder, StringComparison.Ordinal)
                   where at >= 0
                   select (resource[(at + folder.Length)..], assembly.GetManifestResourceStream(resource)!));
    }

    /// <summary>Packs the list from which clients learn the name and the hash of a bundle before they download it.</summary>
    public static byte[] PackManifest(string name, byte[] bundle)
    {
        var list = new JObject
        {
            ["name"] = name + "_manifest",
            ["assets"] = new JArray(new JObject
            {
                ["name"] = "manifest",
                ["type"] = "BundleManifest",
                ["data"] = new JObject { [name] = Convert.ToHexStringLower(MD5.HashData(bundle)) },
            }),
        };
        return Zip([(ListEntry, new MemoryStream(Encoding.UTF8.GetBytes(list.ToString())))]);
    }

    /// <summary>The same files give the same bytes.</summary>
    static byte[] Zip(IEnumerable<(string Name, Stream Content)> files)
    {
        var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create))
            foreach (var (name, content) in files)
            {
                var entry = zip.CreateEntry(name);
                entry.LastWriteTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                using (content) content.CopyTo(stream);
            }
        return packed.ToArray();
    }
}
