/*
 * Checks that rewards from the server reach the game until they are consumed, and that their
 * consumption is reported reliably. The constructor grants 100 coins, Start simulates a launch
 * that fetches them, and the handler collects what is delivered and optionally consumes it.
 * TakeRequests then shows which reports were sent to /consume. It also discards what it has read,
 * so each call covers only the time since the previous one.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class RewardsTests : ServerTest
{
    /// <summary>
    /// Belongs to the test and not to the SDK, so it adds up deliveries across launches.
    /// </summary>
    readonly List<UserReward> received = [];

    public RewardsTests()
    {
        Wait(1);
        Program.BuiltInServer.Grant("coins", 100);
    }

    /// <summary>Restarts the program and waits until it has fetched the player's unconsumed rewards.</summary>
    void Start(bool consumes)
    {
        Reconnect();
        // The handler is added after the reconnection and before the first frame. The SDK sends no
        // requests until then, so no reward can be missed.
        SDK.Rewards.RewardReceived += reward =>
        {
            received.Add(reward);
            if (consumes) SDK.Rewards.ConsumeRewards(reward);
        };
        Wait(4);
    }

    [Fact]
    public void A_reward_is_delivered_at_each_launch_until_consumed()
    {
        Start(consumes: false);
        var reward = Assert.Single(received);
        Assert.Equal("coins", reward.Reward!.RewardType);
        Assert.Equal(100, reward.Reward.Quantity);
        Assert.Equal("manual_reward", reward.Source);

        Start(consumes: true);
        // The unconsumed reward arrives a second time. It is consumed now, so the next launch
        // leaves the count at 2.
        Assert.Equal(2, received.Count);
        Assert.Equal(100, received[1].Reward!.Quantity);

        Start(consumes: true);
        Assert.Equal(2, received.Count);
        AssertNothingFailed();
    }

    /// <summary>
    /// The report either does not get through or gets a response that cannot be read. In both cases
    /// the client has no confirmation.
    /// </summary>
    public static TheoryData<RequestInterceptor> ReportFaults => [Faults.Unreachable, Faults.Malformed];

    [Theory]
    [MemberData(nameof(ReportFaults), DisableDiscoveryEnumeration = true)]
    public void A_consumed_reward_whose_report_was_lost_is_not_delivered_again(RequestInterceptor fault)
    {
        Program.Proxy.Interceptor = Faults.ForPath("/consume", fault);
        Start(consumes: true);
        Assert.Single(received);
        Assert.Single(TakeRequests("/consume"));

        Program.Proxy.Interceptor = null;
        Start(consumes: true);
        Assert.Single(received);
        var report = Assert.Single(TakeRequests("/consume")).Body;
        // The ID was saved and is reported again by the next launch. Once that succeeds, the
        // launch after it has nothing left to report.
        Assert.Equal([received[0].Id], IdsIn(report));

        Start(consumes: true);
        Assert.Empty(TakeRequests("/consume"));
    }

    [Fact]
    public void An_unreadable_reward_does_not_block_the_others()
    {
        // The first two entries are null and one whose ID is not a number. Only the third can be
        // delivered.
        const string response = """
            {"items":[
                null,
                {"user_reward_id":"?"},
                {"user_reward_id":5,"reward":{"reward_type":"coins","quantity":7}}
            ]}
            """;
        Program.Proxy.Interceptor = Faults.ForPath("/unconsumed", Faults.RespondWith(response));
        Start(consumes: false);
        Assert.Equal([5], received.Select(static reward => reward.Id));
    }

    [Fact]
    public void A_late_response_does_not_deliver_a_consumed_reward_again()
    {
        Start(consumes: true);
        // A new object with the same ID stands for the late response, so the reward must be
        // recognized by its ID.
        SDK.Rewards.AddReward(new() { Id = received[0].Id, Reward = received[0].Reward });
        Assert.Single(received);
    }

    [Fact]
    public void Failed_reports_are_retried_with_increasing_delays_and_include_newer_rewards()
    {
        Program.Proxy.Interceptor = Faults.ForPath("/consume", Faults.Status(500));
        Start(consumes: true);
        // Consumed while the first report is failing, so this ID has to join the one that is
        // waiting.
        SDK.Rewards.ConsumeRewards([77]);

        var times = new List<double>();
        for (var second = 0; second < 65; second++)
        {
            Wait(1);
            // Rounding to tens hides the few seconds that the start takes. The attempts at 0, 10,
            // 30 and 60 mean delays of 10, 20 and 30 seconds.
            if (TakeRequests("/consume").Count > 0) times.Add(Math.Round(Time.RealExact / 10) * 10);
        }
        Assert.Equal([0, 10, 30, 60], times);

        Program.Proxy.Interceptor = null;
        // If the delay grows to 40 seconds, the next attempt comes at about 100, well within this
        // wait.
        Wait(45);
        Assert.Equal([received[0].Id, 77], IdsIn(Assert.Single(TakeRequests("/consume")).Body));
    }

    [Fact]
    public void A_reward_consumed_during_the_report_of_another_is_reported_too()
    {
        SDK.Rewards.ConsumeRewards([78]);
        SDK.Rewards.ConsumeRewards([79]);
        Wait(1);
        // The IDs may arrive in one request or in two, but each must appear exactly once and in
        // order.
        Assert.Equal([78, 79], TakeRequests("/consume").SelectMany(static request => IdsIn(request.Body)));
    }

    static IEnumerable<long> IdsIn(JObject report) => report["user_reward_ids"]!.Select(static id => (long)id!);

    [Fact]
    public void A_reward_received_again_keeps_its_transaction_ID()
    {
        SDK.Rewards.RewardReceived += received.Add;
        SDK.Rewards.AddReward(new() { Id = 5, TransactionId = "T" });
        // This copy has no transaction ID. It is delivered again, with the "T" remembered from the
        // first one.
        SDK.Rewards.AddReward(new() { Id = 5 });
        Assert.Equal(["T", "T"], received.Select(static reward => reward.TransactionId));
    }

    [Fact]
    public void A_reward_that_the_server_marks_as_consumed_is_not_delivered()
    {
        SDK.Rewards.RewardReceived += received.Add;
        SDK.Rewards.AddReward(new() { Id = 6, Status = 1 });
        Assert.Empty(received);
    }
}
