using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class RewardsTests : ServerTest
{
    readonly List<UserReward> received = [];

    public RewardsTests()
    {
        Wait(1);
        Program.Box.Grant("coins", 100);
    }

    /// <summary>Starts the program again, and waits until it knows what the server has for the player.</summary>
    void Start(bool consumes)
    {
        Reconnect();
        SDK.Rewards.RewardReceived += reward =>
        {
            received.Add(reward);
            if (consumes) SDK.Rewards.ConsumeRewards(reward);
        };
        Wait(4);
    }

    [Fact]
    public void A_grant_comes_until_the_player_has_it()
    {
        Start(consumes: false);
        Start(consumes: true);
        Assert.Equal([100, 100], received.Select(static reward => reward.Reward!.Quantity));
        Assert.Equal(("coins", "manual_reward"), (received[0].Reward!.RewardType, received[0].Source));
        Start(consumes: true);
        Assert.Equal(2, received.Count);
        AssertNothingFailed();
    }

    public static TheoryData<Interception> NoReports => [Faults.Unreachable, Faults.Nonsense];

    [Theory]
    [MemberData(nameof(NoReports), DisableDiscoveryEnumeration = true)]
    public void A_grant_comes_once_although_the_program_is_killed_before_it_reports(Interception fault)
    {
        Program.Gate.Instead = Faults.Only("/consume", fault);
        Start(consumes: true);
        Assert.Single(received);
        Assert.Single(TakeRequests("/consume"));
        Program.Gate.Instead = null;
        Start(consumes: true);
        Assert.Single(received);
        Assert.Equal(received[0].Id, (long)Assert.Single(TakeRequests("/consume")).Body["user_reward_ids"]!.Single());
        Start(consumes: true);
        Assert.Empty(TakeRequests("/consume"));
    }

    [Fact]
    public void A_grant_that_cannot_be_read_keeps_no_other_back()
    {
        Program.Gate.Instead = Faults.Only("/unconsumed", Faults.Answer(
            """{"items":[null,{"user_reward_id":"?"},{"user_reward_id":5,"reward":{"reward_type":"coins","quantity":7}}]}"""));
        Start(consumes: false);
        Assert.Equal([5], received.Select(static reward => reward.Id));
    }

    [Fact]
    public void A_late_answer_that_still_lists_a_grant_gives_it_no_second_time()
    {
        Start(consumes: true);
        SDK.Rewards.AddReward(new() { Id = received[0].Id, Reward = received[0].Reward });
        Assert.Single(received);
    }

    [Fact]
    public void Reports_are_tried_ever_less_often_and_take_along_what_came_meanwhile()
    {
        Program.Gate.Instead = Faults.Only("/consume", Faults.Status(500));
        Start(consumes: true);
        SDK.Rewards.ConsumeRewards([77]);
        var times = new List<double>();
        for (var second = 0; second < 65; second++)
        {
            Wait(1);
            if (TakeRequests("/consume").Count > 0) times.Add(Math.Round(Time.RealExact / 10));
        }
        Assert.Equal([0, 1, 3, 6], times);
        Program.Gate.Instead = null;
        Wait(45);
        Assert.Equal([received[0].Id, 77], Assert.Single(TakeRequests("/consume")).Body["user_reward_ids"]!.Select(static id => (long)id!));
    }

    [Fact]
    public void A_purchase_keeps_its_transaction_until_it_is_reported()
    {
        SDK.Rewards.RewardReceived += received.Add;
        SDK.Rewards.AddReward(new() { Id = 5, TransactionId = "T" });
        SDK.Rewards.AddReward(new() { Id = 5 });
        SDK.Rewards.AddReward(new() { Id = 6, Status = 1 });
        Assert.Equal(["T", "T"], received.Select(static reward => reward.TransactionId));
    }
}
