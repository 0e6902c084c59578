using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Manages the game's language, which is chosen automatically at the first launch and can then be changed by the
/// player.
/// </summary>
public static class LanguageManager
{
    /// <summary>The language settings in remote config.</summary>
    public sealed record LocalizeConfig
    {
        /// <summary>A language code, or "system" for the device's language.</summary>
        [JsonProperty("default_language")] public string DefaultLanguage { get; init; } = Device;
        /// <summary>
        /// The languages to offer, in display order; null offers all. "current" stands for the current language,
        /// "system" for the device's.
        /// </summary>
        [JsonProperty("languages_in_popup")] public IReadOnlyList<string>? LanguagesInPopup { get; init; }
    }

    /// <summary>
    /// The translation key for the name of a language's flag image. Languages without a flag are treated as
    /// unsupported.
    /// </summary>
    public const string FlagTerm = "Screen_Popup_Language/Flags";

    const string Device = "system";
    const string Current = "current";
    const string Fallback = "en";

    static readonly PrefsValue<string> userLanguagePrefs = new("user_lang", "");
    static readonly PrefsValue<bool> needShowLanguageSelectPopup = new("NeedShowLanguageSelectPopup", false);
    static string? language;

    static LanguageManager() => Statics.OnReset(static () => language = null);

    /// <summary>The code of the current language.</summary>
    public static string Language
    {
        get
        {
            InitLanguageIfNeed();
            return language!;
        }
    }

    static LocalizeConfig Config => SDK.RemoteConfig.GetObject<LocalizeConfig>("localizations_config") ?? new();

    /// <summary>
    /// Applies the saved language if it is supported. Otherwise, applies the default one, and if the device's language
    /// is unsupported, marks that the player should be asked to choose.
    /// </summary>
    public static void InitLanguageIfNeed()
    {
        if (language is not null) return;

        var savedLanguage = userLanguagePrefs.Value;
        if (IsLanguageSupported(savedLanguage))
        {
            Localization.CurrentCode = savedLanguage;
            language = savedLanguage;
            return;
        }

        if (!IsDeviceLanguageSupported()) needShowLanguageSelectPopup.Value = true;
        SetLanguage(DefaultLanguage(), ScreenNames.AppStart);
    }

    /// <summary>
    /// Creates a job that asks the player once to choose a language, if the device's language is unsupported.
    /// </summary>
    public static IJob CreateShowLanguageSelectJob() => ShowPopupJob.CreateJob<LanguageSelectScreen, EmptyIntent>(
        ZorvaneNavigation.Instance!,
        static () =>
        {
            needShowLanguageSelectPopup.Value = false;
            return new();
        },
        static () => needShowLanguageSelectPopup.Value);

    public static bool IsLanguageSupported(string? code) => code is not null && FindFlag(code) is not null;

    public static bool IsDeviceLanguageSupported() => GetDeviceLanguageCode(null) is not null;

    /// <summary>
    /// Returns the language set in remote config if it is supported, otherwise the device's language or English.
    /// </summary>
    public static string DefaultLanguage()
    {
        var code = Config.DefaultLanguage;
        return IsLanguageSupported(code) ? code : GetDeviceLanguageCode(Fallback);
    }

    public static void SetLanguage(string newLanguage, string sourceScreenName)
    {
        var payload = new Dictionary<string, object?> { ["original_value"] = language };
        ZorvaneAnalytics.Instance.LogSettingsChange(sourceScreenName, "language", newLanguage, payload);

        userLanguagePrefs.Value = newLanguage;
        Localization.CurrentCode = newLanguage;
        language = newLanguage;
        Prefs.SaveSoon();
    }

    /// <summary>
    /// Returns the code of the device's language, or the fallback if the language is unsupported. The region is removed
    /// from the code if only the language as a whole is supported.
    /// </summary>
    [return: NotNullIfNotNull(nameof(fallbackLanguage))]
    public static string? GetDeviceLanguageCode(string? fallbackLanguage)
    {
        var code = LanguageCode.Get().ToLowerInvariant();
        if (IsLanguageSupported(code)) return code;

        var withoutRegion = code.Split('-')[0];
        return IsLanguageSupported(withoutRegion) ? withoutRegion : fallbackLanguage;
    }

    /// <summary>Returns the codes of the languages to offer, in display order.</summary>
    public static List<string> GetLanguagesSorted() =>
    [
        .. (Config.LanguagesInPopup ?? Localization.Languages.Select(static known => known.Code))
            .Select(static code => code switch
            {
                Current => Language,
                Device => GetDeviceLanguageCode(Fallback),
                _ => code,
            })
            .Distinct(StringComparer.OrdinalIgnoreCase)
            .Where(IsLanguageSupported),
    ];

    /// <summary>
    /// Switches to the next or previous language for testing. The next launch restores the player's language.
    /// </summary>
    public static void DebugSetLanguage(bool next)
    {
        var languages = GetLanguagesSorted();
        if (languages.Count == 0) return;

        var current = languages.FindIndex(
            static code => code.Equals(Localization.CurrentCode, StringComparison.OrdinalIgnoreCase));
        var steps = next ? 1 : languages.Count - 1;
        Localization.CurrentCode = languages[(current + steps) % languages.Count];
    }

    /// <summary>Returns the flag of a language, or null if the language is unsupported.</summary>
    public static Sprite? FindFlag(string code)
    {
        if (Localization.Find(code) is not { } known) return null;
        return Resources.Load<Sprite>(Localization.Translate(FlagTerm, language: known));
    }
}
