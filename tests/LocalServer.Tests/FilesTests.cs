using System.Net;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server.Tests;

public sealed class FilesTests : IDisposable
{
    readonly Client client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void File_URLs_change_only_with_the_content_and_old_URLs_keep_working()
    {
        var march = PercentilesUrl();
        client.Now = new(2026, 3, 31, 23, 59, 59, DateTimeKind.Utc);
        Assert.Equal(march, PercentilesUrl());

        var old = client.Get(march);
        client.Now = client.Now.AddSeconds(1);

        Assert.NotEqual(march, PercentilesUrl());
        Assert.NotEqual(old, client.Get(PercentilesUrl()));
        Assert.Equal(old, client.Get(march));
    }

    /// <summary>
    /// Clients download a file again when its URL changes. Players would lose their progress if this replaced the
    /// missions of the day.
    /// </summary>
    [Fact]
    public void An_update_of_the_game_replaces_files_but_not_the_missions_of_the_day()
    {
        var build = typeof(LocalServer).Module.ModuleVersionId.ToString("N")[..8];
        Assert.Contains(build, UrlOf("percentile_config"));
        Assert.DoesNotContain(build, UrlOf("missions"));
        Assert.Equal(HttpStatusCode.OK, client.Get(UrlOf("missions")).Status);
    }

    /// <summary>The times are local, so a journey begins and ends up to 14 hours earlier or 12 hours later.</summary>
    [Theory]
    [InlineData(-14)]
    [InlineData(11)]
    public void Journeys_are_listed_while_they_run_in_any_time_zone(int hours)
    {
        DateTime change = new(2026, 3, 23, 0, 0, 0, DateTimeKind.Utc);
        client.Now = change.AddHours(hours);
        var journeys = JObject.Parse(client.Get(UrlOf("progression_events")).Text)["events"]!;
        Assert.Contains(journeys, journey => (DateTime)journey["end_time"]! == change);
        Assert.Contains(journeys, journey => (DateTime)journey["start_time"]! == change);
    }

    [Theory]
    [InlineData("files/2026-03-02/x/percentile_config")]
    [InlineData("files/yesterday/x/percentile_config")]
    [InlineData("files/2024-01-01/x/../../../accounts")]
    [InlineData("files/2024-01-01/x/unknown")]
    [InlineData("")]
    public void Unknown_files_are_not_found(string path) =>
        Assert.Equal(HttpStatusCode.NotFound, client.Get(LocalServer.InProcessAddress + path).Status);

    [Fact]
    public void A_full_journal_drops_its_oldest_entries_and_skips_truncated_lines()
    {
        client.Install();
        var path = Path.Combine(client.Folder, "journal.jsonl");
        var padding = new string('x', 100_000);
        for (var i = 0; i < 30; i++)
        {
            Log(i);
            if (i == 28) File.AppendAllText(path, """{"at":"2026""");
        }

        var kept = client.Server.ReadJournal().Select(static line => (int)line["event"]!["id"]!).ToArray();
        Assert.Equal(Enumerable.Range(30 - kept.Length, kept.Length), kept);
        Assert.InRange(kept.Length, 10, 22);

        void Log(int id)
        {
            var entry = new JObject { ["id"] = id, ["padding"] = padding };
            client.Call("events/log", new() { ["events"] = new JArray(entry) });
        }
    }

    [Fact]
    public void A_failed_write_leaves_the_account_unchanged()
    {
        client.Install();
        client.Server.Grant("coins", 100);
        var items = client.Call("rewards/unconsumed")["items"]!;
        var account = Assert.Single(Directory.GetFiles(Path.Combine(client.Folder, "accounts")));
        var obstacle = Directory.CreateDirectory(account + ".new");

        var rewardIds = new JArray(items[0]!["user_reward_id"]!);
        var report = client.TryCall("rewards/consume", new() { ["user_reward_ids"] = rewardIds });
        Assert.Equal(HttpStatusCode.InternalServerError, report.Status);
        new Commands(client.Server, new(client.Server)).TryRun("grant coins 100");

        obstacle.Delete();
        Assert.Equal(items, client.Call("rewards/unconsumed")["items"], JToken.EqualityComparer);
    }

    [Fact]
    public void An_account_survives_an_interrupted_write()
    {
        client.Install();
        client.Server.Grant("coins", 5);
        var account = Directory.GetFiles(Path.Combine(client.Folder, "accounts")).Single();
        File.WriteAllText(account + ".new", """{"install_id":""");
        client.Restart();

        Assert.Single(client.Call("rewards/unconsumed")["items"]!);
        Assert.Equal(1, client.Server.Grant("coins", 5));
    }

    string PercentilesUrl() => UrlOf("percentile_config");
    string UrlOf(string config) => (string)client.Install()["configs"]![config]!["url"]!;
}
