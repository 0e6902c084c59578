using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Balance;

/// <summary>What levels ask of those who have lost them before.</summary>
static class LostLevels
{
    /// <summary>Nobody tries more often.</summary>
    public const int Patience = 12;

    /// <summary>Those that the server names, in the order of their numbers.</summary>
    public static readonly ZorvaneConfig.FiguresSetByLevel[][] FigureSets =
        [.. LevelBank.FigureSets.Select(static set => set.ToObject<ZorvaneConfig.FiguresSetByLevel[]>()!)];

    /// <summary>The names of the sets that a level goes through, by the name of their row.</summary>
    public static readonly Dictionary<string, string[]> Rows = LevelBank.FigureSettings["dynamic_level_configs"]!.Children<JProperty>()
        .ToDictionary(static row => row.Name, static row => row.Value["figure_sets"]!.ToObject<string[]>()!);

    /// <summary>The name of a level that was lost so often: the rules look that up by it.</summary>
    public static string NameOf(int lost) => $"lost_{lost}";

    /// <summary>Makes the statistics of the game say so.</summary>
    public static void Lose()
    {
        for (var lost = 0; lost < Patience; lost++)
            for (var i = 0; i < lost; i++) GameLevelStatsManager.Instance.SetGameFinished(NameOf(lost));
    }
}
