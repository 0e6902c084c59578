using System.Globalization;
using Newtonsoft.Json;

/// <summary>Stores types that the preferences do not support directly, and renames keys.</summary>
public static class PrefsEx
{
    public static void SetBool(string key, bool value) => Prefs.SetInt(key, value ? 1 : 0);

    /// <summary>Any stored number other than 1 counts as false.</summary>
    public static bool GetBool(string key, bool defaultValue) => Prefs.GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SetDateTime(string key, DateTime dateTime) =>
        Prefs.SetString(key, Time.ToUtc(dateTime).ToString("O", CultureInfo.InvariantCulture));

    /// <summary>Returns the stored time in UTC, or the default if it is missing or invalid.</summary>
    public static DateTime GetDateTime(string key, DateTime defaultValue)
    {
        var text = Prefs.GetString(key);
        var isValid = DateTime.TryParseExact(
            text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time);
        return isValid ? Time.ToUtc(time) : defaultValue;
    }

    public static void SetDecimal(string key, decimal value) =>
        Prefs.SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static decimal GetDecimal(string key, string defaultValue) =>
        decimal.Parse(Prefs.GetString(key, defaultValue), CultureInfo.InvariantCulture);

    public static void SetObject(string key, object? obj) => Prefs.SetString(key, JsonConvert.SerializeObject(obj));

    /// <summary>
    /// Returns the default if the text cannot be parsed. If the key is missing, returns null for types that can be
    /// null.
    /// </summary>
    public static T? GetObject<T>(string key, T? defaultObj)
    {
        try { return JsonConvert.DeserializeObject<T>(Prefs.GetString(key)); }
        catch (Exception) { return defaultObj; }
    }

    public static void RenameStringKey(string oldKey, string newKey) =>
        Rename(oldKey, newKey, static (from, to) => Prefs.SetString(to, Prefs.GetString(from)));

    public static void RenameIntKey(string oldKey, string newKey) =>
        Rename(oldKey, newKey, static (from, to) => Prefs.SetInt(to, Prefs.GetInt(from)));

    public static void RenameFloatKey(string oldKey, string newKey) =>
        Rename(oldKey, newKey, static (from, to) => Prefs.SetFloat(to, Prefs.GetFloat(from)));

    static void Rename(string oldKey, string newKey, Action<string, string> copy)
    {
        if (Prefs.Has(oldKey) && !Prefs.Has(newKey)) copy(oldKey, newKey);
        Prefs.Delete(oldKey);
    }
}
