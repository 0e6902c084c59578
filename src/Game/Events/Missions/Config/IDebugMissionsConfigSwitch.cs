namespace Zorvane.Scripts.Missions;

/// <summary>Replaces the server's missions with the test missions, starting with the next launch.</summary>
public interface IDebugMissionsConfigSwitch
{
    PrefsValue<bool> UseDebugConfig { get; }
}
