using System.Reflection;

namespace Zorvane.Engine;

/// <summary>
/// Content that is built into the program: texts, binary files, assets and templates. Items are found by name, without
/// the extension; if there is no such item, the result is null.
/// </summary>
public static class Resources
{
    sealed record RegisteredAsset(Type Type, Func<object> Build)
    {
        public object? Built;
    }

    static readonly Dictionary<string, (Assembly Assembly, string File)> files = [];
    static readonly Dictionary<string, List<RegisteredAsset>> assets = [];

    static Resources() => Statics.OnReset(static () =>
    {
        files.Clear();
        assets.Clear();
    });

    /// <summary>
    /// Adds the embedded files of an assembly whose names start with <paramref name="prefix"/>. For example,
    /// "Resources/Boards/one.json" becomes "Boards/one".
    /// </summary>
    public static void AddFrom(Assembly assembly, string prefix = "Resources/")
    {
        foreach (var file in assembly.GetManifestResourceNames())
        {
            var path = file.Replace('\\', '/');
            if (!path.StartsWith(prefix, StringComparison.Ordinal)) continue;

            var name = Path.ChangeExtension(path[prefix.Length..], null);
            files.TryAdd(name, (assembly, file));
        }
    }

    /// <summary>Returns the content of an embedded text file.</summary>
    public static string? Text(string name)
    {
        using var stream = Open(name);
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    }

    /// <summary>Returns the content of an embedded file.</summary>
    public static byte[]? Bytes(string name)
    {
        using var stream = Open(name);
        if (stream is null) return null;

        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Registers an asset that <paramref name="build"/> creates when it is first loaded.</summary>
    public static void Register<T>(string name, Func<T> build) where T : class
    {
        if (!assets.TryGetValue(name, out var variants))
        {
            variants = [];
            assets[name] = variants;
        }
        variants.RemoveAll(static asset => asset.Type == typeof(T));
        variants.Add(new(typeof(T), build));
    }

    /// <summary>
    /// Returns the asset or template with this name. For a template, the type can also be that of a component on its
    /// root object.
    /// </summary>
    public static T? Load<T>(string name) where T : class
    {
        if (assets.TryGetValue(name, out var variants))
        {
            var found = variants.Find(static asset => asset.Type.IsAssignableTo(typeof(T)));
            if (found is not null) return (T)GetOrBuild(found, name);
        }

        if (typeof(T) == typeof(SceneObject)) return Templates.Find(name) as T;
        return typeof(T).IsAssignableTo(typeof(Component)) ? Templates.Find(name)?.Get<T>() : null;
    }

    static object GetOrBuild(RegisteredAsset registered, string name)
    {
        if (registered.Built.Alive()) return registered.Built;

        var built = registered.Build();
        registered.Built = built;
        if (built is Asset asset)
        {
            if (asset.Name.Length == 0) asset.Name = Path.GetFileName(name);
            asset.OnLoaded();
        }
        return built;
    }

    static Stream? Open(string name)
    {
        if (!files.TryGetValue(name, out var found)) return null;
        return found.Assembly.GetManifestResourceStream(found.File);
    }
}
