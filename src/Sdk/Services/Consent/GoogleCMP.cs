namespace Corvantis.Popups;

/// <summary>
/// Shows the consent-management platform's form, and determines from the result whether the player has consented.
/// </summary>
public static class GoogleCMP
{
    const string Tag = "[QRVSDK][GoogleCMP]";

    static GoogleCMP() => Statics.OnReset(static () =>
    {
        Form = new NoConsentForm();
        TCString = null;
    });

    public static IConsentForm Form { get; set; } = new NoConsentForm();

    /// <summary>
    /// The consent string from the player's most recent answer; null if the form has not been answered since launch.
    /// </summary>
    public static string? TCString { get; set; }

    public static bool TCStringHasConsent => TCStringPurposesConsentsCount > 0;

    /// <summary>The number of purposes for which the player has consented to the use of personal data.</summary>
    public static int TCStringPurposesConsentsCount
    {
        get
        {
            if (ConsentString.CountPurposeConsents(TCString) is { } count) return count;
            Log.Info($"{Tag} Exception during TCString parsing");   // also if there is no answer yet
            return 0;
        }
    }

    public static bool ConsentRequired() => Form.IsRequired;

    /// <summary>Shows the form as soon as it is ready, and completes when it has closed.</summary>
    public static async Task ShowPopup()
    {
        await Form.Ready;
        Log.Info($"{Tag} OnRequestConsentInfoUpdateFinished");

        TCString = await Form.Show();
        Log.Info($"{Tag} OnFormPresentationFinished: \"{TCString}\"");
    }
}
