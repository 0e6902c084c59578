/*
 * Checks how score percentiles are found, from downloading the table to looking up a threshold.
 * Most tests launch the game through PercentileOf and replace the response to the table's request
 * with an interceptor. They cover a table that is kept for offline use, one whose file is lost and
 * one that cannot be read. The last test skips the game and parses a table from a local file.
 */
using System.Globalization;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class PercentileTests : GameTest
{
    /// <summary>
    /// Launches the program and gives it three seconds to load the table. Returns null if no
    /// percentile is known for the score.
    /// </summary>
    float? PercentileOf(int score)
    {
        Program.Start();
        Host.Run(3);

        var percentiles = ZorvaneApplication.Instance!.PercentilesManager;
        var isKnown = percentiles.TryGetPercentileForScore(ScoreInfo.ScoreType.AllTime, score, out var percentile);
        return isKnown ? percentile : null;
    }

    [Fact]
    public void The_downloaded_table_remains_available_offline()
    {
        var good = PercentileOf(10_000);
        Assert.InRange(good!.Value, 1, 50);
        Assert.True(ZorvaneApplication.Instance!.PercentilesManager.IsPercentileVisible(ScoreInfo.ScoreType.AllTime));

        Restart();
        Program.Proxy.Interceptor = Faults.Unreachable;
        Assert.Equal(good, PercentileOf(10_000));
    }

    [Fact]
    public void The_table_stays_in_use_if_its_file_is_lost_and_cannot_be_downloaded_again()
    {
        PercentileOf(10_000);
        // Removes the saved copy, and the interceptor blocks a new download, so only the table in
        // memory is left.
        File.Delete(new CsvConfigLoadJob("percentile_config").GetFilePath()!);
        Program.Proxy.Interceptor = Faults.ForPath("percentile_config", Faults.Unreachable);

        // Pausing and resuming lets the game react to the time that has passed, without a restart
        // that would clear its memory.
        Host.SetState(focused: false, paused: true);
        Host.Clock.Advance(200);   // long enough for another init call
        Host.SetState(focused: true, paused: false);
        Host.Run(3);
        var percentiles = ZorvaneApplication.Instance!.PercentilesManager;
        Assert.True(percentiles.TryGetPercentileForScore(ScoreInfo.ScoreType.AllTime, 10_000, out _));
    }

    /// <summary>
    /// The cases are a value that is not a number, missing columns, a repeated column and a login
    /// page in place of the table.
    /// </summary>
    [Theory]
    [InlineData("percentile,today,week,month,year,alltime\n1,2,3,4,5,many")]
    [InlineData("percentile,alltime\n1,2")]
    [InlineData("percentile,percentile\n1,2")]
    [InlineData("<html>Welcome to our network! Please log in.</html>")]
    public void An_unreadable_table_only_disables_percentiles_until_the_next_launch(string table)
    {
        var respondWithTable = Faults.RespondWith(table);
        Program.Proxy.Interceptor = (request, cancel) =>
            request.RequestUri!.AbsolutePath.Contains("percentile_config", StringComparison.Ordinal)
                ? respondWithTable(request, cancel)
                : Task.FromResult<HttpResponseMessage?>(null);
        Assert.Null(PercentileOf(10_000));
        // The game must still reach its home screen without the table.
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);

        Program.Proxy.Interceptor = null;
        Restart();
        Assert.NotNull(PercentileOf(10_000));
    }

    [Theory]
    [InlineData(ScoreInfo.ScoreType.AllTime, 5000, "1%")]
    [InlineData(ScoreInfo.ScoreType.AllTime, 3500, "5.25%")]
    [InlineData(ScoreInfo.ScoreType.AllTime, 1999, null)]
    [InlineData(ScoreInfo.ScoreType.Today, 0, null)]   // a threshold of 0 means that there is none
    [InlineData(ScoreInfo.ScoreType.ThisWeek, 900, "10%")]
    public void A_score_gets_the_best_percentile_whose_threshold_it_reaches(
        ScoreInfo.ScoreType type, int score, string? expected)
    {
        // The rows are not sorted, some cells are empty and a blank line ends the table. A score
        // of 3500 reaches 2000 and 3000 but not 5000, so 5.25 is the best match. A score equal to
        // the threshold, such as 900, is enough.
        const string table = """
            percentile,today,week,month,year,alltime
            10,0,900,,,2000
            1,0,,,,5000
            5.25,0,,,,3000

            """;
        // Under this culture "5.25" would be read as 525 and formatted with a comma, unless the
        // code ignores the current culture.
        CultureInfo.CurrentCulture = new("de-DE");   // uses a decimal comma
        var path = Path.Combine(Folders.Files, "table.csv");
        File.WriteAllText(path, table);

        var found = new PercentilesData(new CsvParser(path)).TryGetPercentileForScore(type, score, out var percentile);
        Assert.Equal(expected, found ? PercentileUtilities.FormatPercentile(percentile) : null);
    }
}
