namespace Zorvane.Scripts.Missions;

/// <summary>Stands in for the daily missions: there are none.</summary>
public sealed class MissionsEntryPoint : IMissionsEntryPoint
{
    public bool MissionsEnabled => false;
    public IMissionsManager Manager => throw new NotSupportedException("There are no missions yet");
}
