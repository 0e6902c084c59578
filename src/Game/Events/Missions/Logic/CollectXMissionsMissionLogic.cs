namespace Zorvane.Missions;

/// <summary>The daily goal, which counts the other missions as they are completed.</summary>
public sealed class CollectXMissionsMissionLogic(SignalBus signals)
    : MissionLogic<MissionCompletedSignal>(MissionTypes.CollectXMissionsKey, signals)
{
    protected override int GetProgressIncrement(MissionCompletedSignal mission) =>
        mission.MissionType == SupportedType ? 0 : 1;
}
