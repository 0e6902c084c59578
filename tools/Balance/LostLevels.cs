using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Balance;

/// <summary>Provides the settings that make levels easier for players who have lost them before.</summary>
static class LostLevels
{
    /// <summary>The maximum number of tries per level.</summary>
    public const int MaxAttempts = 12;

    /// <summary>The figure sets of the server, in the order of their numbers.</summary>
    public static readonly ZorvaneConfig.FiguresSetByLevel[][] FigureSets =
        [.. LevelBank.FigureSets.Select(static set => set.ToObject<ZorvaneConfig.FiguresSetByLevel[]>()!)];

    /// <summary>The numbers of the figure sets that a level uses in turn each time it is lost, by the name of their row.</summary>
    public static readonly Dictionary<string, string[]> Rows = LevelBank.FigureSettings["dynamic_level_configs"]!.Children<JProperty>()
        .ToDictionary(static row => row.Name, static row => row.Value["figure_sets"]!.ToObject<string[]>()!);

    /// <summary>Returns a level ID that has been lost this many times, because the rules look up the losses by ID.</summary>
    public static string GetLevelId(int lost) => $"lost_{lost}";

    /// <summary>Records the losses in the game's statistics.</summary>
    public static void RecordLosses()
    {
        for (var lost = 0; lost < MaxAttempts; lost++)
            for (var i = 0; i < lost; i++) GameLevelStatsManager.Instance.SetGameFinished(GetLevelId(lost));
    }
}
