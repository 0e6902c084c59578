namespace Corvantis.Ads;

/// <summary>Has every kind of advert at once, so that testers can watch what the game does with them.</summary>
public sealed class TestAdProvider() : MediationAdProvider(new DesktopNetwork([], isTest: true))
{
    public override string Name => AdManager.TestProvider;

    /// <summary>Needs no settings.</summary>
    protected override string AdUnitNamed(string key) => base.AdUnitNamed(key) is { Length: > 0 } unit ? unit : key;
}
