/*
 * Packs one valid asset and two faulty ones into a bundle, writes it to the cache folder and reads
 * it back through the generic reader, which has to skip and report the faulty ones.
 */
using System.Text;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Tests the generic reader that creates game assets from bundles.</summary>
public sealed class BundleDataTests : GameTest
{
    [Fact]
    public void Assets_are_read_with_their_colours_and_images_and_invalid_ones_are_skipped()
    {
        // Ties the type name used by the packed assets to the class that the reader fills.
        Bundle.Register("journey_map", BundleData.Read<ProgressionEventMapConfig>);
        JArray assets =
        [
            Asset("whole",
                """{"play_button_glow_color":"#80FF0000","non_reward_level_node_shape":"node.path","from_later":1}"""),
            Asset("no picture", """{"non_reward_level_node_shape":"gone.path"}"""),
            Asset("no colour", """{"play_button_glow_color":"reddish"}"""),
        ];
        // The image is text: a line with the size, then a colour and a path, here a red square.
        var picture = Encoding.UTF8.GetBytes("10 10\n#FF0000 M0 0H10V10H0Z");
        var packed = new PackedBundle("journey", assets, ("node.path", picture));
        var path = Path.Combine(Folders.Cache, "journey");
        File.WriteAllBytes(path, packed.Content);

        var bundle = Bundle.FromFile(path)!;
        var map = bundle.Load<ProgressionEventMapConfig>("whole")!;
        // The colour has alpha first: 0x80 is 128, and 128 / 255 is about 0.502, within the
        // tolerance. 0xFF gives 1 for red.
        Assert.Equal(1, map.PlayButtonGlowColor.R);
        Assert.Equal(0.5f, map.PlayButtonGlowColor.A, 0.05f);
        Assert.Equal(10, map.NonRewardLevelNodeShape!.Size.X);

        Assert.Equal(["whole"], bundle.LoadAll<ProgressionEventMapConfig>().Select(static asset => asset.Name));
        // One failure each for the missing picture and the unreadable colour. The unknown field
        // "from_later" adds none.
        Assert.Equal(2, Program.Failures.Count());

        static JObject Asset(string name, string data) =>
            new() { ["name"] = name, ["type"] = "journey_map", ["data"] = JObject.Parse(data) };
    }
}
