/*
 * Connects interstitials to the shared ad flow by forwarding its state checks, loading and display
 * to the current provider. The milestones are kept from the last LoadSettings call, whereas the on
 * switch and price floor are read from remote config at each use. When a show ends, the ad unit
 * goes to the config manager, which counts it against the limits of the publisher's own ads.
 */
namespace Corvantis.Ads;

/// <summary>Handles interstitials: full-screen ads that usually interrupt the game.</summary>
sealed class InterstitialFlow(AdManager manager) : AdFlow(manager, "Interstitial")
{
    IReadOnlyList<int>? milestones;

    /// <summary>
    /// False without a provider; the remote switch counts as on when it is not set.
    /// </summary>
    public override bool IsAvailable =>
        Provider is { InterstitialAdsAvailable: true }
            && SDK.RemoteConfig.GetBoolWithExplicitDefaultValue("ads_interstitial_enabled", true);

    protected override bool IsLoading => Provider is { InterstitialAdIsLoading: true };
    protected override bool IsLoaded => Provider is { InterstitialAdIsLoaded: true };
    /// <summary>
    /// Needs a provider, unlike the checks above, which yield false without one.
    /// </summary>
    protected override string AdUnit => Provider!.InterstitialAdUnit;
    protected override AdInfo Ad => Provider!.InterstitialAdInfo;
    protected override string Title => "interstitial";
    protected override string RevenueFormat => "interstitial";
    protected override string CrashName => "interstitial";
    protected override string RequestName => nameof(AdManager.RequestInterstitial);
    protected override IReadOnlyList<int> Milestones => milestones ?? base.Milestones;

    static float PriceFloor => SDK.RemoteConfig.GetFloatWithExplicitDefaultValue("ads_interstitial_cpm_floor", -1);

    public override void LoadSettings()
    {
        base.LoadSettings();
        var allMilestones = SDK.RemoteConfig.GetObject<Dictionary<string, List<int>>>("analytics_milestones");
        // Null if the config or its entry for this event is missing, which brings back the base
        // milestones.
        milestones = allMilestones?.GetValueOrDefault(AnalyticEvents.AdImpressionInterstitial);
    }

    protected override float ReadPrefetchDelay() =>
        SDK.RemoteConfig.GetFloatWithExplicitDefaultValue("ads_interstitial_prefetch_delay", 0);

    protected override void AddRequestDetails(Dictionary<string, object?> payload)
    {
        var floor = PriceFloor;
        // A floor of 0 is reported, but the default of -1 is left out, although Load still passes
        // it to the provider.
        if (floor >= 0) payload["cpm_floor"] = floor;
    }

    protected override void Load() => Provider!.RequestInterstitialAd(PriceFloor);
    protected override void RequestNext() => Manager.RequestInterstitial();
    protected override void CheckExpiry() => Provider!.CheckIfInterstitialAdExpired();
    protected override void LogNotLoaded() => Logger.Log($"{Tag} Show Interstitial: Ad is not loaded.");
    /// <summary>
    /// The provider's callback carries no result, so its call alone counts as success.
    /// </summary>
    protected override void Display(Action<bool> callback) => Provider!.ShowInterstitialAd(() => callback(true));
    protected override void OnShowEnded(string adUnit) => Manager.ConfigManager.InterstitialShown(adUnit);
}
