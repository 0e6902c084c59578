using System.Net;

namespace Zorvane.Engine;

/// <summary>
/// Loads a bundle. If a name is given, the hash is required too, and the bundle is cached under both. Without a name,
/// the bundle is always downloaded and not cached.
/// </summary>
public sealed class BundleRequest(string url, string? name = null, string? hash = null, uint crc = 0) : WebRequest("GET", url)
{
    BundleFile? file;

    /// <summary>Returns the loaded bundle. Call this only once, after the request has succeeded.</summary>
    public Bundle Take()
    {
        if (Result != WebResult.Success)
        {
            throw new InvalidOperationException($"No bundle available from '{Url}': {Error ?? "the request has not completed"}");
        }
        var taken = file ?? throw new InvalidOperationException($"The bundle from '{Url}' has already been taken");
        file = null;
        return new(taken);
    }

    private protected override async Task<WebResponse> Answer(WebExchange exchange, HttpMessageHandler transport, CancellationToken cancel)
    {
        long code = 0;
        try
        {
            var path = name is null
                ? null
                : BundleCache.DataPath(name, hash ?? "") ?? throw new InvalidDataException($"'{hash}' is not a 32-digit hash");
            if (path is not null && ReadCached(path) is { } cached) return new(WebResult.Success, (long)HttpStatusCode.OK, cached);
            await using var arrived = CreateDownloadFile(path ?? Path.Combine(BundleCache.Folder, $"{Guid.NewGuid():N}"));
            var answer = await exchange.Run(transport, BundleFile.MaxSize, cancel, arrived).ConfigureAwait(false);
            if (answer.Result != WebResult.Success) return answer;
            code = answer.Code;
            var bytes = new byte[arrived.Length];
            arrived.Position = 0;
            arrived.ReadExactly(bytes);
            file = new(bytes, crc);
            if (path is not null)
            {
                SafeFile.Write(path, stream => stream.Write(bytes));
                Log.Guard(() => BundleCache.EnforceLimit(path));
            }
            return answer with { Bytes = bytes };
        }
        catch (Exception e)   // failures are reported through the result
        {
            return new(WebResult.DataError, code, [], $"Failed to load the bundle: {e.Message}");
        }
    }

    /// <summary>Reads the cached bundle. Returns null if it is missing or damaged and has to be downloaded.</summary>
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
            Log.Warning($"Failed to load the cached bundle '{path}', downloading it again: {e.Message}");
            return null;
        }
    }
}
