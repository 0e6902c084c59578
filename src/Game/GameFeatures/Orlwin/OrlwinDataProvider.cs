namespace Zorvane.Scripts.Orlwin;

/// <summary>Provides the probability that Orlwin, the game's mascot, appears on the result screen.</summary>
public interface IOrlwinDataProvider
{
    /// <summary>Returns the probability after a game with the given mode and outcome.</summary>
    float GetShowProbability(OrlwinDataProvider.GameEndParameters gameEndParameters);
}

/// <summary>Reads the probabilities from remote config once. Later changes take effect at the next launch.</summary>
public sealed class OrlwinDataProvider(IRemoteConfig remoteConfig) : IOrlwinDataProvider
{
    /// <summary>The mode and outcome of a game.</summary>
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
