using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// Provides the table for ranking a player's best scores among those of all players. The distribution of scores is an
/// estimate.
/// </summary>
sealed class StatisticsContent : AreaContent
{
    /// <summary>The median score of a classic game.</summary>
    const double MedianScore = 700;
    /// <summary>How quickly higher scores become rarer.</summary>
    const double Steepness = 2.5;

    static readonly int[] percentiles = [1, 2, 3, 5, 10, 15, 20, 25, 30, 40, 50];

    public override JObject Settings(DateOnly day) => new()
    {
        ["percentile_config"] = new JObject
        {
            ["stats_type_enabled"] = new JObject
            {
                ["today"] = true,
                ["week"] = true,
                ["month"] = true,
                ["year"] = true,
                ["alltime"] = true,
            },
            ["show_in_end_game_popup"] = true,
            ["show_in_widget"] = true,
        },
    };

    /// <summary>Updated monthly, because the best scores of the year rise as the year goes on.</summary>
    public override IEnumerable<ContentFile> Configs => [new("percentile_config", Calendar.MonthOf, MakeTable)];

    static byte[] MakeTable(DateOnly month)
    {
        // How many games an average player plays in each period.
        int[] games = [2, 6, 15, 15 + 5 * (month.Month - 1), 100];
        var table = new StringBuilder("percentile,today,week,month,year,alltime\n");
        foreach (var percentile in percentiles)
        {
            var scores = games.Select(count => BestScore(percentile / 100.0, count));
            table.AppendJoin(',', scores.Prepend(percentile)).Append('\n');
        }
        return Encoding.UTF8.GetBytes(table.ToString());
    }

    /// <summary>
    /// Returns the score that the given share of players reaches or exceeds in the best of the given number of games.
    /// </summary>
    static int BestScore(double share, int games)
    {
        var below = Math.Pow(1 - share, 1.0 / games);
        var score = MedianScore * Math.Pow(below / (1 - below), 1 / Steepness);
        return (int)Math.Round(score / 10) * 10;
    }
}
