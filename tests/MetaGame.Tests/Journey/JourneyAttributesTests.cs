/*
 * Checks the journey attributes in two ways. One test plays a level and reads what reached the
 * built-in server; the others pass hand-made saves to the calculator, with this class as the
 * receiver that collects the values in a dictionary.
 */
namespace Zorvane.Game.Tests;

/// <summary>The attributes of the journey that are sent to the live-ops service.</summary>
public sealed class JourneyAttributesTests : ActiveJourneyTest, ILiveOpsAttributes
{
    const string LevelsLeft = "current_journey_levels_till_reward_count";

    /// <summary>
    /// xUnit creates a new instance for each test case, so the dictionary starts empty and holds
    /// just what one calculation sent.
    /// </summary>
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
        // Takes the last matching entry, because the journal may hold earlier values of the same
        // attribute from before the win.
        var levelsLeft = sent.Last(static attribute => (string?)attribute?["key"] == LevelsLeft)!;
        Assert.Equal(3, (int?)levelsLeft["arguments"]!["value"]);
        AssertNothingFailed();
    }

    /// <summary>
    /// The end is relative to the current game time, so a negative daysLeft gives a journey that
    /// has already ended.
    /// </summary>
    static ProgressionEventSaveData Saved(
        int id, int levels, int won, double daysLeft = 1, bool isIntroduction = false) => new()
    {
        Id = id,
        Levels = [.. Enumerable.Range(1, levels)],
        LevelCompleted = won,
        EndTime = Time.Local.AddDays(daysLeft),
        ActivationType = isIntroduction,
    };

    /// <summary>A journey that awards medallions on the given levels, the last of which is its last one.</summary>
    static ZorvaneProgressionEventData Active(int id, params int[] medallions) => new(new()
    {
        Id = id,
        Levels =
        [
            .. Enumerable.Range(1, medallions[^1]).Select(number => new Level<IGameLogicComponentsProvider>
            {
                Number = number,
                Rewards = medallions.Contains(number) ? [new() { Type = LevelReward.Medallion }] : null,
            }),
        ],
    });

    void Recalculate(ProgressionEventSaveData[] saves, ZorvaneProgressionEventData? activeJourney) =>
        LiveOpsJourneyAttributesCalculator.RecalculateAttributes(saves, activeJourney, this);

    [Fact]
    public void Nothing_is_sent_without_a_running_season_and_an_active_journey()
    {
        var introduction = Saved(id: 1, levels: 12, won: 3, isIntroduction: true);
        var pastSeason = Saved(id: 2, levels: 30, won: 9, daysLeft: -1);
        Recalculate([introduction, pastSeason], activeJourney: null);
        Assert.Empty(attributes);
    }

    /// <summary>The levels until the next medallion are not sent, because the active journey has no save yet.</summary>
    [Fact]
    public void The_progress_is_that_of_the_first_running_season()
    {
        // Both seasons are running, so the order of the saves decides: 10 / 40 = 0.25 is expected,
        // not 30 / 40 = 0.75. Assert.Single also proves that no second attribute was sent.
        var first = Saved(id: 1, levels: 40, won: 10);
        var second = Saved(id: 2, levels: 40, won: 30);
        Recalculate([first, second], Active(id: 9, medallions: [3]));
        Assert.Equal(10 / 40f, Assert.Single(attributes).Value);
    }

    /// <summary>
    /// With medallions on levels 10 and 20, a player with 12 wins has passed the first one and
    /// needs 20 - 12 = 8 more. After level 20 no medallion remains and 0 is sent.
    /// </summary>
    [Theory]
    [InlineData(12, 8)]
    [InlineData(19, 1)]
    [InlineData(20, 0)]
    public void The_levels_left_include_the_one_that_awards_the_medallion(int won, int left)
    {
        var save = Saved(id: 1, levels: 20, won, isIntroduction: true);
        Recalculate([save], Active(id: 1, medallions: [10, 20]));
        Assert.Equal(left, attributes[LevelsLeft]);
    }
}
