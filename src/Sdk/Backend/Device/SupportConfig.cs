namespace Corvantis;

/// <summary>Where players find help and the legal pages. Set when the game is built for its publisher.</summary>
public sealed class SupportConfig : Asset
{
    /// <summary>What the support team has to know, in the order of the message.</summary>
    static readonly string[] facts = ["Version", "IDFA", "IDFV", "User", "Language", "Region", "TimeZone", "Device", "OS", "Screen"];

    public string SupportEmail = "", DefaultEmailTitle = "Zorvane", PrivacyPolicyUrl = "", TermsAndConditionsUrl = "";

    public static SupportConfig Instance =>
        Resources.Load<SupportConfig>("SupportConfig") ?? throw new InvalidOperationException("The asset 'SupportConfig' is missing");

    /// <summary>Begins a message to the support team that ends with the facts about the device.</summary>
    public void SendEmailToSupport(string? customTitle = null)
    {
        var known = new BaseHelpDeskDataProvider().GetFields();
        var body = $"\n\n\n{new string('_', 20)}\n{string.Concat(facts.Select(fact => $"{fact}: {known[fact]}\n"))}";
        EmailHelper.SendEmail(SupportEmail, customTitle ?? DefaultEmailTitle, body);
    }

    public void OpenPrivacyPolicyUrl() => WebLinks.Open(PrivacyPolicyUrl);
    public void OpenTermsAndConditionsUrl() => WebLinks.Open(TermsAndConditionsUrl);
}
