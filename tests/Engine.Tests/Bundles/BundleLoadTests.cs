/*
 * Checks how a packed bundle is read back: which assets it yields, what is logged and skipped,
 * what makes a load return null and what survives unloading. A test writes its file with the
 * inherited Write, opens it from the same BundlePath and inspects the result. Themes come from the
 * factory that the base class registers, which in turn asks the bundle for chime.wav and text.txt.
 * Many tests compare the complete Bundle.Loaded or Logged, so an extra load or message changes
 * their outcome.
 */
using System.Globalization;
using System.Text;

namespace Zorvane.Engine.Tests;

public sealed class BundleLoadTests : BundleTest
{
    const int Megabyte = 1 << 20;

    /// <summary>
    /// The order of names is the reverse of the alphabet and the sizes differ, so a test can tell
    /// file order from sorted order and one theme from the other.
    /// </summary>
    const string TwoThemes = """
        [{"name":"b","type":"Theme","data":{"size":2}}, {"name":"a","type":"Theme","data":{"size":1}}]
        """;

    /// <summary>A sound of 0.1 seconds that hardly compresses, so that unpacking it takes several steps.</summary>
    static byte[] Chime
    {
        get
        {
            // The fixed seed makes the bytes the same in each run. 20,000 samples at 200,000 per
            // second give the 0.1 seconds that a test expects as the length.
            var random = new Random(1);
            float[] noise = [.. Enumerable.Range(0, 20_000).Select(_ => random.NextSingle())];
            return SoundClip.FromSamples("", noise, 200_000).ToWav();
        }
    }

    [Fact]
    public void A_loaded_bundle_lists_its_assets_in_the_order_of_the_file()
    {
        var (crc, _) = Write(TwoThemes);

        var bundle = Bundle.FromFile(BundlePath, crc)!;

        Assert.Equal("spring", bundle.Name);
        Assert.Same(bundle, Assert.Single(Bundle.Loaded));
        // File order is b (size 2), then a (size 1). Sorting by name would give 1, 2.
        Assert.Equal([2, 1], bundle.LoadAll<Theme>().Select(t => t.Size));
    }

    [Fact]
    public void An_asset_is_built_from_its_data_and_from_files_in_the_bundle()
    {
        // The letter takes two bytes in UTF-8, so decoding the text byte by byte would not give it
        // back.
        Write(TwoThemes, ("text.txt", "ä"u8.ToArray()), ("chime.wav", Chime));

        var theme = Bundle.FromFile(BundlePath)!.Load<Theme>("a")!;

        Assert.Equal("a", theme.Name);
        Assert.Equal(1, theme.Size);
        Assert.Equal("ä", theme.Text);
        // The sound is named after its entry in the bundle, without the extension.
        Assert.Equal("chime", theme.Chime!.Name);
        Assert.Equal(0.1f, theme.Chime.Length);
        Assert.Empty(Logged);
    }

    [Fact]
    public void An_asset_is_found_only_by_its_name_and_a_type_that_it_has()
    {
        Write(TwoThemes);
        var bundle = Bundle.FromFile(BundlePath)!;

        // Asking by a base class returns the very instance that the exact type returned, so the
        // asset is not built a second time.
        Assert.Same(bundle.Load<Theme>("a"), bundle.Load<Asset>("a"));
        // A wrong type and an unknown name both give null, and neither counts as an error worth
        // logging.
        Assert.Null(bundle.Load<SoundClip>("a"));
        Assert.Null(bundle.Load<Theme>("c"));
        Assert.Empty(Logged);
    }

    [Fact]
    public void Unknown_types_and_invalid_entries_are_logged_and_skipped()
    {
        // Three entries are unusable: an unregistered type, a number instead of an object, and a
        // theme without name and data. Each costs one message, and the valid entry after them must
        // still load.
        const string assets = """
            [
              {"name":"a","type":"Program","data":{}},
              5,
              {"type":"Theme"},
              {"name":"c","type":"Theme","data":{"size":3}}
            ]
            """;
        Write(assets);

        var bundle = Bundle.FromFile(BundlePath)!;

        Assert.Equal("c", Assert.Single(bundle.LoadAll<Theme>()).Name);
        Assert.Equal(3, Logged.Count);
    }

