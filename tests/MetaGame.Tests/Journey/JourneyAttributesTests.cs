namespace Zorvane.Game.Tests;

/// <summary>The attributes of the journey that are sent to the live-ops service.</summary>
public sealed class JourneyAttributesTests : ActiveJourneyTest, ILiveOpsAttributes
{
    const string LevelsLeft = "current_journey_levels_till_reward_count";

    readonly Dictionary<string, object?> attributes = [];

    void ILiveOpsAttributes.Init() { }
    void ILiveOpsAttributes.SetAttribute<TValue>(string key, TValue value) => attributes[key] = value;

    [Fact]
    public void A_won_level_is_sent_to_the_server_with_the_next_trigger()
    {
        StartJourney();
        Journey.OpenNextGame(ScreenNames.LobbyScreen, cancelIfBlockingOfflineMatch: false, placement: "");
        Host.Run(3);
        Player.Game.DebugEndGame(win: true);
        Host.Run(5);

        Assert.True(Scene.Container.Resolve<ILiveOps>().Trigger("shop_closed", []));
        Host.Run(1);

        var sent = Program.BuiltInServer.ReadJournal().Select(static line => line["attribute"]);
        var levelsLeft = sent.Last(static attribute => (string?)attribute?["key"] == LevelsLeft)!;
        Assert.Equal(3, (int?)levelsLeft["arguments"]!["value"]);
        AssertNothingFailed();
    }

    static ProgressionEventSaveData Record(
        int id, int levels, int won, double daysLeft = 1, bool isActivation = false) => new()
    {
        Id = id,
        Levels = [.. Enumerable.Range(1, levels)],
        LevelCompleted = won,
        EndTime = Time.Local.AddDays(daysLeft),
        ActivationType = isActivation,
    };

    static ZorvaneProgressionEventData WithMedallions(int id, int levels, params int[] on) => new(new()
    {
        Id = id,
        Levels =
        [
            .. Enumerable.Range(1, levels).Select(number => new Level<IGameLogicComponentsProvider>
            {
                Number = number,
                Rewards = on.Contains(number) ? [new() { Type = LevelReward.Medallion }] : null,
            }),
        ],
    });

    void Recalculate(ProgressionEventSaveData[] saves, ZorvaneProgressionEventData? activeJourney) =>
        LiveOpsJourneyAttributesCalculator.RecalculateAttributes(saves, activeJourney, this);

    /// <summary>
    /// The progress is only known for a running regular journey. The number of levels until the next medallion is only
    /// known for the active journey.
    /// </summary>
    [Fact]
    public void Unknown_attributes_are_not_sent()
    {
        Recalculate([Record(1, 12, 3, isActivation: true), Record(2, 30, 9, daysLeft: -1)], activeJourney: null);
        Assert.Empty(attributes);

        Recalculate([Record(1, 40, 10), Record(2, 40, 30)], WithMedallions(9, 3, 3));
        Assert.Equal(0.25f, Assert.Single(attributes).Value);
    }

    [Theory]
    [InlineData(12, 8)]
    [InlineData(19, 1)]
    [InlineData(20, 0)]
    public void The_levels_left_include_the_one_that_awards_the_medallion(int won, int left)
    {
        Recalculate([Record(1, 20, won, isActivation: true)], WithMedallions(1, 20, 10, 20));
        Assert.Equal(left, attributes[LevelsLeft]);
    }
}
