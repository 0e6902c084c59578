namespace Corvantis.Ads;

/// <summary>Always has every kind of ad, so that testers can see how the game handles them.</summary>
public sealed class TestAdProvider() : MediationAdProvider(new DesktopNetwork([], isTest: true))
{
    public override string Name => AdManager.TestProvider;

    /// <summary>Falls back to the key itself, so that no remote config is needed.</summary>
    protected override string AdUnitNamed(string key) => base.AdUnitNamed(key) is { Length: > 0 } unit ? unit : key;
}
