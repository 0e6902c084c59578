/*
 * Checks the tables that say how many people are playing or retrying a level at a given day and
 * hour. The first test reads a file with SocialConfigCsvParser; the others let a
 * SocialValidationDataProvider download two tables, playing and retrying, from a TestServer or the
 * built-in server. Downloads run in the background, so the tests wait for a visible effect before
 * they assert. Where a table says 40, amounts from 38 to 42 are accepted.
 */
using System.Text;
using Zorvane.Engine.Tests;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class SocialTableTests : GameTest
{
    /// <summary>The number of players in levels 1 and 2 from a certain hour on.</summary>
    const string Table = """
        Day,Time,1,2
        Monday,0,1000,7
        monday,12,2000,
        Tuesday,6,3000,9

        """;

    /// <summary>
    /// Monday at 13 takes the row of hour 12, although its day is in lower case. Tuesday at 5 is
    /// before that day's first row and gives 0, not Monday's last number. Level 2 on Monday at 12
    /// also gives 0: the latest row applies even with an empty cell, and the 7 above it is not
    /// used. Level 3 has no column.
    /// </summary>
    [Theory]
    [InlineData(1, DayOfWeek.Monday, 11, 1000)]
    [InlineData(1, DayOfWeek.Monday, 13, 2000)]
    [InlineData(1, DayOfWeek.Tuesday, 23, 3000)]
    [InlineData(1, DayOfWeek.Tuesday, 5, 0)]
    [InlineData(1, DayOfWeek.Sunday, 12, 0)]
    [InlineData(2, DayOfWeek.Monday, 12, 0)]
    [InlineData(3, DayOfWeek.Monday, 12, 0)]
    public void The_latest_row_of_the_same_day_applies(int level, DayOfWeek day, int hour, int players)
    {
        var path = Path.Combine(Folders.Cache, "table");
        Directory.CreateDirectory(Folders.Cache);
        File.WriteAllText(path, Table);
        Assert.Equal(players, new SocialConfigCsvParser(path).GetPlayersAmountForLevel(level, new(day, hour, 30)));
    }

    [Fact]
    public void Tables_are_cached_for_later_launches_and_invalid_ones_are_ignored()
    {
        using var server = new TestServer(context =>
        {
            // "noon" is no number, which makes the whole table invalid.
            var table = context.Request.RawUrl == "/broken" ? "Day,Time,1\nMonday,noon,1" : EveryDay(40);
            TestServer.Send(context, Encoding.UTF8.GetBytes(table));
        });
        var provider = new SocialValidationDataProvider();

        provider.DownloadData(new($"{server.Url}/playing", $"{server.Url}/broken", 0.5f));
        WaitFor(() => provider.GetPlayersPlayingAmount(1) > 0);
        Assert.InRange(provider.GetPlayersPlayingAmount(1), 38, 42);
        // The playing table can be used already, but the data counts as parsed only with both
        // tables.
        Assert.False(provider.HasParsedData());
        Assert.Equal(0, provider.GetPlayersRetryingAmount(1));

        Restart();
        provider = new();
        provider.TryLoadCachedData();
        Assert.InRange(provider.GetPlayersPlayingAmount(1), 38, 42);
        Assert.Equal(0.5f, provider.ShowInfoRate());
        // Still the two requests of the first download, so the new provider got its table and the
        // rate of 0.5 from the cache.
        Assert.Equal(2, server.RequestCount);
    }

    [Theory]
    [InlineData("Day,Time,1\nMonday,noon,1")]
    [InlineData("<html>Welcome to our network! Please log in.</html>")]
    public void An_invalid_table_is_downloaded_again(string table)
    {
        // The lambda reads the parameter at each request, so assigning it below changes what the
        // server sends.
        using var server = new TestServer(context => TestServer.Send(context, Encoding.UTF8.GetBytes(table)));
        ProgressionEventConfig.SocialValidationConfig config = new($"{server.Url}/table", $"{server.Url}/table", 1);
        var provider = new SocialValidationDataProvider();

        provider.DownloadData(config);
        // HasParsedData is false from the beginning; only the failure shows that the first
        // download has been tried and rejected.
        WaitFor(() => !provider.HasParsedData() && Program.Failures.Any());

        table = EveryDay(40);
        provider.DownloadData(config);
        WaitFor(provider.HasParsedData);
    }

    /// <summary>
    /// The new playing table is not found, cannot be parsed or has no address; the retrying table
    /// is valid each time.
    /// </summary>
    [Theory]
    [InlineData("{0}/missing")]
    [InlineData("{0}/invalid")]
    [InlineData("")]
    public void The_current_table_stays_until_there_is_a_valid_new_one(string newUrl)
    {
        using var server = new TestServer(context =>
        {
            var path = context.Request.RawUrl;
            var table = path == "/invalid" ? "Day,Time,1\nMonday,noon,1" : EveryDay(path == "/new" ? 80 : 40);
            TestServer.Send(context, Encoding.UTF8.GetBytes(table), path == "/missing" ? 404 : 200);
        });
        var provider = new SocialValidationDataProvider();
        provider.DownloadData(new($"{server.Url}/old", $"{server.Url}/old", 1));
        WaitFor(provider.HasParsedData);

        provider.DownloadData(new(string.Format(null, newUrl, server.Url), $"{server.Url}/new", 1));
        // The old table of 40 cannot exceed 42, so a higher amount means that the new retrying
        // table of 80 is in use, while playing stays near 40.
        WaitFor(() => provider.GetPlayersRetryingAmount(1) > 42);
        Assert.InRange(provider.GetPlayersPlayingAmount(1), 38, 42);
    }

    [Fact]
    public void The_built_in_server_reports_players_throughout_the_week()
    {
        Program.Start();
        var files = $"{LocalServer.InProcessAddress}files/2024-01-01/x/";
        var provider = new SocialValidationDataProvider();
        provider.DownloadData(new(files + "social_playing", files + "social_retrying", 1));
        WaitFor(provider.HasParsedData);

        // Steps of 5 hours make 34 samples over the week and, as 5 and 24 share no factor, touch
        // every hour of the day.
        for (var hour = 0; hour < 7 * 24; hour += 5)
        {
            // There must be somebody retrying, but never more than are playing.
            Assert.InRange(provider.GetPlayersRetryingAmount(100), 1, provider.GetPlayersPlayingAmount(100));
            Time.WallOffset += TimeSpan.FromHours(5);
        }
    }

    /// <summary>
    /// A row at hour 0 for each day, such as "Monday,0,40", applies whenever the test happens to
    /// run.
    /// </summary>
    static string EveryDay(int players) =>
        "Day,Time,1\n" + string.Concat(Enum.GetValues<DayOfWeek>().Select(day => $"{day},0,{players}\n"));
}
