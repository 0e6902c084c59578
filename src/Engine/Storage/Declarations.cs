// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// Lets callers of the storage classes compile against fixed signatures, while every method and
/// property body here throws NotImplementedException when it runs. The classes that hold settings,
/// folders, files and resources are static, so callers share them without passing an instance; only
/// the credential store is an object, reached through an interface.
/// </summary>
public static class Prefs
{
    /// <summary>
    /// The compiler copies a default fallback into each call, so a changed default reaches another
    /// assembly only when that is recompiled.
    /// </summary>
    public static int GetInt(string key, int fallback = 0) => throw new NotImplementedException(); public static float GetFloat(string key, float fallback = 0) => throw new NotImplementedException(); public static string GetString(string key, string fallback = "") => throw new NotImplementedException();
    public static void SetInt(string key, int v) => throw new NotImplementedException(); public static void SetFloat(string key, float v) => throw new NotImplementedException(); public static void SetString(string key, string v) => throw new NotImplementedException();
    public static void Delete(string key) => throw new NotImplementedException(); public static void DeleteAll() => throw new NotImplementedException(); public static void Save() => throw new NotImplementedException(); public static bool Has(string key) => throw new NotImplementedException();
}
public static class Folders { public static bool TryOpen(string root) => throw new NotImplementedException(); public static void Close() => throw new NotImplementedException(); public static string Root => throw new NotImplementedException(); public static string Files => throw new NotImplementedException(); public static string Cache => throw new NotImplementedException(); public static string Shipped => throw new NotImplementedException(); }
/// <summary>
/// C# requires TryInside to assign path even when it returns false, so check the result before
/// using the path.
/// </summary>
public static class SafeFile { public static void Write(string path, Action<Stream> write, bool ownerOnly = false) => throw new NotImplementedException(); public static bool TryInside(string folder, string name, out string path) => throw new NotImplementedException(); }
/// <summary>
/// Get is declared nullable but Set takes a non-null value, so null can stand for a missing key
/// without being confused with a stored one.
/// </summary>
public interface ICredentialStore { bool Has(string key); string? Get(string key); void Set(string key, string value); void Remove(string key); }
public sealed class CredentialFile(string path) : ICredentialStore { public bool Has(string key) => throw new NotImplementedException(); public string? Get(string key) => throw new NotImplementedException(); public void Set(string key, string value) => throw new NotImplementedException(); public void Remove(string key) => throw new NotImplementedException(); }
public static class Resources
{
    /// <summary>
    /// The class constraint makes T? a real null reference. Without it, Load&lt;int&gt; would
    /// return a plain int, which cannot be null.
    /// </summary>
    public static string? Text(string name) => throw new NotImplementedException(); public static byte[]? Bytes(string name) => throw new NotImplementedException(); public static T? Load<T>(string name) where T : class => throw new NotImplementedException(); public static void Register<T>(string name, Func<T> build) where T : class => throw new NotImplementedException();
}
