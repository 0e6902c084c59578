using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>An asset that lists bundles and their content hashes.</summary>
public sealed class BundleManifest : Asset
{
    readonly OrderedDictionary<string, string> hashes = [];

    BundleManifest() { }

    public IReadOnlyList<string> Names => hashes.Keys;

    /// <summary>Returns the content hash of a bundle, or an empty string if the bundle is not listed.</summary>
    public string HashOf(string name) => hashes.TryGetValue(name, out var hash) ? hash : "";

    /// <summary>Builds the manifest from a map of bundle names to hashes.</summary>
    internal static BundleManifest Build(JObject data, Bundle bundle)
    {
        var manifest = new BundleManifest();
        foreach (var (name, hash) in data)
        {
            manifest.hashes[name] = (string?)hash ?? throw new InvalidDataException($"Bundle '{name}' has no hash");
        }
        return manifest;
    }
}
