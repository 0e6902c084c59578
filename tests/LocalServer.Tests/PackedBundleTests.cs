/*
 * Checks that PackedBundle.FromFiles gives the same bytes whatever the order of the files and
 * whichever unlisted files lie next to them, that entries carry a fixed year, and that the
 * manifest agrees with the bundle's own CRC and hash.
 */
using System.IO.Compression;
using System.Text;

namespace Zorvane.Server.Tests;

public sealed class PackedBundleTests
{
    /// <summary>
    /// The assets entry names leaf.path, so leaf belongs to the bundle, while draft.png, which no
    /// entry names, is left out.
    /// </summary>
    static readonly (string, byte[]) list =
        ("bundle.json", """{"name":"ignored","assets":[{"data":"leaf.path"}]}"""u8.ToArray());
    static readonly (string, byte[]) leaf = ("leaf.path", new byte[9]);

    readonly PackedBundle bundle = PackedBundle.FromFiles("spring", [leaf, list]);

    [Fact]
    public void A_bundle_does_not_depend_on_the_order_of_its_files() =>
        Assert.Equal(bundle.Content, PackedBundle.FromFiles("spring", [list, leaf]).Content);

    [Fact]
    public void Drafts_next_to_the_pictures_of_a_bundle_do_not_reach_players()
    {
        var withDraft = PackedBundle.FromFiles("spring", [leaf, list, ("draft.png", new byte[9])]);
        Assert.Equal(bundle.Content, withDraft.Content);
    }

    [Fact]
    public void A_bundle_does_not_depend_on_the_current_time()
    {
        using var zip = new ZipArchive(new MemoryStream(bundle.Content));
        Assert.All(zip.Entries, static entry => Assert.Equal(2000, entry.LastWriteTime.Year));
    }

    [Fact]
    public void The_manifest_states_the_CRC_and_the_hash()
    {
        // The CRC has to be on the second line and the hash on the sixth.
        var lines = Encoding.UTF8.GetString(bundle.Manifest).Split('\n');
        Assert.Equal($"CRC: {bundle.Crc}", lines[1]);
        Assert.Equal($"Hash: {bundle.Hash}", lines[5]);
    }
}
