using System.Globalization;

namespace Corvantis;

/// <summary>The device's language code, such as "pt-BR" or "zh-Hant".</summary>
public static class LanguageCode
{
    const string Fallback = "en-US";

    public static string Get() => Of(Device.Culture);

    /// <summary>
    /// Returns the culture's language code, such as "de", "pt-BR" or "zh-Hant". Codes with a script have no region.
    /// </summary>
    public static string Of(CultureInfo culture)
    {
        if (culture.Name == "") return Fallback;
        if (culture.Name.Split('-') is [var language, var script, _, ..]) return $"{language}-{script}";

        var parent = culture.Parent.Name;
        return parent is "zh-Hans" or "zh-Hant" ? parent : culture.Name;
    }
}
