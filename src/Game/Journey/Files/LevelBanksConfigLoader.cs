/*
 * Hands event-wide figure sets down to the levels once the data has loaded. One Complete walks the
 * events and levels, and the other changes a single level's rules in place; levels with another
 * kind of config are left alone.
 */
namespace Zorvane.Scripts.Configs;

/// <summary>Loads events and their levels. Levels without their own figure sets use the event's default sets.</summary>
public class LevelBanksConfigLoader(string fileKey) : ConfigLoadJob<ZorvaneProgressionEvent>(fileKey)
{
    protected override void OnDataLoaded(ZorvaneProgressionEvent? data) => Complete(data?.Events ?? []);

    internal static void Complete(IEnumerable<ProgressionEvent> events)
    {
        foreach (var journey in events)
        {
            foreach (var level in journey.Levels)
            {
                if (level.Config is NewGameLogicProvider rules)
                {
                    Complete(rules, journey.Config.FiguresSetsArray, journey.Config.DynamicLevelConfigs);
                }
            }
        }
    }

    internal static void Complete(
        NewGameLogicProvider rules,
        ZorvaneConfig.FiguresSetByLevel[]? figureSets,
        Dictionary<string, ProgressionEventConfig.DynamicLevelConfig>? dynamicSets)
    {
        // Null and empty both count as having no sets of its own.
        if (rules.FiguresSetsArray is not { Length: > 0 }) rules.FiguresSetsArray = figureSets;
        // A level without an id, or with one that the event does not list, keeps its current
        // value.
        if (rules.DynamicLevelConfig?.Id is { } id && dynamicSets?.TryGetValue(id, out var sets) == true)
        {
            rules.EventDynamicLevelConfig = sets.FigureSets;
        }
    }
}
