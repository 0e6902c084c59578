namespace Zorvane.Scripts.DebugTools;

/// <summary>Tells the remote settings as the next start will find them.</summary>
public sealed class DebugRemoteConfig : Corvantis.RemoteConfig
{
    public static string GetConfigValues()
    {
        DebugRemoteConfig config = new();
        config.Init();
        return JSON.Serialize(new SortedDictionary<string, object?>(config.values, StringComparer.Ordinal), pretty: true);
    }
}
