using System.Globalization;
using System.Text;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// A downloaded or shipped package of content: images, sounds, texts, and assets that are built from JSON data. It
/// contains no code.
/// </summary>
public sealed class Bundle
{
    /// <summary>An asset that the bundle lists. It is built on first use.</summary>
    sealed class ListedAsset(string name, JObject data, Builder builder)
    {
        public string Name => name;
        public JObject Data => data;
        public Builder Builder => builder;
        public object? Built;
        /// <summary>Whether building the asset has failed, in which case it is not tried again.</summary>
        public bool IsBroken;
    }

    sealed record Builder(Type Type, Func<JObject, Bundle, object> Build);

    static readonly List<Bundle> loaded = [];
    static readonly Dictionary<string, Builder> builders = [];

    readonly BundleFile file;
    readonly List<ListedAsset> assets = [];
    /// <summary>The images decoded so far, by entry. An invalid entry has the value null.</summary>
    readonly Dictionary<string, Sprite?> sprites = [];
    /// <summary>The sounds decoded so far, by entry. An invalid entry has the value null.</summary>
    readonly Dictionary<string, SoundClip?> sounds = [];

    static Bundle() => Statics.OnReset(static () =>
    {
        loaded.Clear();
        builders.Clear();
    });

    /// <summary>Creates a bundle from its parsed file and adds it to <see cref="Loaded"/>.</summary>
    internal Bundle(BundleFile file)
    {
        this.file = file;
        foreach (var item in file.Assets) AddAsset(item);
        loaded.Add(this);
    }

    public static IReadOnlyList<Bundle> Loaded => loaded;
    public string Name => file.Name;

    /// <summary>
    /// Registers the function that builds assets of a type. The function must validate the data, which is untrusted.
    /// </summary>
    public static void Register<T>(string type, Func<JObject, Bundle, T> build) where T : class =>
        builders[type] = new(typeof(T), build);

