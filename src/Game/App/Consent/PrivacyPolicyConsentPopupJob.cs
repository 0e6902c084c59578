/*
 * Supplies the popup's content and analytics to the consent flow of the base class. Execute there
 * checks CanShow, awaits GetUserConsent, stores the returned answer and then calls
 * LogScreenInteraction. GetUserConsent therefore runs first and fills popupConfig, which the
 * analytics payload reads afterwards.
 */
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>Shows the privacy policy popup, whose texts are set in remote config.</summary>
public sealed class PrivacyPolicyConsentPopupJob : BaseDataRegulationsConsentPopupJob
{
    public sealed record DataRegulationsConsentConfig
    {
        /// <summary>"native" shows the popup above all screens, like a system dialog.</summary>
        [JsonProperty("type")] public string? Type { get; init; }
        [JsonProperty("title_translation_key")] public string? TitleKey { get; init; }
        [JsonProperty("body_translation_key")] public string? BodyKey { get; init; }
        [JsonProperty("button_translation_key")] public string? ButtonKey { get; init; }

        /// <summary>
        /// Computed from Type, so it is kept out of the JSON. A missing type counts as not native.
        /// </summary>
        [JsonIgnore] public bool IsNativePopup => Type == "native";

        /// <summary>
        /// Gives the error log in GetUserConsent just the three keys to look up.
        /// </summary>
        public override string ToString() => $"TitleKey: {TitleKey}, BodyKey: {BodyKey}, ButtonKey: {ButtonKey}";
    }

    /// <summary>
    /// Stays null until GetUserConsent has read remote config, and also afterwards if there is no
    /// usable entry.
    /// </summary>
    DataRegulationsConsentConfig? popupConfig;

    protected override string ScreenName => ScreenNames.DataCollectionConsent;

    public static IJob CreatePrivacyPolicyConsentPopupJob() => new PrivacyPolicyConsentPopupJob();

    /// <summary>
    /// Returns false without asking if the popup's texts are missing. This is saved as a refusal, so the player is not
    /// asked later either.
    /// </summary>
    protected override async Task<bool> GetUserConsent()
    {
        popupConfig = SDK.RemoteConfig.GetObject<DataRegulationsConsentConfig>("privacy_policy_popup");
        if (popupConfig is null) return false;

        // Title and body are judged by their translated text, the button by the presence of its
        // key.
        var hasAllTexts = Localization.Translate(popupConfig.TitleKey) != ""
            && Localization.Translate(popupConfig.BodyKey) != ""
            && !string.IsNullOrEmpty(popupConfig.ButtonKey);
        if (!hasAllTexts)
        {
            ZorvaneLogger.LogError(
                $"Missing localisation key for {ScreenName}: {popupConfig}", ZorvaneLogger.Context.Config);
            return false;
        }

        var intent = new SimplePopupIntent
        {
            TitleKey = popupConfig.TitleKey,
            MessageKey = popupConfig.BodyKey,
            YesButtonTextKey = popupConfig.ButtonKey,
            HasNoButton = false,
            ScreenShownEvent = new()
            {
                GameType = ZorvaneAnalytics.TryGetLoggingGameMode(),
                ScreenName = ScreenName,
                PayloadObject = GetPayloadForAnalytics(),
            },
        };
        // Completes once the popup yields an answer, which Execute then saves as the consent
        // status.
        return await ZorvaneNavigation.Instance!.ShowPopup<DataRegulationsConsentPopup>(
            intent, forceNativePopup: popupConfig.IsNativePopup);
    }

    protected override void LogScreenInteraction(bool accepted) => ZorvaneAnalytics.Instance.LogScreenInteraction(
        "accept", ScreenName, ZorvaneAnalytics.TryGetLoggingGameMode(), GetPayloadForAnalytics());

    /// <summary>
    /// Used both for the shown event and for the interaction logged after the answer. Execute logs
    /// even when the config was null, hence the null-conditional access; popup_type is then null.
    /// </summary>
    Dictionary<string, object?> GetPayloadForAnalytics() =>
        new() { ["popup_type"] = popupConfig?.Type, ["source"] = ScreenNames.GameScreen };
}
