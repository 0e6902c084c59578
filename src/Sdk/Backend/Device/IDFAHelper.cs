namespace Corvantis;

/// <summary>Provides the device's advertising id, which is always all zeros on desktop systems.</summary>
public static class IDFAHelper
{
    static IDFAHelper() => Statics.OnReset(static () => ForceRefreshed = null);

    /// <summary>Raised after permission to track the player was granted, which may change the advertising id.</summary>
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
