/*
 * Gives bundle tests a file to load and an asset type to find in it. Constructing a test registers
 * the Theme factory; Write then packs JSON and files into BundlePath, from where the test loads
 * them.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Engine.Tests;

/// <summary>Base class for bundle tests; registers a custom asset type.</summary>
public abstract class BundleTest : DataFolderTest
{
    protected sealed class Theme(int size, SoundClip? chime, string? text) : Asset
    {
        public int Size => size;
        public SoundClip? Chime => chime;
        public string? Text => text;
    }

    /// <summary>
    /// The size is required, as casting a missing value throws; sound and text may be null.
    /// </summary>
    protected BundleTest() =>
        Bundle.Register("Theme", static (data, bundle) =>
            new Theme((int)data["size"]!, bundle.Sound("chime.wav"), bundle.Text("text.txt")));

    protected string BundlePath => Path.Combine(Root, "bundle");

    /// <summary>
    /// Replaces the file of an earlier call. The assets must form a JSON array, or parsing throws.
    /// </summary>
    protected (uint Crc, string Hash) Write(string assets, params (string Entry, byte[] Bytes)[] files)
    {
        var bundle = new PackedBundle("spring", JArray.Parse(assets), files);
        File.WriteAllBytes(BundlePath, bundle.Content);
        return (bundle.Crc, bundle.Hash);
    }
}
