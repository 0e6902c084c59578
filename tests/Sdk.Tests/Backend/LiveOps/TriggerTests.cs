/*
 * Checks how triggers are queued, sent to /campaigns, resent after failures and kept across
 * restarts. Tests queue triggers through Client, script faults with Fail and StopFailing, and let
 * time pass with Host.Run before they inspect the recorded requests. Triggers wait until the init
 * request has succeeded, so most tests call Init first. The last test works on LiveOpsUser
 * directly, because it needs to lock the queue file while an instance is being created.
 */
using Corvantis.LiveOps;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class TriggerTests : LiveOpsTest
{
    [Fact]
    public void Triggers_wait_for_the_init_request_and_are_sent_together()
    {
        Fail("/init", Faults.Status(500));
        var initialized = Init();
        var accepted = Client.Trigger("a");
        Client.Trigger("b", new() { ["ts"] = 5, ["day"] = "2026-06-01T00:00:00+02:00" });
        Client.Trigger("c");
        // The attempts at 0, 1 and 3 seconds fail, and the one at 6 seconds is the first after
        // StopFailing.
        Host.Run(5);
        Assert.False(initialized.IsCompleted);
        Assert.Empty(RequestsTo("/campaigns"));

        StopFailing();
        Host.Run(2);
        Assert.True(initialized.IsCompletedSuccessfully);
        Assert.Equal([0, 1, 3, 6], TimesOf("/init"));   // retry delays of 1, 2 and 3 seconds

        var request = Assert.Single(RequestsTo("/campaigns"));
        Assert.Equal(["a", "b", "c"], Keys(request, "triggers"));
        // The date must arrive as the same text, including its offset, and not be parsed and
        // reformatted on the way.
        Assert.Equal("""{"ts":5,"day":"2026-06-01T00:00:00+02:00"}""", TextOf(request["triggers"]![1]!["arguments"]!));
        Assert.Equal("{}", TextOf(request["triggers"]![2]!["arguments"]!));
        Assert.True(accepted.Task.IsCompletedSuccessfully);
    }

    [Fact]
    public void Predefined_triggers_send_their_expected_arguments()
    {
        Init();
        Client.Trigger(new AppInstallTrigger(timeStamp: 7));
        Client.Trigger(new AppOpenTrigger());
        Client.Trigger(new PaymentSuccessTrigger(4.99f, "coins"));
        Host.Run(1);

        // The triggers may be spread over several requests, so they are joined in sending order
        // before they are checked by index.
        var triggers = RequestsTo("/campaigns").SelectMany(static request => request["triggers"]!).ToArray();
        Assert.Equal(3, triggers.Length);
        Assert.Equal("""{"key":"app_install","arguments":{"ts":7}}""", TextOf(triggers[0]));
        // The price must be written as the float 4.99. Widened to a double, it would become
        // 4.98999977.
        Assert.Equal("""{"key":"payment_success","arguments":{"price":4.99,"section":"coins"}}""", TextOf(triggers[2]));

        var now = new DateTimeOffset(Time.Utc).ToUnixTimeSeconds();
        Assert.Equal("app_open", (string?)triggers[1]["key"]);
        // Without an explicit time stamp the trigger takes the current time. The range allows for
        // the second that has passed since then.
        Assert.InRange((long)triggers[1]["arguments"]!["ts"]!, now - 2, now);
    }

    [Fact]
    public void Rejected_triggers_are_resent_every_second_together_with_newer_ones()
    {
        Init();
        Fail("/campaigns", Faults.Refuse(1));
        Client.Trigger("a");
        Host.Run(0.5);

        Client.Trigger("b");
        var shop = Client.LoadShopAsync();
        Host.Run(1);
        Assert.False(shop.IsCompleted);   // the catalogue may depend on the triggers

        StopFailing();
        Host.Run(1);
        // "a" is sent alone at first. "b" joins at 0.5 seconds, so the attempts after 1 and 2
        // seconds carry both, and the last one is accepted.
        string[][] expected = [["a"], ["a", "b"], ["a", "b"]];
        Assert.Equal(expected, RequestsTo("/campaigns").Select(static request => Keys(request, "triggers")));
        Assert.True(shop.Result.RequestWasSuccessful);
    }

    [Fact]
    public void Consecutive_unreadable_responses_are_logged_only_once()
    {
        Init();
        SendTriggerWithUnreadableResponses();
        Assert.Equal(1, LoggedFailures());

        SendTriggerWithUnreadableResponses();   // after a readable one
        Assert.Equal(2, LoggedFailures());

        void SendTriggerWithUnreadableResponses()
        {
            Fail("/campaigns", Faults.Malformed);
            var trigger = Client.Trigger("a");
            // Five seconds cover several attempts, all with unreadable responses, yet they may add
            // only one line to the log.
            Host.Run(5);

            StopFailing();
            Host.Run(2);
            Assert.True(trigger.Task.IsCompletedSuccessfully);
        }

        int LoggedFailures() => Program.Failures.Count(static line => line.Contains("Failed to deserialize"));
    }

    [Fact]
    public void Unsent_triggers_and_attributes_survive_a_restart()
    {
        Fail("/init", Faults.Unreachable);
        Init();
        Client.Trigger("a");
        Client.Trigger("b", new() { ["id"] = 7 });
        Client.SetAttribute("wins", 3);
        Client.SetAttribute("levels", new[] { 1, 2 });
        Host.Frame();

        StopFailing();
        Prefs.Save();
        RestartClient();
        Init(seconds: 1);
        // Attributes travel with the init request and triggers with /campaigns, so each kind is
        // checked in its own request.
        Assert.Equal(["wins", "levels"], Keys(Assert.Single(RequestsTo("/init")), "attributes"));
        Assert.Equal(["a", "b"], Keys(Assert.Single(RequestsTo("/campaigns")), "triggers"));

        Prefs.Save();
        RestartClient();
        Init(seconds: 1);
        // Whatever was delivered in the previous session must have left the saved state, or it
        // would be sent twice.
        Assert.Empty(RequestsTo("/campaigns"));
        Assert.Empty(RequestsTo("/init")[0]["attributes"]!);
    }

    [Fact]
    public void Unsent_triggers_are_kept_if_their_file_is_locked_at_launch()
    {
        Client.Trigger("a");
        // The queue is written in the background, and the file has to exist before it can be
        // opened below.
        DiskQueue.Finish();

        LiveOpsUser user;
        var queue = Path.Combine(Folders.Files, "LiveOps", "trigger_queue.json");
        // The lock lasts just for the constructor, which therefore cannot read the saved queue. It
        // is released before the next trigger is added.
        using (File.Open(queue, FileMode.Open, FileAccess.Read, FileShare.None)) user = new(new EngineLiveOpsLogger());
        user.AddTrigger(new("b", "{}"));

        // A further instance shows what is on disk: the older trigger was not overwritten but
        // placed behind the newer one.
        var savedTriggers = new LiveOpsUser(new EngineLiveOpsLogger()).TriggerQueue;
        Assert.Equal(["b", "a"], savedTriggers.Select(static request => request.Trigger.Key));
    }

    static string TextOf(JToken token) => token.ToString(Formatting.None);
}
