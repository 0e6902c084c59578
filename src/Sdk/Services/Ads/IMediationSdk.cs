namespace Corvantis.Ads;

/// <summary>The features of a mediation network's SDK that the ad provider uses.</summary>
public interface IMediationSdk
{
    /// <summary>
    /// Raised on the main thread, for example when an ad has loaded. The last argument is the error code of a failure.
    /// </summary>
    event Action<AdFormat, AdEvent, int>? AdEventRaised;

    bool IsTablet { get; }

    void Initialize(string? key, string userId, Action initialized);
    void SetMuted(bool muted);
    void SetVerboseLogging(bool verbose);
    void SetHasUserConsent(bool consent);
    void ShowMediationDebugger();

    void Load(AdFormat format, string adUnit);
    bool IsReady(AdFormat format, string adUnit);
    void Show(AdFormat format, string adUnit);
    /// <summary>Returns the details of the unit's latest ad, or null if there are none.</summary>
    AdInfo? InfoOf(string adUnit);

    /// <summary>Sets a parameter that is sent to the network with the next load.</summary>
    void SetExtraParameter(string adUnit, string key, string value);
    /// <summary>Sets a parameter that is only used on this device.</summary>
    void SetLocalExtraParameter(string adUnit, string key, object value);

    void CreateBanner(string adUnit, BannerPosition position);
    void ShowBanner(string adUnit);
    void HideBanner(string adUnit);
    void DestroyBanner(string adUnit);
}
