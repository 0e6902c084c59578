namespace Zorvane.Scripts.Missions;

/// <summary>Decides at launch whether to use the server's missions or the test missions.</summary>
public sealed class MissionsConfigLoaderProvider : IDebugMissionsConfigSwitch
{
    public PrefsValue<bool> UseDebugConfig { get; } = new("MissionsConfigLoaderProvider/useDebugProvider", false);

    public IMissionsConfigLoader GetConfigLoader() =>
        UseDebugConfig ? new DebugMissionsAllocation() : new MissionsConfigLoader();
}
