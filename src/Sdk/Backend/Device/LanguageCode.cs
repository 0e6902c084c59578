using System.Globalization;

namespace Corvantis;

/// <summary>The device's language and region, such as "pt-BR".</summary>
public static class LanguageCode
{
    const string Fallback = "en-US";

    public static string Get() => Of(Device.Culture);

    /// <summary>
    /// Returns the culture's language and region. For languages with several scripts, returns the script instead of the region ("zh-Hant").
    /// </summary>
    public static string Of(CultureInfo culture)
    {
        if (culture.Name == "") return Fallback;
        if (culture.Name.Split('-') is [var language, var script, _, ..]) return $"{language}-{script}";
        return culture.Parent.Name is "zh-Hans" or "zh-Hant" ? culture.Parent.Name : culture.Name;
    }
}
