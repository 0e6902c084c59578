using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class EventUploadTests : ServerTest
{
    static string FilePath => Path.Combine(Folders.Files, "qrv_analytics_binary_queue");

    static void Log(string name) => SDK.Analytics.LogEvent(name);

    /// <summary>The names of the events in each request since the last look.</summary>
    string[][] TakeBatches() =>
        [.. TakeRequests("/events/log").Select(static request => request.Body["events"]!.Select(static e => (string)e["name"]!).ToArray())];

    static string[] Numbered(int from, int to) => [.. Enumerable.Range(from, to - from).Select(static i => $"Event_{i}")];

    /// <summary>Past the first moments, with all sent that the start tells.</summary>
    void Settle()
    {
        Wait(60);
        TakeBatches();
    }

    [Fact]
    public void What_could_not_be_sent_before_the_program_was_killed_goes_first_in_order_and_in_batches()
    {
        Settle();
        Program.Gate.Instead = Faults.Unreachable;
        foreach (var name in Numbered(0, 120)) Log(name);
        Wait(20);
        Assert.Equal([Numbered(0, 50)], TakeBatches());

        Reconnect();
        Program.Gate.Instead = Faults.Only("init", Faults.Status(500));
        Wait(3);
        var requests = TakeRequests("/events/log");
        Assert.All(requests, static request => Assert.Equal(Client.Token(), (string?)request.Body["token"]));
        var events = requests.SelectMany(static request => request.Body["events"]!).Where(static e => (int)e["id"]! > 0).ToList();
        Assert.Equal(3, requests.Count);
        Assert.Equal(Numbered(0, 120), events.Take(120).Select(static e => (string)e["name"]!));
        Assert.Equal(Enumerable.Range((int)events[0]["id"]!, events.Count), events.Select(static e => (int)e["id"]!));

        Reconnect();
        Wait(1);
        Assert.DoesNotContain("Event_119", TakeBatches().SelectMany(static batch => batch));
    }

    [Fact]
    public void Events_of_an_install_that_the_server_does_not_know_wait_for_its_token()
    {
        Restart();
        Program.Gate.Instead = Faults.Unreachable;
        Connect();
        Wait(1);
        Reconnect();
        Assert.Equal("", Client.Token());
        Program.Gate.Instead = null;
        Wait(3);
        Assert.Equal("Session_Start", TakeBatches()[0][0]);
    }

    [Theory]
    [InlineData(5, 2)]
    [InlineData(60, 15)]
    public void Events_of_the_first_moments_are_collected_for_less_time(double after, double delay)
    {
        Wait(after);
        TakeBatches();
        Log("Party");
        Wait(1);
        Log("Cake");
        Wait(delay - 1.3);
        Assert.Empty(TakeBatches());
        Wait(0.6);
        Assert.Equal([["Party", "Cake"]], TakeBatches());
    }

    [Fact]
    public void A_batch_that_the_server_took_is_not_sent_again_whatever_it_says()
    {
        Settle();
        Program.Gate.Instead = Faults.Answer("[]");
        Log("Party");
        Wait(50);
        Assert.Equal([["Party"]], TakeBatches());
    }

    public static TheoryData<Interception> Refusals => [Faults.Status(500), Faults.Status(422), Faults.Status(201), Faults.Nonsense];

    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void A_batch_that_the_server_did_not_take_is_tried_again_after_half_a_minute(Interception refusal)
    {
        Settle();
        Program.Gate.Instead = refusal;
        Log("Party");
        Wait(16);
        Assert.Equal([["Party"]], TakeBatches());
        Log("Cake");
        Program.Gate.Instead = null;
        Wait(28);
        Assert.Empty(TakeBatches());
        Wait(2);
        Assert.Equal([["Party", "Cake"]], TakeBatches());
    }

    [Fact]
    public void A_seen_banner_travels_with_the_next_event()
    {
        Settle();
        Log("Ad_Impression_Banner");
        Wait(60);
        Assert.Empty(TakeBatches());
        Log("Party");
        Wait(16);
        Assert.Equal([["Ad_Impression_Banner", "Party"]], TakeBatches());
    }

    [Fact]
    public void A_damaged_file_is_reported_and_a_new_one_begun()
    {
        Wait(1);
        Restart();
        File.WriteAllBytes(FilePath, File.ReadAllBytes(FilePath)[..30]);
        Connect();
        Wait(5);
        var names = TakeBatches().SelectMany(static batch => batch).ToList();
        Assert.Single(names, "Analytics_LoadQueue_Exception");
        Log("Party");
        Reconnect();
        Wait(1);
        Assert.Contains("Party", TakeBatches()[0]);
    }

    [Fact]
    public void Events_go_on_counting_where_the_last_one_stands_although_the_count_was_not_saved()
    {
        Settle();
        Program.Gate.Instead = Faults.Unreachable;
        Log("Party");
        Restart();
        Prefs.SetInt("QRV_Analytics_EventCounter", 1);
        Program.Gate.Instead = null;
        Connect();
        Wait(5);
        var ids = TakeRequests("/events/log").SelectMany(static request => request.Body["events"]!)
            .Select(static e => (int)e["id"]!).Where(static id => id > 0).ToList();
        Assert.Equal(Enumerable.Range(ids[0], ids.Count), ids);
    }

    /// <summary>A power cut may save one half of an event and not the other.</summary>
    [Fact]
    public void Half_an_event_keeps_no_other_back()
    {
        Settle();
        Restart();
        using (var queue = new BinaryQueue(forceFlush: true, FilePath))
        {
            queue.Initialize();
            foreach (var json in new[] { """{"id":7,"name":"Ca""", """{"id":8,"name":"Party"}""" })
                queue.Add(Stat.Serialize(new() { Json = json }));
        }
        Connect();
        Wait(1);
        Assert.Contains("Party", TakeBatches()[0]);
        Reconnect();
        Wait(1);
        Assert.DoesNotContain("Party", TakeBatches().SelectMany(static batch => batch));
    }

    [Fact]
    public void Without_a_file_events_are_still_sent()
    {
        Settle();
        Restart();
        File.Delete(FilePath);
        Directory.CreateDirectory(FilePath);
        Connect();
        Log("Party");
        DiskQueue.Finish();
        Wait(5);
        var names = TakeBatches().SelectMany(static batch => batch).ToList();
        Assert.Contains("Party", names);
        Assert.Single(names, "Analytics_SaveQueue_Exception");
    }

    [Fact]
    public void What_is_told_while_the_program_closes_is_sent_by_the_next_start()
    {
        Wait(1);
        App.Quitting += static () => Log("Bye");
        Host.Close();
        Restart();
        Connect();
        Wait(1);
        Assert.Contains("Bye", TakeBatches()[0]);
    }

    /// <summary>The log of the server tells the whole story of a game that no server saw.</summary>
    [Fact]
    public void A_game_played_offline_arrives_as_one_round_after_the_program_was_killed()
    {
        Restart();
        Program.Gate.Instead = Faults.Unreachable;
        Program.Start();
        Player.Click("Play");
        Player.Move();
        Host.SetState(focused: false, paused: false);
        Restart();
        Program.Gate.Instead = null;
        Program.Start();
        Host.Run(5);

        var told = from line in Program.Box.ReadJournal() select line["event"];
        var events = told.Where(static e => e is not null && (int)e["id"]! > 0).ToList();
        Assert.Equal(Enumerable.Range(1, events.Count), events.Select(static e => (int)e!["id"]!));
        var names = events.ConvertAll(static e => (string?)e!["name"]);
        var (start, end) = (names.IndexOf("Game_Start"), names.IndexOf("Game_End"));
        Assert.InRange(start, 0, end - 3);
        var rounds = events.Select(static e => (string?)(e!["payload"] as JObject)?["game_round_id"]).ToList();
        Assert.NotNull(rounds[start]);
        Assert.All(rounds[start..(end + 1)], round => Assert.Equal(rounds[start], round));
        Assert.All([.. rounds[..start], .. rounds[(end + 1)..]], Assert.Null);
    }
}
