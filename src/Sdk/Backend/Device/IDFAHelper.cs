namespace Corvantis;

/// <summary>The advertising id. Desktop systems have none, which is told by zeros.</summary>
public static class IDFAHelper
{
    static IDFAHelper() => Statics.OnReset(static () => ForceRefreshed = null);

    /// <summary>The player has decided anew whether to be followed.</summary>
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
