using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>The timed events that run for this player now.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record EventsCurrentResponse
{
    /// <summary>One that cannot be read is left out: it may be of a kind that came after this program.</summary>
    [JsonConverter(typeof(TolerantListConverter<EventModel>))] public List<EventModel> Events { get; init; } = [];
}

/// <summary>A timed event. All times are seconds since 1970; without an end it runs on.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record EventModel
{
    [JsonProperty("event_id")] public int Id { get; init; }
    public long StartAt { get; init; }
    public long? EndAt { get; init; }

    /// <summary>The kind of event.</summary>
    public string TypeKey { get; init; } = "";

    [JsonProperty("parameters")] public ParametersModel ParametersModel { get; init; } = new();
    public EventObjectiveModel[] Objectives { get; init; } = [];
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record ParametersModel
{
    /// <summary>The text of a JSON object.</summary>
    [JsonConverter(typeof(ToStringConverter))] public string? Payload { get; init; }
}

/// <summary>A part of an event, with its own time.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record EventObjectiveModel
{
    public long StartAt { get; init; }
    public long? EndAt { get; init; }
    public string ConfigRef { get; init; } = "";
    public ObjectiveModel Objective { get; init; } = new();
}

/// <summary>What the player works for: goals one after another, and a reward for all of them.</summary>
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

    /// <summary>The text of a JSON object.</summary>
    [JsonConverter(typeof(ToStringConverter))] public string? Payload { get; init; }
}
