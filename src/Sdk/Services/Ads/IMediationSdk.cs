namespace Corvantis.Ads;

/// <summary>The features of a mediation network's SDK that the ad provider uses. The event is raised on the main thread.</summary>
public interface IMediationSdk
{
    /// <summary>Raised for every event of an ad. The last argument is the error code in case of a failure.</summary>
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

    /// <summary>Sets a parameter that is sent to the advertisers with the next load.</summary>
    void SetExtraParameter(string adUnit, string key, string value);
    /// <summary>
    /// Sets a parameter for the next load. Unlike extra parameters, it is only used on this device and not sent to advertisers.
    /// </summary>
    void SetLocalExtraParameter(string adUnit, string key, object value);

    void CreateBanner(string adUnit, BannerPosition position);
    void ShowBanner(string adUnit);
    void HideBanner(string adUnit);
    void DestroyBanner(string adUnit);
}
