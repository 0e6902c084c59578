namespace Zorvane.Game.Tests;

public sealed class DataRegulationsTests : GameTest
{
    [Fact]
    public void The_GDPR_consent_is_saved()
    {
        List<bool> changes = [];
        SDK.DataRegulations.GDPRConsentStatusChanged += changes.Add;
        Assert.Equal((false, false), (SDK.DataRegulations.HasGDPRConsentStatus, SDK.DataRegulations.GDPRConsentStatus));

        SDK.DataRegulations.GDPRConsentStatus = false;
        Restart();
        Assert.Equal((true, false), (SDK.DataRegulations.HasGDPRConsentStatus, SDK.DataRegulations.GDPRConsentStatus));
        Assert.Equal([false], changes);
    }
}
