namespace Zorvane.Missions;

/// <summary>An XP level and the translation key of its name.</summary>
public readonly record struct MissionsLevelInfo(int Level, string LocalizationKey, bool IsLast);

/// <summary>The player's level and XP.</summary>
/// <param name="CurrentXp">
/// The XP gained since the start of the level, or 0 if the player does not have the XP for level 1 yet.
/// </param>
public readonly record struct MissionsLevelDto(MissionsLevelInfo CurrentLevelInfo, long CurrentXp);

/// <summary>
/// Converts XP to levels, which are numbered from 1. The player is at level 0 until they have the XP for level 1.
/// </summary>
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
        var xpInLevel = Math.Max(0, xp - GetStartXp(level));
        return new(GetLevelInfo(level), xpInLevel);
    }

    /// <summary>
    /// Returns the XP needed to advance from the previous level to the given one, or 0 for level 1. Levels past the
    /// last one need as much XP as the last one.
    /// </summary>
    public long GetXpForLevelUpToLevel(int targetLevel)
    {
        var level = Math.Min(targetLevel, levels.Count);
        return GetStartXp(level) - GetStartXp(level - 1);
    }

    public MissionsLevelInfo GetLevelInfo(int level)
    {
        var localizationKey = FindNearest(level)?.LocalizationKey ?? "";
        var isLast = levels.Count > 0 && level >= levels.Count;
        return new(level, localizationKey, isLast);
    }

    long GetStartXp(int level) => FindNearest(level)?.TargetXp ?? 0;

    /// <summary>
    /// Returns the level, or the first or last one if the number is out of range. Returns null if there are no levels.
    /// </summary>
    DailyMissionsXpLevelConfig? FindNearest(int level)
    {
        if (levels.Count == 0) return null;
        var number = Math.Clamp(level, 1, levels.Count);
        return levels[number - 1];
    }
}
