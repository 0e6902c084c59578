namespace Corvantis.TechArt;

public static class LocalizationUtils
{
    /// <summary>Returns the translation of a term, or the fallback if the term is missing or unknown.</summary>
    public static string GetLocalizedText(string? key, string? fallback) =>
        Localization.Translate(key) is { Length: > 0 } text ? text : fallback ?? "";
}
