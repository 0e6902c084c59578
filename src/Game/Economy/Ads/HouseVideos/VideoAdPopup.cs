namespace Zorvane.Scripts.Managers.Ads.VideoAds;

/// <param name="RedirectUrl">The URL to open when the player clicks the video.</param>
/// <param name="BasePayload">Included in the popup's analytics events.</param>
public sealed record VideoAdPopupIntent(
    string VideoPath, string? RedirectUrl, IReadOnlyDictionary<string, string?> BasePayload);

/// <summary>
/// Plays a house video. The first press of the close button may skip to the last few seconds instead of closing the
/// popup.
/// </summary>
public sealed partial class VideoAdPopup : UIScreen<VideoAdPopupIntent>
{
    const float SecondPartDuration = 5;

    public VideoPlayer player = null!;
    public Picture picture = null!;
    public SceneObject closeButton = null!;

    IUrlOpener urlOpener = null!;
    int linkClicks;
    int closeClicks;
    bool isInSecondPart;

    float FirstPartDuration => player.Length - SecondPartDuration;

    [Inject]
    void Construct(IUrlOpener urlOpener) => this.urlOpener = urlOpener;

    public override void OnScreenLoaded()
    {
        player.Path = Intent!.VideoPath;
        player.Prepare();
        LogEvent("Offline_Ad_Impression");
    }

    /// <summary>Reports the ad as watched, so that the player gets any reward that was promised for it.</summary>
    public override void OnClose() => closeTaskResult = true;

    public override void OnAndroidBackPressed() => OnCloseButtonClick();

    public void OnVideoClick()
    {
        linkClicks++;
        if (linkClicks == 1) LogEvent("Offline_Ad_First_Click");

        var url = Intent!.RedirectUrl;
        if (Uri.IsWellFormedUriString(url, UriKind.Absolute)) urlOpener.OpenUrl(url);
    }

    public void OnCloseButtonClick()
    {
        closeClicks++;
        var canSkip = closeClicks == 1 && IsPlayingFirstPart();
        if (canSkip) player.Time = FirstPartDuration;
        else Close();
    }

    public override void Close()
    {
        if (HasLeftStack) return;

        LogEvent("Offline_Ad_Close", new() { ["clicks"] = $"{linkClicks}" });
        base.Close();
    }

    public bool IsPlayingFirstPart() => player.IsPlaying && player.Time < FirstPartDuration;

    protected override void OnLateFrame()
    {
        var frame = player.Frame;
        picture.Texture = frame;
        if (frame is not null) picture.Get<AspectFitter>()!.Ratio = (float)frame.Width / frame.Height;

        if (isInSecondPart || !player.IsPrepared || IsPlayingFirstPart()) return;

        isInSecondPart = true;
        RestartCloseButtonAnimation();
    }

    void RestartCloseButtonAnimation()
    {
        closeButton.SetActive(false);
        closeButton.SetActive(true);
    }

    void LogEvent(string eventName, Dictionary<string, string?>? additionalData = null)
    {
        Dictionary<string, string?> payload = new(Intent!.BasePayload);
        foreach (var (key, value) in additionalData ?? []) payload[key] = value;

        SDK.Analytics.LogEvent(
            eventName,
            argumentType: null,
            argumentValue: null,
            ZorvaneAnalytics.TryGetLoggingGameMode(),
            screenName: null,
            payload);
    }
}
