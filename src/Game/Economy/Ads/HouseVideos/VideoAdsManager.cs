namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <summary>Shows a house video where the rules allow an interstitial and the network has none.</summary>
public sealed class VideoAdsManager
{
    const string ConfigKey = "offline_ads_config", PackedPrefix = "res://", WebPrefix = "http", InputKey = "video_ad";
    const int DownloadPause = 10;

    readonly QueuedFileDownloader downloader = new(DownloadPause);
    /// <summary>Ever; it leads through the order.</summary>
    readonly PrefsValue<int> shownCount = new("VideoAdShownCount", 0);
    VideoAdsConfig? config;
    int shownInRun;
    bool isShowing;

    public event Action? AdOpened, AdClosed;

    public void Init()
    {
        SDK.GameServer.RegisterInitCallHandler(_ => OnConfigUpdated());
        OnConfigUpdated();
    }

    public void OnConfigUpdated()
    {
        config = SDK.RemoteConfig.GetObject<VideoAdsConfig>(ConfigKey);
        if (config is not null)
            downloader.UpdateDownloadQueue(config.Urls.Where(static url => url.StartsWith(WebPrefix, StringComparison.Ordinal)));
    }

    /// <summary>The result of an advert that was not shown, or that of the video in its place.</summary>
    /// <param name="interstitialShowRate">The share of the allowed adverts that the network had.</param>
    public AdShowResultExtended ShowVideo(string placement, float interstitialShowRate, AdShowResultExtended adShowResult)
    {
        if (config is null || isShowing || GetVideoUrlToShow(out var sequenceIndex) is not { } url) return adShowResult;
        var isAllowed = interstitialShowRate <= config.SessionThreshold;
        ZorvaneLogger.Log(
            $"Checking video ads threshold: interstitialShowRate = {interstitialShowRate}, sessionThreshold = {config.SessionThreshold} "
            + $"-> {isAllowed}", ZorvaneLogger.Context.Ads);
        SDK.Analytics.LogEvent("Offline_Ad_Check", new Dictionary<string, string?>
        {
            ["placement_id"] = placement, ["show_ad"] = isAllowed.ToString(), ["date_time"] = AdsConfigManager.TimeText(Time.Utc),
        });
        if (!isAllowed || VideoAdsNavigationScreen.Instance is not { } screens) return adShowResult;

        shownCount.Value++;
        shownInRun++;
        var redirectUrl = GetRedirectUrlToShow(sequenceIndex);
        var popup = screens.Push<VideoAdPopup, VideoAdPopupIntent>(new(FilePath(url)!, redirectUrl, new Dictionary<string, string?>
        {
            ["count"] = $"{shownInRun}", ["placement"] = placement,
            ["sequence"] = $"{sequenceIndex}", ["url"] = url, ["redirect_url"] = redirectUrl,
        }), animated: true);
        TaskExtensions.RunTask(() => KeepGameWaiting(popup));
        return adShowResult with { ShowResult = new(true, popup.CloseTask), ShowType = AdShowType.Offline };
    }

    /// <summary>The next video of the order, or any packed one while that is not on this computer; null when none can be played.</summary>
    public string? GetVideoUrlToShow(out int sequenceIndex)
    {
        sequenceIndex = 0;
        if (config is not { Order.Count: > 0 }) return null;
        sequenceIndex = shownCount.Value % config.Order.Count;
        if (config.Urls.ElementAtOrDefault(config.Order[sequenceIndex]) is not { } url) return null;
        return CanPlay(url) ? url : GetRandomBakedVideoUrl();
    }

    public string? GetRedirectUrlToShow(int sequenceIndex) => config?.RedirectUrls.ElementAtOrDefault(sequenceIndex);

    /// <summary>Where the video lies; null when it is not here.</summary>
    public static string? FilePath(string fileUrl) => FileDownloader.Instance.FindDownloadedFile(
        fileUrl.StartsWith(PackedPrefix, StringComparison.Ordinal) ? $"resources://{fileUrl[PackedPrefix.Length..]}" : fileUrl);

    string? GetRandomBakedVideoUrl()
    {
        var baked = config!.Urls.Where(static url => url.StartsWith(PackedPrefix, StringComparison.Ordinal) && CanPlay(url)).ToList();
        return baked.Count == 0 ? null : baked[GlobalRandom.Range(0, baked.Count)];
    }

    static bool CanPlay(string url) => FilePath(url) is { } path && VideoPlayer.CanPlay(path);

    async Task KeepGameWaiting(VideoAdPopup popup)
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
