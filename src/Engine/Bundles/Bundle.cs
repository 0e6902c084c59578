using System.Globalization;
using System.Text;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// A downloaded or shipped package of content: images, sounds, texts, and assets that are built from JSON data. It contains no code.
/// </summary>
public sealed class Bundle
{
    sealed class AssetEntry(string name, JObject data, Builder builder)
    {
        public string Name => name;
        public JObject Data => data;
        public Builder Builder => builder;
        public object? Built;
        public bool IsBroken;
    }

    sealed record Builder(Type Type, Func<JObject, Bundle, object> Build);

    static readonly List<Bundle> loaded = [];
    static readonly Dictionary<string, Builder> builders = [];

    static Bundle() => Statics.OnReset(static () =>
    {
        loaded.Clear();
        builders.Clear();
    });

    readonly BundleFile file;
    readonly List<AssetEntry> assets = [];
    readonly Dictionary<string, Sprite?> sprites = [];
    readonly Dictionary<string, SoundClip?> sounds = [];

    /// <summary>Creates a bundle from its parsed file and adds it to <see cref="Loaded"/>.</summary>
    internal Bundle(BundleFile file)
    {
        this.file = file;
        foreach (var entry in file.Assets)
            if (entry is JObject listed && listed["name"] is JValue { Value: string name }
                && listed["type"] is JValue { Value: string type } && FindBuilder(type) is { } builder)
                assets.Add(new(name, listed["data"] as JObject ?? [], builder));
            else
                Log.Warning($"Skipped invalid or unknown asset in bundle '{Name}': "
                    + $"{(entry as JObject)?["name"]} of type '{(entry as JObject)?["type"]}'");
        loaded.Add(this);
    }

    public string Name => file.Name;
    public static IReadOnlyList<Bundle> Loaded => loaded;

    /// <summary>Registers the function that builds assets of a type. The function must validate the data, which is untrusted.</summary>
    public static void Register<T>(string type, Func<JObject, Bundle, T> build) where T : class => builders[type] = new(typeof(T), build);

    /// <summary>Loads a bundle file. Logs an error and returns null if the file cannot be read, is damaged or fails the checksum.</summary>
    /// <param name="crc">The expected checksum, or 0 to skip the check.</param>
    public static Bundle? FromFile(string path, uint crc = 0)
    {
        try
        {
            return new(new BundleFile(File.ReadAllBytes(path), crc));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"Failed to load bundle file '{path}': {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns the asset with this name and type, or null. For a template, the type can also be that of a component on its root object.
    /// </summary>
    public T? Load<T>(string name) where T : class
    {
        foreach (var listed in assets)
            if (listed.Name == name && Build<T>(listed) is { } found) return found;
        return null;
    }

    /// <summary>Returns all assets of a type, in the order in which the bundle lists them.</summary>
    public IReadOnlyList<T> LoadAll<T>() where T : class => [.. assets.Select(Build<T>).OfType<T>()];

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
    /// Returns an image that is stored as a PNG, JPEG or ".path" file. The first line of a ".path" file contains the width and height.
    /// Each following line contains a colour ("#RRGGBB" or "#AARRGGBB") and the SVG path data to fill with it.
    /// </summary>
    public Sprite? Sprite(string entry) => Get(sprites, entry, static (name, bytes) =>
        name.EndsWith(".path", StringComparison.OrdinalIgnoreCase) ? DrawPaths(Encoding.UTF8.GetString(bytes))
            : new Sprite(Texture.Decode(bytes) ?? throw new InvalidDataException("Not a supported image format")));

    /// <summary>Returns a sound that is stored as an uncompressed WAV file.</summary>
    public SoundClip? Sound(string entry) =>
        Get(sounds, entry, static (name, bytes) => SoundClip.FromWav(Path.GetFileNameWithoutExtension(name), bytes));

    public string? Text(string entry) => Read(entry) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>
    /// Unloads the bundle and, if <paramref name="withAssets"/> is true, destroys its assets. Images and sounds always stay alive while
    /// they are in use.
    /// </summary>
    public void Unload(bool withAssets)
    {
        loaded.Remove(this);
        foreach (var listed in assets)
            if (withAssets) ((listed.Built as Component)?.Object ?? listed.Built as EngineObject).DestroyNow();
        assets.Clear();
    }

    static Builder? FindBuilder(string type) =>
        builders.GetValueOrDefault(type) ?? (type == nameof(BundleManifest) ? new(typeof(BundleManifest), BundleManifest.Build) : null);

    T? Build<T>(AssetEntry listed) where T : class
    {
        var isTemplate = listed.Builder.Type == typeof(SceneObject) && typeof(T).IsAssignableTo(typeof(Component));
        if (listed.IsBroken || !(isTemplate || listed.Builder.Type.IsAssignableTo(typeof(T)))) return null;
        if (!listed.Built.Alive())
            try
            {
                listed.Built = listed.Builder.Build(listed.Data, this);
                if (listed.Built is EngineObject built && built.Name.Length == 0) built.Name = listed.Name;
                (listed.Built as Asset)?.OnLoaded();
            }
            catch (Exception e)   // the data is external, so an error must only affect this asset
            {
                listed.IsBroken = true;
                Log.Error($"Failed to create asset '{listed.Name}' of bundle '{Name}', skipping it: {e.Message}");
                return null;
            }
        return isTemplate ? ((SceneObject)listed.Built).Get<T>() : (T)listed.Built;
    }

    T? Get<T>(Dictionary<string, T?> known, string entry, Func<string, byte[], T> make) where T : Asset
    {
        if (known.TryGetValue(entry, out var found) && (found is null || found.Alive())) return found;
        if (Read(entry) is not { } bytes) return null;
        try
        {
            found = make(entry, bytes);
            if (found.Name.Length == 0) found.Name = Path.GetFileNameWithoutExtension(entry);
        }
        catch (InvalidDataException e)
        {
            found = null;
            Log.Warning($"Invalid entry '{entry}' in bundle '{Name}': {e.Message}");
        }
        return known[entry] = found;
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

    static Sprite DrawPaths(string text)
    {
        var lines = text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var size = lines.Length == 0 ? [] : lines[0].Split(' ');
        if (size.Length != 2 || !IsLength(size[0], out var width) || !IsLength(size[1], out var height))
            throw new InvalidDataException("The first line must contain the width and height");
        List<(SKPath Path, SKColor Color)> shapes = [];
        foreach (var line in lines.Skip(1))
        {
            var parts = line.Split(' ', 2);
            if (parts.Length != 2 || !SKColor.TryParse(parts[0], out var color) || PathData.TryRead(parts[1]) is not { } path)
                throw new InvalidDataException($"'{line}' is not a colour followed by a path");
            shapes.Add((path, color));
        }
        return Engine.Sprite.Draw(width, height, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true };
            foreach (var (path, color) in shapes)
            {
                paint.Color = color;
                canvas.DrawPath(path, paint);
                path.Dispose();
            }
        });
    }

    static bool IsLength(string text, out float length) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out length) && length is > 0 and <= 8192;
}
