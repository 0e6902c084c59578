namespace Zorvane.Scripts.DebugTools;

/// <summary>Reads the remote config as the next launch would.</summary>
public sealed class DebugRemoteConfig : Corvantis.RemoteConfig
{
    public static string GetConfigValues()
    {
        DebugRemoteConfig config = new();
        config.Init();
        return JSON.Serialize(new SortedDictionary<string, object?>(config.values, StringComparer.Ordinal), pretty: true);
    }
}
