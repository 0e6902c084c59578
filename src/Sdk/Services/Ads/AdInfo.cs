namespace Corvantis.Ads;

/// <summary>One loaded or shown advert, as its network describes it.</summary>
public readonly record struct AdInfo(string AdUnit, string NetworkName, string CreativeId, double Revenue)
{
    public static AdInfo Empty => new("", "", "", 0);
}
