/*
 * Shows the consent form and turns its answer into a yes-or-no consent status. PopupManager calls
 * Show only after ShouldShow has returned true. GoogleCMP.ShowPopup stores the consent string that
 * TCStringHasConsent parses, so Show reads the result only after awaiting it.
 */
using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Corvantis.Popups;

/// <summary>Shows the consent-management platform's form if the platform requires it.</summary>
public sealed class GoogleCMPPopup : Popup
{
    public override string Name => "Google_CMP";

    /// <summary>
    /// While no form is required, the count stays as it is, because ResetAppStartCount is not
    /// overridden.
    /// </summary>
    public override bool IncrementAppStartCount() => base.IncrementAppStartCount() && GoogleCMP.ConsentRequired();

    public override bool ShouldShow(TriggerCondition condition)
    {
        if (!base.ShouldShow(condition)) return false;

        var required = GoogleCMP.ConsentRequired();
        PopupManager.LogMessage($"> ConsentRequired: {required}");
        return required;
    }

    public override async Task Show(string source)
    {
        var payload = new Dictionary<string, string?> { ["type"] = "google_cmp_popup" };
        PopupManager.LogMessage($"GoogleCMPPopup.Show({source})");
        SDK.Analytics.LogEvent(AnalyticEvents.GDPRView, payload);

        await GoogleCMP.ShowPopup();
        // One consented purpose is enough for true; a string that cannot be parsed counts as 0
        // purposes and gives false.
        var consent = GoogleCMP.TCStringHasConsent;
        PopupManager.LogMessage($"GoogleCMPPopup.Show({source}) Consent: {consent}");
        SDK.DataRegulations.GDPRConsentStatus = consent;
        if (consent)
        {
            var consentPayload = new Dictionary<string, string?>(payload) { ["tcstring"] = GoogleCMP.TCString };
            SDK.Analytics.LogEvent(AnalyticEvents.GDPRConsent, consentPayload);
        }
    }
}
