namespace Corvantis.Ads;

/// <summary>An ad provider with placeholder ads of every kind.</summary>
public sealed class TestAdProvider() : MediationAdProvider(new DesktopNetwork([], isTest: true))
{
    public override string Name => AdManager.TestProvider;

    /// <summary>
    /// Returns the ad unit from remote config. If there is none, returns the key itself, so that test ads need no
    /// configuration.
    /// </summary>
    protected override string AdUnitNamed(string key) => base.AdUnitNamed(key) is { Length: > 0 } unit ? unit : key;
}
