namespace Corvantis.LiveOps;

/// <summary>Downloads creatives one at a time and keeps them until they are closed.</summary>
public sealed class CreativeProcessor(
    Func<ILiveOpsProcessDelegate> getProcessDelegate,
    ILiveOpsLogger logger,
    Func<CreativeModel, ILayoutInteractivity> createLayoutInteractivity)
{
    readonly LiveOpsFileDownloader liveFileDownloader = new(logger);
    readonly List<Creative> creatives = [];
    Task latestDownload = Task.CompletedTask;

    /// <summary>The downloaded creatives that have not been closed, in the order they were received.</summary>
    public IReadOnlyList<Creative> Creatives => creatives;

    /// <summary>Downloads a creative's content. If that fails, logs an error and returns null.</summary>
    public Task<Creative?> DownloadCreativeModelAsync(CreativeModel creativeModel)
    {
        var download = DownloadAfter(latestDownload, creativeModel);
        latestDownload = download;
        return download;
    }

    async Task<Creative?> DownloadAfter(Task previousDownload, CreativeModel creativeModel)
    {
        await previousDownload;
        try
        {
            var file = await liveFileDownloader.DownloadFileAsync(creativeModel.DownloadFileModel);
            if (file is not null) return HandleCreativeModel(creativeModel, file);
        }
        catch (Exception e)   // later downloads await this one, so it must not throw
        {
            Log.Exception(e);
        }

        logger.LogError($"[QRVLiveOps][Creative] Failed to download creative {creativeModel.InternalName}");
        return null;
    }

    Creative HandleCreativeModel(CreativeModel creativeModel, LiveOpsFile file)
    {
        var layoutInteractivity = createLayoutInteractivity(creativeModel);
        var creative = new Creative(creativeModel, file, layoutInteractivity, getProcessDelegate(), logger);
        file.AddReference();
        creative.Closed += closed => creatives.Remove(closed);
        creatives.Add(creative);
        return creative;
    }
}
