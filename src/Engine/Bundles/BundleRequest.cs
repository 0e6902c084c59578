using System.Net;

namespace Zorvane.Engine;

/// <summary>
/// Gets a bundle. With a name and a hash the cache answers when it can, and keeps what had to be downloaded; without them the bundle
/// is only in memory.
/// </summary>
public sealed class BundleRequest(string url, string? name = null, string? hash = null, uint crc = 0) : WebRequest("GET", url)
{
    BundleFile? file;

    /// <summary>The bundle, loaded. It can be taken once, after the request has succeeded.</summary>
    public Bundle Take()
    {
        if (Result != WebResult.Success)
            throw new InvalidOperationException($"There is no bundle from '{Url}': {Error ?? "the request is not done"}");
        var taken = file ?? throw new InvalidOperationException($"The bundle from '{Url}' was taken before");
        file = null;
        return new(taken);
    }

    private protected override async Task<WebAnswer> Answer(WebExchange exchange, HttpMessageHandler by, CancellationToken cancel)
    {
        long code = 0;
        try
        {
            var path = name is null
                ? null
                : BundleCache.DataPath(name, hash ?? "") ?? throw new InvalidDataException($"'{hash}' is no hash of 32 digits");
            if (path is not null && ReadCached(path) is { } cached) return new(WebResult.Success, (long)HttpStatusCode.OK, cached);
            await using var arrived = CreateArriving(path ?? Path.Combine(BundleCache.Folder, $"{Guid.NewGuid():N}"));
            var answer = await exchange.Run(by, BundleFile.Largest, cancel, arrived).ConfigureAwait(false);
            if (answer.Result != WebResult.Success) return answer;
            code = answer.Code;
            var bytes = new byte[arrived.Length];
            arrived.Position = 0;
            arrived.ReadExactly(bytes);
            file = new(bytes, crc);
            if (path is not null)
            {
                SafeFile.Write(path, stream => stream.Write(bytes));
                Log.Guard(() => BundleCache.KeepLimit(path));
            }
            return answer with { Bytes = bytes };
        }
        catch (Exception e)   // whatever fails here, the caller learns it from the result
        {
            return new(WebResult.DataError, code, [], $"The bundle cannot be used: {e.Message}");
        }
    }

    /// <summary>A damaged file counts as none: the download replaces it.</summary>
    byte[]? ReadCached(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            var bytes = File.ReadAllBytes(path);
            file = new(bytes, crc);
            BundleCache.Touch(path);
            return bytes;
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The cached bundle '{path}' cannot be used and is downloaded again: {e.Message}");
            return null;
        }
    }
}
