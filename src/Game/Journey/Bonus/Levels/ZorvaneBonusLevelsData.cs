namespace Zorvane.Scripts.Managers;

/// <summary>The current bonus levels.</summary>
public sealed class ZorvaneBonusLevelsData(BonusLevelsResponse data)
{
    public BonusLevelsResponse Data => data;
}

public static class ZorvaneBonusLevelsDataExtensions
{
    public static Level<IGameLogicComponentsProvider>? GetLevelInfo(
        this ZorvaneBonusLevelsData levels, int levelNumber) =>
        Array.Find(levels.Data.Levels, level => level.Number == levelNumber);

    /// <summary>
    /// Gets the number of the first level after the given one, or the last number plus one if there is none. Returns
    /// false if there are no levels at all.
    /// </summary>
    public static bool TryGetNextLevelNumber(this ZorvaneBonusLevelsData levels, int after, out int next)
    {
        next = -1;
        if (levels.Data.Levels is not [.., var last]) return false;

        next = after >= last.Number
            ? last.Number + 1
            : levels.Data.Levels.First(level => level.Number > after).Number;
        return true;
    }
}
