using Zorvane.Engine;

namespace Corvantis.TechArt;

public static class LocalizationUtils
{
    /// <summary>The translation of a term; the fallback where there is no term.</summary>
    public static string GetLocalizedText(string? key, string? fallback) => string.IsNullOrEmpty(key) ? fallback ?? "" : Localization.Translate(key);
}
