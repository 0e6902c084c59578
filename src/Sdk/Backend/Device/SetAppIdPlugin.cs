namespace Corvantis;

/// <summary>
/// Provides the id shared by all of a vendor's apps on a device. On desktop systems, the game generates its own id
/// instead.
/// </summary>
public static class SetAppIdPlugin
{
    const string Key = "QRV_SetAppId";

    public static Task<string?> RequestSetAppId()
    {
        if (!Prefs.Has(Key)) Prefs.SetString(Key, Guid.NewGuid().ToString());
        return Task.FromResult<string?>(Prefs.GetString(Key));
    }
}
