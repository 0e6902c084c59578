/*
 * Serves settings from a table of its own, which is given an empty set of fetched values. The
 * constructor also installs that table in the SDK, so code that asks the SDK directly and code
 * that asks this object read the same values.
 */
using Corvantis;
using Zorvane.Scripts.Installers;

/// <summary>Answers from the shipped defaults alone, and makes the SDK do so too.</summary>
public sealed class LocalRemoteConfig : IRemoteConfig
{
    readonly Corvantis.RemoteConfig config = new();

    public LocalRemoteConfig()
    {
        config.NewValuesFetched([]);
        // Replaces the table for the whole process; handlers added to an earlier one stay there.
        SDK.RemoteConfig = config;
    }

    public bool GetBool(string key) => config.GetBool(key);
    public T? GetObject<T>(string key) => config.GetObject<T>(key);
    public T[]? GetObjectsArray<T>(string key) => config.GetObjectsArray<T>(key);
    public string? GetString(string key) => config.GetString(key);
    public int GetInt(string key) => config.GetInt(key);
    public int[]? GetIntArray(string key) => config.GetIntArray(key);
    public float GetFloat(string key) => config.GetFloat(key);
    public long GetLong(string key) => config.GetLong(key);
    public event Action? Updated { add => config.Updated += value; remove => config.Updated -= value; }
}
