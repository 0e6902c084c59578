namespace Zorvane.Scripts.Managers.Ads;

// Shows ads.
public sealed partial class ZorvaneAdManager
{
    const float LongestWaitForVideo = 7;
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
            result = videoAds.ShowVideo(placement, InterstitialShowRate, result);
        }

        AdShown.SafeInvoke(result);
        if (result.ShowResult.WasShown) adsPlaying++;
        TaskExtensions.RunTask(() => FinishShow(result, completed));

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
        var checkResult = interstitialController?.GetLastAdCheckResult() ?? false;
        return showResult.WasShown
            ? new(showResult, checkResult, placement, Provider!.InterstitialAdInfo.Revenue, AdShowType.Real)
            : new(showResult, checkResult, placement, Revenue: 0, AdShowType.None);
    }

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
            adsPlaying--;
        }
    }

    /// <summary>Restarts the game's sound after an ad, which may have interrupted it.</summary>
    public static void RestartAudio() => Sound.Restart();

    public async Task<bool> TryToShowRewardedVideo(string placement)
    {
        if (!await WaitLoadingRewardedVideo(LongestWaitForVideo)) return false;
        return await ShowRewardedVideo(placement).Task;
    }

    /// <summary>
    /// Waits for a rewarded video to load, for at most the given number of seconds. Blocks input while waiting.
    /// </summary>
    public async Task<bool> WaitLoadingRewardedVideo(float maxTiming)
    {
        AdBlocker.Enable();
        try
        {
            if (HasCachedRewardedVideo) return true;
            if (Provider is not { } provider) return false;
            if (!provider.RewardedVideoIsLoading) provider.RequestRewardedVideo();

            var start = Time.Now;
            while (Time.Now - start < maxTiming)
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

    static void CountInSession(string placement)
    {
        var counts = LoadSessionCounts();
        counts[placement] = counts.GetValueOrDefault(placement) + 1;
        Storage.Session.Save(InterstitialSessionSaveKey, counts);
    }
}
