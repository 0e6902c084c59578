namespace Corvantis.LiveOps;

/// <summary>Downloads the content bundles of creatives. Creatives with the same URL share one bundle.</summary>
public sealed class LiveOpsFileDownloader(ILiveOpsLogger logger)
{
    const int TimeoutSeconds = 10;
    const float RetrySeconds = 0.5f;

    readonly Dictionary<string, LiveOpsFile> cache = [];

    /// <summary>
    /// Returns a creative's content, from the cache if possible. Retries HTTP errors; returns null for any other
    /// failure.
    /// </summary>
    public async Task<LiveOpsFile?> DownloadFileAsync(DownloadFileModel model)
    {
        var url = model.DownloadAssetBundleModel.AssetBundleUrl;
        var manifestUrl = model.DownloadAssetBundleModel.AssetBundleManifestUrl;
        if (cache.TryGetValue(url, out var cached))
        {
            logger.Log($"[QRVLiveOps][Files] Load cache ({url})");
            return cached;
        }

        logger.Log($"[QRVLiveOps][Files] Not found cache ({url})");
        if (await GetAssetBundleInformationAsync(manifestUrl) is not { } bundle) return null;
        if (await Send(() => new(url, bundle.Name, bundle.Hash)) is not { } request) return null;

        logger.Log($"[QRVLiveOps][Files] Create cache ({url})");
        var file = new LiveOpsFile(url, request, RemoveCache);
        cache[url] = file;
        return file;
    }

    /// <summary>
    /// Returns the hashes of all versions of the content that are cached on disk. Downloads the manifest first,
    /// retrying HTTP errors; returns an empty list after any other failure.
    /// </summary>
    public async Task<IReadOnlyList<string>> GetCachedVersionsAsync(string manifestUrl)
    {
        if (await GetAssetBundleInformationAsync(manifestUrl) is not { } bundle) return [];
        return BundleCache.Versions(bundle.Name);
    }

    /// <summary>
    /// Downloads the manifest and returns the bundle's name and hash, which identify it in the disk cache. Retries HTTP
    /// errors; returns null after any other failure.
    /// </summary>
    async Task<(string Name, string Hash)?> GetAssetBundleInformationAsync(string manifestUrl)
    {
        using var request = await Send(() => new(manifestUrl));
        if (request is null) return null;

        var bundle = request.Take();
        var manifests = await bundle.LoadAllAsync<BundleManifest>();

        (string Name, string Hash)? information = null;
        if (manifests is [var manifest, ..] && manifest.Names is [var name, ..])
        {
            information = (name, manifest.HashOf(name));
        }

        bundle.Unload(withAssets: true);
        return information;
    }

    /// <summary>Sends a request, retrying HTTP errors. Returns null after any other failure.</summary>
    async Task<BundleRequest?> Send(Func<BundleRequest> create)
    {
        while (true)
        {
            var request = create();
            request.TimeoutSeconds = TimeoutSeconds;
            await request.Send();
            if (request.Result == WebResult.Success) return request;

            request.Dispose();
            if (request.Result != WebResult.ProtocolError)
            {
                logger.LogError($"[QRVLiveOps][Http] WebRequest failed: {request.Error}");
                return null;
            }

            logger.LogError($"[QRVLiveOps][Http] WebRequest failed with error code: {request.Code}");
            await Time.DelaySeconds(RetrySeconds);
        }
    }

    void RemoveCache(LiveOpsFile file)
    {
        logger.Log($"[QRVLiveOps][Files] Remove cache ({file.Url})");
        cache.Remove(file.Url);
    }
}
