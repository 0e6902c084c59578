namespace Zorvane.Scripts.Missions;

/// <summary>Enables the test missions, starting with the next launch.</summary>
public interface IDebugMissionsConfigSwitch
{
    PrefsValue<bool> UseDebugConfig { get; }
}
