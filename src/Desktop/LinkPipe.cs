using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.IO.Pipes;
using System.Text;
using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>What a later launch was asked to open. Both are empty if the player has only started the program.</summary>
sealed record LaterLaunch(string Link, string Notification);

/// <summary>
/// Passes links and notifications from later launches to the process that already has the data folder open. Only
/// accepts connections from the same user.
/// </summary>
sealed class LinkPipe : IDisposable
{
    const string Prefix = "zorvane-";
    const int MaxMessageLength = 1 << 20;   // in bytes; links on a command line are always shorter
    const PipeOptions Options = PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous;

    /// <summary>Short, because the pipe of a closing process is already gone, and launches try again anyway.</summary>
    static readonly TimeSpan connectTimeout = TimeSpan.FromSeconds(0.1);
    static readonly TimeSpan responseTimeout = TimeSpan.FromSeconds(10);

    readonly string name = CreateName();
    readonly ConcurrentQueue<LaterLaunch> launches = new();
    readonly CancellationTokenSource end = new();

    /// <summary>
    /// Opens the pipe for a data folder that this process has locked. If this fails, later launches cannot send links.
    /// </summary>
    public LinkPipe(string dataFolder) => Log.Guard(() =>
    {
        var opened = Open();

        // Delete the pipe of the previous process. On Unix it is a file, which remains if the process was killed.
        // Nothing else can be using it, because this process has locked the folder.
        var nameFile = GetNameFilePath(dataFolder);
        if (File.Exists(nameFile)) DeleteFile(File.ReadAllText(nameFile));

        File.WriteAllText(nameFile, name);
        _ = Serve(opened);
    });

    /// <summary>Raised on a thread-pool thread when there has been another launch.</summary>
    public event Action? LaunchReceived;

    public bool IsEmpty => launches.IsEmpty;

    /// <summary>Returns the oldest launch that has not been removed yet.</summary>
    public bool TryPeek([NotNullWhen(true)] out LaterLaunch? launch) => launches.TryPeek(out launch);

    public void RemoveFirst() => launches.TryDequeue(out _);

    /// <summary>
    /// Sends a link and a notification to the running process. Returns false if the process does not confirm them in
    /// time.
    /// </summary>
    public static bool TrySend(string dataFolder, string link, string notification = "")
    {
        try
        {
            // Read the pipe's name from a file. It cannot be derived from the folder's path, which may be spelled in
            // different ways.
            var name = File.ReadAllText(GetNameFilePath(dataFolder));
            using var pipe = new NamedPipeClientStream(".", name, PipeDirection.InOut, Options);
            pipe.Connect(connectTimeout);
            if (OperatingSystem.IsWindows()) ForegroundPermission.GrantToServer(pipe.SafePipeHandle);

            using var timeout = new CancellationTokenSource(responseTimeout);
            return Send(pipe, $"{link}\n{notification}", timeout.Token).GetAwaiter().GetResult();
        }
        catch (Exception e) when (e is IOException or TimeoutException or OperationCanceledException
            or UnauthorizedAccessException or ArgumentException)
        {
            // An ArgumentException is thrown while the pipe's name is still being written.
            return false;
        }
    }

    public void Dispose()
    {
        end.Cancel();
        DeleteFile(name);
    }

    /// <summary>
    /// Returns a random name for the pipe. On systems where pipes are files, this is a full path, because each process
    /// may have its own temporary folder.
    /// </summary>
    static string CreateName()
    {
        var name = $"{Prefix}{Guid.NewGuid():N}"[..24];
        return OperatingSystem.IsWindows() ? name : Path.Combine(Path.GetTempPath(), name);
    }

    static void DeleteFile(string name)
    {
        if (OperatingSystem.IsWindows()) return;

        var isPipe = Path.GetFileName(name).StartsWith(Prefix, StringComparison.Ordinal);
        if (isPipe) File.Delete(name);
    }

    static string GetNameFilePath(string dataFolder) => Path.Combine(dataFolder, "pipe");

    static async Task<bool> Send(NamedPipeClientStream pipe, string message, CancellationToken cancel)
    {
        var bytes = Encoding.UTF8.GetBytes(message);
        await pipe.WriteAsync(BitConverter.GetBytes(bytes.Length), cancel).ConfigureAwait(false);
        await pipe.WriteAsync(bytes, cancel).ConfigureAwait(false);

        var answer = new byte[1];
        var answerLength = await pipe.ReadAsync(answer, cancel).ConfigureAwait(false);
        return answerLength == 1;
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
                // A failed connection must not prevent later ones.
            }

            // Open the next pipe before closing this one, otherwise a client that connects in between would be
            // rejected.
            var next = Open();
            await pipe.DisposeAsync().ConfigureAwait(false);
            pipe = next;
        }
        await pipe.DisposeAsync().ConfigureAwait(false);
    }

    // Do not limit the number of pipes: on Windows, each pipe counts until the client has closed its side as well.
    NamedPipeServerStream Open() => new(
        name,
        PipeDirection.InOut,
        NamedPipeServerStream.MaxAllowedServerInstances,
        PipeTransmissionMode.Byte,
        Options);

    async Task Answer(NamedPipeServerStream pipe)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        timeout.CancelAfter(responseTimeout);

        var lengthBytes = new byte[sizeof(int)];
        await pipe.ReadExactlyAsync(lengthBytes, timeout.Token).ConfigureAwait(false);
        var length = BitConverter.ToInt32(lengthBytes);
        if (length is < 0 or > MaxMessageLength) return;

        var message = new byte[length];
        await pipe.ReadExactlyAsync(message, timeout.Token).ConfigureAwait(false);
        var parts = Encoding.UTF8.GetString(message).Split('\n', 2);
        var notification = parts.Length > 1 ? parts[1] : "";

        launches.Enqueue(new(Link: parts[0], notification));
        LaunchReceived?.Invoke();
        await pipe.WriteAsync(new byte[1], timeout.Token).ConfigureAwait(false);
    }
}
