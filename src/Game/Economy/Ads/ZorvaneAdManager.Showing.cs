namespace Zorvane.Scripts.Managers.Ads;

// Shows interstitials and rewarded videos.
public sealed partial class ZorvaneAdManager
{
    const float MaxSecondsToLoadVideo = 7;
    const int PollMilliseconds = 500;

    public void ShowInterstitialOnlyWithPlacement(string placement) => ShowInterstitial(placement);

    public override AdShowResult ShowInterstitial(
        string placement,
        Action? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null) =>
        ShowInterstitialWithExtendedResult(placement, _ => completed?.Invoke(), customAnalyticsParams).ShowResult;

    public AdShowResultExtended ShowInterstitialWithExtendedResult(
        string placement,
        Action<AdShowResultExtended>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null)
    {
        if (adsPlaying > 0)
        {
            completed.SafeInvoke(AdShowResultExtended.NotShown);
            return AdShowResultExtended.NotShown;
        }

        CountInSession(placement);
        var result = BaseShowInterstitial(placement, customAnalyticsParams);
        if (result is { AdCheckResult: true, ShowResult.WasShown: false })
        {
            // Ads were allowed, but the ad network had none. House videos are only shown while the show rate is low.
            result = videoAds.ShowVideo(placement, InterstitialShowRate, result);
        }

        AdShown.SafeInvoke(result);   // even if no ad was shown
        if (result.ShowResult.WasShown) adsPlaying++;
        TaskExtensions.RunTask(() => FinishShow(result, completed));

        // This request makes up for an ad that the player skipped by leaving a finished game.
        if (result.AdCheckResult) SetGameAdAbandonedFlag(false);
        CountRequest(placement, result);
        return result;
    }

    /// <summary>Updates the numbers that determine <see cref="InterstitialShowRate"/>.</summary>
    void CountRequest(string placement, AdShowResultExtended result)
    {
        if (result.AdCheckResult)
        {
            successfulChecks++;
            if (result.ShowResult.WasShown) shownInterstitials++;
        }

        ZorvaneLogger.Log(
            $"ShowInGameInterstitial result for placement {placement}: adCheckResult = {result.AdCheckResult}, "
            + $"adShown = {result.ShowResult.WasShown}, interstitialSuccessfulAdChecks = {successfulChecks}, "
            + $"interstitialAdShown = {shownInterstitials} -> interstitialShowRate = {InterstitialShowRate}",
            ZorvaneLogger.Context.Ads);
    }

    /// <summary>Tries to show an interstitial from the ad network. Does not fall back to house videos.</summary>
    public AdShowResultExtended BaseShowInterstitial(
        string placement, IReadOnlyDictionary<string, string>? customAnalyticsParams)
    {
        var showResult = base.ShowInterstitial(placement, completed: null, customAnalyticsParams);
        // At placements that are exempt from the pacing rules, this is the result of the last check at another
        // placement.
        var checkResult = interstitialController?.GetLastAdCheckResult() ?? false;
        return showResult.WasShown
            ? new(showResult, checkResult, placement, Provider!.InterstitialAdInfo.Revenue, AdShowType.Real)
            : new(showResult, checkResult, placement, Revenue: 0, AdShowType.None);
    }

    /// <summary>Waits until the ad has closed, then lets the game continue.</summary>
    async Task FinishShow(AdShowResultExtended result, Action<AdShowResultExtended>? completed)
    {
        await result.ShowResult.Task;
        if (result.ShowResult.WasShown) adsPlaying--;
        completed.SafeInvoke(result);
        AdClosed.SafeInvoke(result);
        RestartAudio();
    }

    public override AdShowResult ShowRewardedVideo(
        string placement,
        Action<bool>? completed = null,
        IReadOnlyDictionary<string, string>? customAnalyticsParams = null)
    {
        adsPlaying++;
        return base.ShowRewardedVideo(placement, Finish, customAnalyticsParams);

        void Finish(bool isEarned)
        {
            completed.SafeInvoke(isEarned);
            RestartAudio();
            adsPlaying--;   // last, so that the callback cannot show an interstitial
        }
    }

    /// <summary>Restarts the game's sound after an ad, which may have interrupted it.</summary>
    public static void RestartAudio() => Sound.Restart();

    public async Task<bool> TryToShowRewardedVideo(string placement)
    {
        var isLoaded = await WaitLoadingRewardedVideo(MaxSecondsToLoadVideo);
        return isLoaded && await ShowRewardedVideo(placement).Task;
    }

    /// <summary>Waits for a rewarded video to load. Blocks input in the meantime.</summary>
    /// <returns>Whether a video has loaded in time.</returns>
    public async Task<bool> WaitLoadingRewardedVideo(float maxSeconds)
    {
        AdBlocker.Enable();
        try
        {
            if (HasCachedRewardedVideo) return true;
            if (Provider is not { } provider) return false;
            if (!provider.RewardedVideoIsLoading) provider.RequestRewardedVideo();

            var start = Time.Now;
            while (Time.Now - start < maxSeconds)
            {
                await Time.Delay(PollMilliseconds);
                if (provider.RewardedVideoIsLoaded) return true;
                if (!provider.RewardedVideoIsLoading) return false;
            }
            return false;
        }
        finally
        {
            AdBlocker.Disable();
        }
    }

    public async Task<bool> WaitForAdIsLoaded(AdType adType, float timeoutInSeconds) => adType switch
    {
        AdType.Rewarded => await TaskUtils.WaitUntil(() => HasCachedRewardedVideo, timeoutInSeconds),
        AdType.Interstitial => await TaskUtils.WaitUntil(() => HasCachedInterstitial, timeoutInSeconds),
        _ => false,
    };

    /// <summary>Counts how often an ad was requested at each placement since the session began.</summary>
    static void CountInSession(string placement)
    {
        var counts = LoadSessionCounts();
        counts[placement] = counts.GetValueOrDefault(placement) + 1;
        Storage.Session.Save(InterstitialSessionSaveKey, counts);
    }
}
