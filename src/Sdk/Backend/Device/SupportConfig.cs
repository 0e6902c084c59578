namespace Corvantis;

/// <summary>The publisher's support address and legal pages.</summary>
public sealed class SupportConfig : Asset
{
    /// <summary>The device details included in support emails, in this order.</summary>
    static readonly string[] facts = ["Version", "IDFA", "IDFV", "User", "Language", "Region", "TimeZone", "Device", "OS", "Screen"];

    public string SupportEmail = "", DefaultEmailTitle = "Zorvane", PrivacyPolicyUrl = "", TermsAndConditionsUrl = "";

    public static SupportConfig Instance =>
        Resources.Load<SupportConfig>("SupportConfig") ?? throw new InvalidOperationException("The asset 'SupportConfig' is missing");

    /// <summary>Opens an email draft to the support team, with the device details at the end.</summary>
    public void SendEmailToSupport(string? customTitle = null)
    {
        var known = new BaseHelpDeskDataProvider().GetFields();
        var body = $"\n\n\n{new string('_', 20)}\n{string.Concat(facts.Select(fact => $"{fact}: {known[fact]}\n"))}";
        EmailHelper.SendEmail(SupportEmail, customTitle ?? DefaultEmailTitle, body);
    }

    public void OpenPrivacyPolicyUrl() => WebLinks.Open(PrivacyPolicyUrl);
    public void OpenTermsAndConditionsUrl() => WebLinks.Open(TermsAndConditionsUrl);
}
