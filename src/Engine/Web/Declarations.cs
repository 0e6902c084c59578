// Declarations only: each type moves to a file of its own when its body is written.
#pragma warning disable CS0067, CS0649, CS0169, CS9113, CA1822
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Engine;

/// <summary>
/// InProgress has the value 0, so a result field that has not been assigned reads as still running.
/// </summary>
public enum WebResult { InProgress, Success, ConnectionError, ProtocolError, DataError }
/// <summary>
/// Implementing IDisposable lets callers hold a request in a using statement.
/// </summary>
public class WebRequest(string method, string url) : IDisposable
{
    /// <summary>
    /// Body and TimeoutSeconds are plain fields that start as null and 0, and assigning them runs
    /// no code. Handler is static, so it belongs to the class and not to a single request.
    /// </summary>
    public static HttpMessageHandler Handler { get => throw new NotImplementedException(); set => throw new NotImplementedException(); } public byte[]? Body; public int TimeoutSeconds; public void SetHeader(string name, string value) => throw new NotImplementedException(); public Task Send() => throw new NotImplementedException();
    public bool IsDone => throw new NotImplementedException(); public WebResult Result => throw new NotImplementedException(); public long Code => throw new NotImplementedException(); public string? Error => throw new NotImplementedException(); public float Progress => throw new NotImplementedException(); public long BytesReceived => throw new NotImplementedException(); public byte[] Bytes => throw new NotImplementedException(); public string Text => throw new NotImplementedException();
    public static WebRequest Post(string url, WebForm form) => throw new NotImplementedException(); public void Dispose() => throw new NotImplementedException();
}
/// <summary>
/// Field and File both return a WebForm, so a form can be built in one chained expression.
/// </summary>
public sealed class WebForm { public WebForm Field(string name, string value) => throw new NotImplementedException(); public WebForm File(string name, byte[] bytes, string fileName) => throw new NotImplementedException(); }
/// <summary>
/// Instead is a static field that starts as null and is shared by the whole process.
/// </summary>
public static class WebLinks { public static bool Open(string url) => throw new NotImplementedException(); public static Func<Uri, bool>? Instead; }
