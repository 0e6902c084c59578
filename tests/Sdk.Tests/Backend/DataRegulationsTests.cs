/*
 * Checks that refusing GDPR consent is remembered as an answer, distinct from not having been
 * asked.
 */
namespace Zorvane.Game.Tests;

public sealed class DataRegulationsTests : GameTest
{
    [Fact]
    public void The_GDPR_consent_is_saved()
    {
        List<bool> changes = [];
        SDK.DataRegulations.GDPRConsentStatusChanged += changes.Add;
        Assert.False(SDK.DataRegulations.HasGDPRConsentStatus);
        Assert.False(SDK.DataRegulations.GDPRConsentStatus);

        // False is also what an unanswered status reads as, yet setting it must raise the event.
        SDK.DataRegulations.GDPRConsentStatus = false;
        Assert.Equal([false], changes);

        Restart();
        Assert.True(SDK.DataRegulations.HasGDPRConsentStatus);
        Assert.False(SDK.DataRegulations.GDPRConsentStatus);
    }
}
