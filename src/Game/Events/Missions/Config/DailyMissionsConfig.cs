namespace Zorvane.Missions;

/// <summary>An XP level: the translation key of its name, and the total XP at which it starts.</summary>
public sealed record DailyMissionsXpLevelConfig(string LocalizationKey, long TargetXp);

/// <summary>The XP levels and the missions. If either is missing, missions are disabled.</summary>
public sealed record DailyMissionsConfig(
    IReadOnlyList<DailyMissionsXpLevelConfig> LevelsConfig,
    MissionAllocation? MissionAllocation)
{
    public bool IsValid => LevelsConfig.Count > 0 && MissionAllocation?.Missions.Count > 0;
}
