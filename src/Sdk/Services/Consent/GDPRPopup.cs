using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Corvantis.Popups;

/// <summary>
/// Asks for consent to the use of personal data if the GDPR applies and the player has not answered yet. Derived
/// classes provide the screen.
/// </summary>
public class GDPRPopup : Popup
{
    const string AppliesKey = "QRV_PopupManager_AppliesForGDPR";

    /// <summary>Subscribes to init calls, which determine whether the GDPR applies.</summary>
    public GDPRPopup() => SDK.GameServer.RegisterInitCallHandler(static response =>
    {
        PrefsEx.SetBool(AppliesKey, response.DataRegulations is { GDPR: true });
        Prefs.SaveSoon();
    });

    public override string Name => "GDPR";

    static bool AppliesForGDPR => PrefsEx.GetBool(AppliesKey, false);

    public override bool IncrementAppStartCount() => AppliesForGDPR;

    public override bool ShouldShow(TriggerCondition condition)
    {
        if (!base.ShouldShow(condition)) return false;

        var hasStatus = SDK.DataRegulations.HasGDPRConsentStatus;
        PopupManager.LogMessage($"> AppliesForGDPR: {AppliesForGDPR} HasGDPRConsentStatus: {hasStatus}");
        return AppliesForGDPR && !hasStatus;
    }
}
