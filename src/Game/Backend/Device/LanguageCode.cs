namespace Corvantis;

/// <summary>The device's language and region, such as "pt-BR".</summary>
public static class LanguageCode
{
    const string Fallback = "en-US";

    /// <summary>Chinese is told by its script.</summary>
    public static string Get()
    {
        var culture = Device.Culture;
        if (culture.Name == "") return Fallback;
        if (culture.Name.Split('-') is [var language, var script, _, ..]) return $"{language}-{script}";
        return culture.Parent.Name is "zh-Hans" or "zh-Hant" ? culture.Parent.Name : culture.Name;
    }
}
