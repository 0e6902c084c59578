namespace Corvantis.Popups;

/// <summary>Asks in up to three steps whether the player may be followed across applications. The settings switch each step on.</summary>
public static class IDFAPopupsHelper
{
    const string Explainer = "explainer", PreEmptive = "pre_emptive", Native = "native", Terms = "Native/TrackingUsageDescription";

    static readonly Dictionary<string, string?> explainerPayload = new() { ["type"] = "att_explainer_popup" };

    public static bool RequestEnabled => IsOn("ios_idfa_request_enabled");
    public static bool ShouldShowExplainerPopup => IsOn("ios_idfa_explainer_popup_enabled");
    /// <summary>Who accepts the explainer also consents to the use of personal data.</summary>
    public static bool ExplainerAcceptsGDPR => IsOn("ios_idfa_explainer_popup_accepts_gdpr");
    public static bool ShouldShowPreEmptivePopup => IsOn("ios_idfa_fake_native_popup_enabled");
    public static bool ShouldShowNativePopup => IsOn("ios_idfa_native_popup_enabled");

    /// <summary>Shows the steps until the player declines one.</summary>
    public static async Task ShowSequence(string source)
    {
        if (ShouldShowExplainerPopup && !await ShowExplainerPopup(source)) return;
        if (ShouldShowPreEmptivePopup && !await ShowPreEmptivePopup(source)) return;
        if (ShouldShowNativePopup) await ShowNativePopup(source);
    }

    /// <summary>Tells in the game's own words what will be asked.</summary>
    public static async Task<bool> ShowExplainerPopup(string source)
    {
        var isConsent = ExplainerAcceptsGDPR;
        if (isConsent) SDK.Analytics.LogEvent(AnalyticEvents.GDPRView, explainerPayload);
        var accepted = await ShowPopup(source, Explainer, Text("title"), Text("body"), Text("button"), noText: null);
        if (!accepted || !isConsent) return accepted;
        SDK.DataRegulations.GDPRConsentStatus = true;
        SDK.Analytics.LogEvent(AnalyticEvents.GDPRConsent, explainerPayload);
        return true;

        static string Text(string part) =>
            GetLocalizedString($"Native/explainer_{part}_1", $"ios_idfa_explainer_{part}_translation_key", useDeviceLanguage: false);
    }

    /// <summary>Asks in the words of the system, which itself asks only once.</summary>
    public static Task<bool> ShowPreEmptivePopup(string source)
    {
        return ShowPopup(source, PreEmptive, Text("_title"), Text(""), Text("_yes"), Text("_no"));

        static string Text(string part) => GetLocalizedString(Terms + part, remoteKey: null, useDeviceLanguage: true);
    }

    /// <summary>Lets the system ask.</summary>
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

    /// <param name="noText">Null for a message that can only be accepted.</param>
    public static async Task<bool> ShowPopup(string source, string type, string title, string message, string yesText, string? noText)
    {
        LogShown(source, type);
        var accepted = await NativePopups.ShowPopup(title, message, yesText, noText);
        LogAnswered(type, accepted);
        return accepted;
    }

    /// <param name="remoteKey">The setting that may name another term.</param>
    /// <param name="useDeviceLanguage">Speaks the language of the system, if the game knows it.</param>
    public static string GetLocalizedString(string defaultKey, string? remoteKey, bool useDeviceLanguage)
    {
        var language = useDeviceLanguage ? DeviceLanguage() : null;
        var remoteTerm = remoteKey is null ? null : SDK.RemoteConfig.GetString(remoteKey);
        foreach (var term in new[] { remoteTerm, defaultKey })
            if (Localization.Translate(term, language: language) is not "" and var text) return text;
        return Localization.Translate(defaultKey);
    }

    static Language? DeviceLanguage()
    {
        var code = LanguageCode.Get();
        return Localization.Find(code) ?? Localization.Find(code.Split('-')[0]);
    }

    static bool IsOn(string key) => SDK.RemoteConfig.GetBool(key);

    static void LogShown(string source, string type) => SDK.Analytics.LogScreenShown(
        Analytics.ScreenNames.IDFA, "type", type, new Dictionary<string, string?> { ["source"] = source });

    static void LogAnswered(string type, bool accepted) => SDK.Analytics.LogEvent(
        AnalyticEvents.ScreenInteraction, "screen_element", accepted ? "accept" : "decline", gameType: null, Analytics.ScreenNames.IDFA,
        new Dictionary<string, string?> { ["type"] = type });
}
