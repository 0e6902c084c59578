using Newtonsoft.Json;

namespace Zorvane.Missions;

/// <summary>The missions of a period, in universal time.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionAllocation
{
    [JsonProperty("starts_at"), JsonConverter(typeof(UnixTimestampConverter))] public DateTime StartsAt { get; init; }
    [JsonProperty("ends_at"), JsonConverter(typeof(UnixTimestampConverter))] public DateTime EndsAt { get; init; }

    [JsonProperty("missions"), JsonConverter(typeof(TolerantListConverter<MissionConfig>))]
    public List<MissionConfig> Missions { get; init => field = value ?? []; } = [];

    /// <summary>How many of them a player gets besides the goal of the day.</summary>
    [JsonProperty("daily_tasks_display_number")] public int DailyTasksDisplayNumber { get; init; }

    /// <summary>These are the same missions, also when their file has another address now: that of a new version of the game has.</summary>
    public bool IsSameAs(MissionAllocation? other) =>
        other is not null && (StartsAt, EndsAt) == (other.StartsAt, other.EndsAt)
        && Missions.Select(static mission => mission.Uuid).SequenceEqual(other.Missions.Select(static mission => mission.Uuid));
}
