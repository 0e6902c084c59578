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
    protected virtual Corvantis.RemoteConfig Table => SDK.RemoteConfig;

    public bool GetBool(string key) => Table.GetBool(key);
    public T? GetObject<T>(string key) => Table.GetObject<T>(key);
    public T[]? GetObjectsArray<T>(string key) => Table.GetObjectsArray<T>(key);
    public string? GetString(string key) => Table.GetString(key);
    public int GetInt(string key) => Table.GetInt(key);
    public int[]? GetIntArray(string key) => Table.GetIntArray(key);
    public float GetFloat(string key) => Table.GetFloat(key);
    public long GetLong(string key) => Table.GetLong(key);
    public event Action? Updated { add => Table.Updated += value; remove => Table.Updated -= value; }
}
