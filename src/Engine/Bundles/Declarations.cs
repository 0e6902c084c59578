// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Fixes the signatures that callers of the bundle API compile against: loading bundles and their
/// assets, looking up hashes, caching, downloading and writing. Each declared method and property
/// throws NotImplementedException, so even reading a static property such as Loaded fails at run
/// time, and the types share no state.
/// </summary>
public sealed class Bundle
{
    public string Name => throw new NotImplementedException(); public static IReadOnlyList<Bundle> Loaded => throw new NotImplementedException(); public static Bundle? FromFile(string path, uint crc = 0) => throw new NotImplementedException();
    /// <summary>
    /// The async variants lack the async modifier, so their exception leaves the call itself
    /// instead of being stored in a returned task.
    /// </summary>
    public T? Load<T>(string name) where T : class => throw new NotImplementedException(); public IReadOnlyList<T> LoadAll<T>() where T : class => throw new NotImplementedException(); public Task<T?> LoadAsync<T>(string name) where T : class => throw new NotImplementedException(); public Task<IReadOnlyList<T>> LoadAllAsync<T>() where T : class => throw new NotImplementedException();
    public Sprite? Sprite(string entry) => throw new NotImplementedException(); public SoundClip? Sound(string entry) => throw new NotImplementedException(); public string? Text(string entry) => throw new NotImplementedException(); public void Unload(bool withAssets) => throw new NotImplementedException();
    /// <summary>
    /// The delegate has the shape of BundleManifest.Build, which takes a JObject and a Bundle, so
    /// that method can be passed as it is.
    /// </summary>
    public static void Register<T>(string type, Func<Newtonsoft.Json.Linq.JObject, Bundle, T> build) where T : class => throw new NotImplementedException();
}
public sealed class BundleManifest : Asset { public IReadOnlyList<string> Names => throw new NotImplementedException(); public string HashOf(string name) => throw new NotImplementedException(); }
public static class BundleCache { public static string Folder => throw new NotImplementedException(); public static long Size => throw new NotImplementedException(); public static bool Has(string name, string hash) => throw new NotImplementedException(); public static IReadOnlyList<string> Versions(string name) => throw new NotImplementedException(); public static void DeleteOthers(string name, string keep) => throw new NotImplementedException(); public static bool DeleteAll(string name) => throw new NotImplementedException(); public static void Clear() => throw new NotImplementedException(); }
/// <summary>
/// Construction only forwards "GET" and the URL to the base class; the exception comes from Take.
/// BundleFile compares checksums only if the crc is not 0, so the default of 0 stands for no check.
/// </summary>
public sealed class BundleRequest(string url, string? name = null, string? hash = null, uint crc = 0) : WebRequest("GET", url) { public Bundle Take() => throw new NotImplementedException(); }
/// <summary>
/// The results have the types of the crc and hash parameters of BundleRequest.
/// </summary>
public static class BundleWriter { public static (uint Crc, string Hash) Write(string path, string name, IEnumerable<(string Entry, byte[] Bytes)> files, Newtonsoft.Json.Linq.JArray assets) => throw new NotImplementedException(); }
