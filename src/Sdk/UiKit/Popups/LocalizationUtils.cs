namespace Corvantis.TechArt;

public static class LocalizationUtils
{
    /// <summary>The translation of a term; the fallback where there is no term, or none that is known.</summary>
    public static string GetLocalizedText(string? key, string? fallback) =>
        Localization.Translate(key) is { Length: > 0 } text ? text : fallback ?? "";
}
