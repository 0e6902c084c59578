namespace Corvantis.Popups;

/// <summary>
/// Shows the consent-management platform's form, and determines from the result whether the player has consented.
/// </summary>
public static class GoogleCMP
{
    const string Tag = "[QRVSDK][GoogleCMP]";

    static TaskCompletionSource infoUpdated = new();
    static TaskCompletionSource<string> formClosed = new();

    static GoogleCMP() => Statics.OnReset(static () =>
    {
        infoUpdated = new();
        formClosed = new();
        Form = null!;
        TCString = null;
    });

    /// <summary>
    /// The platform's form. Defaults to <see cref="NoConsentForm"/>; a different one must be set before first use.
    /// </summary>
    public static IConsentForm Form
    {
        get
        {
            if (field is null) Form = new NoConsentForm();
            return field!;
        }
        set
        {
            field = value;
            if (value is null) return;
            value.InfoUpdated += OnRequestConsentInfoUpdateFinished;
            value.Closed += OnFormPresentationFinished;
            if (value.IsInfoUpdated) infoUpdated.TrySetResult();
        }
    }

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
            Log.Info($"{Tag} Exception during TCString parsing");
            return 0;
        }
    }

    public static bool ConsentRequired() => Form.IsRequired;

    /// <summary>Shows the form and completes when it has closed.</summary>
    public static async Task ShowPopup()
    {
        var form = Form;
        await infoUpdated.Task;
        formClosed = new();
        form.Show();
        TCString = await formClosed.Task;
    }

    static void OnRequestConsentInfoUpdateFinished()
    {
        Log.Info($"{Tag} OnRequestConsentInfoUpdateFinished");
        infoUpdated.TrySetResult();
    }

    static void OnFormPresentationFinished(string value)
    {
        Log.Info($"{Tag} OnFormPresentationFinished: \"{value}\"");
        formClosed.TrySetResult(value);
    }
}
