namespace Corvantis.TechArt;

public static class LocalizationUtils
{
    /// <summary>Returns the translation of a term, or the fallback if there is none.</summary>
    public static string GetLocalizedText(string? key, string? fallback)
    {
        var text = Localization.Translate(key);
        return text.Length > 0 ? text : fallback ?? "";
    }

    /// <summary>Formats a percentage for the current language: "2.5%" in English, "2,5 %" in German.</summary>
    public static string FormatPercent(float percent)
    {
        var pattern = GetLocalizedText("Common/Percent", "{0:0.##}%");
        return string.Format(Localization.Current.Culture, pattern, percent);
    }
}
