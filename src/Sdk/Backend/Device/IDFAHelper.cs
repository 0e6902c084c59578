namespace Corvantis;

/// <summary>Provides the device's advertising id. Desktop systems have none, so it is always all zeros.</summary>
public static class IDFAHelper
{
    static IDFAHelper() => Statics.OnReset(static () => ForceRefreshed = null);

    /// <summary>Raised when the player allows tracking while the game is running, because this may change the advertising id.</summary>
    public static event Action? ForceRefreshed;

    public static string Get() => Guid.Empty.ToString();
    public static Task<string> GetAsync() => Task.FromResult(Get());

    public static async Task<string> ForceRefresh()
    {
        var id = await GetAsync();
        ForceRefreshed.SafeInvoke();
        return id;
    }
}
