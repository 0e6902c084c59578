/*
 * Answers two independent questions about a game mode from remote config. The first-bank rule
 * combines a global switch with a list of mode names, while the probabilities and weights come
 * from the placeable_shapes object, which is resolved per mode. Missing settings lead to false or
 * null instead of an exception, so callers must handle null.
 */
namespace Zorvane.Scripts.Configs;

/// <summary>
/// Selects the list that GetProbabilitySet returns: session_game_probability for SessionCount,
/// attempt_level_probability for LevelAttempt.
/// </summary>
public enum AllShapesPlaceableProbabilityType { SessionCount, LevelAttempt }

/// <summary>The settings for banks with figures that are guaranteed to fit.</summary>
public interface IAllShapesPlaceableRuleConfig
{
    bool AreAllShapesPlaceableForFirstBankInMode(GameLogic.GameMode mode);
    bool AvailableInGameMode(GameLogic.GameMode mode);
    bool HasConfigurationForMode(GameLogic.GameMode mode);
    IReadOnlyList<float>? GetProbabilitySet(GameLogic.GameMode mode, AllShapesPlaceableProbabilityType type);
    IReadOnlyDictionary<int, int>? GetShapeWeightsForBank(GameLogic.GameMode mode, int bankNumber);
}

/// <summary>Reads the settings from remote config on every call.</summary>
public sealed class AllShapesPlaceableRuleConfig(IRemoteConfig remoteConfig) : IAllShapesPlaceableRuleConfig
{
    /// <summary>
    /// The mode names as they appear in first_bank_valid_modes. A mode without an entry, such as
    /// BonusLevel, never gets the first-bank rule.
    /// </summary>
    static readonly Dictionary<GameLogic.GameMode, string> names = new()
    {
        [GameLogic.GameMode.Classic] = "classic",
        [GameLogic.GameMode.DailyChallenge] = "dc",
        [GameLogic.GameMode.Journey] = "journey",
    };

    public bool AreAllShapesPlaceableForFirstBankInMode(GameLogic.GameMode mode) =>
        remoteConfig.GetBool("first_bank_valid_rule") && AvailableInGameMode(mode);

    public bool AvailableInGameMode(GameLogic.GameMode mode)
    {
        if (!names.TryGetValue(mode, out var name)) return false;
        // Comparing with true turns a missing list, which gives null, into false.
        return remoteConfig.GetObjectsArray<string>("first_bank_valid_modes")?.Contains(name) == true;
    }

    /// <summary>
    /// True as soon as the mode has an object, even if the lists inside it are missing.
    /// </summary>
    public bool HasConfigurationForMode(GameLogic.GameMode mode) => GetConfigurationForMode(mode) is not null;

    public IReadOnlyList<float>? GetProbabilitySet(GameLogic.GameMode mode, AllShapesPlaceableProbabilityType type)
    {
        var config = GetConfigurationForMode(mode);
        return type switch
        {
            AllShapesPlaceableProbabilityType.SessionCount => config?.SessionGameProbability,
            AllShapesPlaceableProbabilityType.LevelAttempt => config?.AttemptLevelProbability,
            _ => throw new NotImplementedException($"{type} is not implemented!"),
        };
    }

    /// <summary>
    /// Null entries in the list are skipped. If two entries name the same bank, the first one wins.
    /// </summary>
    public IReadOnlyDictionary<int, int>? GetShapeWeightsForBank(GameLogic.GameMode mode, int bankNumber) =>
        GetConfigurationForMode(mode)?.BanksToApply?.FirstOrDefault(bank => bank?.Bank == bankNumber)?.ShapesWeights;

    /// <summary>
    /// Without a placeable_shapes object this is null for any mode. With one, GetModeConfig gives
    /// null for BonusLevel and throws for modes it does not list.
    /// </summary>
    ConfigurablePlaceableShapesConfig.PlaceableShapesConfig? GetConfigurationForMode(GameLogic.GameMode mode) =>
        remoteConfig.GetObject<ConfigurablePlaceableShapesConfig>("placeable_shapes")?.GetModeConfig(mode);
}
