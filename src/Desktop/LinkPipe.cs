using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Zorvane.Desktop;

/// <summary>Hands the link of a second start to the program that already holds the data folder. Only the same user gets through.</summary>
sealed class LinkPipe : IDisposable
{
    const int LongestLink = 8192;
    /// <summary>One always listens while another closes: a caller who found none would be turned away.</summary>
    const int Listeners = 2;
    const PipeOptions options = PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous;
    static readonly TimeSpan patience = TimeSpan.FromSeconds(1);

    readonly string name;
    readonly Action<string> receive;
    readonly CancellationTokenSource end = new();

    /// <param name="receive">Called on threads of the pool, with an empty text when the second start had no link.</param>
    public LinkPipe(string dataFolder, Action<string> receive)
    {
        name = NameFor(dataFolder);
        this.receive = receive;
        for (var i = 0; i < Listeners; i++) _ = Task.Run(Serve);
    }

    /// <summary>False when nobody answered within a second.</summary>
    public static bool TrySend(string dataFolder, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameFor(dataFolder), PipeDirection.InOut, options);
            using var timeout = new CancellationTokenSource(patience);
            return Send(pipe, link, timeout.Token).GetAwaiter().GetResult();
        }
        catch (Exception e) when (e is IOException or TimeoutException or OperationCanceledException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose() => end.Cancel();

    static async Task<bool> Send(NamedPipeClientStream pipe, string link, CancellationToken cancel)
    {
        await pipe.ConnectAsync(cancel).ConfigureAwait(false);
        var bytes = Encoding.UTF8.GetBytes(link);
        await pipe.WriteAsync(BitConverter.GetBytes(bytes.Length), cancel).ConfigureAwait(false);
        await pipe.WriteAsync(bytes, cancel).ConfigureAwait(false);
        var answer = new byte[1];
        return await pipe.ReadAsync(answer, cancel).ConfigureAwait(false) == 1;
    }

    async Task Serve()
    {
        while (!end.IsCancellationRequested)
        {
            var isCalled = false;
            try
            {
                using var pipe = new NamedPipeServerStream(
                    name, PipeDirection.InOut, Listeners, PipeTransmissionMode.Byte, options);
                await pipe.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
                isCalled = true;
                await Answer(pipe).ConfigureAwait(false);
            }
            catch (Exception e) when (e is IOException or OperationCanceledException or UnauthorizedAccessException)
            {
                // After a caller that left early the next one gets a pipe of its own. Where there can be none, trying has time.
                if (!isCalled) await Task.Delay(patience).ConfigureAwait(false);
            }
        }
    }

    async Task Answer(NamedPipeServerStream pipe)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        timeout.CancelAfter(patience);
        var length = new byte[sizeof(int)];
        await pipe.ReadExactlyAsync(length, timeout.Token).ConfigureAwait(false);
        if (BitConverter.ToInt32(length) is < 0 or > LongestLink) return;
        var link = new byte[BitConverter.ToInt32(length)];
        await pipe.ReadExactlyAsync(link, timeout.Token).ConfigureAwait(false);
        receive(Encoding.UTF8.GetString(link));
        await pipe.WriteAsync(new byte[1], timeout.Token).ConfigureAwait(false);
    }

    static string NameFor(string dataFolder) =>
        "zorvane-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(dataFolder))))[..16];
}
