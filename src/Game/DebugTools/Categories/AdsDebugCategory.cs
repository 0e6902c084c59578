/*
 * Builds the debug list for adverts. Its items work directly on SDK.Ads, on the provider override
 * and on the debug options, and forcing banners changes both an option and the config that is
 * loaded.
 */
namespace Zorvane.Scripts.DebugTools;

public sealed class AdsDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Ads";

    /// <summary>
    /// The banner toggle shows the state of the loaded config and not the debug option, so it reads
    /// as off while there is no config. Switching off the test network sets the override to null.
    /// </summary>
    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        MediationLogs("SDK Mediation Logs enabled"),
        DebugItem.Toggle("SDK Ads enabled", DebugOptions.AdsEnabled),
        DebugItem.Action("Show Mediation Debugger", static () => SDK.Ads.ShowMediationDebugger()),
        MediationLogs("Mediation Logs"),
        DebugItem.Toggle(
            "SDK Force banners ON", static () => SDK.Ads.Config is { EnableBanners: true }, SetForceBannersEnabled),
        DebugItem.Space(),
        DebugItem.Toggle(
            "Test network (after restart)",
            static () => AdManager.ProviderOverride == AdManager.TestProvider,
            static on => AdManager.ProviderOverride = on ? AdManager.TestProvider : null),
        DebugItem.Action(
            "Show interstitial", static () => SDK.Ads.ShowInterstitial(AdsConfigManager.AlwaysShownPlacement)),
        DebugItem.Action(
            "Show rewarded video", static () => SDK.Ads.ShowRewardedVideo(AdsConfigManager.AlwaysShownPlacement)),
    ];

    /// <summary>
    /// Both log toggles are made here and share one flag, so switching either changes the other's
    /// state too.
    /// </summary>
    static DebugItem MediationLogs(string title) =>
        DebugItem.Toggle(title, static () => SDK.Ads.DebugLogsEnabled, static on => SDK.Ads.DebugLogsEnabled = on);

    /// <summary>Overrides the remote setting for banners until the ad config is loaded again.</summary>
    static void SetForceBannersEnabled(bool isEnabled)
    {
        // Set before the config is checked, so that the choice is kept even when no config is
        // loaded.
        DebugOptions.BannerAdsForceEnabled.Value = isEnabled;
        if (SDK.Ads.Config is not { } config) return;

        config.EnableBanners = isEnabled;
        // Switching off leaves the position as it is.
        if (isEnabled) config.BannerPosition = BannerPosition.Top;
    }
}
