namespace Zorvane.Missions;

/// <summary>To get such a mission is to be there, so it counts at once.</summary>
public sealed class LoginDailyMissionLogic() : BaseMissionLogic(MissionTypes.LoginDailyKey)
{
    public override void Start() => OnProgressUpdate(new(1));
}
