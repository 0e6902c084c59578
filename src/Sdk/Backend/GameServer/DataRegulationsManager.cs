namespace Corvantis;

/// <summary>Stores the player's consent to the use of personal data.</summary>
public sealed class DataRegulationsManager
{
    public const string GDPRConsentStatusPrefsKey = "QRV_AdManager_GDPRConsentStatus";

    public event Action<bool>? GDPRConsentStatusChanged;

    /// <summary>Whether <see cref="GDPRConsentStatus"/> has been set.</summary>
    public bool HasGDPRConsentStatus => Prefs.Has(GDPRConsentStatusPrefsKey);

    /// <summary>Whether the player has consented; false by default.</summary>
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
