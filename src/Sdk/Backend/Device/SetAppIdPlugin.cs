namespace Corvantis;

/// <summary>
/// Provides the id shared by all of a vendor's apps on a device. Desktop systems have none, so the game generates its own.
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
