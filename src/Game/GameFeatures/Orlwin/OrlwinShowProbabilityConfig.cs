using Newtonsoft.Json;

namespace Zorvane.Scripts.Orlwin;

/// <summary>The probability that Orlwin appears, by game mode and outcome. Missing values count as 0.</summary>
public sealed record OrlwinShowProbabilityConfig
{
    [JsonProperty("classic")] public float Classic { get; init; }
    [JsonProperty("journey_win")] public float JourneyWin { get; init; }
    [JsonProperty("journey_lose")] public float JourneyLose { get; init; }
    [JsonProperty("dc_win")] public float DailyChallengeWin { get; init; }
    [JsonProperty("dc_lose")] public float DailyChallengeLose { get; init; }
}
