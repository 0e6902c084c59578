namespace Corvantis;

/// <summary>The player's answer on the use of personal data.</summary>
public sealed class DataRegulationsManager
{
    public const string GDPRConsentStatusPrefsKey = "QRV_AdManager_GDPRConsentStatus";

    public event Action<bool>? GDPRConsentStatusChanged;

    /// <summary>The player has answered.</summary>
    public bool HasGDPRConsentStatus => Prefs.Has(GDPRConsentStatusPrefsKey);

    /// <summary>False without an answer.</summary>
    public bool GDPRConsentStatus
    {
        get => PrefsEx.GetBool(GDPRConsentStatusPrefsKey, false);
        set
        {
            PrefsEx.SetBool(GDPRConsentStatusPrefsKey, value);
            Prefs.SaveSoon();
            GDPRConsentStatusChanged.SafeInvoke(value);
        }
    }
}
