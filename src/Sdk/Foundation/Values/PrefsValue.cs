/// <summary>
/// A small value in the preferences. It is read anew each time. If it is missing, the default is saved.
/// </summary>
public sealed class PrefsValue<T>(string key, T defaultValue)
{
    public string PrefsKey => key;
    public T DefaultValue => defaultValue;
    public bool HasValue => Prefs.Has(key);

    public T Value
    {
        get
        {
            // The assignment runs the setter, so a plain read can write to the preferences, and an
            // unsupported type throws here.
            if (!HasValue) Value = defaultValue;
            return (T)Read();
        }
        set
        {
            switch (value)
            {
                case bool flag:
                    PrefsEx.SetBool(key, flag);
                    break;
                case int number:
                    Prefs.SetInt(key, number);
                    break;
                case float number:
                    Prefs.SetFloat(key, number);
                    break;
                case DateTime time:
                    PrefsEx.SetDateTime(key, time);
                    break;
                default:
                    // A null string matches none of the type patterns above and lands here, so the
                    // test looks at T instead of the value. Null is stored as "" and read back as
                    // "".
                    if (typeof(T) != typeof(string)) throw NotSupported();
                    Prefs.SetString(key, value as string ?? "");
                    break;
            }
            Prefs.SaveSoon();
        }
    }

    public static implicit operator T(PrefsValue<T> saved) => saved.Value;

    /// <summary>
    /// Returns the value boxed, because C# cannot cast a bool or int directly to T. Unboxing needs
    /// the exact type, so each branch must return T itself. A newly supported type needs a branch
    /// both here and in the setter.
    /// </summary>
    object Read()
    {
        if (typeof(T) == typeof(bool)) return PrefsEx.GetBool(key, false);
        if (typeof(T) == typeof(int)) return Prefs.GetInt(key);
        if (typeof(T) == typeof(float)) return Prefs.GetFloat(key);
        if (typeof(T) == typeof(DateTime)) return PrefsEx.GetDateTime(key, default);
        if (typeof(T) == typeof(string)) return Prefs.GetString(key);
        throw NotSupported();
    }

    static InvalidCastException NotSupported() => new($"The preferences cannot store values of type {typeof(T).Name}");
}
