/*
 * Checks what the server keeps on disk and offers for download: config files whose URLs depend on
 * the content, the journal of logged events and the accounts. The download tests get URLs from an
 * install answer through UrlOf and move the client's clock to see when they change. The journal
 * tests write with Log and read back the ids. The account tests put a directory or a half-written
 * file in the server's way and compare the rewards before and after.
 */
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
        var url = PercentilesUrl();
        // This is the last second of the month, so the URL from 4 March must still be the same.
        client.Now = new(2026, 3, 31, 23, 59, 59, DateTimeKind.Utc);
        Assert.Equal(url, PercentilesUrl());
        var file = client.Get(url);

        client.Now = client.Now.AddSeconds(1);   // the next month has other content
        Assert.NotEqual(url, PercentilesUrl());
        Assert.NotEqual(file, client.Get(PercentilesUrl()));
        // The clock is already in April, but the old URL must still give the status and text of
        // March.
        Assert.Equal(file, client.Get(url));
    }

    /// <summary>
    /// Clients download a file again when its URL changes. Players would lose their progress if this replaced the
    /// missions of the day.
    /// </summary>
    [Fact]
    public void An_update_of_the_game_replaces_files_but_not_the_missions_of_the_day()
    {
        // This id belongs to the compiled server and changes when its code does. Eight digits of
        // it in a URL make clients download the file again after an update.
        var build = typeof(LocalServer).Module.ModuleVersionId.ToString("N")[..8];
        Assert.Contains(build, UrlOf("percentile_config"));
        Assert.DoesNotContain(build, UrlOf("missions"));
        Assert.Equal(HttpStatusCode.OK, client.Get(UrlOf("missions")).Status);
    }

    /// <summary>The times are local, so a journey begins and ends up to 14 hours earlier or 12 hours later.</summary>
    [Theory]
    [InlineData(-14)]
    [InlineData(11)]
    public void Journeys_are_listed_while_they_run_in_any_time_zone(int hoursAfterChange)
    {
        // At -14 hours it is 10:00 UTC on 22 March and already midnight in UTC+14, so the next
        // journey must be listed. At +11 hours it is still 23:00 on 22 March in UTC-12, so the old
        // one must be listed too.
        DateTime change = new(2026, 3, 23, 0, 0, 0, DateTimeKind.Utc);
        client.Now = change.AddHours(hoursAfterChange);
        var journeys = JObject.Parse(client.Get(UrlOf("progression_events")).Text)["events"]!;
        Assert.Contains(journeys, journey => (DateTime)journey["end_time"]! == change);
        Assert.Contains(journeys, journey => (DateTime)journey["start_time"]! == change);
    }

    /// <summary>
    /// Besides unknown names and an unreadable date, one path tries to climb from the files to the
    /// accounts. Its dots are resolved before the request is sent, so the server sees the shortened
    /// path.
    /// </summary>
    [Theory]
    [InlineData("files/2026-03-02/x/percentile_config")]
    [InlineData("files/yesterday/x/percentile_config")]
    [InlineData("files/2024-01-01/x/../../../accounts")]
    [InlineData("files/2024-01-01/x/unknown")]
    [InlineData("")]
    public void Unknown_files_are_not_found(string path) =>
        Assert.Equal(HttpStatusCode.NotFound, client.Get(LocalServer.InProcessAddress + path).Status);

    /// <summary>
    /// Players keep the awards of past seasons, whose pictures are in bundles that no journey uses any more.
    /// </summary>
    [Fact]
    public void A_bundle_that_no_journey_uses_can_still_be_downloaded()
    {
        var manifest = LocalServer.InProcessAddress + "files/2024-01-01/x/more_coins_offer.manifest";
        Assert.Equal(HttpStatusCode.OK, client.Get(manifest).Status);
    }

    [Fact]
    public void A_full_journal_drops_its_oldest_entries()
    {
        client.Install();
        var padding = new string('x', 100_000);
        for (var id = 0; id < 30; id++) Log(id, padding);

        var kept = ReadLoggedIds();
        // Thirty entries of 100,000 characters make about 3 MB, so keeping 10 to 22 of them means
        // that the journal stays between 1 and about 2.2 MB.
        Assert.InRange(kept.Length, 10, 22);
        // The ids must be the newest without a gap: if 20 entries are kept, they are 10 to 29.
        Assert.Equal(Enumerable.Range(30 - kept.Length, kept.Length), kept);
    }

    [Fact]
    public void A_truncated_line_in_the_journal_is_skipped()
    {
        client.Install();
        Log(1);
        // The fragment has no line break at its end. The next entry must not be appended to it, or
        // entry 2 would be lost with it.
        File.AppendAllText(Path.Combine(client.Folder, "journal.jsonl"), """{"at":"2026""");
        Log(2);
        Assert.Equal([1, 2], ReadLoggedIds());
    }

    void Log(int id, string padding = "")
    {
        var entry = new JObject { ["id"] = id, ["padding"] = padding };
        client.Call("events/log", new() { ["events"] = new JArray(entry) });
    }

    int[] ReadLoggedIds() => [.. client.Server.ReadJournal().Select(static line => (int)line["event"]!["id"]!)];

    [Fact]
    public void A_failed_write_leaves_the_account_unchanged()
    {
        client.Install();
        client.Server.Grant("coins", 100);
        var items = client.Call("rewards/unconsumed")["items"]!;
        var account = Assert.Single(Directory.GetFiles(Path.Combine(client.Folder, "accounts")));
        // The server writes an account to this name before it replaces the old file, so a
        // directory there makes the write fail.
        var obstacle = Directory.CreateDirectory(account + ".new");   // in the way of the new file

        var rewardIds = new JArray(items[0]!["user_reward_id"]!);
        var report = client.TryCall("rewards/consume", new() { ["user_reward_ids"] = rewardIds });
        Assert.Equal(HttpStatusCode.InternalServerError, report.Status);
        // The grant meets the same obstacle and must not leave a reward behind either.
        new Commands(client.Server, new(client.Server)).TryRun("grant coins 100");

        obstacle.Delete();
        // The server was not restarted, so this also shows that it does not go on with a state
        // that it failed to save.
        Assert.Equal(items, client.Call("rewards/unconsumed")["items"], JToken.EqualityComparer);
    }

    [Fact]
    public void A_reward_that_cannot_be_saved_for_all_players_is_given_to_none()
    {
        client.Install("first");
        // Kept aside because the second install replaces the client's token.
        var firstToken = client.Token;
        client.Install("second");
        var files = Directory.GetFiles(Path.Combine(client.Folder, "accounts"));
        var secondFile = files.Single(static path => File.ReadAllText(path).Contains("second"));
        Directory.CreateDirectory(secondFile + ".new");   // in the way of the new file

        // The first account could be saved without trouble, so the reward would reach one player
        // if the server did not treat the accounts as a unit.
        new Commands(client.Server, new(client.Server)).TryRun("grant coins 100");

        Assert.Empty(client.Call("rewards/unconsumed", new() { ["token"] = firstToken })["items"]!);
    }

    [Fact]
    public void An_account_survives_an_interrupted_write()
    {
        client.Install();
        client.Server.Grant("coins", 5);
        var account = Directory.GetFiles(Path.Combine(client.Folder, "accounts")).Single();
        // Imitates a server that stopped while it was writing the new file, with the complete old
        // file still in place.
        File.WriteAllText(account + ".new", """{"install_id":""");
        client.Restart();

        Assert.Single(client.Call("rewards/unconsumed")["items"]!);
        // Grant returns the number of accounts it reached, so the leftover file is not counted as
        // a second one, and it does not block the next write.
        Assert.Equal(1, client.Server.Grant("coins", 5));
    }

    string PercentilesUrl() => UrlOf("percentile_config");
    /// <summary>
    /// Installs again at each call, so the answer reflects the current clock. The account stays the
    /// same, but the client gets a new token.
    /// </summary>
    string UrlOf(string config) => (string)client.Install()["configs"]![config]!["url"]!;
}
