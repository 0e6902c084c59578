using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Engine;

/// <summary>A language that the game supports. Its name is written in the language itself.</summary>
public sealed record Language(string Code, string Name)
{
    /// <summary>The culture used to format numbers and dates in this language.</summary>
    public CultureInfo Culture { get; } = CultureInfo.GetCultureInfo(Code);
}

/// <summary>Whether the translations of a term are texts to display or names of assets and templates.</summary>
public enum TermKind { Text, Asset }

/// <summary>Provides the game's texts in all languages, and manages the current language.</summary>
public static class Localization
{
    const string CodeKey = "CurrentLanguage";
    static readonly Language noLanguage = new("", "");

    static readonly List<(string Key, TermKind Kind)> terms = [];
    static readonly List<Language> languages = [];
    /// <summary>The translations of each term, by language code.</summary>
    static readonly Dictionary<string, Dictionary<string, string>> translations = [];
    static Language? current;

    static Localization() => Statics.OnReset(() =>
    {
        terms.Clear();
        languages.Clear();
        translations.Clear();
        current = null;
        Changed = null;
    });

    /// <summary>All terms, in the order they were loaded.</summary>
    public static IReadOnlyList<(string Key, TermKind Kind)> Terms => terms;
    public static IReadOnlyList<Language> Languages => languages;
    public static Language Current =>
        current ??= Find(Prefs.GetString(CodeKey)) ?? languages.FirstOrDefault() ?? noLanguage;

    /// <summary>
    /// The code of the current language. Setting another supported language saves it in the preferences, refreshes all
    /// active <see cref="Localized"/> components and raises <see cref="Changed"/>.
    /// </summary>
    public static string CurrentCode
    {
        get => Current.Code;
        set
        {
            if (Find(value) is not { } language)
            {
                Log.Warning($"Unknown language '{value}', keeping '{CurrentCode}'");
                return;
            }
            if (language == Current) return;

            current = language;
            Prefs.SetString(CodeKey, language.Code);
            RefreshTexts();
        }
    }

    /// <summary>
    /// Raised when the language has changed or translations have been loaded, after all active <see cref="Localized"/>
    /// components have been refreshed.
    /// </summary>
    public static event Action? Changed;

    /// <summary>Incremented whenever texts need to be translated again.</summary>
    internal static int Version { get; private set; }

    /// <summary>Returns the language with this code, ignoring case, or null.</summary>
    public static Language? Find(string code) =>
        languages.Find(language => language.Code.Equals(code, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Returns the translation of a term, with its placeholders filled in from the parameters. An unknown term returns
    /// an empty string.
    /// </summary>
    /// <param name="language">
    /// The language to use. If it lacks a translation, the result is empty. If null, the current language is used, or
    /// the first language if the current one lacks a translation.
    /// </param>
    public static string Translate(string? term, TextParameters? parameters = null, Language? language = null)
    {
        if (term is null || !translations.TryGetValue(term, out var texts)) return "";

        var text = texts.GetValueOrDefault((language ?? Current).Code, "");
        if (text.Length == 0 && language is null) text = texts.GetValueOrDefault(languages[0].Code, "");
        return parameters is null ? text : parameters.FillIn(text);
    }

    /// <summary>
    /// Loads languages and terms from a JSON file. If a term already exists, its translations are replaced.
    /// </summary>
    public static void Load(Stream json)
    {
        using var reader = new JsonTextReader(new StreamReader(json, Encoding.UTF8));
        while (reader.Read())
        {
            if (reader.TokenType != JsonToken.PropertyName) continue;

            switch (reader.Value)
            {
                case "languages": ReadLanguages(reader); break;
                case "terms": ReadTerms(reader); break;
            }
        }

        current = null;   // the saved language may only be available now
        RefreshTexts();
    }

    static void ReadLanguages(JsonTextReader reader)
    {
        reader.Read();   // the opening bracket
        foreach (var entry in reader.LoadWithoutDates<JArray>())
        {
            var language = new Language((string)entry["code"]!, (string)entry["name"]!);
            if (Find(language.Code) is null) languages.Add(language);
        }
    }

    /// <summary>Reads the terms token by token, because a JSON tree of all texts would need much more memory.</summary>
    static void ReadTerms(JsonTextReader reader)
    {
        reader.Read();   // the opening brace
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var key = (string)reader.Value!;
            var texts = ReadProperties(reader);
            var isAsset = texts.Remove("kind", out var kind) && kind == "asset";

            if (!translations.ContainsKey(key)) terms.Add((key, isAsset ? TermKind.Asset : TermKind.Text));
            translations[key] = texts;
        }
    }

    /// <summary>Reads a term's object: its translations by language code, and possibly its kind.</summary>
    static Dictionary<string, string> ReadProperties(JsonTextReader reader)
    {
        var properties = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        reader.Read();   // the opening brace
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var name = (string)reader.Value!;
            var value = reader.ReadAsString()!;
            properties.Add(name, value);
        }
        return properties;
    }

    /// <summary>Translates all active texts again. Inactive ones follow when they are enabled.</summary>
    static void RefreshTexts()
    {
        Version++;
        foreach (var localized in Scene.FindAll<Localized>())
        {
            if (localized.IsActiveAndEnabled) localized.Refresh();
        }
        Log.GuardEach(Changed);
    }
}