    [Fact]
    public void An_asset_with_invalid_data_is_logged_and_skipped()
    {
        // The first entry is well formed, so its failure comes from the factory, where casting the
        // missing size to int throws. The message has to name the asset.
        const string assets = """
            [{"name":"without size","type":"Theme","data":{}}, {"name":"valid","type":"Theme","data":{"size":3}}]
            """;
        Write(assets);

        var bundle = Bundle.FromFile(BundlePath)!;

        Assert.Equal("valid", Assert.Single(bundle.LoadAll<Theme>()).Name);
        Assert.Contains("without size", Assert.Single(Logged).Text);
    }

    [Fact]
    public void An_asset_with_an_invalid_sound_is_built_without_it()
    {
        Write(TwoThemes, ("chime.wav", "no sound"u8.ToArray()));
        // The factory receives null for the sound and still builds the theme, so one bad file does
        // not cost the asset that uses it.
        Assert.Null(Bundle.FromFile(BundlePath)!.Load<Theme>("a")!.Chime);
        Assert.Contains("chime.wav", Assert.Single(Logged).Text);
    }

    [Fact]
    public void Damaged_files_and_wrong_checksums_are_rejected()
    {
        var (crc, _) = Write(TwoThemes);

        // Adding 1 gives a value that differs from the real checksum for certain, even if it wraps
        // around to 0.
        Assert.Null(Bundle.FromFile(BundlePath, crc + 1));
        Assert.Null(Bundle.FromFile(BundlePath + ".missing"));

        // Cuts off the last 30 bytes. No checksum is passed afterwards, so the damage has to be
        // noticed from the file itself.
        File.WriteAllBytes(BundlePath, File.ReadAllBytes(BundlePath)[..^30]);
        Assert.Null(Bundle.FromFile(BundlePath));

        Assert.Equal(3, Logged.Count);
        Assert.Empty(Bundle.Loaded);
    }

    [Fact]
    public void A_file_that_unpacks_to_more_than_64_MB_is_not_read()
    {
        // Zeros compress so well that 65 MB fit into a file of less than 1 MB. The limit must
        // therefore apply to the unpacked size, and exceeding it costs only this entry, not the
        // bundle.
        Write(TwoThemes, ("text.txt", new byte[65 * Megabyte]));
        Assert.True(new FileInfo(BundlePath).Length < Megabyte);

        Assert.Null(Bundle.FromFile(BundlePath)!.Text("text.txt"));
        Assert.Single(Logged);
    }

    [Fact]
    public void A_bundle_that_unpacks_to_more_than_256_MB_is_rejected()
    {
        // Each file stays below the limit of 64 MB for one file, so only the sum can fail: 5 × 60
        // = 300 MB, whereas four files would make 240 MB and stay below 256.
        var file = new byte[60 * Megabyte];
        Write(TwoThemes, ("1", file), ("2", file), ("3", file), ("4", file), ("5", file));
        Assert.Null(Bundle.FromFile(BundlePath));
    }

    [Fact]
    public void Assets_can_outlive_their_bundle()
    {
        Write(TwoThemes);
        var bundle = Bundle.FromFile(BundlePath)!;
        var theme = bundle.Load<Theme>("a");

        bundle.Unload(withAssets: false);

        Assert.True(theme.Alive());
        Assert.Empty(Bundle.Loaded);
    }

    [Fact]
    public void Assets_unloaded_with_their_bundle_are_destroyed_except_for_sounds()
    {
        Write(TwoThemes, ("chime.wav", Chime));
        var bundle = Bundle.FromFile(BundlePath)!;
        var theme = bundle.Load<Theme>("a")!;

        bundle.Unload(withAssets: true);

        Assert.False(theme.Alive());
        // The destroyed theme still returns its constructor argument, which is how the sound can
        // be checked here.
        Assert.True(theme.Chime.Alive());
        Assert.Null(bundle.Load<Theme>("a"));
        Assert.Empty(Bundle.Loaded);
        // Unloading must not block the path: the same file loads again and yields a new, living
        // theme.
        Assert.True(Bundle.FromFile(BundlePath)!.Load<Theme>("a").Alive());
    }

