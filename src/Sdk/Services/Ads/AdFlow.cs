using System.Collections;

namespace Corvantis.Ads;

/// <summary>Requests and shows one kind of full-screen ad, and logs each step.</summary>
/// <param name="name">The name used in events and preferences.</param>
abstract class AdFlow(AdManager manager, string name)
{
    protected const string Tag = "[QRVSDK][Ads]";

    /// <summary>
    /// How long to wait for a loaded ad to appear, in seconds. Without a limit, a faulty ad network could lock the
    /// player out of the game.
    /// </summary>
    const int DisplayTimeoutSeconds = 15;

    readonly string countKey = $"QRV_AdManager_{name}ImpressionLifetimeCount";
    readonly string shownTimeKey = $"QRV_AdManager_{name}ShownTime";

    /// <summary>The payload of the events about showing an ad. Details are added as they become known.</summary>
    Dictionary<string, object?> parameters = [];
    DateTime requestTime;
    int funnelId;
    int retryCount;
    bool isRetryPending;
    bool isOnScreen;
    float prefetchDelay;

    protected AdManager Manager => manager;
    protected AdProvider? Provider => manager.Provider;

    public int RequestCount { get; private set; }
    public int ShowCount { get; private set; }
    public int ShowSuccessCount { get; private set; }
    public int ImpressionLifetimeCount => Prefs.GetInt(countKey);

    /// <summary>Whether the ad provider supports this kind of ad and remote config allows it.</summary>
    public abstract bool IsAvailable { get; }
    protected abstract bool IsLoading { get; }
    protected abstract bool IsLoaded { get; }
    protected abstract string AdUnit { get; }
    protected abstract AdInfo Ad { get; }
    /// <summary>The name used when logging a retry.</summary>
    protected abstract string Title { get; }
    protected abstract string RequestName { get; }
    protected abstract string RevenueFormat { get; }
    protected abstract string CrashName { get; }
    protected virtual IReadOnlyList<int> Milestones => AdManager.LifetimeImpressionCountToSendEvent;

    public virtual void LoadSettings() => prefetchDelay = ReadPrefetchDelay();
    protected abstract float ReadPrefetchDelay();
    protected virtual void AddRequestDetails(Dictionary<string, object?> payload) { }
    protected abstract void Load();
    /// <summary>Requests an ad through the manager, so that derived managers can override the request.</summary>
    protected abstract void RequestNext();
    protected abstract void CheckExpiry();
    protected virtual void LogNotLoaded() { }
    /// <param name="callback">
    /// Called when the game can continue, usually after the ad has ended. For rewarded videos, receives whether the
    /// reward was earned.
    /// </param>
    protected abstract void Display(Action<bool> callback);
    protected abstract void OnShowEnded(string adUnit);

    public void SeedImpressionCount(int count)
    {
        if (!Prefs.Has(countKey)) Prefs.SetInt(countKey, count);
    }

    /// <summary>
    /// Requests the first ad once the prefetch delay since launch has passed. Does nothing without an ad unit.
    /// </summary>
    public void StartFirstRequest()
    {
        if (AdUnit.Length > 0) SDK.LifecycleHelper!.Run(RequestAfterDelay());
    }

    IEnumerator RequestAfterDelay()
    {
        while (Time.Real < prefetchDelay) yield return Wait.RealSeconds(prefetchDelay - Time.Real);
        RequestNext();
    }

    public void Request()
    {
        if (!IsAvailable || IsLoading || IsLoaded)
        {
            Logger.Log($"{Tag} {RequestName} skipped: available={IsAvailable} loading={IsLoading} loaded={IsLoaded}");
            return;
        }

        RequestCount++;
        funnelId = manager.NextFunnelId();
        requestTime = Time.Utc;

        Dictionary<string, object?> payload = new()
        {
            ["count"] = RequestCount,
            ["adunit"] = AdUnit,
            ["funnel_id"] = funnelId,
            ["retry_count"] = retryCount,
        };
        AddRequestDetails(payload);
        manager.LogEvent($"Ad_Request_{name}", payload);

        Load();
    }

    /// <summary>
    /// Shows the loaded ad, if there is one and ads are enabled. <paramref name="completed"/> is called once, when the
    /// game can continue. That is usually after the ad has ended, or immediately if none is shown.
    /// </summary>
    public AdShowResult Show(
        string placement, Action<bool>? completed, IReadOnlyDictionary<string, string>? customAnalyticsParams)
    {
        ShowCount++;
        parameters = [];
        if (customAnalyticsParams is not null)
        {
            foreach (var (key, value) in customAnalyticsParams) parameters.Add(key, value);
        }
        parameters["count"] = ShowCount;
        parameters["placement"] = placement;
        parameters["funnel_id"] = funnelId;
        LogShowEvent($"Ad_Call_{name}");

        if (!manager.Initialized) return Fail("NotInitialized");
        if (!manager.AdsEnabled || !IsAvailable) return Fail("NotEnabled");

        CheckExpiry();
        if (!IsLoaded)
        {
            LogNotLoaded();
            return Fail(IsLoading ? "StillLoading" : "NoAdToShow", remedy: RequestNext);
        }

        var ad = Ad;
        foreach (var (key, value) in AdManager.PayloadOf(ad)) parameters[key] = value;
        LogShowEvent($"Ad_Call_Success_{name}");
        SetCrashMetadata(ad);
        PrefsEx.SetDateTime(shownTimeKey, Time.Utc);
        ShowSuccessCount++;

        var display = DisplayToTheEnd(ad, completed);
        return new(WasShown: true, display);

        AdShowResult Fail(string reason, Action? remedy = null)
        {
            LogShowEvent($"Ad_Call_Fail_{reason}_{name}");
            remedy?.Invoke();
            completed.SafeInvoke(false);
            return AdShowResult.NotShown;
        }
    }

