namespace Zorvane.Missions;

/// <summary>
/// Reports progress as soon as the mission starts, because the player must have opened the app to receive it.
/// </summary>
public sealed class LoginDailyMissionLogic() : BaseMissionLogic(MissionTypes.LoginDailyKey)
{
    public override void Start() => OnProgressUpdate(new(1));
}
