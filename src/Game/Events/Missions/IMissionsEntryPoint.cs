namespace Zorvane.Scripts.Managers.Missions;

/// <summary>The way to the daily missions.</summary>
public interface IMissionsEntryPoint
{
    bool MissionsEnabled { get; }
}

/// <summary>Stands in for the daily missions: there are none.</summary>
public sealed class MissionsEntryPoint : IMissionsEntryPoint
{
    public bool MissionsEnabled => false;
}