    void SetCrashMetadata(AdInfo ad)
    {
        SDK.SetCrashMetadata("ad_type", CrashName);
        SDK.SetCrashMetadata($"{CrashName}_ts", AdManager.CrashTime);
        SDK.SetCrashMetadata("network", ad.NetworkName);
        SDK.SetCrashMetadata("creative_id", ad.CreativeId);
    }

    async Task<bool> DisplayToTheEnd(AdInfo ad, Action<bool>? completed)
    {
        var ended = new TaskCompletionSource<bool>();
        isOnScreen = false;
        manager.AdBlocker.Enable();

        var isStarted = Log.Guard(() => Display(isEarned => ended.TrySetResult(isEarned)));
        if (!isStarted) ended.TrySetResult(false);
        SDK.LifecycleHelper!.Run(EndIfNotDisplayed(ended, ad.AdUnit));

        var isEarned = await ended.Task;
        Logger.Log($"{Tag} Show {name} is done. Calls back.");
        manager.AdBlocker.Disable();
        Log.Guard(() => OnShowEnded(ad.AdUnit));
        SDK.SetCrashMetadata("successful_creative_id", ad.CreativeId);
        completed.SafeInvoke(isEarned);
        return isEarned;
    }

    /// <summary>
    /// Gives up if the ad does not appear in time. Once the ad is visible, there is no time limit. Counts the seconds
    /// itself instead of reading the clock, which keeps running while the window is minimised.
    /// </summary>
    IEnumerator EndIfNotDisplayed(TaskCompletionSource<bool> show, string adUnit)
    {
        for (var waited = 0; waited < DisplayTimeoutSeconds; waited++)
        {
            if (isOnScreen || show.Task.IsCompleted) yield break;
            yield return Wait.RealSeconds(1);
        }

        if (!isOnScreen && show.TrySetResult(false))
        {
            Logger.LogError($"{Tag} The network did not show \"{adUnit}\" in time, continuing without it");
        }
    }

    public void OnShown()
    {
        isOnScreen = true;

        var ad = Ad;
        parameters["creative_id"] = ad.CreativeId;
        LogShowEvent($"Ad_Impression_{name}");
        manager.ReportRevenue(ad, RevenueFormat);

        var count = ImpressionLifetimeCount + 1;
        Prefs.SetInt(countKey, count);
        Prefs.SaveSoon();
        if (Milestones.Contains(count)) LogShowEvent($"Ad_Impression_{name}{count}");

        var total = manager.ImpressionLifetimeCount;
        if (AdManager.LifetimeImpressionCountToSendEvent.Contains(total)) manager.LogEvent($"Ad_Impression{total}");
    }

    public void OnClicked() => LogShowEvent($"Ad_Click_{name}");

    public void OnHidden()
    {
        parameters["time"] = AdManager.MillisecondsSince(PrefsEx.GetDateTime(shownTimeKey, default));
        LogShowEvent($"Ad_Close_{name}");
    }

    public void OnFailedToDisplay(string error)
    {
        parameters["error"] = error;
        LogShowEvent($"Ad_FailedToDisplay_{name}");
    }

    public void OnLoaded()
    {
        retryCount = 0;
        var payload = AdManager.PayloadOf(Ad);
        AddLoadResult(payload);
        manager.LogEvent($"Ad_Request_Success_{name}", payload);
    }

    public void OnFailedToLoad(string error)
    {
        Dictionary<string, object?> payload = new() { ["adunit"] = Ad.AdUnit, ["error"] = error };
        AddLoadResult(payload);
        manager.LogEvent($"Ad_Request_FailedToLoad_{name}", payload);

        if (!isRetryPending) SDK.LifecycleHelper!.Run(Retry());
    }

    public void OnExpired()
    {
        manager.LogEvent($"Ad_Expired_{name}");
        RequestNext();
    }

    IEnumerator Retry()
    {
        isRetryPending = true;
        retryCount++;
        var delay = manager.ConfigManager.GetRetryRequestTimeout(retryCount);
        Logger.Log($"{Tag} Retry {Title} request in {delay} seconds");
        yield return Wait.RealSeconds(delay);

        isRetryPending = false;
        RequestNext();
    }

    void AddLoadResult(Dictionary<string, object?> payload)
    {
        payload["count"] = RequestCount;
        payload["time"] = AdManager.MillisecondsSince(requestTime);
        payload["funnel_id"] = funnelId;
    }

    void LogShowEvent(string eventName) => manager.LogEvent(eventName, parameters);
}
