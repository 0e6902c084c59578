namespace Zorvane.Scripts.Missions;

/// <summary>Lets testers play missions that are made up, from the next start on.</summary>
public interface IDebugMissionsConfigSwitch
{
    PrefsValue<bool> UseDebugConfig { get; }
}
