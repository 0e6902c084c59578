using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers;

/// <summary>The language that the game speaks: picked at the first start, changed by the player, kept for later starts.</summary>
public static class LanguageManager
{
    /// <summary>What remote configuration says about languages.</summary>
    public sealed record LocalizeConfig
    {
        /// <summary>A code, or "system" for the language of the device.</summary>
        [JsonProperty("default_language")] public string DefaultLanguage { get; init; } = Device;
        /// <summary>In the order of the list; "current" and "system" stand for what they name. All languages, unless it is given.</summary>
        [JsonProperty("languages_in_popup")] public IReadOnlyList<string>? LanguagesInPopup { get; init; }
    }

    /// <summary>Names the picture of each language's flag. A language without one is not offered.</summary>
    public const string FlagTerm = "Screen_Popup_Language/Flags";

    const string Device = "system", Current = "current", Fallback = "en";

    static readonly PrefsValue<string> userLanguagePrefs = new("user_lang", "");
    static readonly PrefsValue<bool> needShowLanguageSelectPopup = new("NeedShowLanguageSelectPopup", false);
    static string? language;

    static LanguageManager() => Statics.OnReset(static () => language = null);

    /// <summary>The code of the language that the player has, or that was picked for him.</summary>
    public static string Language
    {
        get
        {
            InitLanguageIfNeed();
            return language!;
        }
    }

    static LocalizeConfig Config => SDK.RemoteConfig.GetObject<LocalizeConfig>("localizations_config") ?? new();

    /// <summary>Goes on with the player's language, else with the default, and has the player asked if that is a guess.</summary>
    public static void InitLanguageIfNeed()
    {
        if (language is not null) return;
        if (IsLanguageSupported(userLanguagePrefs.Value))
        {
            language = Localization.CurrentCode = userLanguagePrefs.Value;
            return;
        }
        if (!IsDeviceLanguageSupported()) needShowLanguageSelectPopup.Value = true;
        SetLanguage(DefaultLanguage(), ScreenNames.AppStart);
    }

    /// <summary>Asks for the language once, if the game does not speak that of the device.</summary>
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

    /// <summary>The one that remote configuration names, if the game speaks it, and else the device's.</summary>
    public static string DefaultLanguage() =>
        Config.DefaultLanguage is var code && IsLanguageSupported(code) ? code : GetDeviceLanguageCode(Fallback);

    public static void SetLanguage(string newLanguage, string sourceScreenName)
    {
        ZorvaneAnalytics.Instance.LogSettingsChange(
            sourceScreenName, "language", newLanguage, new Dictionary<string, object?> { ["original_value"] = language });
        language = Localization.CurrentCode = userLanguagePrefs.Value = newLanguage;
        Prefs.SaveSoon();
    }

    /// <summary>The device's language with its region, or else without, if the game speaks it.</summary>
    [return: NotNullIfNotNull(nameof(fallbackLanguage))]
    public static string? GetDeviceLanguageCode(string? fallbackLanguage)
    {
        var code = LanguageCode.Get().ToLowerInvariant();
        if (IsLanguageSupported(code)) return code;
        var withoutRegion = code.Split('-')[0];
        return IsLanguageSupported(withoutRegion) ? withoutRegion : fallbackLanguage;
    }

    /// <summary>The languages to choose from.</summary>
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

    /// <summary>Shows testers the game in the next language of the list, or the one before, until it is started again.</summary>
    public static void DebugSetLanguage(bool next)
    {
        var languages = GetLanguagesSorted();
        var at = languages.FindIndex(static code => code.Equals(Localization.CurrentCode, StringComparison.OrdinalIgnoreCase));
        if (languages.Count > 0) Localization.CurrentCode = languages[(at + (next ? 1 : languages.Count - 1)) % languages.Count];
    }

    /// <summary>The flag of a language, if the game speaks it.</summary>
    public static Sprite? FindFlag(string code)
    {
        if (Localization.Find(code) is not { } known) return null;
        var missing = Localization.Missing;
        Localization.Missing = MissingTranslation.Empty;
        try
        {
            return Resources.Load<Sprite>(Localization.Translate(FlagTerm, language: known));
        }
        finally
        {
            Localization.Missing = missing;
        }
    }
}
