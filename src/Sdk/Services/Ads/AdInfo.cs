namespace Corvantis.Ads;

/// <summary>The details of a loaded or shown ad, as reported by its network.</summary>
public readonly record struct AdInfo(string AdUnit, string NetworkName, string CreativeId, double Revenue)
{
    public static AdInfo Empty => new("", "", "", 0);
}
