namespace Zorvane.Scripts.DebugTools;

/// <summary>Reads the remote config as the next launch would.</summary>
public sealed class DebugRemoteConfig : Corvantis.RemoteConfig
{
    public static string GetConfigValues()
    {
        var config = new DebugRemoteConfig();
        config.Init();
        var sorted = new SortedDictionary<string, object?>(config.values, StringComparer.Ordinal);
        return JSON.Serialize(sorted, pretty: true);
    }
}
