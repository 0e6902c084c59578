using System.Net;
using System.Text;

namespace Zorvane.Engine;

/// <summary>
/// An HTTP request. It runs on other threads, but its outcome only becomes available on the main thread.
/// </summary>
public class WebRequest(string method, string url) : IDisposable
{
    const int ConnectTimeoutSeconds = 15;
    /// <summary>How long a server may send nothing before the request is aborted, in seconds.</summary>
    const int SilenceTimeoutSeconds = 60;
    const int MaxResponseBytes = 16 << 20;
    /// <summary>
    /// How long <see cref="WaitForCompletion"/> waits for a server that sends nothing, in seconds of real time. One
    /// second could be too short for the first response, because the code that handles it still has to be compiled.
    /// </summary>
    const int MaxWaitSeconds = 5;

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
    /// <summary>Provides the task for the sender, which completes on the main thread.</summary>
    readonly TaskCompletionSource done = new();
    /// <summary>Completes once <see cref="Handler"/> has been called, or the request has ended without it.</summary>
    readonly TaskCompletionSource handlerCalled = new();

    /// <summary>The exchange with the server, or null if the request has not been sent.</summary>
    WebExchange? exchange;
    /// <summary>The part of the request that runs on other threads.</summary>
    Task work = Task.CompletedTask;
    ITimer? timeoutTimer;
    string? timeoutError;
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
            ConnectTimeout = TimeSpan.FromSeconds(ConnectTimeoutSeconds),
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
    /// <summary>The response as UTF-8 text, without a byte order mark.</summary>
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

    /// <summary>
    /// Sends the request, unless it has already been sent or cancelled. The returned task never fails;
    /// <see cref="Result"/> holds the outcome.
    /// </summary>
    public Task Send()
    {
        var isSent = exchange is not null;
        if (isSent || isDisposed) return done.Task;

        exchange = new(method, url, headers, Body);
        running.Add(this);
        var second = TimeSpan.FromSeconds(1);
        timeoutTimer = Time.Provider.CreateTimer(_ => CheckTimeouts(), state: null, dueTime: second, period: second);

        var transport = Handler;
        work = Task.Run(async () =>
        {
            var responseTask = GetResponse(exchange, transport, cancel.Token);
            handlerCalled.SetResult();
            var response = await responseTask;
            MainThread.Post(() => Finish(response));
        });
        return done.Task;
    }

    /// <summary>Cancels the request if it is running. Its task then never completes.</summary>
    public void Dispose()
    {
        isDisposed = true;
        timeoutTimer?.Dispose();
        cancel.Cancel();
        GC.SuppressFinalize(this);
    }

    /// <summary>Exchanges the request for its response. Called on another thread.</summary>
    private protected virtual Task<WebResponse> GetResponse(
        WebExchange exchange, HttpMessageHandler transport, CancellationToken cancel) =>
        exchange.Run(transport, MaxResponseBytes, cancel);

    /// <summary>
    /// Waits in real time for the responses to running requests. Needed with a manual clock, which could otherwise
    /// advance by a minute before a server responds. Stops waiting if no data arrives for a few seconds.
    /// </summary>
    internal static void WaitForResponses()
    {
        if (running.Count == 0) return;

        var awaited = running.FindAll(static request => !request.isDisposed && !request.isSlow);
        var haveAllCompleted = WaitForCompletion(awaited);
        if (haveAllCompleted) return;

        foreach (var request in awaited) request.isSlow = !request.work.IsCompleted;
    }

    /// <summary>
    /// Waits until all requests have completed, except for those that never will. Returns false if no data has arrived
    /// for <see cref="MaxWaitSeconds"/>.
    /// </summary>
    static bool WaitForCompletion(List<WebRequest> requests)
    {
        // A server in this process has responded when its handler returns. Wait for it without a time limit.
        Task.WaitAll([.. requests.Select(static request => request.handlerCalled.Task)]);

        var answered = requests.Where(
            static request => request.cancel.IsCancellationRequested || !request.exchange!.IsUnanswered);
        var work = Task.WhenAll(answered.Select(static request => request.work));
        var received = 0L;
        var secondsWithoutData = 0;
        while (secondsWithoutData < MaxWaitSeconds)
        {
            if (work.Wait(TimeSpan.FromSeconds(1))) return true;

            var receivedNow = requests.Sum(static request => request.exchange!.Received);
            if (receivedNow == received) secondsWithoutData++;
            else secondsWithoutData = 0;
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
        else if (Time.RealExact - exchange!.LastReceiveTime >= SilenceTimeoutSeconds)
        {
            Abort($"No data received for {SilenceTimeoutSeconds} s");
        }
    }

    void Abort(string error)
    {
        timeoutError ??= error;
        cancel.Cancel();
        isSlow = false;   // cancelled requests end promptly, so they can be waited for
    }

    /// <summary>Publishes the outcome, on the main thread.</summary>
    void Finish(WebResponse response)
    {
        running.Remove(this);
        if (isDisposed) return;

        timeoutTimer!.Dispose();
        Result = response.Result;
        Code = response.Code;
        Bytes = response.Bytes;

        // After a timeout, the response only says that the request was cancelled.
        var hasTimedOut = Result == WebResult.ConnectionError && timeoutError is not null;
        Error = hasTimedOut ? timeoutError : response.Error;
        done.SetResult();
    }
}
