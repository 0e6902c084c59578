/*
 * Checks how an objective distributes collected tiles over its steps, which events it raises, and
 * how its progress survives saving and changed server settings. The tests share one configuration
 * of 10 + 20 tiles, and Create builds a fresh objective from it with progress from before the
 * current game. A test then collects more, or passes the objective through JSON or a new
 * configuration, and compares the totals.
 */
using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class ObjectiveTests
{
    /// <summary>An objective with a step of 10 tiles and one of 20.</summary>
    static readonly ObjectiveConfig config = new()
    {
        Id = new(7),
        EndDate = DateTime.MaxValue,
        Steps = [new(10, new(new(1), 0.5f), new(1)), new(20, new(new(2), 1), new(2))],
    };

    /// <summary>
    /// Clears the per-game counters after the earlier tiles, so that CollectedInGameplay and
    /// IsAnyStepCompletedInGameplay reflect just what a test collects afterwards.
    /// </summary>
    static Objective Create(int collectedInEarlierGames)
    {
        var objective = new Objective(config.Steps!.Select(static step => new Step(step)), config);
        objective.Collect(collectedInEarlierGames, Objective.CollectionSource.Other);
        objective.ResetCollectedInGameplay();
        return objective;
    }

    /// <summary>
    /// The total stops at 10 + 20 = 30, so 100 tiles on top of 25 count as 5. Negative amounts
    /// count as nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 15, 15, true)]
    [InlineData(10, 5, 5, false)]
    [InlineData(25, 100, 5, true)]
    [InlineData(30, 5, 0, false)]
    [InlineData(5, -3, 0, false)]
    public void Collected_tiles_count_until_the_last_step_is_complete(
        int before, int amount, int counted, bool completesStep)
    {
        var objective = Create(before);
        objective.Collect(amount, Objective.CollectionSource.Tile);
        Assert.Equal(before + counted, objective.Collected);
        Assert.Equal(counted, objective.CollectedInGameplay);
        Assert.Equal(completesStep, objective.IsAnyStepCompletedInGameplay);
    }

    /// <summary>
    /// Order matters here: a step reports its tiles before its completion, and the totals follow
    /// after the steps. From 0, 15 tiles fill the first step with 10 and leave 5 for the second.
    /// </summary>
    [Theory]
    [InlineData(0, 15, new[] { "step has 10 of 10", "step completed", "step has 5 of 20", "15 collected" })]
    [InlineData(10, 5, new[] { "step has 5 of 20", "5 collected" })]
    [InlineData(25, 100, new[] { "step has 20 of 20", "step completed", "30 collected", "all completed" })]
    [InlineData(30, 5, new string[0])]
    [InlineData(5, -3, new string[0])]
    public void Collecting_reports_the_progress_of_each_step(int before, int amount, string[] expected)
    {
        var objective = Create(before);
        List<string> reported = [];
        foreach (var step in objective.Steps)
        {
            step.OnCollected += s => reported.Add($"step has {s.Collected} of {s.Target}");
            step.OnCompleted += _ => reported.Add("step completed");
        }
        objective.OnCollected += (_, _, collected) => reported.Add($"{collected} collected");
        objective.OnCompleted += _ => reported.Add("all completed");

        objective.Collect(amount, Objective.CollectionSource.Tile);
        Assert.Equal(expected, reported);
    }

    [Fact]
    public void Plants_are_used_in_rotation()
    {
        var plants = Enumerable.Range(1, 4).Select(static id => CollectionEventsAssets.GetLoopableId(id, count: 3));
        Assert.Equal([1, 2, 3, 1], plants);
    }

    [Fact]
    public void A_loaded_event_keeps_its_progress_and_counts_as_ended_until_configured()
    {
        var now = new DateTime(2026, 5, 1, 0, 0, 0, DateTimeKind.Utc);
        var saved = new CollectEvent(new() { CollectEventId = new("12"), EndDate = DateTime.MaxValue });
        saved.Objectives.Add(Create(25));

        var loaded = JsonConvert.DeserializeObject<CollectEvent>(JsonConvert.SerializeObject(saved))!;
        // Without a configuration from the server, the end date becomes the given time instead of
        // the saved DateTime.MaxValue.
        loaded.EvaluateUsingSave(now);
        Assert.Equal(now, loaded.EndDate);
        Assert.Equal(AvailableModeFlags.Classic, loaded.Config.AvailableModes);

        var objective = loaded.Objectives[0];
        Assert.Equal(now, objective.EndDate);
        Assert.Equal(25, objective.Collected);
        // Of the 25 tiles, 10 complete the first step and 15 go to the second, which leaves 5 of
        // its 20.
        Assert.Equal(1, objective.CompletedStepsCount);
        Assert.Equal(5, objective.GetCollectionsLeftInCurrentStep());
    }

    [Fact]
    public void An_objective_that_the_server_shortens_below_the_progress_is_complete()
    {
        var objective = Create(25);
        // The single new step takes 5 tiles, so the progress of 25 is cut down to 5.
        objective.EvaluateUsingConfig(new([], config with { Steps = [new(5, default, default)] }));
        Assert.Equal(5, objective.Collected);
        Assert.True(objective.IsCompleted);
    }
}
