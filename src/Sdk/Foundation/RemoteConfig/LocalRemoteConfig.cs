/// <summary>
/// A remote config that contains only the shipped defaults, for tools that run without a server. Creating it also
/// replaces the SDK's remote config and clears the values saved by the last fetch.
/// </summary>
public sealed class LocalRemoteConfig : Zorvane.Scripts.Installers.RemoteConfig
{
    readonly Corvantis.RemoteConfig config = new();

    public LocalRemoteConfig()
    {
        config.NewValuesFetched([]);
        SDK.RemoteConfig = config;
    }

    protected override Corvantis.RemoteConfig Config => config;
}
