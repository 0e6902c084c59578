using Newtonsoft.Json;

namespace Zorvane.Game.Tests;

public sealed class ObjectiveTests
{
    static readonly ObjectiveConfig config = new()
    {
        Id = new(7),
        EndDate = DateTime.MaxValue,
        Steps = [new(10, new(new(1), 0.5f), new(1)), new(20, new(new(2), 1), new(2))],
    };

    static Objective Create(int collected)
    {
        var objective = new Objective(config.Steps!.Select(static step => new Step(step)), config);
        objective.Collect(collected, Objective.CollectionSource.Other);
        objective.ResetCollectedInGameplay();
        return objective;
    }

    [Theory]
    [InlineData(0, 15, 15, 15, "step 10, done 10, step 5, 15")]
    [InlineData(10, 5, 15, 5, "step 5, 5")]
    [InlineData(25, 100, 30, 5, "step 20, done 20, 30, completed")]
    [InlineData(30, 5, 30, 0, "")]
    [InlineData(5, -3, 5, 0, "")]
    public void Collecting_completes_steps_up_to_the_last_one(
        int before, int amount, int collected, int collectedInGameplay, string expected)
    {
        var objective = Create(before);

        List<string> events = [];
        foreach (var step in objective.Steps)
        {
            step.OnCollected += s => events.Add($"step {s.Collected}");
            step.OnCompleted += s => events.Add($"done {s.Target}");
        }
        objective.OnCollected += (_, _, reported) => events.Add($"{reported}");
        objective.OnCompleted += _ => events.Add("completed");

        objective.Collect(amount, Objective.CollectionSource.Tile);
        Assert.Equal((collected, collectedInGameplay), (objective.Collected, objective.CollectedInGameplay));
        Assert.Equal(expected, string.Join(", ", events));
        Assert.Equal(expected.Contains("done"), objective.IsAnyStepCompletedInGameplay);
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
        loaded.EvaluateUsingSave(now);
        Assert.Equal(now, loaded.EndDate);
        Assert.Equal(AvailableModeFlags.Classic, loaded.Config.AvailableModes);

        var objective = loaded.Objectives[0];
        Assert.Equal(now, objective.EndDate);
        Assert.Equal((25, 1), (objective.Collected, objective.CompletedStepsCount));
        Assert.Equal(5, objective.GetCollectionsLeftInCurrentStep());

        objective.EvaluateUsingConfig(new([], config with { Steps = [new(5, default, default)] }));
        Assert.Equal((5, true), (objective.Collected, objective.IsCompleted));
    }
}
