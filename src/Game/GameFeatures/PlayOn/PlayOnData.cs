using Newtonsoft.Json;

/// <summary>A play-on that has been bought but not used yet. Saved with the game.</summary>
public readonly record struct PlayOnData
{
    /// <summary>The cell that the rocket aims at, which is the centre of the board.</summary>
    [JsonProperty] public Coord Target { get; init; }
    /// <summary>The pattern of cells that the rocket clears.</summary>
    [JsonProperty] public string LayoutType { get => field ?? ""; init; }
    [JsonProperty] public PlayOnAnalyticsData AnalyticsData { get; init; }

    public readonly record struct PlayOnAnalyticsData
    {
        [JsonProperty] public string Source { get; init; }
        [JsonProperty] public string ScreenName { get; init; }
        [JsonProperty] public string? GameType { get; init; }
        [JsonProperty] public string ItemType { get; init; }
        [JsonProperty] public bool MadePurchaseInShop { get; init; }
        [JsonProperty] public int? EventId { get; init; }
        [JsonProperty] public int? LevelNumber { get; init; }
    }
}
