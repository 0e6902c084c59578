using System.Text;

namespace Zorvane.Server.Tests;

public sealed class PackedBundleTests
{
    [Fact]
    public void The_same_files_give_the_same_bundle_and_its_manifest_has_its_lines_in_place()
    {
        var (list, leaf) = (("bundle.json", """{"name":"ignored","assets":[{"name":"a"}]}"""u8.ToArray()), ("leaf.path", new byte[9]));
        var bundle = PackedBundle.FromFiles("spring", [leaf, list]);
        Assert.Equal(bundle.Content, PackedBundle.FromFiles("spring", [list, leaf]).Content);
        var lines = Encoding.UTF8.GetString(bundle.Manifest).Split('\n');
        Assert.Equal(($"CRC: {bundle.Crc}", $"Hash: {bundle.Hash}"), (lines[1], lines[5]));
    }
}
