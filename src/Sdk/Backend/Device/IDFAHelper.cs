namespace Corvantis;

/// <summary>The device's advertising id. Desktop systems have none, so it is all zeros.</summary>
public static class IDFAHelper
{
    static IDFAHelper() => Statics.OnReset(static () => ForceRefreshed = null);

    /// <summary>Raised when the player has allowed tracking after the launch, which may change the id.</summary>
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
