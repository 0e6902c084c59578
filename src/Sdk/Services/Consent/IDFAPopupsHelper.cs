namespace Corvantis.Popups;

/// <summary>
/// Asks for permission to track the player across apps, in up to three steps. Each step can be enabled in remote
/// config.
/// </summary>
public static class IDFAPopupsHelper
{
    const string Explainer = "explainer";
    const string PreEmptive = "pre_emptive";
    const string Native = "native";
    const string PromptKey = "Native/TrackingUsageDescription";

    static readonly Dictionary<string, string?> explainerPayload = new() { ["type"] = "att_explainer_popup" };

    public static bool RequestEnabled => IsOn("ios_idfa_request_enabled");
    public static bool ShouldShowExplainerPopup => IsOn("ios_idfa_explainer_popup_enabled");
    /// <summary>Whether accepting the explainer also counts as consent to the use of personal data.</summary>
    public static bool ExplainerAcceptsGDPR => IsOn("ios_idfa_explainer_popup_accepts_gdpr");
    public static bool ShouldShowPreEmptivePopup => IsOn("ios_idfa_fake_native_popup_enabled");
    public static bool ShouldShowNativePopup => IsOn("ios_idfa_native_popup_enabled");

    /// <summary>Shows the enabled steps one after the other, stopping as soon as the player declines one.</summary>
    public static async Task ShowSequence(string source)
    {
        if (ShouldShowExplainerPopup && !await ShowExplainerPopup(source)) return;
        if (ShouldShowPreEmptivePopup && !await ShowPreEmptivePopup(source)) return;
        if (ShouldShowNativePopup) await ShowNativePopup(source);
    }

    /// <summary>Shows a popup that explains the request in the game's own words.</summary>
    public static async Task<bool> ShowExplainerPopup(string source)
    {
        var countsAsConsent = ExplainerAcceptsGDPR;
        if (countsAsConsent) SDK.Analytics.LogEvent(AnalyticEvents.GDPRView, explainerPayload);

        var accepted = await ShowPopup(source, Explainer, Text("title"), Text("body"), Text("button"), noText: null);
        if (accepted && countsAsConsent)
        {
            SDK.DataRegulations.GDPRConsentStatus = true;
            SDK.Analytics.LogEvent(AnalyticEvents.GDPRConsent, explainerPayload);
        }
        return accepted;

        static string Text(string part)
        {
            var remoteKey = $"ios_idfa_explainer_{part}_translation_key";
            return GetLocalizedString($"Native/explainer_{part}_1", remoteKey, useDeviceLanguage: false);
        }
    }

    /// <summary>
    /// Shows a copy of the system's prompt. The real one can only appear once, so it is kept for players who accept the
    /// copy.
    /// </summary>
    public static Task<bool> ShowPreEmptivePopup(string source)
    {
        return ShowPopup(source, PreEmptive, Text("_title"), Text(""), Text("_yes"), Text("_no"));

        static string Text(string part) =>
            GetLocalizedString(PromptKey + part, remoteKey: null, useDeviceLanguage: true);
    }

    /// <summary>Requests permission from the system, which may show its own prompt.</summary>
    public static async Task<bool> ShowNativePopup(string source)
    {
        var answer = new TaskCompletionSource<IDFAPlugin.Status>();
        IDFAPlugin.RequestAuthorization(status => answer.TrySetResult(status));
        LogShown(source, Native);

        var accepted = await answer.Task == IDFAPlugin.Status.Authorized;
        LogAnswered(Native, accepted);
        if (accepted) await IDFAHelper.ForceRefresh();
        return accepted;
    }

    /// <param name="noText">Null if the message can only be accepted.</param>
    public static async Task<bool> ShowPopup(
        string source, string type, string title, string message, string yesText, string? noText)
    {
        LogShown(source, type);
        var accepted = await NativePopups.ShowPopup(title, message, yesText, noText);
        LogAnswered(type, accepted);
        return accepted;
    }

    /// <param name="remoteKey">The remote config key that may specify a different translation key.</param>
    /// <param name="useDeviceLanguage">
    /// Whether to use the system's language instead of the game's, if the game supports it.
    /// </param>
    public static string GetLocalizedString(string defaultKey, string? remoteKey, bool useDeviceLanguage)
    {
        var language = useDeviceLanguage ? DeviceLanguage() : null;
        var remoteTerm = remoteKey is null ? null : SDK.RemoteConfig.GetString(remoteKey);
        foreach (var term in new[] { remoteTerm, defaultKey })
        {
            var text = Localization.Translate(term, language: language);
            if (text != "") return text;
        }
        return Localization.Translate(defaultKey);
    }

    static Language? DeviceLanguage()
    {
        var code = LanguageCode.Get();
        return Localization.Find(code) ?? Localization.Find(code.Split('-')[0]);
    }

    static bool IsOn(string key) => SDK.RemoteConfig.GetBool(key);

    static void LogShown(string source, string type) => SDK.Analytics.LogScreenShown(
        Analytics.ScreenNames.IDFA,
        "type",
        type,
        new Dictionary<string, string?> { ["source"] = source });

    static void LogAnswered(string type, bool accepted) => SDK.Analytics.LogEvent(
        AnalyticEvents.ScreenInteraction,
        "screen_element",
        accepted ? "accept" : "decline",
        gameType: null,
        Analytics.ScreenNames.IDFA,
        new Dictionary<string, string?> { ["type"] = type });
}
