namespace Zorvane.Scripts.Managers.Ads;

/// <inheritdoc/>
public sealed class AppLifecycleAdsController(LazyInject<AppLifecycleHelper> lifecycle)
    : IAppLifecycleAdsController, IInitializable
{
    public const float SessionPauseSecondsDurationToTriggerAd = 300;

    /// <summary>The number of frames after launch during which returning to the app does not request an ad.</summary>
    const int StartupFrames = 2;

    public event Action<string>? OnInterstitialShowRequested;

    /// <summary>
    /// Whether the next pause of the app is caused by the game itself, for example because it opens a web page.
    /// </summary>
    public bool IsPausePlanned { get; private set; }
    /// <summary>Whether the planned pause ends as soon as the player returns to the app.</summary>
    public bool ResetIsPausePlanned { get; private set; } = true;

    /// <summary>Does nothing in scenes without the SDK, because nothing reports pauses there.</summary>
    public void Initialize()
    {
        if (lifecycle.Value is { } helper) helper.OnApplicationPauseEvent += OnPause;
    }

    public void StartPlannedPause(bool isAutoReset)
    {
        IsPausePlanned = true;
        ResetIsPausePlanned = isAutoReset;
    }

    public void EndPlannedPause()
    {
        IsPausePlanned = false;
        ResetIsPausePlanned = true;
    }

    void OnPause(bool paused, float length)
    {
        if (paused) return;

        if (IsPausePlanned)
        {
            IsPausePlanned = !ResetIsPausePlanned;
            return;
        }
        if (Time.Frame < StartupFrames) return;

        const string placement = ZorvaneAdPlacements.SessionResumeFromBackground;
        var isShort = length <= SessionPauseSecondsDurationToTriggerAd;
        ZorvaneLogger.Log($"Pause time: {length}, show {placement}: {isShort}", ZorvaneLogger.Context.Ads);
        if (isShort) OnInterstitialShowRequested.SafeInvoke(placement);
    }
}
