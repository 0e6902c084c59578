namespace Zorvane.Scripts.Managers;

/// <summary>The bonus levels that are played now.</summary>
public sealed class ZorvaneBonusLevelsData(BonusLevelsResponse data)
{
    public BonusLevelsResponse Data => data;
}

public static class ZorvaneBonusLevelsDataExtensions
{
    public static Level<IGameLogicComponentsProvider>? GetLevelInfo(this ZorvaneBonusLevelsData levels, int levelNumber) =>
        Array.Find(levels.Data.Levels, level => level.Number == levelNumber);

    /// <summary>The first level beyond a number. After the last one it is one more than there are; without levels there is none.</summary>
    public static bool TryGetNextLevelNumber(this ZorvaneBonusLevelsData levels, int after, out int next)
    {
        next = -1;
        if (levels.Data.Levels is not [.., var last]) return false;
        next = after >= last.Number ? last.Number + 1 : levels.Data.Levels.First(level => level.Number > after).Number;
        return true;
    }
}
