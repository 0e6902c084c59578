using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>The asset that tells which bundles were built together, and the content hash of each.</summary>
public sealed class BundleManifest : Asset
{
    readonly OrderedDictionary<string, string> hashes = [];

    BundleManifest() { }

    public IReadOnlyList<string> Names => hashes.Keys;

    /// <summary>32 hexadecimal digits; an empty text for a bundle that is not named here.</summary>
    public string HashOf(string name) => hashes.TryGetValue(name, out var hash) ? hash : "";

    /// <summary>The data is a map from bundle name to hash.</summary>
    internal static BundleManifest Build(JObject data, Bundle bundle)
    {
        var manifest = new BundleManifest();
        foreach (var (name, hash) in data)
            manifest.hashes[name] = (string?)hash ?? throw new InvalidDataException($"Bundle '{name}' has no hash");
        return manifest;
    }
}
