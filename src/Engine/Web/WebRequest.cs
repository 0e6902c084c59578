using System.Net;
using System.Text;

namespace Zorvane.Engine;

/// <summary>
/// An HTTP request. It runs on other threads, but its outcome only becomes available on the main thread.
/// </summary>
public class WebRequest(string method, string url) : IDisposable
{
    const int ConnectSeconds = 15;
    const int SilentSeconds = 60;
    const int MaxResponseSize = 16 << 20;
    /// <summary>
    /// How long <see cref="WaitForCompletion"/> waits for a server that sends nothing, in seconds of real time. One
    /// second could be too short for the first response, because the code that handles it still has to be compiled.
    /// </summary>
    const int AwaitedSeconds = 5;

    /// <summary>All requests that may still be active on other threads, including cancelled ones.</summary>
    static readonly List<WebRequest> running = [];
    static HttpMessageHandler? handler;

    static WebRequest() => Statics.OnReset(static () =>
    {
        foreach (var request in running) request.Dispose();

        // These requests, or a server in this process, may still be writing files. Wait for them, so that they do not
        // interfere with the next run.
        WaitForCompletion(running);
        running.Clear();
        handler = null;
    });

    readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    readonly CancellationTokenSource cancel = new();
    readonly TaskCompletionSource done = new();
    /// <summary>
    /// Completes once the request has been passed to <see cref="Handler"/>, or has ended before that. If the handler
    /// responds synchronously, the response is available by then.
    /// </summary>
    readonly TaskCompletionSource passedToHandler = new();

    WebExchange? exchange;
    Task work = Task.CompletedTask;
    ITimer? watch;
    string? abortReason;
    string? text;
    bool isDisposed;
    /// <summary>Whether <see cref="WaitForResponses"/> has given up on this request.</summary>
    bool isSlow;

    /// <summary>The transport for all requests: the network, or a server in this process.</summary>
    public static HttpMessageHandler Handler
    {
        get => handler ??= new SocketsHttpHandler
        {
            AutomaticDecompression = DecompressionMethods.None,   // compressed files must arrive as they are
            ConnectTimeout = TimeSpan.FromSeconds(ConnectSeconds),
            UseCookies = false,
        };
        set => handler = value;
    }

    public byte[]? Body;
    /// <summary>
    /// The time limit for the whole request, in seconds. If it is 0, the request can take any time, as long as data
    /// keeps arriving.
    /// </summary>
    public int TimeoutSeconds;

    protected string Url => url;

    public WebResult Result { get; private set; }
    public bool IsDone => Result != WebResult.InProgress;
    /// <summary>The HTTP status code, or 0 if there is none.</summary>
    public long Code { get; private set; }
    public string? Error { get; private set; }
    /// <summary>
    /// The download progress from 0 to 1. If the size of the response is unknown, stays 0 until the request succeeds.
    /// </summary>
    public float Progress => Result == WebResult.Success ? 1 : exchange?.Progress ?? 0;
    public long BytesReceived => exchange?.Received ?? 0;
    public byte[] Bytes { get; private set; } = [];
    public string Text => text ??= new StreamReader(new MemoryStream(Bytes), Encoding.UTF8).ReadToEnd();

    public static WebRequest Post(string url, WebForm form)
    {
        var body = form.ToBytes(out var contentType);
        var request = new WebRequest("POST", url) { Body = body };
        request.SetHeader("Content-Type", contentType);
        return request;
    }

    /// <summary>
    /// Sets a header. Line breaks are removed from the value, because they would start another header.
    /// </summary>
    public void SetHeader(string name, string value) => headers[name] = value.Replace("\r", "").Replace("\n", "");

