using System.Net;
using System.Text;

namespace Zorvane.Engine;

/// <summary>
/// One request over HTTP, with the whole answer in memory. The work is done on other threads; what can be read here changes only between
/// frames.
/// </summary>
public class WebRequest(string method, string url) : IDisposable
{
    const int ConnectSeconds = 15, SilentSeconds = 60, LargestAnswer = 16 << 20;
    /// <summary>Real ones. The first answer of all takes a busy computer more than one: its code is compiled for it.</summary>
    const int AwaitedSeconds = 5;
    static readonly List<WebRequest> running = [];
    /// <summary>All that may still do something on other threads, those that were given up included.</summary>
    static readonly List<WebRequest> working = [];
    static HttpMessageHandler? handler;

    static WebRequest() => Statics.OnReset(static () =>
    {
        while (running.Count > 0) running[^1].Dispose();
        // They, and a server in this process, may be writing files: the next run must not find them at it.
        AwaitWork(working);
        working.Clear();
        handler = null;
    });

    readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    readonly CancellationTokenSource cancel = new();
    readonly TaskCompletionSource done = new();
    /// <summary>Whoever answers has the request, and has answered if he did it at once, on the request's own thread.</summary>
    readonly TaskCompletionSource asked = new();
    WebExchange? exchange;
    Task work = Task.CompletedTask;
    ITimer? watch;
    string? abortedBecause, text;
    bool isDisposed, isSlow;

    /// <summary>Whoever answers: the network, or something inside the process.</summary>
    public static HttpMessageHandler Handler
    {
        get => handler ??= new SocketsHttpHandler
        {
            AutomaticDecompression = DecompressionMethods.None,   // who asks for a packed file gets it packed
            ConnectTimeout = TimeSpan.FromSeconds(ConnectSeconds),
            UseCookies = false,
        };
        set => handler = value;
    }

    public byte[]? Body;
    /// <summary>Seconds for the whole exchange; 0 for as long as bytes keep coming.</summary>
    public int TimeoutSeconds;

    protected string Url => url;

    public bool IsDone { get; private set; }
    public WebResult Result { get; private set; }
    /// <summary>The status of the answer; 0 when there was none.</summary>
    public long Code { get; private set; }
    public string? Error { get; private set; }
    /// <summary>From 0 to 1; 0 while nobody knows how much will come.</summary>
    public float Progress { get; private set; }
    public long BytesReceived { get; private set; }
    public byte[] Bytes { get; private set; } = [];
    public string Text => text ??= new StreamReader(new MemoryStream(Bytes), Encoding.UTF8).ReadToEnd();

    public static WebRequest Post(string url, WebForm form)
    {
        var request = new WebRequest("POST", url) { Body = form.ToBytes(out var contentType) };
        request.SetHeader("Content-Type", contentType);
        return request;
    }

    /// <summary>The value goes out as it is, but for line breaks, which would begin another header.</summary>
    public void SetHeader(string name, string value) => headers[name] = value.Replace("\r", "").Replace("\n", "");

    /// <summary>Starts the request. The task never fails: <see cref="Result"/> tells how it went.</summary>
    public Task Send()
    {
        if (exchange is not null || isDisposed) return done.Task;
        exchange = new(method, url, headers, Body, ShowProgress);
        running.Add(this);
        working.Add(this);
        watch = Time.Provider.CreateTimer(_ => Watch(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
        var by = Handler;
        work = Task.Run(async () =>
        {
            var answering = Answer(exchange, by, cancel.Token);
            asked.SetResult();
            var answer = await answering;
            MainThread.Post(() => Finish(answer));
        });
        return done.Task;
    }

    /// <summary>Cancels the request when it runs: nobody who waits for it is called.</summary>
    public void Dispose()
    {
        isDisposed = true;
        Leave();
        GC.SuppressFinalize(this);
    }

    /// <summary>Makes the answer, on another thread.</summary>
    private protected virtual Task<WebAnswer> Answer(WebExchange exchange, HttpMessageHandler by, CancellationToken cancel) =>
        exchange.Run(by, LargestAnswer, cancel);

    /// <summary>
    /// Takes an answer on its way to a path, and goes when it is closed. In memory it would be dear: several answers come at a time, and
    /// nobody knows how large they are.
    /// </summary>
    private protected static FileStream CreateArriving(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        FileStream file = new(
            path + ".arriving.new", FileMode.Create, FileAccess.ReadWrite, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
        // Only Windows closes the files of a program that is killed in this way. Elsewhere an open file needs no name.
        if (!OperatingSystem.IsWindows()) File.Delete(file.Name);
        return file;
    }

    /// <summary>
    /// Gives running requests the time to be answered, for hosts whose clock is not the real one: there a minute may pass before any
    /// server could answer. A server inside the process is never silent, only slow; any other that stays silent is waited for once.
    /// </summary>
    internal static void AwaitAnswers()
    {
        if (running.Count == 0) return;
        var awaited = running.FindAll(static r => !r.isSlow);
        if (awaited.Count == 0 || AwaitWork(awaited)) return;
        foreach (var request in awaited) request.isSlow = !request.work.IsCompleted;
    }

    /// <summary>False when somebody stays silent.</summary>
    static bool AwaitWork(List<WebRequest> requests)
    {
        Task.WaitAll([.. requests.Select(static r => r.asked.Task)]);
        var work = Task.WhenAll(requests.Select(static r => r.work));
        var (received, silent) = (0L, 0);
        while (silent < AwaitedSeconds)
        {
            if (work.Wait(TimeSpan.FromSeconds(1))) return true;
            var now = requests.Sum(static r => r.exchange!.Received);
            (received, silent) = (now, now == received ? silent + 1 : 0);
        }
        return false;
    }

    void ShowProgress()
    {
        if (IsDone || isDisposed) return;
        (BytesReceived, Progress) = (exchange!.Received, exchange.Progress);
    }

    void Watch()
    {
        if (TimeoutSeconds > 0 && Time.RealExact - exchange!.Started >= TimeoutSeconds)
            Abort($"There was no whole answer within {TimeoutSeconds} s");
        else if (Time.RealExact - exchange!.LastByte >= SilentSeconds) Abort($"Nothing came for {SilentSeconds} s");
    }

    void Abort(string reason)
    {
        abortedBecause ??= reason;
        isSlow = false;
        cancel.Cancel();
    }

    void Finish(WebAnswer answer)
    {
        working.Remove(this);
        if (isDisposed) return;
        ShowProgress();
        (Result, Code, Bytes) = (answer.Result, answer.Code, answer.Bytes);
        Error = Result == WebResult.ConnectionError ? abortedBecause ?? answer.Error : answer.Error;
        if (Result == WebResult.Success) Progress = 1;
        IsDone = true;
        Leave();
        done.SetResult();
    }

    void Leave()
    {
        running.Remove(this);
        watch?.Dispose();
        cancel.Cancel();
    }
}
