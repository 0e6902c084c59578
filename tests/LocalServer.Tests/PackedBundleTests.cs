using System.IO.Compression;
using System.Text;

namespace Zorvane.Server.Tests;

public sealed class PackedBundleTests
{
    [Fact]
    public void File_order_and_time_do_not_affect_the_bundle_and_the_manifest_states_its_CRC_and_hash()
    {
        var list = ("bundle.json", """{"name":"ignored","assets":[{"name":"a"}]}"""u8.ToArray());
        var leaf = ("leaf.path", new byte[9]);
        var bundle = PackedBundle.FromFiles("spring", [leaf, list]);
        Assert.Equal(bundle.Content, PackedBundle.FromFiles("spring", [list, leaf]).Content);

        using var zip = new ZipArchive(new MemoryStream(bundle.Content));
        Assert.All(zip.Entries, static entry => Assert.True(entry.LastWriteTime.Year < 2026));   // not the current time

        var lines = Encoding.UTF8.GetString(bundle.Manifest).Split('\n');
        Assert.Equal(($"CRC: {bundle.Crc}", $"Hash: {bundle.Hash}"), (lines[1], lines[5]));
    }
}