    /// <summary>Sends the request. The returned task never fails; <see cref="Result"/> holds the outcome.</summary>
    public Task Send()
    {
        if (exchange is not null || isDisposed) return done.Task;

        exchange = new(method, url, headers, Body);
        running.Add(this);
        var second = TimeSpan.FromSeconds(1);
        watch = Time.Provider.CreateTimer(_ => CheckTimeouts(), state: null, dueTime: second, period: second);

        var transport = Handler;
        work = Task.Run(async () =>
        {
            var answering = Answer(exchange, transport, cancel.Token);
            passedToHandler.SetResult();
            var answer = await answering;
            MainThread.Post(() => Finish(answer));
        });
        return done.Task;
    }

    /// <summary>Cancels the request if it is running. Its task then never completes.</summary>
    public void Dispose()
    {
        isDisposed = true;
        watch?.Dispose();
        cancel.Cancel();
        GC.SuppressFinalize(this);
    }

    /// <summary>Produces the response, on another thread.</summary>
    private protected virtual Task<WebResponse> Answer(
        WebExchange exchange, HttpMessageHandler transport, CancellationToken cancel) =>
        exchange.Run(transport, MaxResponseSize, cancel);

    /// <summary>
    /// Creates a temporary file next to this path, for a response that is still arriving. Keeping responses in memory
    /// would be expensive, because several large ones may arrive at once.
    /// </summary>
    private protected static FileStream CreateDownloadFile(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var file = new FileStream(
            path + ".arriving.new",
            FileMode.Create,
            FileAccess.ReadWrite,
            FileShare.None,
            bufferSize: 0,
            FileOptions.DeleteOnClose);

        // Windows deletes the file even if the program is killed. Other systems do not, but the file can already be
        // deleted now, because an open file needs no name.
        if (!OperatingSystem.IsWindows()) File.Delete(file.Name);
        return file;
    }

    /// <summary>
    /// Waits in real time for the responses to running requests. Needed with a manual clock, which could otherwise
    /// advance by a minute before a server responds. Stops waiting if no data arrives for a few seconds.
    /// </summary>
    internal static void WaitForResponses()
    {
        if (running.Count == 0) return;

        var awaited = running.FindAll(static request => !request.isDisposed && !request.isSlow);
        if (awaited.Count == 0 || WaitForCompletion(awaited)) return;
        foreach (var request in awaited) request.isSlow = !request.work.IsCompleted;
    }

    /// <summary>
    /// Waits until all requests have completed. Returns false if no data has arrived for <see cref="AwaitedSeconds"/>.
    /// </summary>
    static bool WaitForCompletion(List<WebRequest> requests)
    {
        Task.WaitAll([.. requests.Select(static request => request.passedToHandler.Task)]);

        var work = Task.WhenAll(requests.Select(static request => request.work));
        var received = 0L;
        var silentSeconds = 0;
        while (silentSeconds < AwaitedSeconds)
        {
            if (work.Wait(TimeSpan.FromSeconds(1))) return true;

            var receivedNow = requests.Sum(static request => request.exchange!.Received);
            if (receivedNow == received) silentSeconds++;
            else silentSeconds = 0;
            received = receivedNow;
        }
        return false;
    }

    void CheckTimeouts()
    {
        if (TimeoutSeconds > 0 && Time.RealExact - exchange!.StartTime >= TimeoutSeconds)
        {
            Abort($"The request timed out after {TimeoutSeconds} s");
        }
        else if (Time.RealExact - exchange!.LastReceiveTime >= SilentSeconds)
        {
            Abort($"No data received for {SilentSeconds} s");
        }
    }

    void Abort(string reason)
    {
        abortReason ??= reason;
        cancel.Cancel();
        isSlow = false;   // cancelled requests end promptly
    }

    void Finish(WebResponse answer)
    {
        running.Remove(this);
        if (isDisposed) return;

        watch!.Dispose();
        Result = answer.Result;
        Code = answer.Code;
        Bytes = answer.Bytes;
        Error = answer.Error;
        if (Result == WebResult.ConnectionError && abortReason is not null) Error = abortReason;
        done.SetResult();
    }
}
