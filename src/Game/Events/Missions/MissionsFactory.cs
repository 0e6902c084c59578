namespace Zorvane.Missions;

/// <summary>Creates missions from their configs.</summary>
public sealed class MissionsFactory(IEnumerable<BaseMissionLogic> logics, MissionsSaveManager saves)
{
    readonly Dictionary<string, BaseMissionLogic> logicByType = logics.ToDictionary(static logic => logic.SupportedType);

    public Mission Create(MissionConfig config) => new(
        config, GetLogicByType(config.MissionType), saves,
        config.MissionType == MissionTypes.AchieveXClassicScore ? AchieveXClassicScoreMissionLogic.GetTargetScore(config) : null);

    public BaseMissionLogic GetLogicByType(string type) => logicByType[type];
}
