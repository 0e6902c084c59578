namespace Zorvane.Game.Tests;

public sealed class DataRegulationsTests : GameTest
{
    [Fact]
    public void The_answer_about_personal_data_is_kept()
    {
        List<bool> told = [];
        SDK.DataRegulations.GDPRConsentStatusChanged += told.Add;
        Assert.Equal((false, false), (SDK.DataRegulations.HasGDPRConsentStatus, SDK.DataRegulations.GDPRConsentStatus));
        SDK.DataRegulations.GDPRConsentStatus = false;
        Restart();
        Assert.Equal((true, false), (SDK.DataRegulations.HasGDPRConsentStatus, SDK.DataRegulations.GDPRConsentStatus));
        Assert.Equal([false], told);
    }
}
