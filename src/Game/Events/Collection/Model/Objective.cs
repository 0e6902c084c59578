using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>What the player has to collect in a collection event, and their progress.</summary>
public sealed class Objective : Savable, ITimeConstraint
{
    public enum CollectionSource { Other, Tile }

    ObjectiveConfig config;

    public Objective(IEnumerable<Step> steps, ObjectiveConfig config)
    {
        Steps = [.. steps];
        this.config = config;
    }

    [JsonConstructor]
    Objective() { }

    /// <summary>Raised when a game that counts towards this objective has been opened.</summary>
    public event Action<Objective>? OnLevelOpened;
    /// <summary>
    /// Raised when something has been collected. The number is the amount, which may be more than was still needed, but
    /// not more than the total target.
    /// </summary>
    public event Action<Objective, CollectionSource, int>? OnCollected;
    public event Action<Objective>? OnCompleted;

    [JsonProperty("config")] public ObjectiveConfig Config { get => config; set => Set(ref config, value); }
    [JsonProperty("collected")] public int Collected { get; private set => Set(ref field, value); }
    /// <summary>The portion of <see cref="Collected"/> for which the player has not seen the plant grow yet.</summary>
    [JsonProperty("collected_in_gameplay")]
    public int CollectedInGameplay { get; private set => Set(ref field, value); }
    [JsonProperty("analytics_data")] public ObjectiveAnalyticsData AnalyticsData { get; private set; } = new();
    /// <summary>The steps, which are recreated whenever a config is applied.</summary>
    public List<Step> Steps { get; private set; } = [];

    public ObjectiveId ObjectiveId => config.Id;
    public DateTime StartDate => config.StartDate;
    public DateTime EndDate => config.EndDate;

    public int Target => Steps.Sum(static step => step.Target);
    public float Progress => (float)Collected / Target;
    public bool IsCompleted => Steps.Count > 0 && Steps.All(static step => step.IsCompleted);
    public int CompletedStepsCount => Steps.Count(static step => step.IsCompleted);
    public int RemainingStepsCount => Steps.Count - CompletedStepsCount;
    /// <summary>The portion of <see cref="Collected"/> for which the player has already seen the plant grow.</summary>
    public int CollectedDifference => Math.Max(0, Collected - CollectedInGameplay);
    /// <summary>Whether a step has been completed for which the player has not seen the plant grow yet.</summary>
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

        var needed = Math.Min(amount, Target - Collected);
        CollectedInGameplay += needed;
        Collected += needed;
        CollectSteps(needed);

        OnCollected?.Invoke(this, source, ClampAmount(amount));
        if (IsCompleted) OnCompleted?.Invoke(this);
    }

    /// <summary>Called when the player has seen the plant grow.</summary>
    public void ResetCollectedInGameplay() => CollectedInGameplay = 0;

    /// <summary>
    /// Returns the current step, or the last one if all are completed. Returns an empty config if there are no steps.
    /// </summary>
    public StepConfig GetCurrentStepConfig() =>
        config.Steps is { Count: > 0 } steps ? steps[Math.Min(CompletedStepsCount, steps.Count - 1)] : default;

    public PlantId GetCurrentPlantId() => GetCurrentStepConfig().Plant;

    /// <summary>Returns how many steps the given amount completes, starting from the first one.</summary>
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

    /// <summary>
    /// Returns the total amount that must be collected to complete the current step, including the steps before it.
    /// Returns 0 if all steps are completed.
    /// </summary>
    public int GetTotalTargetForCurrentStep() => IsCompleted ? 0 : GetStepTargetSum(CompletedStepsCount + 1);

    /// <summary>Returns the amount needed to complete the given number of steps, starting from the first one.</summary>
    public int GetStepTargetSum(int steps) => Steps.Take(steps).Sum(static step => step.Target);

    public int GetCollectionsLeftInCurrentStep() => IsCompleted ? 0 : GetTotalTargetForCurrentStep() - Collected;

    /// <summary>
    /// Prepares a saved objective for use, and makes it end at <paramref name="latestEnd"/> at the latest. If the
    /// config still contains the objective, applying the config restores the end date.
    /// </summary>
    public void EvaluateUsingSave(DateTime latestEnd)
    {
        if (EndDate > latestEnd) Config = config with { EndDate = latestEnd };
        RestoreSteps();
    }

    /// <summary>Applies the config of another objective, keeping the progress.</summary>
    public void EvaluateUsingConfig(Objective configuredObjective)
    {
        Config = configuredObjective.Config;
        RestoreSteps();
    }

    /// <summary>Recreates the steps from the config, and distributes the saved amount over them.</summary>
    void RestoreSteps()
    {
        Steps = [.. (config.Steps ?? []).Select(static step => new Step(step))];
        Collected = ClampAmount(Collected);
        CollectedInGameplay = ClampAmount(CollectedInGameplay);
        CollectSteps(Collected);
    }

    int ClampAmount(int amount) => Math.Min(amount, config.TotalTarget);

    /// <summary>Distributes the amount over the steps in order.</summary>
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
