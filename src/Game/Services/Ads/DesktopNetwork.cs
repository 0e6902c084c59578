/*
 * Fulfils the advertising interface without any adverts. Initialisation reports completion at
 * once, and each request to load or show is answered with a failure event before the call returns.
 * The remaining methods do nothing or report that nothing is available.
 */
namespace Corvantis.Ads;

/// <summary>The adverts of this computer.</summary>
public sealed class DesktopNetwork : IMediationSdk
{
    public event Action<AdFormat, AdEvent, int>? Happened;

    public bool IsTablet => false;

    public void Initialize(string? key, string userId, Action initialized) => initialized();
    public void SetMuted(bool muted) { }
    public void SetVerboseLogging(bool verbose) { }
    public void SetHasUserConsent(bool consent) { }
    public void ShowMediationDebugger() { }
    /// <summary>
    /// Handlers run inside this call, so one that immediately loads again would recurse. Without
    /// subscribers the failure goes unnoticed.
    /// </summary>
    public void Load(AdFormat format, string adUnit) => Happened?.Invoke(format, AdEvent.FailedToLoad, 0);
    public bool IsReady(AdFormat format, string adUnit) => false;
    public void Show(AdFormat format, string adUnit) => Happened?.Invoke(format, AdEvent.FailedToDisplay, 0);
    public AdInfo? InfoOf(string adUnit) => null;
    public void SetExtraParameter(string adUnit, string key, string value) { }
    public void SetLocalExtraParameter(string adUnit, string key, object value) { }
    public void CreateBanner(string adUnit, BannerPosition position) { }
    public void ShowBanner(string adUnit) { }
    public void HideBanner(string adUnit) { }
    public void DestroyBanner(string adUnit) { }
}
