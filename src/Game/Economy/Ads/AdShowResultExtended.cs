namespace Zorvane.Scripts.Managers.Ads;

/// <summary>What kind of advert was shown.</summary>
public enum AdShowType
{
    None = 0,
    /// <summary>One of the network.</summary>
    Real = 1,
    /// <summary>A house video, which needs no network.</summary>
    Offline = 2,
}

/// <summary>What came of a request to show an interstitial in the game.</summary>
/// <param name="AdCheckResult">The rules allowed one.</param>
/// <param name="Revenue">What it earned.</param>
public readonly record struct AdShowResultExtended(
    AdShowResult ShowResult, bool AdCheckResult, string? Placement, double Revenue, AdShowType ShowType)
{
    public static AdShowResultExtended NotShown => new(AdShowResult.NotShown, false, null, 0, AdShowType.None);
}
