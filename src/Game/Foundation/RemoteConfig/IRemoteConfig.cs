/*
 * Gives game code its named settings through an interface, so that the source can be swapped in
 * the container. RemoteConfig keeps no values itself: a call goes to whatever table
 * SDK.RemoteConfig holds at that moment, so a replaced table answers from the next call on.
 */
using Corvantis;

namespace Zorvane.Scripts.Installers;

/// <summary>The table of named values as the game reads it.</summary>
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

/// <summary>Answers from the SDK's table of the moment.</summary>
public sealed class RemoteConfig : IRemoteConfig
{
    public bool GetBool(string key) => SDK.RemoteConfig.GetBool(key);
    public T? GetObject<T>(string key) => SDK.RemoteConfig.GetObject<T>(key);
    public T[]? GetObjectsArray<T>(string key) => SDK.RemoteConfig.GetObjectsArray<T>(key);
    public string? GetString(string key) => SDK.RemoteConfig.GetString(key);
    public int GetInt(string key) => SDK.RemoteConfig.GetInt(key);
    public int[]? GetIntArray(string key) => SDK.RemoteConfig.GetIntArray(key);
    public float GetFloat(string key) => SDK.RemoteConfig.GetFloat(key);
    public long GetLong(string key) => SDK.RemoteConfig.GetLong(key);
    /// <summary>
    /// A handler is attached to the table in place at that moment and does not move along when
    /// SDK.RemoteConfig is set to another.
    /// </summary>
    public event Action? Updated { add => SDK.RemoteConfig.Updated += value; remove => SDK.RemoteConfig.Updated -= value; }
}
