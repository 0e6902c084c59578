/*
 * Lets game code read typed config values through an interface, with each call forwarded to the
 * config object that the overridable source property returns at that moment.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Read access to the remote config.</summary>
public interface IRemoteConfig
{
    bool GetBool(string key);
    T? GetObject<T>(string key);
    T[]? GetObjectsArray<T>(string key);
    string? GetString(string key);
    int GetInt(string key);
    int[]? GetIntArray(string key);
    float GetFloat(string key);
    long GetLong(string key);
    event Action? Updated;
}

/// <summary>Reads from the SDK's current remote config.</summary>
public class RemoteConfig : IRemoteConfig
{
    /// <summary>
    /// Evaluated on every call, so later reads follow a replaced SDK config; LocalRemoteConfig
    /// overrides it to stay on its own instance.
    /// </summary>
    protected virtual Corvantis.RemoteConfig Config => SDK.RemoteConfig;

    public bool GetBool(string key) => Config.GetBool(key);
    public T? GetObject<T>(string key) => Config.GetObject<T>(key);
    public T[]? GetObjectsArray<T>(string key) => Config.GetObjectsArray<T>(key);
    public string? GetString(string key) => Config.GetString(key);
    /// <summary>
    /// Halves round to even, so 2.5 gives 2 and 3.5 gives 4; missing, unconvertible or overflowing
    /// values give 0.
    /// </summary>
    public int GetInt(string key) => Config.GetInt(key);
    public int[]? GetIntArray(string key) => Config.GetIntArray(key);
    public float GetFloat(string key) => Config.GetFloat(key);
    public long GetLong(string key) => Config.GetLong(key);

    public event Action? Updated
    {
        add => Config.Updated += value;
        remove => Config.Updated -= value;
    }
}
