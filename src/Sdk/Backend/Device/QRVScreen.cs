/// <summary>How fine the screen is.</summary>
public static class QRVScreen
{
    static Dictionary<string, float>? overrides;
    static bool overridesLoaded;

    static QRVScreen() => Statics.OnReset(static () => (overrides, overridesLoaded) = (null, false));

    /// <summary>Dots per inch: what the settings say of the device's model, or else what the device says.</summary>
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
            return overrides is not null && overrides.TryGetValue(Device.Model, out var known) ? known : Screen.Dpi;
        }
    }

    static void LoadOverrides() => overrides = SDK.RemoteConfig.GetObject<Dictionary<string, float>>("ios_screen_dpi_overrides");
}
