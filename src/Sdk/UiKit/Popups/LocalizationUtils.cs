namespace Corvantis.TechArt;

public static class LocalizationUtils
{
    /// <summary>Returns the translation of a term, or the fallback if there is none.</summary>
    public static string GetLocalizedText(string? key, string? fallback)
    {
        var text = Localization.Translate(key);
        return text.Length > 0 ? text : fallback ?? "";
    }
}
