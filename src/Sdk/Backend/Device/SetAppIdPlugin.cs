namespace Corvantis;

/// <summary>The id that all applications of one maker share on a device. Here this one stands alone, and keeps its own.</summary>
public static class SetAppIdPlugin
{
    const string Key = "QRV_SetAppId";

    public static Task<string?> RequestSetAppId()
    {
        if (!Prefs.Has(Key)) Prefs.SetString(Key, Guid.NewGuid().ToString());
        return Task.FromResult<string?>(Prefs.GetString(Key));
    }
}
