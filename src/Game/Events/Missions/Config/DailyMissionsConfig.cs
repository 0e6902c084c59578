namespace Zorvane.Missions;

/// <summary>A level of experience: its name, and the experience with which it begins, counted from the first day on.</summary>
public sealed record DailyMissionsXpLevelConfig(string LocalizationKey, long TargetXp);

/// <summary>All that the server says of missions. There are none while a part is missing.</summary>
public sealed record DailyMissionsConfig(IReadOnlyList<DailyMissionsXpLevelConfig> LevelsConfig, MissionAllocation? MissionAllocation)
{
    public bool IsValid => LevelsConfig.Count > 0 && MissionAllocation?.Missions.Count > 0;
}
