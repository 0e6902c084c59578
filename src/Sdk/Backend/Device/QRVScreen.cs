/// <summary>The screen's pixel density.</summary>
public static class QRVScreen
{
    static Dictionary<string, float>? overrides;
    static bool overridesLoaded;

    static QRVScreen() => Statics.OnReset(static () =>
    {
        overrides = null;
        overridesLoaded = false;
    });

    /// <summary>
    /// The screen's dots per inch. Remote config can override the system's value for individual device models.
    /// </summary>
    public static float dpi
    {
        get
        {
            if (!overridesLoaded)
            {
                overridesLoaded = true;
                SDK.RemoteConfig.Updated += LoadOverrides;
                LoadOverrides();
            }

            if (overrides is not null && overrides.TryGetValue(Device.Model, out var dpiOverride)) return dpiOverride;
            return Screen.Dpi;
        }
    }

    static void LoadOverrides() =>
        overrides = SDK.RemoteConfig.GetObject<Dictionary<string, float>>("ios_screen_dpi_overrides");
}
