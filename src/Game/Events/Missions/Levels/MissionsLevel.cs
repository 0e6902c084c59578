namespace Zorvane.Missions;

/// <summary>A level of experience and the term of its name.</summary>
/// <param name="IsLast">No experience leads further.</param>
public readonly record struct MissionsLevelInfo(int Level, string LocalizationKey, bool IsLast);

/// <summary>Where the player stands.</summary>
/// <param name="CurrentXp">Gained since the level began.</param>
public readonly record struct MissionsLevelDto(MissionsLevelInfo CurrentLevelInfo, long CurrentXp);

/// <summary>Turns experience into levels, which are counted from 1. The player is at 0 with less than the first asks for.</summary>
public sealed class MissionsLevel(IReadOnlyList<DailyMissionsXpLevelConfig> levels)
{
    /// <param name="xp">All that was ever earned.</param>
    public int GetLevel(long xp)
    {
        var level = levels.Count;
        while (level > 0 && levels[level - 1].TargetXp > xp) level--;
        return level;
    }

    public MissionsLevelDto GetData(long xp)
    {
        var level = GetLevel(xp);
        return new(GetLevelInfo(level), Math.Max(0, xp - GetStart(level)));
    }

    /// <summary>What it takes to get to a level from the one before; past the last level as much as to that one.</summary>
    public long GetXpForLevelUpToLevel(int targetLevel) => GetStart(targetLevel) - GetStart(Math.Min(targetLevel, levels.Count) - 1);

    public MissionsLevelInfo GetLevelInfo(int level) =>
        new(level, Find(level)?.LocalizationKey ?? "", IsLast: levels.Count > 0 && level >= levels.Count);

    long GetStart(int level) => Find(level)?.TargetXp ?? 0;

    DailyMissionsXpLevelConfig? Find(int level) => levels.Count == 0 ? null : levels[Math.Clamp(level, 1, levels.Count) - 1];
}
