using System.Collections.Concurrent;
using System.IO.Pipes;
using System.Text;
using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>
/// Passes the links and notifications of later launches to the process that already has the data folder open. Accepts only the same user.
/// </summary>
sealed class LinkPipe : IDisposable
{
    const string Prefix = "zorvane-";
    const int MaxMessageLength = 8192;
    /// <summary>One pipe is still answering while the next one opens.</summary>
    const int MaxPipes = 2;
    const PipeOptions options = PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous;
    static readonly TimeSpan connectTimeout = TimeSpan.FromSeconds(1), responseTimeout = TimeSpan.FromSeconds(10);

    readonly string name = CreateName();
    readonly ConcurrentQueue<string> links = new(), notifications = new();
    readonly CancellationTokenSource end = new();

    /// <summary>Opens the pipe for a data folder that this process has locked. If that fails, links of later launches are lost.</summary>
    public LinkPipe(string dataFolder) => Log.Guard(() =>
    {
        var opened = Open();
        // On Unix a pipe is a file, which a killed process leaves behind. This process has locked the folder, so the file is not in use.
        if (File.Exists(GetNameFilePath(dataFolder))) DeleteFile(File.ReadAllText(GetNameFilePath(dataFolder)));
        File.WriteAllText(GetNameFilePath(dataFolder), name);
        _ = Serve(opened);
    });

    /// <summary>Raised on a thread-pool thread when a link has arrived.</summary>
    public event Action? LinkReceived;

    public bool IsEmpty => links.IsEmpty;

    /// <summary>Takes the next link, which is empty if the later launch had none.</summary>
    public bool TryTake(out string link) => links.TryDequeue(out link!);

    /// <summary>Takes the next notification that a later launch was asked to open.</summary>
    public bool TryTakeNotification(out string notification) => notifications.TryDequeue(out notification!);

    /// <summary>Sends a link to the running process. Returns false if it cannot be reached within a second or does not answer.</summary>
    public static bool TrySend(string dataFolder, string link, string notification = "")
    {
        try
        {
            // The name is read from a file and not derived from the folder's path, because a path can be spelled in many ways.
            using var pipe = new NamedPipeClientStream(".", File.ReadAllText(GetNameFilePath(dataFolder)), PipeDirection.InOut, options);
            pipe.Connect(connectTimeout);
            if (OperatingSystem.IsWindows()) ForegroundPermission.GrantToServer(pipe.SafePipeHandle);
            using var timeout = new CancellationTokenSource(responseTimeout);
            return Send(pipe, $"{link}\n{notification}", timeout.Token).GetAwaiter().GetResult();
        }
        catch (Exception e) when (e is IOException or TimeoutException or OperationCanceledException or UnauthorizedAccessException
            or ArgumentException)   // the name is just being written
        {
            return false;
        }
    }

    public void Dispose()
    {
        end.Cancel();
        DeleteFile(name);
    }

    /// <summary>Returns a full path on systems where pipes are files, because each process may have its own temporary folder.</summary>
    static string CreateName()
    {
        var name = $"{Prefix}{Guid.NewGuid():N}"[..24];
        return OperatingSystem.IsWindows() ? name : Path.Combine(Path.GetTempPath(), name);
    }

    static void DeleteFile(string name)
    {
        if (!OperatingSystem.IsWindows() && Path.GetFileName(name).StartsWith(Prefix, StringComparison.Ordinal)) File.Delete(name);
    }

    static string GetNameFilePath(string dataFolder) => Path.Combine(dataFolder, "pipe");

    static async Task<bool> Send(NamedPipeClientStream pipe, string message, CancellationToken cancel)
    {
        var bytes = Encoding.UTF8.GetBytes(message);
        await pipe.WriteAsync(BitConverter.GetBytes(bytes.Length), cancel).ConfigureAwait(false);
        await pipe.WriteAsync(bytes, cancel).ConfigureAwait(false);
        var answer = new byte[1];
        return await pipe.ReadAsync(answer, cancel).ConfigureAwait(false) == 1;
    }

    async Task Serve(NamedPipeServerStream pipe)
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                await pipe.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
                await Answer(pipe).ConfigureAwait(false);
            }
            catch (Exception e) when (e is IOException or OperationCanceledException or UnauthorizedAccessException)
            {
                // The client disconnected early or is another user. Keep serving the next ones.
            }
            // Open the next pipe before closing this one, otherwise a client that connects in between would be rejected.
            var next = Open();
            await pipe.DisposeAsync().ConfigureAwait(false);
            pipe = next;
        }
        await pipe.DisposeAsync().ConfigureAwait(false);
    }

    NamedPipeServerStream Open() =>
        new(name, PipeDirection.InOut, MaxPipes, PipeTransmissionMode.Byte, options);

    async Task Answer(NamedPipeServerStream pipe)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        timeout.CancelAfter(responseTimeout);
        var length = new byte[sizeof(int)];
        await pipe.ReadExactlyAsync(length, timeout.Token).ConfigureAwait(false);
        if (BitConverter.ToInt32(length) is < 0 or > MaxMessageLength) return;
        var message = new byte[BitConverter.ToInt32(length)];
        await pipe.ReadExactlyAsync(message, timeout.Token).ConfigureAwait(false);
        var parts = Encoding.UTF8.GetString(message).Split('\n', 2);
        if (parts is [_, not ""]) notifications.Enqueue(parts[1]);
        links.Enqueue(parts[0]);   // last, because the game delivers both as soon as there is a link
        LinkReceived?.Invoke();
        await pipe.WriteAsync(new byte[1], timeout.Token).ConfigureAwait(false);
    }
}
