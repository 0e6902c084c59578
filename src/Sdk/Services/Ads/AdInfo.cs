namespace Corvantis.Ads;

/// <summary>The details of an ad that are reported to analytics.</summary>
public readonly record struct AdInfo(string AdUnit, string NetworkName, string CreativeId, double Revenue)
{
    public static AdInfo Empty => new("", "", "", 0);
}
