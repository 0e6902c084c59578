using Newtonsoft.Json;

/// <summary>The player's progress in a day's challenge.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class DailyChallengeProgress : IDataSelfUpdatable
{
    [JsonProperty("id")] public long Id;
    [JsonProperty("updated_at")] public long UpdatedAt;
    /// <summary>Whether the challenge has been won.</summary>
    [JsonProperty("completed")] public bool Completed;
    /// <summary>The saved game, or null if there is none.</summary>
    [JsonProperty("state")] public GameStateVexo? State;

    public bool IsUpdated => false;
    public long TimeUpdated => UpdatedAt;
}
