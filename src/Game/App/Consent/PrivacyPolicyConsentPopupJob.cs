using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>Shows the privacy policy in the words that remote configuration names.</summary>
public sealed class PrivacyPolicyConsentPopupJob : BaseDataRegulationsConsentPopupJob
{
    public sealed record DataRegulationsConsentConfig
    {
        /// <summary>"native" for the system's own dialog.</summary>
        [JsonProperty("type")] public string? Type { get; init; }
        [JsonProperty("title_translation_key")] public string? TitleKey { get; init; }
        [JsonProperty("body_translation_key")] public string? BodyKey { get; init; }
        [JsonProperty("button_translation_key")] public string? ButtonKey { get; init; }

        [JsonIgnore] public bool IsNativePopup => Type == "native";

        public override string ToString() => $"TitleKey: {TitleKey}, BodyKey: {BodyKey}, ButtonKey: {ButtonKey}";
    }

    DataRegulationsConsentConfig? popupConfig;

    protected override string ScreenName => ScreenNames.DataCollectionConsent;

    public static IJob CreatePrivacyPolicyConsentPopupJob() => new PrivacyPolicyConsentPopupJob();

    /// <summary>Without words for it nobody is asked, which counts as a no: otherwise each start would fail with the same error.</summary>
    protected override async Task<bool> GetUserConsent()
    {
        popupConfig = SDK.RemoteConfig.GetObject<DataRegulationsConsentConfig>("privacy_policy_popup");
        if (popupConfig is null) return false;
        if (Localization.Translate(popupConfig.TitleKey) == "" || Localization.Translate(popupConfig.BodyKey) == ""
            || popupConfig.ButtonKey is null or "")
        {
            ZorvaneLogger.LogError($"Missing localisation key for {ScreenName}: {popupConfig}", ZorvaneLogger.Context.Config);
            return false;
        }
        return await ZorvaneNavigation.Instance!.ShowPopup<DataRegulationsConsentPopup>(
            new()
            {
                TitleKey = popupConfig.TitleKey, MessageKey = popupConfig.BodyKey, YesButtonTextKey = popupConfig.ButtonKey,
                HasNoButton = false,
                ScreenShownEvent = new()
                {
                    GameType = ZorvaneAnalytics.TryGetLoggingGameMode(), ScreenName = ScreenName, PayloadObject = GetPayloadForAnalytics(),
                },
            },
            forceNativePopup: popupConfig.IsNativePopup);
    }

    protected override void LogScreenInteraction(bool accepted) => ZorvaneAnalytics.Instance.LogScreenInteraction(
        "accept", ScreenName, ZorvaneAnalytics.TryGetLoggingGameMode(), GetPayloadForAnalytics());

    Dictionary<string, object?> GetPayloadForAnalytics() =>
        new() { ["popup_type"] = popupConfig?.Type, ["source"] = ScreenNames.GameScreen };
}
