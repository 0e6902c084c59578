using System.IO.Compression;

namespace Zorvane.Engine;

/// <summary>Downloads a file. It appears at its place when it is whole; what was there before stays until then.</summary>
public sealed class FileRequest(string url, string path, bool unpack = false) : WebRequest("GET", url)
{
    private protected override async Task<WebAnswer> Answer(WebExchange exchange, HttpMessageHandler by, CancellationToken cancel)
    {
        var answer = await exchange.Run(by, cancel).ConfigureAwait(false);
        if (answer.Result != WebResult.Success) return answer;
        try
        {
            using var bytes = new MemoryStream(answer.Bytes);
            using Stream content = unpack ? new GZipStream(bytes, CompressionMode.Decompress) : bytes;
            SafeFile.Write(path, content.CopyTo);
            return answer;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return new(WebResult.DataError, answer.Code, [], $"'{path}' cannot be written: {e.Message}");
        }
    }
}
