/*
 * Pairs each mission config with the logic for its type, so that MissionsProvider gets complete
 * missions.
 */
namespace Zorvane.Missions;

/// <summary>Creates missions from their configs.</summary>
public sealed class MissionsFactory(IEnumerable<BaseMissionLogic> logics, MissionsSaveManager saves)
{
    /// <summary>
    /// Each logic needs its own type, because ToDictionary throws on a duplicate key.
    /// </summary>
    readonly Dictionary<string, BaseMissionLogic> logicByType =
        logics.ToDictionary(static logic => logic.SupportedType);

    public Mission Create(MissionConfig config)
    {
        var logic = GetLogicByType(config.MissionType);
        int? targetClassicScore = config.MissionType == MissionTypes.AchieveXClassicScore
            ? AchieveXClassicScoreMissionLogic.GetTargetScore(config)
            : null;
        return new(config, logic, saves, targetClassicScore);
    }

    /// <summary>
    /// Throws KeyNotFoundException for a type that has no logic.
    /// </summary>
    public BaseMissionLogic GetLogicByType(string type) => logicByType[type];
}
