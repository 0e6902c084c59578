using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Zorvane.Desktop;

/// <summary>Hands the link of a second start to the program that already holds the data folder. Only the same user gets through.</summary>
sealed class LinkPipe : IDisposable
{
    const int LongestLink = 8192;
    /// <summary>One answers while the next one opens.</summary>
    const int MostPipes = 2;
    const PipeOptions options = PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous;
    /// <summary>A program that can be reached is there, however busy the computer is, and gets more time to answer.</summary>
    static readonly TimeSpan reachPatience = TimeSpan.FromSeconds(1), answerPatience = TimeSpan.FromSeconds(10);

    readonly string name;
    readonly Action<string> receive;
    readonly CancellationTokenSource end = new();

    /// <param name="receive">Called on threads of the pool, with an empty text when the second start had no link.</param>
    public LinkPipe(string dataFolder, Action<string> receive)
    {
        name = NameFor(dataFolder);
        this.receive = receive;
        _ = Serve();
    }

    /// <summary>False when nobody can be reached within a second, or does not answer.</summary>
    public static bool TrySend(string dataFolder, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameFor(dataFolder), PipeDirection.InOut, options);
            pipe.Connect(reachPatience);
            using var timeout = new CancellationTokenSource(answerPatience);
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
        var bytes = Encoding.UTF8.GetBytes(link);
        await pipe.WriteAsync(BitConverter.GetBytes(bytes.Length), cancel).ConfigureAwait(false);
        await pipe.WriteAsync(bytes, cancel).ConfigureAwait(false);
        var answer = new byte[1];
        return await pipe.ReadAsync(answer, cancel).ConfigureAwait(false) == 1;
    }

    async Task Serve()
    {
        var pipe = Open();
        while (!end.IsCancellationRequested)
        {
            try
            {
                await pipe.WaitForConnectionAsync(end.Token).ConfigureAwait(false);
                await Answer(pipe).ConfigureAwait(false);
            }
            catch (Exception e) when (e is IOException or OperationCanceledException or UnauthorizedAccessException)
            {
                // The caller left early or is another user: the next one gets a pipe all the same.
            }
            // Open before the old one closes: whoever calls while there is none is turned away.
            var next = Open();
            await pipe.DisposeAsync().ConfigureAwait(false);
            pipe = next;
        }
        await pipe.DisposeAsync().ConfigureAwait(false);
    }

    NamedPipeServerStream Open() =>
        new(name, PipeDirection.InOut, MostPipes, PipeTransmissionMode.Byte, options);

    async Task Answer(NamedPipeServerStream pipe)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        timeout.CancelAfter(answerPatience);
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
