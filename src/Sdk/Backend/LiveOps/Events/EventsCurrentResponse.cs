using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>The player's timed events. Some may not have started yet.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record EventsCurrentResponse
{
    /// <summary>The events, without those that cannot be parsed.</summary>
    [JsonConverter(typeof(TolerantListConverter<EventModel>))] public List<EventModel> Events { get; init; } = [];
}

/// <summary>A timed event. All times are in Unix seconds; an event without an end time never ends.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record EventModel
{
    [JsonProperty("event_id")] public int Id { get; init; }
    public long StartAt { get; init; }
    public long? EndAt { get; init; }

    public string TypeKey { get; init; } = "";

    [JsonProperty("parameters")] public ParametersModel ParametersModel { get; init; } = new();
    public EventObjectiveModel[] Objectives { get; init; } = [];
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ParametersModel
{
    /// <summary>The settings specific to this type of event, as a serialized JSON object.</summary>
    [JsonConverter(typeof(ToStringConverter))] public string? Payload { get; init; }
}

/// <summary>A part of an event, with its own start and end time.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record EventObjectiveModel
{
    public long StartAt { get; init; }
    public long? EndAt { get; init; }
    public string ConfigRef { get; init; } = "";
    public ObjectiveModel Objective { get; init; } = new();
}

/// <summary>An objective for the player, which consists of a sequence of goals.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ObjectiveModel
{
    public int Id { get; init; }
    public ItemContent[] Rewards { get; init; } = [];
    public ObjectiveGoalModel[] ObjectiveGoals { get; init; } = [];
    public ObjectiveSettingsModel ObjectiveSettings { get; init; } = new();
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ObjectiveGoalModel
{
    public ObjectiveSettingsModel ObjectiveSettings { get; init; } = new();
    public int Target { get; init; }
    public ItemContent[] Rewards { get; init; } = [];
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ObjectiveSettingsModel
{
    public string Key { get; init; } = "";

    /// <summary>The settings of the objective or goal, as a serialized JSON object.</summary>
    [JsonConverter(typeof(ToStringConverter))] public string? Payload { get; init; }
}