    /// <summary>
    /// Loads a bundle file. Logs an error and returns null if the file cannot be read, is damaged or fails the
    /// checksum.
    /// </summary>
    /// <param name="crc">The expected checksum, or 0 to skip the check.</param>
    public static Bundle? FromFile(string path, uint crc = 0)
    {
        try
        {
            var bytes = File.ReadAllBytes(path);
            return new(new BundleFile(bytes, crc));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"Failed to load bundle file '{path}': {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns the asset with this name and type, or null. For a template, the type can also be that of a component on
    /// its root object.
    /// </summary>
    public T? Load<T>(string name) where T : class
    {
        foreach (var asset in assets)
        {
            if (asset.Name != name) continue;

            var found = GetAs<T>(asset);
            if (found is not null) return found;
        }
        return null;
    }

    /// <summary>Returns all assets of a type, in the order in which the bundle lists them.</summary>
    public IReadOnlyList<T> LoadAll<T>() where T : class => [.. assets.Select(GetAs<T>).OfType<T>()];

    /// <summary>Like <see cref="Load{T}"/>, but waits for the next frame first.</summary>
    public async Task<T?> LoadAsync<T>(string name) where T : class
    {
        await Time.NextFrame();
        return Load<T>(name);
    }

    /// <summary>Like <see cref="LoadAll{T}"/>, but waits for the next frame first.</summary>
    public async Task<IReadOnlyList<T>> LoadAllAsync<T>() where T : class
    {
        await Time.NextFrame();
        return LoadAll<T>();
    }

    /// <summary>
    /// Returns an image that is stored as a PNG, JPEG or ".path" file. The first line of a ".path" file contains the
    /// width and height. Each following line contains a colour ("#RRGGBB" or "#AARRGGBB") and the SVG path data to fill
    /// with it.
    /// </summary>
    public Sprite? Sprite(string entry)
    {
        var isPathFile = entry.EndsWith(".path", StringComparison.OrdinalIgnoreCase);
        return isPathFile ? GetOrDecode(sprites, entry, DrawPaths) : GetOrDecode(sprites, entry, DecodeImage);
    }

    /// <summary>Returns a sound that is stored as an uncompressed WAV file.</summary>
    public SoundClip? Sound(string entry) => GetOrDecode(sounds, entry, SoundClip.FromWav);

    public string? Text(string entry)
    {
        var bytes = Read(entry);
        return bytes is null ? null : Encoding.UTF8.GetString(bytes);
    }

    /// <summary>
    /// Unloads the bundle and, if <paramref name="withAssets"/> is true, destroys its assets. Images and sounds always
    /// stay alive while they are in use.
    /// </summary>
    public void Unload(bool withAssets)
    {
        loaded.Remove(this);
        if (withAssets)
        {
            foreach (var asset in assets) Destroy(asset);
        }
        assets.Clear();
    }

    /// <summary>Adds an item of the file's asset list. Skips it if it is invalid or has an unknown type.</summary>
    void AddAsset(JToken item)
    {
        var properties = item as JObject ?? [];
        var name = properties["name"];
        var type = properties["type"];
        var builder = type is JValue { Value: string typeName } ? FindBuilder(typeName) : null;
        if (builder is null || name is not JValue { Value: string assetName })
        {
            Log.Warning($"Skipped invalid or unknown asset in bundle '{Name}': {name} of type '{type}'");
            return;
        }

        var data = properties["data"] as JObject ?? [];
        assets.Add(new(assetName, data, builder));
    }

    static Builder? FindBuilder(string type)
    {
        if (builders.TryGetValue(type, out var builder)) return builder;
        return type == nameof(BundleManifest) ? new(typeof(BundleManifest), BundleManifest.Build) : null;
    }

    /// <summary>
    /// Returns the asset, or the component on its root object, that has this type. Null if there is none.
    /// </summary>
    T? GetAs<T>(ListedAsset asset) where T : class
    {
        var type = asset.Builder.Type;
        if (type.IsAssignableTo(typeof(T))) return GetOrBuild(asset) as T;

        var mayHaveComponent = type == typeof(SceneObject) && typeof(T).IsAssignableTo(typeof(Component));
        if (!mayHaveComponent) return null;

        var root = GetOrBuild(asset) as SceneObject;
        return root?.Get<T>();
    }

    /// <summary>Returns the built asset, or null if it cannot be built. A destroyed asset is built again.</summary>
    object? GetOrBuild(ListedAsset asset)
    {
        if (asset.IsBroken) return null;
        if (asset.Built.Alive()) return asset.Built;

        try
        {
            asset.Built = asset.Builder.Build(asset.Data, this);
            if (asset.Built is EngineObject built && built.Name.Length == 0) built.Name = asset.Name;
            (asset.Built as Asset)?.OnLoaded();
            return asset.Built;
        }
        catch (Exception e)   // the data is external, so an error must only affect this asset
        {
            asset.IsBroken = true;
            Log.Error($"Failed to create asset '{asset.Name}' of bundle '{Name}', skipping it: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns an image or a sound, decoding it if necessary. Null if the entry is missing or invalid.
    /// </summary>
    /// <param name="decoded">The images or sounds decoded so far.</param>
    /// <param name="decode">Creates the image or sound from its name and the bytes of the entry.</param>
    T? GetOrDecode<T>(Dictionary<string, T?> decoded, string entry, Func<string, byte[], T> decode) where T : Asset
    {
        var isKnown = decoded.TryGetValue(entry, out var known);
        var isDestroyed = known is { IsDestroyed: true };
        if (isKnown && !isDestroyed) return known;

        var bytes = Read(entry);
        if (bytes is null) return null;

        T? asset = null;
        try
        {
            asset = decode(Path.GetFileNameWithoutExtension(entry), bytes);
        }
        catch (InvalidDataException e)
        {
            Log.Warning($"Invalid entry '{entry}' in bundle '{Name}': {e.Message}");
        }
        decoded[entry] = asset;
        return asset;
    }

    byte[]? Read(string entry)
    {
        try
        {
            return file.Read(entry);
        }
        catch (Exception e) when (e is InvalidDataException or EndOfStreamException)
        {
            Log.Warning($"Failed to unpack entry '{entry}' of bundle '{Name}': {e.Message}");
            return null;
        }
    }

    static Sprite DecodeImage(string name, byte[] bytes)
    {
        var texture = Texture.Decode(bytes)
            ?? throw new InvalidDataException(
                "Not an intact PNG or JPEG image, or larger than 16 million pixels or 8192 on one side");
        return new(texture) { Name = name };
    }

    /// <summary>Creates a sprite from a ".path" file.</summary>
    static Sprite DrawPaths(string name, byte[] bytes)
    {
        var text = Encoding.UTF8.GetString(bytes);
        var lines = text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

        var size = lines.FirstOrDefault("").Split(' ');
        if (size.Length != 2 || !IsLength(size[0], out var width) || !IsLength(size[1], out var height))
        {
            throw new InvalidDataException("The first line must contain the width and height");
        }

        var shapes = lines.Skip(1).Select(ReadShape).ToList();
        var sprite = Engine.Sprite.Draw(width, height, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            foreach (var (path, color) in shapes)
            {
                paint.Color = color;
                canvas.DrawPath(path, paint);
                path.Dispose();
            }
        });
        sprite.Name = name;
        return sprite;
    }

    static bool IsLength(string text, out float length) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out length) && length is > 0 and <= 8192;

    static (SKPath Path, SKColor Color) ReadShape(string line)
    {
        var parts = line.Split(' ', 2);
        if (parts.Length != 2
            || !SKColor.TryParse(parts[0], out var color)
            || PathData.TryRead(parts[1]) is not { } path)
        {
            throw new InvalidDataException($"'{line}' is not a colour followed by a path");
        }
        return (path, color);
    }

    /// <summary>Destroys the asset if it has been built. A component is destroyed together with its object.</summary>
    static void Destroy(ListedAsset asset)
    {
        var target = asset.Built is Component component ? component.Object : asset.Built as EngineObject;
        target.DestroyNow();
    }
}
