using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Balance;

/// <summary>Provides the figure sets and recorded losses that make lost levels easier.</summary>
static class LostLevels
{
    /// <summary>The maximum number of tries per level.</summary>
    public const int MaxAttempts = 12;

    /// <summary>The server's figure sets, in the order of their numbers.</summary>
    public static readonly ZorvaneConfig.FiguresSetByLevel[][] FigureSets =
        [.. LevelBank.FigureSets.Select(static set => set.ToObject<ZorvaneConfig.FiguresSetByLevel[]>()!)];

    /// <summary>
    /// The sequences of figure sets by ID, each as a list of set numbers. A level moves along its sequence as the
    /// player keeps losing.
    /// </summary>
    public static readonly Dictionary<string, string[]> Sequences = LevelBank.FigureSettings["dynamic_level_configs"]!
        .Children<JProperty>()
        .ToDictionary(
            static sequence => sequence.Name,
            static sequence => sequence.Value["figure_sets"]!.ToObject<string[]>()!);

    /// <summary>
    /// Returns an ID that stands for any level with this many losses, because the rules look up losses by level ID.
    /// </summary>
    public static string GetLevelId(int lost) => $"lost_{lost}";

    /// <summary>Records the losses for the IDs from <see cref="GetLevelId"/> in the game's statistics.</summary>
    public static void RecordLosses()
    {
        for (var lost = 0; lost < MaxAttempts; lost++)
        {
            for (var i = 0; i < lost; i++) GameLevelStatsManager.Instance.SetGameFinished(GetLevelId(lost));
        }
    }
}
