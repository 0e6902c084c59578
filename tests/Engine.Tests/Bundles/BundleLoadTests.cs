using System.Globalization;

namespace Zorvane.Engine.Tests;

public sealed class BundleLoadTests : BundleTest
{
    const string TwoThemes = """
        [{"name":"b","type":"Theme","data":{"size":2}}, {"name":"a","type":"Theme","data":{"size":1}}]
        """;

    /// <summary>A sound that hardly compresses, so that unpacking it takes several steps.</summary>
    static byte[] Chime
    {
        get
        {
            var random = new Random(1);
            float[] noise = [.. Enumerable.Range(0, 20_000).Select(_ => random.NextSingle())];
            return SoundClip.FromSamples("", noise, 200_000).ToWav();
        }
    }

    [Fact]
    public void Assets_are_built_from_data_and_files_in_the_order_listed()
    {
        var (crc, _) = Write(TwoThemes, ("text.txt", "ä"u8.ToArray()), ("chime.wav", Chime));

        var bundle = Bundle.FromFile(BundlePath, crc)!;
        Assert.Equal("spring", bundle.Name);
        Assert.Same(bundle, Assert.Single(Bundle.Loaded));
        Assert.Equal([2, 1], bundle.LoadAll<Theme>().Select(t => t.Size));

        var theme = bundle.Load<Theme>("a")!;
        Assert.Equal("a", theme.Name);
        Assert.Equal("ä", theme.Text);
        Assert.Equal("chime", theme.Chime!.Name);
        Assert.Equal(0.1f, theme.Chime.Length);

        Assert.Same(theme, bundle.Load<Asset>("a"));
        Assert.Null(bundle.Load<SoundClip>("a"));
        Assert.Null(bundle.Load<Theme>("c"));
        Assert.Empty(Logged);
    }

    [Fact]
    public void Unknown_types_and_invalid_entries_are_logged_and_skipped()
    {
        const string assets = """
            [
              {"name":"a","type":"Program","data":{}},
              5,
              {"type":"Theme"},
              {"name":"b","type":"Theme","data":{}},
              {"name":"c","type":"Theme","data":{"size":3}}
            ]
            """;
        Write(assets, ("chime.wav", "no sound"u8.ToArray()));

        var bundle = Bundle.FromFile(BundlePath)!;
        Assert.Equal(3, Logged.Count);

        var theme = Assert.Single(bundle.LoadAll<Theme>());
        Assert.Equal("c", theme.Name);
        Assert.Null(theme.Chime);
        Assert.Equal(5, Logged.Count);   // "b", which lacks its size, and the invalid sound
    }

    [Fact]
    public void Damaged_files_and_wrong_checksums_are_rejected()
    {
        var (crc, _) = Write(TwoThemes);

        Assert.Null(Bundle.FromFile(BundlePath, crc + 1));
        Assert.Null(Bundle.FromFile(BundlePath + ".missing"));

        File.WriteAllBytes(BundlePath, File.ReadAllBytes(BundlePath)[..^30]);
        Assert.Null(Bundle.FromFile(BundlePath));

        Assert.Equal(3, Logged.Count);
        Assert.Empty(Bundle.Loaded);
    }

    [Fact]
    public void Entries_that_decompress_to_too_much_data_are_rejected()
    {
        Write(TwoThemes, ("text.txt", new byte[65 << 20]));
        Assert.True(new FileInfo(BundlePath).Length < 1 << 20);
        Assert.Null(Bundle.FromFile(BundlePath)!.Text("text.txt"));
        Assert.Single(Logged);

        Write(TwoThemes, [.. Enumerable.Range(0, 5).Select(i => ($"{i}", new byte[60 << 20]))]);
        Assert.Null(Bundle.FromFile(BundlePath));
    }

    [Fact]
    public void Unloading_destroys_assets_only_on_request_and_never_sounds()
    {
        Write(TwoThemes, ("chime.wav", Chime));

        var first = Bundle.FromFile(BundlePath)!;
        var keptTheme = first.Load<Theme>("a");
        first.Unload(withAssets: false);
        Assert.True(keptTheme.Alive());

        var second = Bundle.FromFile(BundlePath)!;
        var destroyedTheme = second.Load<Theme>("a")!;
        second.Unload(withAssets: true);
        Assert.False(destroyedTheme.Alive());
        Assert.True(destroyedTheme.Chime.Alive());

        Assert.Null(second.Load<Theme>("a"));
        Assert.Empty(Bundle.Loaded);
        Assert.True(Bundle.FromFile(BundlePath)!.Load<Theme>("a").Alive());
    }

    [Fact]
    public async Task A_template_is_found_by_its_name_and_the_component_on_its_root()
    {
        Bundle.Register("Popup", static (data, _) =>
        {
            var popup = new SceneObject((string)data["title"]!);
            popup.Add<AudioSource>();
            return popup;
        });
        Write("""
            [
              {"name":"offer","type":"Theme","data":{"size":1}},
              {"name":"offer","type":"Popup","data":{"title":"Offer"}}
            ]
            """);

        var bundle = Bundle.FromFile(BundlePath)!;
        var loading = bundle.LoadAsync<AudioSource>("offer");
        Assert.False(loading.IsCompleted);
        Host.Frames(2);
        Assert.True(loading.IsCompleted);

        Assert.Null(bundle.Load<VideoPlayer>("offer"));
        Assert.Same(bundle.Load<SceneObject>("offer"), (await loading)!.Object);
    }

    [Fact]
    public void The_manifest_names_bundles_and_their_hashes()
    {
        Write("""[{"name":"manifest","type":"BundleManifest","data":{"b":"0123","a":"4567"}}]""");
        var manifest = Assert.Single(Bundle.FromFile(BundlePath)!.LoadAll<BundleManifest>());

        Assert.Equal(["b", "a"], manifest.Names);
        Assert.Equal("4567", manifest.HashOf("a"));
        Assert.Equal("", manifest.HashOf("c"));
    }

    [Fact]
    public void Sprites_load_from_bitmap_and_path_files_and_outlive_the_bundle()
    {
        Write(
            "[]",
            ("leaf.path", "60.0 40.0\n#4C7A34 M0 0H60V40H0Z\n#80FFFFFF M0 0H30V40H0Z\n"u8.ToArray()),
            ("white.png", Texture.White.ToPng()),
            ("bad.path", "60 40\ngreen"u8.ToArray()),
            ("endless.path", "1e9 40"u8.ToArray()),
            ("bad.png", "GIF89a"u8.ToArray()));
        var bundle = Bundle.FromFile(BundlePath)!;

        var originalCulture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("de");   // uses a decimal comma
        var leaf = bundle.Sprite("leaf.path")!;
        CultureInfo.CurrentCulture = originalCulture;

        Assert.Equal("leaf", leaf.Name);
        Assert.Equal((60, 40), (leaf.Texture.Width, leaf.Texture.Height));
        Assert.Equal(1, bundle.Sprite("white.png")!.Texture.Width);
        Assert.Same(leaf, bundle.Sprite("leaf.path"));
        Assert.Empty(Logged);

        foreach (var bad in (string[])["bad.path", "endless.path", "bad.png"]) Assert.Null(bundle.Sprite(bad));
        Assert.Equal(3, Logged.Count);

        bundle.Unload(withAssets: true);
        Assert.True(leaf.Alive());
    }
}
