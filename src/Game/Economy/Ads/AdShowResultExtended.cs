namespace Zorvane.Scripts.Managers.Ads;

/// <summary>The kind of ad that was shown.</summary>
public enum AdShowType
{
    None = 0,
    /// <summary>An ad from the ad network.</summary>
    Real = 1,
    /// <summary>A house video, which needs no connection.</summary>
    Offline = 2,
}

/// <summary>The result of an interstitial request.</summary>
/// <param name="AdCheckResult">
/// Whether the pacing rules allowed an ad. For exempt placements, the result of the previous check.
/// </param>
public readonly record struct AdShowResultExtended(
    AdShowResult ShowResult, bool AdCheckResult, string? Placement, double Revenue, AdShowType ShowType)
{
    public static AdShowResultExtended NotShown =>
        new(AdShowResult.NotShown, AdCheckResult: false, Placement: null, Revenue: 0, AdShowType.None);
}
