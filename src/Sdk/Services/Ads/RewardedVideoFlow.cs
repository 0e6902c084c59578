/*
 * Supplies the rewarded video variant of the steps that AdFlow declares. State is read from the
 * current provider and loading, expiry checks and display are forwarded to it, while follow-up
 * requests and the record of a finished show go through the manager.
 */
namespace Corvantis.Ads;

/// <summary>Handles rewarded videos: ads that the player chooses to watch in return for a reward.</summary>
sealed class RewardedVideoFlow(AdManager manager) : AdFlow(manager, "Rewarded")
{
    /// <summary>
    /// Without a provider this is false and remote config is not read.
    /// </summary>
    public override bool IsAvailable =>
        Provider is { RewardedVideoAdsAvailable: true }
            && SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("ads_rewarded_video_enabled", true);

    /// <summary>
    /// The pattern also yields false when there is no provider, so the loading state can be queried
    /// at any time.
    /// </summary>
    protected override bool IsLoading => Provider is { RewardedVideoIsLoading: true };
    protected override bool IsLoaded => Provider is { RewardedVideoIsLoaded: true };
    /// <summary>
    /// Unlike the state checks above, this and the other members that use "Provider!" throw if
    /// there is no provider.
    /// </summary>
    protected override string AdUnit => Provider!.RewardedVideoAdUnit;
    protected override AdInfo Ad => Provider!.RewardedVideoAdInfo;
    protected override string Title => "rewarded video";
    protected override string RevenueFormat => "rewardedVideo";
    protected override string CrashName => "rewarded";
    protected override string RequestName => nameof(AdManager.RequestRewardedVideo);

    protected override float ReadPrefetchDelay() =>
        SDK.RemoteConfig.GetFloatWithExplicitDefaultValue("ads_rewarded_video_prefetch_delay", 10);

    protected override void Load() => Provider!.RequestRewardedVideo();
    protected override void RequestNext() => Manager.RequestRewardedVideo();
    protected override void CheckExpiry() => Provider!.CheckIfRewardedVideoExpired();
    /// <summary>
    /// The provider passes true to the callback only if the reward was earned, not merely because
    /// the video was shown.
    /// </summary>
    protected override void Display(Action<bool> callback) => Provider!.ShowRewardedVideo(callback);
    protected override void OnShowEnded(string adUnit) => Manager.ConfigManager.RewardedVideoShown();
}
