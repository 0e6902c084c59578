/*
 * Builds a response with bonus levels numbered from 1, without asking the server. A counter in the
 * preferences gives each generated set a new ID, even after a restart.
 */
namespace Zorvane.Scripts.DebugTools;

/// <summary>Generates bonus levels for testing.</summary>
public static class DebugLocalBonusLevelsCreator
{
    static readonly PrefsValue<int> lastSetId = new("LocalBonusLevelId", 0);

    public static BonusLevelsResponse GenerateLocalBonusLevels(int levelCount)
    {
        lastSetId.Value++;
        return new()
        {
            Id = lastSetId.Value,
            Config = new() { FiguresSetsArray = ZorvaneConfig.ClassicFigureSet },
            Levels = [.. Enumerable.Range(1, levelCount).Select(DebugLevels.Create)],
        };
    }
}
