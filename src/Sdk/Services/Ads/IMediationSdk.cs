namespace Corvantis.Ads;

/// <summary>The functions of a mediation network that the ad provider needs. Its event is raised on the main thread.</summary>
public interface IMediationSdk
{
    /// <summary>Raised for every event of an ad. The number is the error code, if it is a failure.</summary>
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
    /// <summary>Returns null if there is no ad for this unit.</summary>
    AdInfo? InfoOf(string adUnit);

    /// <summary>Sets a parameter that is sent to the advertisers with the next load.</summary>
    void SetExtraParameter(string adUnit, string key, string value);
    /// <summary>Sets a parameter for the next load that does not leave this device.</summary>
    void SetLocalExtraParameter(string adUnit, string key, object value);

    void CreateBanner(string adUnit, BannerPosition position);
    void ShowBanner(string adUnit);
    void HideBanner(string adUnit);
    void DestroyBanner(string adUnit);
}
