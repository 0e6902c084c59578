using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Data;

/// <summary>The game modes that count towards an event.</summary>
[Flags]
public enum AvailableModeFlags { None = 0, Classic = 1, DailyChallenge = 2, Journey = 4 }

/// <summary>The config of a collection event.</summary>
[JsonObject(MemberSerialization.OptIn)]
public struct EventConfig
{
    public IReadOnlyList<ObjectiveConfig> Objectives;
    [JsonProperty("collection_event_id")] public CollectionEventId CollectEventId;
    [JsonProperty("start_date")] public DateTime StartDate;
    /// <summary><see cref="DateTime.MaxValue"/> if the event has no end.</summary>
    [JsonProperty("end_date")] public DateTime EndDate;
    [JsonProperty("modes_settings")] public AvailableModeFlags AvailableModes;
    [JsonProperty("progress_type")] public CollectionEventsViewConfigProvider.ViewType ProgressBarVisualType;

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        if (AvailableModes == AvailableModeFlags.None) AvailableModes = AvailableModeFlags.Classic;
    }
}

/// <summary>The config of an objective, which is completed in steps.</summary>
[JsonObject(MemberSerialization.OptIn)]
public struct ObjectiveConfig : IEquatable<ObjectiveConfig>
{
    [JsonProperty("objective_id")] public ObjectiveId Id;
    [JsonProperty("steps")] public IReadOnlyList<StepConfig>? Steps;
    [JsonProperty("start_date")] public DateTime StartDate;
    [JsonProperty("end_date")] public DateTime EndDate;
    /// <summary>Identifies the config in analytics.</summary>
    [JsonProperty("config_ref")] public string? ConfigRef;
    [JsonProperty("collection_event_id")] public CollectionEventId CollectionEventId;

    public readonly int TotalTarget => Steps?.Sum(static step => step.Target) ?? 0;

    /// <summary>Compares only the ID and the steps.</summary>
    public readonly bool Equals(ObjectiveConfig other) =>
        Id == other.Id && (Steps ?? []).SequenceEqual(other.Steps ?? []);

    public override readonly bool Equals(object? obj) => obj is ObjectiveConfig other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(Id, Steps?.Count);
}

/// <summary>How many tiles of which kind a step requires, and which plant grows with it.</summary>
public readonly record struct StepConfig(
    [property: JsonProperty("target")] int Target,
    [property: JsonProperty("tile_config")] TileConfig Tile,
    [property: JsonProperty("plant_id")] PlantId Plant);

/// <summary>The tiles to collect in a step, and how often they appear.</summary>
/// <param name="Probability">The average number of these tiles in each new bank.</param>
public readonly record struct TileConfig(
    [property: JsonProperty("tile_id")] TileId Id,
    [property: JsonProperty("probability")] float Probability);

/// <summary>The configs of all events.</summary>
public readonly record struct CollectionEventsConfig(IReadOnlyList<EventConfig> Events);
