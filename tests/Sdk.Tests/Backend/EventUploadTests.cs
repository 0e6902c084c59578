/*
 * Checks that analytics events reach the server in order and without loss across kills, refusals
 * and damaged files. Log() puts events into the client's queue, which is also kept in the file at
 * FilePath, Wait() lets the time pass in which uploads happen, and TakeBatches() or TakeIds() read
 * what was sent. Both take the requests away, so a later call sees only newer uploads, including
 * those that the interceptor made fail. Most timings follow from three delays: 2 seconds after
 * launch, 15 seconds later on, and 30 seconds before a retry. Tests that change the file or
 * preferences do so between Restart() and Connect().
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class EventUploadTests : ServerTest
{
    /// <summary>
    /// The most events expected in one upload. Expected lists are cut by it, so it must match the
    /// limit of the client.
    /// </summary>
    const int BatchSize = 50;

    static string FilePath => Path.Combine(Folders.Files, "qrv_analytics_binary_queue");

    static void Log(string name) => SDK.Analytics.LogEvent(name);

    /// <summary>Returns the event names of each upload since the last call.</summary>
    string[][] TakeBatches() => [.. TakeRequests("/events/log").Select(static request => NamesIn(request.Body))];

    static string[] NamesIn(JObject upload) => [.. upload["events"]!.Select(static e => (string)e["name"]!)];

    /// <summary>
    /// Returns the IDs of all events uploaded since the last call. Warnings about the queue itself have none.
    /// </summary>
    int[] TakeIds() =>
    [
        .. from request in TakeRequests("/events/log")
           from e in request.Body["events"]!
           let id = (int)e["id"]!
           where id > 0
           select id,
    ];

    /// <summary>
    /// Waits until the launch phase with its short upload delay is over and all launch events are sent.
    /// </summary>
    void Settle()
    {
        // After 60 seconds the normal delay of 15 seconds applies, on which the timings of the
        // callers rely. Taking the batches afterwards discards the launch events.
        Wait(60);
        TakeBatches();
    }

    [Fact]
    public void After_a_kill_unsent_events_are_sent_first_in_order_and_in_batches()
    {
        Settle();
        Program.Proxy.Interceptor = Faults.Unreachable;
        // Makes 120 events: two full batches and a remainder of 20.
        string[] logged = [.. Enumerable.Range(1, 2 * BatchSize + 20).Select(static number => $"Event_{number}")];
        foreach (var name in logged) Log(name);
        // Longer than the upload delay of 15 seconds but shorter than the 30 seconds before a
        // retry, so exactly one attempt with the first batch is expected.
        Wait(20);
        Assert.Equal([logged[..BatchSize]], TakeBatches());

        Reconnect();
        Program.Proxy.Interceptor = Faults.ForPath("init", Faults.Status(500));   // the token is already known
        Wait(3);
        var requests = TakeRequests("/events/log");
        Assert.All(requests, static request => Assert.Equal(Client.Token(), (string?)request.Body["token"]));

        // Three uploads within 3 seconds mean that a backlog is sent batch after batch, without
        // the usual delay in between.
        Assert.Equal(3, requests.Count);
        Assert.Equal(logged[..BatchSize], NamesIn(requests[0].Body));
        Assert.Equal(logged[BatchSize..(2 * BatchSize)], NamesIn(requests[1].Body));
        Assert.Equal(logged[(2 * BatchSize)..], NamesIn(requests[2].Body)[..20]);   // followed by those of this launch
    }

    [Fact]
    public void Event_IDs_continue_after_a_restart()
    {
        Wait(5);
        var lastId = TakeIds()[^1];

        Reconnect();
        Wait(5);
        Assert.Equal(lastId + 1, TakeIds()[0]);
    }

    [Fact]
    public void Events_of_a_new_install_wait_for_its_token()
    {
        Restart();
        // The connection must fail from the first launch on. Otherwise the client would receive a
        // token before the events have to wait for one.
        Program.Proxy.Interceptor = Faults.Unreachable;
        Connect();
        Wait(1);
        Reconnect();
        Assert.Equal("", Client.Token());

        Program.Proxy.Interceptor = null;
        Wait(3);
        Assert.Equal("Session_Start", TakeBatches()[0][0]);
    }

    [Theory]
    [InlineData(5, 2)]
    [InlineData(60, 15)]
    public void Events_are_uploaded_sooner_right_after_launch(double after, double delay)
    {
        Wait(after);
        TakeBatches();

        Log("Party");
        Wait(1);
        Log("Cake");   // does not prolong the delay

        // The delay counts from the first event. With 15 seconds, nothing may be sent 14.7 seconds
        // after "Party", and both events must be sent by 15.3. If "Cake" restarted the delay, the
        // upload would come only at 16.
        Wait(delay - 1 - 0.3);
        Assert.Empty(TakeBatches());
        Wait(0.6);
        Assert.Equal([["Party", "Cake"]], TakeBatches());
    }

    [Fact]
    public void An_accepted_batch_is_not_sent_again_whatever_the_response_contains()
    {
        Settle();
        Program.Proxy.Interceptor = Faults.RespondWith("[]");
        Log("Party");
        // Exceeds the upload delay of 15 seconds plus the retry delay of 30, so a repeated upload
        // would appear as a second batch.
        Wait(50);
        Assert.Equal([["Party"]], TakeBatches());
    }

    /// <summary>
    /// A 201 is a success in HTTP, but here it has to lead to a retry like the errors.
    /// </summary>
    public static TheoryData<RequestInterceptor> Refusals =>
        [Faults.Status(500), Faults.Status(422), Faults.Status(201), Faults.Malformed];

    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void A_rejected_batch_is_retried_after_30_seconds(RequestInterceptor refusal)
    {
        Settle();
        Program.Proxy.Interceptor = refusal;
        Log("Party");
        Wait(16);
        Assert.Equal([["Party"]], TakeBatches());

        Log("Cake");
        Program.Proxy.Interceptor = null;
        // "Party" is first sent after 15 seconds, so its retry is due at 45. The checks take place
        // at 44 and 46. "Cake", logged at 16, would be due at 31 by its own delay, but must wait
        // for the retry.
        Wait(28);
        Assert.Empty(TakeBatches());
        Wait(2);
        Assert.Equal([["Party", "Cake"]], TakeBatches());
    }

    [Fact]
    public void Banner_impressions_are_sent_with_the_next_event()
    {
        Settle();
        Log("Ad_Impression_Banner");
        // Four times the usual delay without an upload shows that a banner impression does not
        // start one by itself.
        Wait(60);
        Assert.Empty(TakeBatches());

        Log("Party");
        Wait(16);
        Assert.Equal([["Ad_Impression_Banner", "Party"]], TakeBatches());
    }

    [Fact]
    public void A_damaged_queue_file_is_reported_and_replaced()
    {
        Wait(1);
        Restart();
        // Keeps only the first 30 bytes. The file is cut after Restart() and before Connect(), so
        // the next launch is the one that reads the damage.
        File.WriteAllBytes(FilePath, File.ReadAllBytes(FilePath)[..30]);

        Connect();
        Wait(5);
        var names = TakeBatches().SelectMany(static batch => batch).ToList();
        Assert.Single(names, "Analytics_LoadQueue_Exception");

        // No time passes before the reconnect, so "Party" can arrive only if the replaced file can
        // be written and read again.
        Log("Party");
        Reconnect();
        Wait(1);
        Assert.Contains("Party", TakeBatches()[0]);
    }

    [Fact]
    public void Unsent_events_survive_a_launch_while_another_program_has_locked_their_file()
    {
        Settle();
        Program.Proxy.Interceptor = Faults.Unreachable;
        Log("Party");
        Restart();
        // FileShare.None keeps others from opening the file, and the lock lasts only while
        // connecting. This launch must leave the content intact, because the next one has to find
        // "Party" in it.
        using (File.Open(FilePath, FileMode.Open, FileAccess.Read, FileShare.None)) Connect();

        Program.Proxy.Interceptor = null;
        Reconnect();
        Wait(1);
        Assert.Equal("Party", TakeBatches()[0][0]);
    }

    [Fact]
    public void Event_IDs_continue_from_the_queue_if_the_counter_was_not_saved()
    {
        Settle();
        Program.Proxy.Interceptor = Faults.Unreachable;
        Log("Party");

        Restart();
        // Sets the counter behind the ID of the queued event. A client that relied on it alone
        // would hand out old IDs again, and the uploaded ones would not be consecutive.
        Prefs.SetInt("QRV_Analytics_EventCounter", 1);
        Program.Proxy.Interceptor = null;
        Connect();
        Wait(5);

        var ids = TakeIds();
        Assert.Equal(Enumerable.Range(ids[0], ids.Length), ids);
    }

    /// <summary>A power failure can leave a partly written event in the file.</summary>
    [Fact]
    public void A_partly_written_event_does_not_block_the_others()
    {
        Settle();
        Restart();
        using (var queue = new BinaryQueue(forceFlush: true, FilePath))
        {
            queue.Initialize();
            // The JSON ends inside a string, so it cannot be parsed, while the entry after it is
            // complete. Leaving the using block closes the queue before the client opens the same
            // file.
            queue.Add(Stat.Serialize(new() { Json = """{"id":7,"name":"Ca""" }));
            queue.Add(Stat.Serialize(new() { Json = """{"id":8,"name":"Party"}""" }));
        }

        Connect();
        Wait(1);
        Assert.Contains("Party", TakeBatches()[0]);

        Reconnect();
        Wait(1);
        // The unreadable entry must not keep the batch in the queue, or "Party" would be sent
        // again at each launch.
        Assert.DoesNotContain("Party", TakeBatches().SelectMany(static batch => batch));
    }

    [Fact]
    public void Events_are_sent_even_if_the_queue_file_cannot_be_opened()
    {
        Settle();
        Restart();
        File.Delete(FilePath);
        // A directory with the name of the file makes opening it fail.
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
    public void Events_logged_while_quitting_are_sent_at_the_next_launch()
    {
        Wait(1);
        // The event is logged too late to be uploaded in this run, so it can arrive only by way of
        // the saved queue.
        App.Quitting += static () => Log("Bye");
        Host.Close();

        Restart();
        Connect();
        Wait(1);
        Assert.Contains("Bye", TakeBatches()[0]);
    }

    /// <summary>The server's journal must contain every event of the offline game, in order.</summary>
    [Fact]
    public void An_offline_game_interrupted_by_a_kill_is_reported_as_one_round()
    {
        Restart();
        Program.Proxy.Interceptor = Faults.Unreachable;

        Program.Start();
        Player.Click("Play");
        Player.Move();
        Host.SetState(focused: false, paused: false);

        Restart();
        Program.Proxy.Interceptor = null;
        Program.Start();
        Host.Run(5);

        var events = Program.BuiltInServer.ReadJournal()
            .Select(static line => line["event"])
            .OfType<JObject>()
            .Where(static e => (int)e["id"]! > 0)
            .ToList();
        // A new install counts from 1, so this comparison reveals lost, duplicated and reordered
        // events alike.
        Assert.Equal(Enumerable.Range(1, events.Count), events.Select(static e => (int)e["id"]!));

        // The events from the game's start to its end have the same round ID, and all others have none.
        var start = events.FindIndex(static e => (string?)e["name"] == "Game_Start");
        var end = events.FindIndex(static e => (string?)e["name"] == "Game_End");
        // Requires at least two events between start and end. A missing end also fails here,
        // because FindIndex() then returns -1.
        Assert.True(end - start >= 3);
        Assert.NotNull(RoundOf(events[start]));
        Assert.All(events[start..(end + 1)], e => Assert.Equal(RoundOf(events[start]), RoundOf(e)));
        Assert.All(events[..start], static e => Assert.Null(RoundOf(e)));
        Assert.All(events[(end + 1)..], static e => Assert.Null(RoundOf(e)));

        // An event whose payload is missing or not an object counts as having no round.
        static string? RoundOf(JObject e) => (string?)(e["payload"] as JObject)?["game_round_id"];
    }
}
