namespace Zorvane.Scripts.Managers.Ads;

/// <inheritdoc/>
public sealed class AppLifecycleAdsController(LazyInject<AppLifecycleHelper> lifecycle) : IAppLifecycleAdsController, IInitializable
{
    public const float SessionPauseSecondsDurationToTriggerAd = 300;

    /// <summary>The application comes back once while it starts.</summary>
    const int FramesOfStart = 2;

    public event Action<string>? OnInterstitialShowRequested;

    /// <summary>The next return was planned by the game.</summary>
    public bool IsPausePlanned { get; private set; }
    /// <summary>That return also ends the plan.</summary>
    public bool ResetIsPausePlanned { get; private set; } = true;

    /// <summary>A scene without the SDK has nobody to tell of pauses.</summary>
    public void Initialize()
    {
        if (lifecycle.Value is { } helper) helper.OnApplicationPauseEvent += OnPause;
    }

    public void StartPlannedPause(bool isAutoReset) => (IsPausePlanned, ResetIsPausePlanned) = (true, isAutoReset);
    public void EndPlannedPause() => (IsPausePlanned, ResetIsPausePlanned) = (false, true);

    void OnPause(bool paused, float length)
    {
        if (paused) return;
        if (IsPausePlanned)
        {
            IsPausePlanned = !ResetIsPausePlanned;
            return;
        }
        if (Time.Frame < FramesOfStart) return;
        const string placement = ZorvaneAdPlacements.SessionResumeFromBackground;
        var isShort = length <= SessionPauseSecondsDurationToTriggerAd;
        ZorvaneLogger.Log($"Pause time: {length}, show {placement}: {isShort}", ZorvaneLogger.Context.Ads);
        if (isShort) OnInterstitialShowRequested.SafeInvoke(placement);
    }
}
