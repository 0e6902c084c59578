using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Corvantis.Popups;

/// <summary>
/// Asks once for the player's consent where the rules on personal data apply. What is shown is left to those who derive from it.
/// </summary>
public class GDPRPopup : Popup
{
    const string AppliesKey = "QRV_PopupManager_AppliesForGDPR";

    /// <summary>From now on every start-up call says anew whether the rules apply.</summary>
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
        PopupManager.Tell($"> AppliesForGDPR: {AppliesForGDPR} HasGDPRConsentStatus: {hasStatus}");
        return AppliesForGDPR && !hasStatus;
    }
}
