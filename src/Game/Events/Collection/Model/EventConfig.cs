using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Data;

/// <summary>The kinds of games that count for an event.</summary>
[Flags]
public enum AvailableModeFlags { None = 0, Classic = 1, DailyChallenge = 2, Journey = 4 }

/// <summary>A time-limited event as it was configured.</summary>
[JsonObject(MemberSerialization.OptIn)]
public struct EventConfig
{
    public IReadOnlyList<ObjectiveConfig> Objectives;
    [JsonProperty("collection_event_id")] public CollectionEventId CollectEventId;
    [JsonProperty("start_date")] public DateTime StartDate;
    /// <summary>The largest date for an event without an end.</summary>
    [JsonProperty("end_date")] public DateTime EndDate;
    [JsonProperty("modes_settings")] public AvailableModeFlags AvailableModes;
    [JsonProperty("progress_type")] public CollectionEventsViewConfigProvider.ViewType ProgressBarVisualType;

    [OnDeserialized]
    void OnDeserialized(StreamingContext context)
    {
        if (AvailableModes == AvailableModeFlags.None) AvailableModes = AvailableModeFlags.Classic;
    }
}

/// <summary>One goal of an event, reached in steps.</summary>
[JsonObject(MemberSerialization.OptIn)]
public struct ObjectiveConfig : IEquatable<ObjectiveConfig>
{
    [JsonProperty("objective_id")] public ObjectiveId Id;
    [JsonProperty("steps")] public IReadOnlyList<StepConfig>? Steps;
    [JsonProperty("start_date")] public DateTime StartDate;
    [JsonProperty("end_date")] public DateTime EndDate;
    /// <summary>Where the configuration came from, for the analytics.</summary>
    [JsonProperty("config_ref")] public string? ConfigRef;
    [JsonProperty("collection_event_id")] public CollectionEventId CollectionEventId;

    public readonly int TotalTarget => Steps?.Sum(static step => step.Target) ?? 0;

    /// <summary>Equal in what the player has to do, whenever and wherever it is.</summary>
    public readonly bool Equals(ObjectiveConfig other) => Id == other.Id && (Steps ?? []).SequenceEqual(other.Steps ?? []);

    public override readonly bool Equals(object? obj) => obj is ObjectiveConfig other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(Id, Steps?.Count);
}

/// <summary>How many tiles of which kind a step asks for, and the plant that grows with it.</summary>
public readonly record struct StepConfig(
    [property: JsonProperty("target")] int Target,
    [property: JsonProperty("tile_config")] TileConfig Tile,
    [property: JsonProperty("plant_id")] PlantId Plant);

/// <summary>The tiles dealt during a step.</summary>
/// <param name="Probability">The number of such tiles in each new bank, on average.</param>
public readonly record struct TileConfig(
    [property: JsonProperty("tile_id")] TileId Id,
    [property: JsonProperty("probability")] float Probability);

/// <summary>All events that are configured.</summary>
public readonly record struct CollectionEventsConfig(IReadOnlyList<EventConfig> Events);
