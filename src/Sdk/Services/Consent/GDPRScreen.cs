using static Zorvane.Scripts.Look;

namespace Corvantis.Popups;

/// <summary>Asks the player for consent to the use of personal data, and links to the legal pages.</summary>
public sealed class GDPRScreen : UIScreen<EmptyIntent>
{
    static readonly Dictionary<string, string?> payload = new() { ["type"] = "gdpr_popup" };

    public TextParameters text = null!;

    public static SceneObject Build()
    {
        var root = Popup("GDPRScreen").Add(out GDPRScreen screen).With(
            Title("Your data").Wrapped().Width(700).Term("GDPR/Title"),
            Paragraph("We’d like to know how Zorvane is played.").Width(700).Term("GDPR/Message"),
            Paragraph("Learn more in the privacy policy.").Width(700).WithLinks().Add(out screen.text).Term("GDPR/Links"),
            MainButton("I agree").Grow().Term("GDPR/Accept").Named("Accept").OnClick(screen, static s => s.OnAcceptButton()));
        screen.Transparent = true;
        return root;
    }

    public override void OnScreenLoading()
    {
        var pages = SupportConfig.Instance;
        (text["PRIVACY"], text["TERMS"]) = (pages.PrivacyPolicyUrl, pages.TermsAndConditionsUrl);
        text.Object.SetActive(pages.PrivacyPolicyUrl != "" && pages.TermsAndConditionsUrl != "");
    }

    public override void OnScreenLoaded() => SDK.Analytics.LogEvent(AnalyticEvents.GDPRView, payload);

    public void OnAcceptButton()
    {
        closeTaskResult = true;
        SDK.DataRegulations.GDPRConsentStatus = true;
        SDK.Analytics.LogEvent(AnalyticEvents.GDPRConsent, payload);
        Close();
    }
}
