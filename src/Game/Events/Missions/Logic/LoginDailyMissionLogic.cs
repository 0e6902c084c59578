namespace Zorvane.Missions;

/// <summary>Counts as soon as the mission starts, because a player who receives it has opened the game.</summary>
public sealed class LoginDailyMissionLogic() : BaseMissionLogic(MissionTypes.LoginDailyKey)
{
    public override void Start() => OnProgressUpdate(new(1));
}
