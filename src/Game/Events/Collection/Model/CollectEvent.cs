using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>An event with the player's progress in its objectives.</summary>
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

    /// <summary>Makes a saved event ready for use. It ends at the given time at the latest, until a configuration says more.</summary>
    public void EvaluateUsingSave(DateTime latestEnd)
    {
        Save();
        if (EndDate > latestEnd) Config = config with { EndDate = latestEnd };
        foreach (var objective in Objectives) objective.EvaluateUsingSave(latestEnd);
    }

    /// <summary>Takes over a new configuration and keeps the progress. Objectives pair by their places; new ones are not added.</summary>
    public void EvaluateUsingConfig(CollectEvent configured)
    {
        Config = configured.Config;
        foreach (var (saved, fresh) in Objectives.Zip(configured.Objectives)) saved.EvaluateUsingConfig(fresh);
    }
}