    [Fact]
    public async Task A_template_is_found_by_its_name_and_the_component_on_its_root()
    {
        // The audio source on the root is what the template is later looked up by.
        Bundle.Register("Popup", static (data, _) =>
        {
            var popup = new SceneObject((string)data["title"]!);
            popup.Add<AudioSource>();
            return popup;
        });
        // Both entries share a name, so only the requested type can decide between them.
        Write("""
            [
              {"name":"offer","type":"Theme","data":{"size":1}},
              {"name":"offer","type":"Popup","data":{"title":"Offer"}}
            ]
            """);

        var bundle = Bundle.FromFile(BundlePath)!;
        var loading = bundle.LoadAsync<AudioSource>("offer");
        // Loading finishes only as frames run. Completion is asserted before the await below,
        // which could otherwise wait for a frame that nobody runs.
        Assert.False(loading.IsCompleted);
        Host.Frames(2);
        Assert.True(loading.IsCompleted);

        Assert.Null(bundle.Load<VideoPlayer>("offer"));
        // The component belongs to the same object that a lookup by SceneObject returns, so both
        // requests reach one template.
        Assert.Same(bundle.Load<SceneObject>("offer"), (await loading)!.Object);
    }

    [Fact]
    public void The_manifest_names_bundles_and_their_hashes()
    {
        // The names are out of alphabetical order to show that the manifest keeps the order of the
        // file. An unknown name gives an empty hash rather than an exception.
        Write("""[{"name":"manifest","type":"BundleManifest","data":{"b":"0123","a":"4567"}}]""");
        var manifest = Assert.Single(Bundle.FromFile(BundlePath)!.LoadAll<BundleManifest>());

        Assert.Equal(["b", "a"], manifest.Names);
        Assert.Equal("4567", manifest.HashOf("a"));
        Assert.Equal("", manifest.HashOf("c"));
    }

    [Fact]
    public void Sprites_load_from_bitmap_and_path_files_and_outlive_the_bundle()
    {
        // The first line of a path file holds width and height, and each further line a colour and
        // an outline. The colours have six and eight digits, so both forms must be understood.
        Write(
            "[]",
            ("leaf.path", "60.0 40.0\n#4C7A34 M0 0H60V40H0Z\n#80FFFFFF M0 0H30V40H0Z\n"u8.ToArray()),
            ("white.png", Texture.White.ToPng()));
        var bundle = Bundle.FromFile(BundlePath)!;

        var leaf = bundle.Sprite("leaf.path")!;
        Assert.Equal("leaf", leaf.Name);
        Assert.Equal((60, 40), (leaf.Texture.Width, leaf.Texture.Height));
        Assert.Same(leaf, bundle.Sprite("leaf.path"));
        Assert.Equal(1, bundle.Sprite("white.png")!.Texture.Width);
        Assert.Empty(Logged);

        // Sprites stay alive even when the assets are unloaded too, unlike themes.
        bundle.Unload(withAssets: true);
        Assert.True(leaf.Alive());
    }

    [Fact]
    public void Path_files_are_read_the_same_on_systems_with_a_decimal_comma()
    {
        Write("[]", ("leaf.path", "60.0 40.0\n#4C7A34 M0 0H60V40H0Z"u8.ToArray()));

        var originalCulture = CultureInfo.CurrentCulture;
        // In German the point separates groups of digits, so parsing with the current culture
        // would read 60.0 as 600.
        CultureInfo.CurrentCulture = new("de");
        var leaf = Bundle.FromFile(BundlePath)!.Sprite("leaf.path");
        // Restored before the assertion, so that a failing one does not leave the German culture
        // behind.
        CultureInfo.CurrentCulture = originalCulture;

        Assert.Equal(60, leaf?.Texture.Width);
    }

    /// <summary>
    /// The cases are a line without a # colour, a width of 1,000,000,000 that is a valid number but
    /// no usable size, and a GIF signature under a .png name. Each must give null and one message
    /// that names the file.
    /// </summary>
    [Theory]
    [InlineData("bad colour.path", "60 40\ngreen")]
    [InlineData("endless.path", "1e9 40")]
    [InlineData("other format.png", "GIF89a")]
    public void Invalid_images_are_logged_and_skipped(string file, string content)
    {
        Write("[]", (file, Encoding.UTF8.GetBytes(content)));
        Assert.Null(Bundle.FromFile(BundlePath)!.Sprite(file));
        Assert.Contains(file, Assert.Single(Logged).Text);
    }
}
