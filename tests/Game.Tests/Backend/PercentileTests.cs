/*
 * Looks scores up in a small table of thresholds written to disk, and formats the percentile
 * found.
 */
namespace Zorvane.Game.Tests;

public sealed class PercentileTests : GameTest
{
    [Theory]
    [InlineData(ScoreInfo.ScoreType.AllTime, 5000, "1%")]
    [InlineData(ScoreInfo.ScoreType.AllTime, 3500, "5.25%")]
    [InlineData(ScoreInfo.ScoreType.AllTime, 1999, null)]
    [InlineData(ScoreInfo.ScoreType.Today, 0, null)]   // no line has a score for it
    [InlineData(ScoreInfo.ScoreType.ThisWeek, 900, "10%")]
    public void A_score_stands_in_the_best_percentile_whose_threshold_it_reaches(ScoreInfo.ScoreType type, int score, string? expected)
    {
        var path = Path.Combine(Folders.Files, "table.csv");
        // The rows are unsorted on purpose of the lookup: 3500 reaches 2000 (10%) and 3000 (5.25%)
        // but not 5000, so 5.25% wins. A threshold of 0 or an empty cell matches nothing.
        File.WriteAllText(path, "percentile,today,week,month,year,alltime\n10,0,900,,,2000\n1,0,,,,5000\n5.25,0,,,,3000\n");
        var found = new PercentilesData(new CsvParser(path)).TryGetPercentileForScore(type, score, out var percentile);
        Assert.Equal(expected, found ? PercentileUtilities.FormatPercentile(percentile) : null);
    }
}
