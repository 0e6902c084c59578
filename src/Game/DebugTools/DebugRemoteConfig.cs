namespace Zorvane.Scripts.DebugTools;

/// <summary>The remote config as the next launch of the game will read it.</summary>
public sealed class DebugRemoteConfig : Corvantis.RemoteConfig
{
    public static string GetConfigValues()
    {
        DebugRemoteConfig config = new();
        config.Init();
        return JSON.Serialize(new SortedDictionary<string, object?>(config.values, StringComparer.Ordinal), pretty: true);
    }
}
