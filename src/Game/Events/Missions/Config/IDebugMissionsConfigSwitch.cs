namespace Zorvane.Scripts.Missions;

/// <summary>
/// The setting that replaces the server's missions with test missions, starting with the next launch.
/// </summary>
public interface IDebugMissionsConfigSwitch
{
    PrefsValue<bool> UseDebugConfig { get; }
}
