using System.Globalization;

namespace Corvantis.LiveOps;

/// <summary>The player's language as the live-ops service names it: a language and a region, or a language and its script.</summary>
public static class LanguageCode
{
    const string Unknown = "en-US";

    public static string Get() => Of(Device.Culture);

    public static string Of(CultureInfo culture)
    {
        if (culture.Name.Length == 0) return Unknown;
        // Of Chinese the script counts, which the region implies.
        if (culture.TwoLetterISOLanguageName == "zh" && culture.Parent.Name.StartsWith("zh-", StringComparison.Ordinal)) return culture.Parent.Name;
        var parts = culture.Name.Split('-');
        return parts.Length > 2 ? $"{parts[0]}-{parts[1]}" : culture.Name;
    }
}
