namespace Zorvane.Scripts.Orlwin;

/// <summary>Knows how often the presenter comes to the end of a game.</summary>
public interface IOrlwinDataProvider
{
    /// <summary>From 0, never, to 1, always.</summary>
    float GetShowProbability(OrlwinDataProvider.GameEndParameters gameEndParameters);
}

/// <summary>Reads the probabilities once: what the server changes later counts from the next start on.</summary>
public sealed class OrlwinDataProvider(IRemoteConfig remoteConfig) : IOrlwinDataProvider
{
    /// <summary>How a game ended.</summary>
    public readonly record struct GameEndParameters(GameLogic.GameMode GameMode, bool Success);

    readonly Dictionary<GameEndParameters, float> gameEndParametersProbabilityMap = ReadProbabilities(remoteConfig);

    public float GetShowProbability(GameEndParameters gameEndParameters) =>
        gameEndParametersProbabilityMap.GetValueOrDefault(gameEndParameters);

    static Dictionary<GameEndParameters, float> ReadProbabilities(IRemoteConfig remoteConfig)
    {
        var config = remoteConfig.GetObject<OrlwinShowProbabilityConfig>("orw_end_popup_probabilities") ?? new();
        return new()
        {
            [new(GameLogic.GameMode.Classic, false)] = config.Classic,
            [new(GameLogic.GameMode.Journey, true)] = config.JourneyWin,
            [new(GameLogic.GameMode.Journey, false)] = config.JourneyLose,
            [new(GameLogic.GameMode.DailyChallenge, true)] = config.DailyChallengeWin,
            [new(GameLogic.GameMode.DailyChallenge, false)] = config.DailyChallengeLose,
        };
    }
}
