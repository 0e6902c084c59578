/// <summary>Answers from the shipped defaults alone, and makes the SDK do so too.</summary>
public sealed class LocalRemoteConfig : Zorvane.Scripts.Installers.RemoteConfig
{
    readonly Corvantis.RemoteConfig config = new();

    public LocalRemoteConfig()
    {
        config.NewValuesFetched([]);
        SDK.RemoteConfig = config;
    }

    protected override Corvantis.RemoteConfig Table => config;
}
