using System.Net;

namespace Zorvane.Engine;

/// <summary>
/// Loads a bundle. If a name is given, the hash is required too, and the bundle is cached under both. Without a name,
/// the bundle is always downloaded and not cached.
/// </summary>
public sealed class BundleRequest(string url, string? name = null, string? hash = null, uint crc = 0)
    : WebRequest("GET", url)
{
    BundleFile? file;

    /// <summary>Returns the loaded bundle. Call this only once, after the request has succeeded.</summary>
    public Bundle Take()
    {
        if (Result != WebResult.Success)
        {
            var reason = Error ?? "the request has not completed";
            throw new InvalidOperationException($"No bundle available from '{Url}': {reason}");
        }

        var taken = file ?? throw new InvalidOperationException($"The bundle from '{Url}' has already been taken");
        file = null;
        return new(taken);
    }

    private protected override async Task<WebResponse> GetResponse(
        WebExchange exchange, HttpMessageHandler transport, CancellationToken cancel)
    {
        long code = 0;
        try
        {
            var cachePath = FindCachePath();
            if (cachePath is not null && ReadCached(cachePath) is { } cachedBytes)
            {
                return new(WebResult.Success, (long)HttpStatusCode.OK, cachedBytes);
            }

            var downloadPath = cachePath ?? Path.Combine(BundleCache.Folder, $"{Guid.NewGuid():N}");
            await using var download = DownloadFile.CreateNextTo(downloadPath);
            var answer = await exchange.Run(transport, BundleFile.MaxSize, cancel, download).ConfigureAwait(false);
            if (answer.Result != WebResult.Success) return answer;

            code = answer.Code;
            var bytes = new byte[download.Length];
            download.Position = 0;
            download.ReadExactly(bytes);
            file = new(bytes, crc);

            if (cachePath is not null)
            {
                SafeFile.Write(cachePath, stream => stream.Write(bytes));
                Log.Guard(() => BundleCache.EnforceLimit(cachePath));
            }
            return answer with { Bytes = bytes };
        }
        catch (Exception e)   // failures are reported through the result
        {
            return new(WebResult.DataError, code, [], $"Failed to load the bundle: {e.Message}");
        }
    }

    /// <summary>Returns the path of the bundle in the cache, or null if it has no name and is not cached.</summary>
    string? FindCachePath()
    {
        if (name is null) return null;

        var path = BundleCache.DataPath(name, hash ?? "");
        return path ?? throw new InvalidDataException($"'{hash}' is not a 32-digit hash");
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
