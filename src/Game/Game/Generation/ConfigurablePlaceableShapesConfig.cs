using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>Configures when figures are guaranteed to fit in classic games, daily challenges and journeys.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ConfigurablePlaceableShapesConfig
{
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class PlaceableShapesConfig
    {
        [JsonObject(MemberSerialization.OptIn)]
        public sealed class BanksToApplyConfig
        {
            [JsonProperty("bank")] public int Bank;
            /// <summary>
            /// The possible numbers of figures that must fit, each with its weight in the random selection.
            /// </summary>
            [JsonProperty("shapes_weights")] public Dictionary<int, int>? ShapesWeights;
        }

        [JsonProperty("session_game_probability")] public float[]? SessionGameProbability;
        [JsonProperty("attempt_level_probability")] public float[]? AttemptLevelProbability;
        [JsonProperty("banks_to_apply")] public BanksToApplyConfig[]? BanksToApply;
    }

    [JsonProperty("classic_session")] public PlaceableShapesConfig? ClassicSessionConfig;
    [JsonProperty("dc_session")] public PlaceableShapesConfig? DcSessionConfig;
    [JsonProperty("journey_session")] public PlaceableShapesConfig? JourneySessionConfig;

    public PlaceableShapesConfig? GetModeConfig(GameLogic.GameMode gameMode) => gameMode switch
    {
        GameLogic.GameMode.Classic => ClassicSessionConfig,
        GameLogic.GameMode.DailyChallenge => DcSessionConfig,
        GameLogic.GameMode.Journey => JourneySessionConfig,
        GameLogic.GameMode.BonusLevel => null,
        _ => throw new NotImplementedException($"{gameMode} is not implemented"),
    };
}
