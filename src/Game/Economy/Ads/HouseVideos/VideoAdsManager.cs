namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <summary>Shows house videos in place of interstitials that are not available.</summary>
public sealed class VideoAdsManager
{
    const string ConfigKey = "offline_ads_config";
    const string PackedPrefix = "res://";
    const string WebPrefix = "http";
    const string InputKey = "video_ad";
    const int DownloadPauseSeconds = 10;

    readonly QueuedFileDownloader downloader = new(DownloadPauseSeconds);
    /// <summary>The number of videos shown since installation. It determines which video is shown next.</summary>
    readonly PrefsValue<int> shownCount = new("VideoAdShownCount", 0);

    VideoAdsConfig? config;
    int shownSinceLaunch;
    bool isShowing;

    public event Action? AdOpened;
    public event Action? AdClosed;

    public void Init()
    {
        SDK.GameServer.RegisterInitCallHandler(_ => OnConfigUpdated());
        OnConfigUpdated();
    }

    public void OnConfigUpdated()
    {
        config = SDK.RemoteConfig.GetObject<VideoAdsConfig>(ConfigKey);
        if (config is null) return;

        var webUrls = config.Urls.Where(static url => url.StartsWith(WebPrefix, StringComparison.Ordinal));
        downloader.UpdateDownloadQueue(webUrls);
    }

    /// <summary>
    /// Shows a house video in place of an ad that was not available. If no video is shown, returns
    /// <paramref name="adShowResult"/> unchanged.
    /// </summary>
    /// <param name="interstitialShowRate">The current <see cref="ZorvaneAdManager.InterstitialShowRate"/>.</param>
    public AdShowResultExtended ShowVideo(
        string placement, float interstitialShowRate, AdShowResultExtended adShowResult)
    {
        if (config is null || isShowing) return adShowResult;

        var url = GetVideoUrlToShow(out var sequenceIndex);
        if (url is null) return adShowResult;

        var isAllowed = interstitialShowRate <= config.SessionThreshold;
        LogCheck(placement, interstitialShowRate, isAllowed);
        if (!isAllowed || VideoAdsNavigationScreen.Instance is not { } screens) return adShowResult;

        shownCount.Value++;
        shownSinceLaunch++;
        var intent = CreateIntent(placement, sequenceIndex, url);
        var popup = screens.Push<VideoAdPopup, VideoAdPopupIntent>(intent, animated: true);
        TaskExtensions.RunTask(() => BlockGameUntilClosed(popup));
        return adShowResult with { ShowResult = new(true, popup.CloseTask), ShowType = AdShowType.Offline };
    }

    /// <summary>
    /// Returns the next video in the configured order or, if it cannot be played, a random one that ships with the
    /// game. Returns null if it finds none.
    /// </summary>
    public string? GetVideoUrlToShow(out int sequenceIndex)
    {
        sequenceIndex = 0;
        if (config is not { Order.Count: > 0 }) return null;

        sequenceIndex = shownCount.Value % config.Order.Count;
        var url = config.Urls.ElementAtOrDefault(config.Order[sequenceIndex]);
        if (url is null) return null;
        return CanPlay(url) ? url : GetRandomBakedVideoUrl();
    }

    public string? GetRedirectUrlToShow(int sequenceIndex) => config?.RedirectUrls.ElementAtOrDefault(sequenceIndex);

    /// <summary>
    /// Returns the local path of a video, or null if it neither ships with the game nor has been downloaded.
    /// </summary>
    public static string? FilePath(string fileUrl)
    {
        var url = IsPacked(fileUrl) ? $"resources://{fileUrl[PackedPrefix.Length..]}" : fileUrl;
        return FileDownloader.Instance.FindDownloadedFile(url);
    }

    void LogCheck(string placement, float interstitialShowRate, bool isAllowed)
    {
        ZorvaneLogger.Log(
            $"Checking video ads threshold: interstitialShowRate = {interstitialShowRate}, "
            + $"sessionThreshold = {config!.SessionThreshold} -> {isAllowed}",
            ZorvaneLogger.Context.Ads);

        SDK.Analytics.LogEvent("Offline_Ad_Check", new Dictionary<string, string?>
        {
            ["placement_id"] = placement,
            ["show_ad"] = isAllowed.ToString(),
            ["date_time"] = AdsConfigManager.FormatTime(Time.Utc),
        });
    }

    VideoAdPopupIntent CreateIntent(string placement, int sequenceIndex, string url)
    {
        var redirectUrl = GetRedirectUrlToShow(sequenceIndex);
        var payload = new Dictionary<string, string?>
        {
            ["count"] = $"{shownSinceLaunch}",
            ["placement"] = placement,
            ["sequence"] = $"{sequenceIndex}",
            ["url"] = url,
            ["redirect_url"] = redirectUrl,
        };
        return new(FilePath(url)!, redirectUrl, payload);
    }

    string? GetRandomBakedVideoUrl()
    {
        var baked = config!.Urls.Where(static url => IsPacked(url) && CanPlay(url)).ToList();
        return baked.Count == 0 ? null : baked[GlobalRandom.Range(0, baked.Count)];
    }

    /// <summary>Whether the video ships with the game.</summary>
    static bool IsPacked(string url) => url.StartsWith(PackedPrefix, StringComparison.Ordinal);

    static bool CanPlay(string url) => FilePath(url) is { } path && VideoPlayer.CanPlay(path);

    async Task BlockGameUntilClosed(VideoAdPopup popup)
    {
        isShowing = true;
        ZorvaneNavigation.Instance?.DisableInput(InputKey);
        try
        {
            AdOpened.SafeInvoke();
            await popup.CloseTask;
            AdClosed.SafeInvoke();
        }
        finally
        {
            ZorvaneNavigation.Instance?.EnableInput(InputKey);
            isShowing = false;
        }
    }
}
