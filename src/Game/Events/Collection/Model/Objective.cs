using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>What a collection event asks the player to collect, and how far the player is.</summary>
public sealed class Objective : Savable, ITimeConstraint
{
    public enum CollectionSource { Other, Tile }

    ObjectiveConfig config;

    public Objective(IEnumerable<Step> steps, ObjectiveConfig config) => (Steps, this.config) = ([.. steps], config);

    [JsonConstructor]
    Objective() { }

    /// <summary>A game that counts for this objective is ready.</summary>
    public event Action<Objective>? OnLevelOpened;
    /// <summary>With the amount as it was reported, which may be more than was still missing.</summary>
    public event Action<Objective, CollectionSource, int>? OnCollected;
    public event Action<Objective>? OnCompleted;

    [JsonProperty("config")] public ObjectiveConfig Config { get => config; set => Set(ref config, value); }
    [JsonProperty("collected")] public int Collected { get; private set => Set(ref field, value); }
    /// <summary>The part that the player has not been shown growing yet.</summary>
    [JsonProperty("collected_in_gameplay")] public int CollectedInGameplay { get; private set => Set(ref field, value); }
    [JsonProperty("analytics_data")] public ObjectiveAnalyticsData AnalyticsData { get; private set; } = new();
    /// <summary>Made anew from the configuration whenever the objective is loaded.</summary>
    public List<Step> Steps { get; private set; } = [];

    public ObjectiveId ObjectiveId => config.Id;
    public DateTime StartDate => config.StartDate;
    public DateTime EndDate => config.EndDate;

    public int Target => Steps.Sum(static step => step.Target);
    public float Progress => (float)Collected / Target;
    public bool IsCompleted => Steps.Count > 0 && Steps.All(static step => step.IsCompleted);
    public int CompletedStepsCount => Steps.Count(static step => step.IsCompleted);
    public int RemainingStepsCount => Steps.Count - CompletedStepsCount;
    /// <summary>What had been collected before the games whose growth has not been shown yet.</summary>
    public int CollectedDifference => Math.Max(0, Collected - CollectedInGameplay);
    public bool IsAnyStepCompletedInGameplay => HowManyStepsCanBeCompleted(CollectedDifference) < CompletedStepsCount;

    public override void SetSaveAction(Action action)
    {
        base.SetSaveAction(action);
        AnalyticsData.SetSaveAction(action);
    }

    public void SetLevelOpened() => OnLevelOpened?.Invoke(this);

    public void Collect(int amount, CollectionSource source)
    {
        if (amount <= 0 || IsCompleted) return;
        var counted = ClampAmount(amount);
        CollectedInGameplay += Math.Min(counted, Target - Collected);
        Collected += counted;
        CollectSteps(counted);
        OnCollected?.Invoke(this, source, counted);
        if (!IsCompleted) return;
        Collected = Target;
        OnCompleted?.Invoke(this);
    }

    public void ResetCollectedInGameplay() => CollectedInGameplay = 0;

    /// <summary>The step that is on; the last one when all are done. An objective that asks for nothing has an empty one.</summary>
    public StepConfig GetCurrentStepConfig() =>
        config.Steps is { Count: > 0 } steps ? steps[Math.Min(CompletedStepsCount, steps.Count - 1)] : default;

    public PlantId GetCurrentPlantId() => GetCurrentStepConfig().Plant;

    /// <summary>How many steps an amount fills from the first one on.</summary>
    public int HowManyStepsCanBeCompleted(int amount)
    {
        var count = 0;
        foreach (var step in Steps)
        {
            if (amount == 0 || amount < step.Target) break;
            amount -= step.Target;
            count++;
        }
        return count;
    }

    /// <summary>What must be collected from the start to finish the step that is on.</summary>
    public int GetTotalTargetForCurrentStep() => IsCompleted ? 0 : GetStepTargetSum(CompletedStepsCount + 1);

    public int GetStepTargetSum(int steps) => Steps.Take(steps).Sum(static step => step.Target);

    public int GetCollectionsLeftInCurrentStep() => IsCompleted ? 0 : GetTotalTargetForCurrentStep() - Collected;

    /// <summary>Makes a saved objective ready for use. It ends at the given time at the latest, until a configuration says more.</summary>
    public void EvaluateUsingSave(DateTime latestEnd)
    {
        if (EndDate > latestEnd) Config = config with { EndDate = latestEnd };
        RestoreSteps();
    }

    /// <summary>Takes over a new configuration and keeps the progress.</summary>
    public void EvaluateUsingConfig(Objective configured)
    {
        Config = configured.Config;
        RestoreSteps();
    }

    void RestoreSteps()
    {
        Steps = [.. (config.Steps ?? []).Select(static step => new Step(step))];
        Collected = ClampAmount(Collected);
        CollectedInGameplay = ClampAmount(CollectedInGameplay);
        CollectSteps(Collected);
    }

    int ClampAmount(int amount) => Math.Min(amount, config.TotalTarget);

    /// <summary>Fills the steps in their order; what is too much is dropped.</summary>
    void CollectSteps(int amount)
    {
        foreach (var step in Steps)
        {
            if (amount == 0) return;
            if (step.IsCompleted) continue;
            var part = Math.Min(step.ToCollect, amount);
            step.Collect(part);
            amount -= part;
        }
    }
}
