namespace Zorvane.Missions;

/// <summary>An XP level and the translation key of its name.</summary>
public readonly record struct MissionsLevelInfo(int Level, string LocalizationKey, bool IsLast);

/// <summary>The player's level and XP.</summary>
/// <param name="CurrentXp">The XP gained since the start of the level, or 0 if the player does not have the XP for level 1 yet.</param>
public readonly record struct MissionsLevelDto(MissionsLevelInfo CurrentLevelInfo, long CurrentXp);

/// <summary>Converts XP to levels, which are numbered from 1. The player is at level 0 until they have the XP for level 1.</summary>
public sealed class MissionsLevel(IReadOnlyList<DailyMissionsXpLevelConfig> levels)
{
    /// <param name="xp">The total XP ever earned.</param>
    public int GetLevel(long xp)
    {
        var level = levels.Count;
        while (level > 0 && levels[level - 1].TargetXp > xp) level--;
        return level;
    }

    public MissionsLevelDto GetData(long xp)
    {
        var level = GetLevel(xp);
        return new(GetLevelInfo(level), Math.Max(0, xp - GetStartXp(level)));
    }

    /// <summary>
    /// Returns the XP needed to advance from the previous level to the given one, or 0 for level 1. Levels past the last one need as much
    /// XP as the last one.
    /// </summary>
    public long GetXpForLevelUpToLevel(int targetLevel) => GetStartXp(targetLevel) - GetStartXp(Math.Min(targetLevel, levels.Count) - 1);

    public MissionsLevelInfo GetLevelInfo(int level) =>
        new(level, Find(level)?.LocalizationKey ?? "", IsLast: levels.Count > 0 && level >= levels.Count);

    long GetStartXp(int level) => Find(level)?.TargetXp ?? 0;

    DailyMissionsXpLevelConfig? Find(int level) => levels.Count == 0 ? null : levels[Math.Clamp(level, 1, levels.Count) - 1];
}
