namespace Corvantis;

/// <summary>The publisher's support address and legal pages.</summary>
public sealed class SupportConfig : Asset
{
    /// <summary>The details included in support emails, in this order.</summary>
    static readonly string[] detailNames =
        ["Version", "IDFA", "IDFV", "User", "Language", "Region", "TimeZone", "Device", "OS", "Screen"];

    public string SupportEmail = "";
    public string DefaultEmailTitle = "Zorvane";
    public string PrivacyPolicyUrl = "";
    public string TermsAndConditionsUrl = "";

    public static SupportConfig Instance =>
        Resources.Load<SupportConfig>("SupportConfig")
        ?? throw new InvalidOperationException("The asset 'SupportConfig' is missing");

    /// <summary>
    /// Opens an email draft to <see cref="SupportEmail"/>, with details about the player and the device at the end.
    /// </summary>
    public void SendEmailToSupport(string? customTitle = null)
    {
        var details = new BaseHelpDeskDataProvider().GetFields();
        var detailLines = detailNames.Select(name => $"{name}: {details[name]}\n");
        var separator = new string('_', 20);
        var body = $"\n\n\n{separator}\n{string.Concat(detailLines)}";
        EmailHelper.SendEmail(SupportEmail, customTitle ?? DefaultEmailTitle, body);
    }

    public void OpenPrivacyPolicyUrl() => WebLinks.Open(PrivacyPolicyUrl);
    public void OpenTermsAndConditionsUrl() => WebLinks.Open(TermsAndConditionsUrl);
}
