/*
 * Builds a consent popup and records the player's agreement. Build creates the parts and keeps the
 * links paragraph in the text field, which OnScreenLoading later fills with the page addresses.
 * OnScreenLoaded logs the view, and a click on the button runs OnAcceptButton, which stores the
 * consent, logs it and closes the screen.
 */
using static Zorvane.Scripts.Look;

namespace Corvantis.Popups;

/// <summary>Asks the player for consent to the use of personal data, and links to the legal pages.</summary>
public sealed class GDPRScreen : UIScreen<EmptyIntent>
{
    static readonly Dictionary<string, string?> payload = new() { ["type"] = "gdpr_popup" };

    /// <summary>
    /// Assigned by Build through Add(out screen.text); OnScreenLoading relies on it.
    /// </summary>
    public TextParameters text = null!;

    public static SceneObject Build()
    {
        var root = Popup("GDPRScreen").Add(out GDPRScreen screen);
        screen.Transparent = true;

        var title = Title("Your data").Wrapped().Width(700).Term("GDPR/Title");
        var message = Paragraph("We’d like to know how Zorvane is played.").Width(700).Term("GDPR/Message");
        var links = Paragraph("Learn more in the privacy policy.")
            .Width(700)
            .WithLinks()
            .Add(out screen.text)
            .Term("GDPR/Links");
        var acceptButton = MainButton("I agree")
            .Grow()
            .Term("GDPR/Accept")
            .Named("Accept")
            .OnClick(screen, static s => s.OnAcceptButton());

        return root.With(title, message, links, acceptButton);
    }

    public override void OnScreenLoading()
    {
        var pages = SupportConfig.Instance;
        text["PRIVACY"] = pages.PrivacyPolicyUrl;
        text["TERMS"] = pages.TermsAndConditionsUrl;
        // The paragraph refers to both pages, so one empty address is enough to hide it.
        text.Object.SetActive(pages.PrivacyPolicyUrl != "" && pages.TermsAndConditionsUrl != "");
    }

    public override void OnScreenLoaded() => SDK.Analytics.LogEvent(AnalyticEvents.GDPRView, payload);

    public void OnAcceptButton()
    {
        // Set before Close, so that the result is already in place when the screen closes.
        closeTaskResult = true;
        SDK.DataRegulations.GDPRConsentStatus = true;
        SDK.Analytics.LogEvent(AnalyticEvents.GDPRConsent, payload);
        Close();
    }
}
