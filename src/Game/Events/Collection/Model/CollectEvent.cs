using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>A collection event with the player's progress in its objectives.</summary>
public sealed class CollectEvent : Savable, ITimeConstraint
{
    EventConfig config;

    [JsonConstructor]
    public CollectEvent(EventConfig config) => this.config = config;

    [JsonProperty("objectives")] public List<Objective> Objectives { get; private set; } = [];
    [JsonProperty("analytics_data")] public EventAnalyticsData AnalyticsData { get; private set; } = new();
    [JsonProperty("config")] public EventConfig Config { get => config; set => Set(ref config, value); }

    public CollectionEventId CollectEventId => config.CollectEventId;
    public DateTime StartDate => config.StartDate;
    public DateTime EndDate => config.EndDate;
    public bool IsCompleted => Objectives.Count > 0 && Objectives.TrueForAll(static objective => objective.IsCompleted);

    public override void SetSaveAction(Action action)
    {
        base.SetSaveAction(action);
        AnalyticsData.SetSaveAction(action);
        foreach (var objective in Objectives) objective.SetSaveAction(action);
    }

    /// <summary>
    /// Prepares a saved event for use, and makes it end at <paramref name="latestEnd"/> at the latest. If the config
    /// still contains the event, applying the config restores the end date.
    /// </summary>
    public void EvaluateUsingSave(DateTime latestEnd)
    {
        Save();
        if (EndDate > latestEnd) Config = config with { EndDate = latestEnd };
        foreach (var objective in Objectives) objective.EvaluateUsingSave(latestEnd);
    }

    /// <summary>
    /// Applies a new config, keeping the progress. Objectives are matched by index; additional ones are ignored.
    /// </summary>
    public void EvaluateUsingConfig(CollectEvent configuredEvent)
    {
        Config = configuredEvent.Config;
        foreach (var (objective, configuredObjective) in Objectives.Zip(configuredEvent.Objectives))
        {
            objective.EvaluateUsingConfig(configuredObjective);
        }
    }
}
