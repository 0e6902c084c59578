using Newtonsoft.Json;

namespace Zorvane.Scripts.Orlwin;

/// <summary>How likely the presenter is after each kind of game; what is not named has none.</summary>
public sealed record OrlwinShowProbabilityConfig
{
    [JsonProperty("classic")] public float Classic { get; init; }
    [JsonProperty("journey_win")] public float JourneyWin { get; init; }
    [JsonProperty("journey_lose")] public float JourneyLose { get; init; }
    [JsonProperty("dc_win")] public float DailyChallengeWin { get; init; }
    [JsonProperty("dc_lose")] public float DailyChallengeLose { get; init; }
}
