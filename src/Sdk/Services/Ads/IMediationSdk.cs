namespace Corvantis.Ads;

/// <summary>What the adapter needs of a network that mediates between advertisers. Its event comes on the main thread.</summary>
public interface IMediationSdk
{
    /// <summary>With the code of the failure, where it is one.</summary>
    event Action<AdFormat, AdEvent, int>? Happened;

    bool IsTablet { get; }

    void Initialize(string? key, string userId, Action initialized);
    void SetMuted(bool muted);
    void SetVerboseLogging(bool verbose);
    void SetHasUserConsent(bool consent);
    void ShowMediationDebugger();

    void Load(AdFormat format, string adUnit);
    bool IsReady(AdFormat format, string adUnit);
    void Show(AdFormat format, string adUnit);
    /// <summary>Null while there is no advert of this unit.</summary>
    AdInfo? InfoOf(string adUnit);

    /// <summary>What the advertisers are told with the next load.</summary>
    void SetExtraParameter(string adUnit, string key, string value);
    /// <summary>The same for what stays on this device.</summary>
    void SetLocalExtraParameter(string adUnit, string key, object value);

    void CreateBanner(string adUnit, BannerPosition position);
    void ShowBanner(string adUnit);
    void HideBanner(string adUnit);
    void DestroyBanner(string adUnit);
}
