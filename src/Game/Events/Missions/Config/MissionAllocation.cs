using Newtonsoft.Json;

namespace Zorvane.Missions;

/// <summary>The missions for a period of time. All times are in UTC.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class MissionAllocation
{
    [JsonProperty("starts_at"), JsonConverter(typeof(UnixTimestampConverter))]
    public DateTime StartsAt { get; init; }

    [JsonProperty("ends_at"), JsonConverter(typeof(UnixTimestampConverter))]
    public DateTime EndsAt { get; init; }

    [JsonProperty("missions"), JsonConverter(typeof(TolerantListConverter<MissionConfig>))]
    public List<MissionConfig> Missions { get; init => field = value ?? []; } = [];

    /// <summary>
    /// The maximum number of missions that a player gets in addition to the daily goal. Values below 3 count as 3.
    /// </summary>
    [JsonProperty("daily_tasks_display_number")] public int DailyTasksDisplayNumber { get; init; }

    /// <summary>Whether the period and the mission IDs are the same.</summary>
    public bool IsSameAs(MissionAllocation? other)
    {
        if (other is null || StartsAt != other.StartsAt || EndsAt != other.EndsAt) return false;

        var ids = Missions.Select(static mission => mission.Uuid);
        var otherIds = other.Missions.Select(static mission => mission.Uuid);
        return ids.SequenceEqual(otherIds);
    }
}
