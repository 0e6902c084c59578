namespace Corvantis.LiveOps;

/// <summary>Downloads the content bundles of creatives. Creatives with the same URL share one bundle.</summary>
public sealed class LiveOpsFileDownloader(ILiveOpsLogger logger)
{
    const int TimeoutSeconds = 10;
    const float RetrySeconds = 0.5f;

    /// <summary>The bundles of all creatives that have not been closed, by URL.</summary>
    readonly Dictionary<string, LiveOpsFile> filesInUse = [];

    /// <summary>
    /// Returns the bundle of a creative, downloading it if no other creative uses it. Retries HTTP errors; returns null
    /// after any other failure.
    /// </summary>
    public async Task<LiveOpsFile?> DownloadFileAsync(DownloadFileModel model)
    {
        var url = model.DownloadAssetBundleModel.AssetBundleUrl;
        var manifestUrl = model.DownloadAssetBundleModel.AssetBundleManifestUrl;
        if (filesInUse.TryGetValue(url, out var existingFile))
        {
            logger.Log($"[QRVLiveOps][Files] Load cache ({url})");
            return existingFile;
        }

        logger.Log($"[QRVLiveOps][Files] Not found cache ({url})");
        if (await GetAssetBundleInformationAsync(manifestUrl) is not { } info) return null;
        if (await Send(() => new BundleRequest(url, info.Name, info.Hash)) is not { } request) return null;

        logger.Log($"[QRVLiveOps][Files] Create cache ({url})");
        var file = new LiveOpsFile(url, request, RemoveUnusedFile);
        filesInUse[url] = file;
        return file;
    }

    /// <summary>
    /// Returns the hashes of all versions of a bundle that are cached on disk. Downloads its manifest first, retrying
    /// HTTP errors; returns an empty list after any other failure.
    /// </summary>
    public async Task<IReadOnlyList<string>> GetCachedVersionsAsync(string manifestUrl)
    {
        if (await GetAssetBundleInformationAsync(manifestUrl) is not { } info) return [];
        return BundleCache.Versions(info.Name);
    }

    /// <summary>
    /// Downloads a bundle's manifest, which is a small bundle itself. Returns the name and hash that identify the bundle
    /// in the disk cache. Retries HTTP errors; returns null after any other failure.
    /// </summary>
    async Task<(string Name, string Hash)?> GetAssetBundleInformationAsync(string manifestUrl)
    {
        using var request = await Send(() => new BundleRequest(manifestUrl));
        if (request is null) return null;

        var manifestBundle = request.Take();
        var manifests = await manifestBundle.LoadAllAsync<BundleManifest>();

        (string Name, string Hash)? info = null;
        if (manifests is [var manifest, ..] && manifest.Names is [var name, ..])
        {
            info = (name, manifest.HashOf(name));
        }

        manifestBundle.Unload(withAssets: true);
        return info;
    }

    /// <summary>Sends a request, retrying HTTP errors. Returns null after any other failure.</summary>
    /// <param name="create">Creates the request. Called again for each retry.</param>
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

    void RemoveUnusedFile(LiveOpsFile file)
    {
        logger.Log($"[QRVLiveOps][Files] Remove cache ({file.Url})");
        filesInUse.Remove(file.Url);
    }
}
