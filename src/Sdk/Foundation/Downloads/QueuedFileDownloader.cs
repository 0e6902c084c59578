namespace Corvantis;

/// <summary>Downloads files one by one in the background, with a pause between them.</summary>
public sealed class QueuedFileDownloader(int delaySeconds)
{
    Queue<string> downloadUrls = new();
    bool downloadLoopActive;

    /// <summary>Replaces the queue. A download in progress continues.</summary>
    public void UpdateDownloadQueue(IEnumerable<string> urls)
    {
        downloadUrls = new(urls);
        if (!downloadLoopActive) TaskExtensions.RunTask(Download);
    }

    async Task Download()
    {
        downloadLoopActive = true;
        try
        {
            await Time.DelaySeconds(delaySeconds);
            while (downloadUrls.TryDequeue(out var url))
            {
                if (FileDownloader.Instance.FileAlreadyDownloaded(url)) continue;
                await FileDownloader.Instance.DownloadFile(url);
                await Time.DelaySeconds(delaySeconds);
            }
        }
        finally { downloadLoopActive = false; }
    }
}
