namespace Zorvane.Scripts.Missions;

/// <summary>Decides at the start whether the missions come from the server or are made up for testers.</summary>
public sealed class MissionsConfigLoaderProvider : IDebugMissionsConfigSwitch
{
    public PrefsValue<bool> UseDebugConfig { get; } = new("MissionsConfigLoaderProvider/useDebugProvider", false);

    public IMissionsConfigLoader GetConfigLoader() => UseDebugConfig ? new DebugMissionsAllocation() : new MissionsConfigLoader();
}
