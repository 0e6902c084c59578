namespace Zorvane.Scripts.Missions;

/// <summary>Switches to test missions, starting with the next launch.</summary>
public interface IDebugMissionsConfigSwitch
{
    PrefsValue<bool> UseDebugConfig { get; }
}
