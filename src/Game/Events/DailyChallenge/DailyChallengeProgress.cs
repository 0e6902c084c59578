using Newtonsoft.Json;

/// <summary>What the player did with the challenge of one day.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class DailyChallengeProgress : IDataSelfUpdatable
{
    [JsonProperty("id")] public long Id;
    [JsonProperty("updated_at")] public long UpdatedAt;
    /// <summary>The challenge was won.</summary>
    [JsonProperty("completed")] public bool Completed;
    /// <summary>The game that is under way; null before its first save.</summary>
    [JsonProperty("state")] public GameStateVexo? State;

    public bool IsUpdated => false;
    public long TimeUpdated => UpdatedAt;
}
