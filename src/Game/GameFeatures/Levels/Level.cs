using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Levels.Data
{
    /// <summary>A level, with its rules and rewards.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Level<TLevelConfig>
    {
        [JsonProperty("number")] public int Number;
        /// <summary>
        /// The ID of this version of the rules. An unfinished game is only resumed if the ID still matches.
        /// </summary>
        [JsonProperty("level_config_id")] public int LevelConfigId;
        [JsonProperty("config")] public TLevelConfig? Config;
        [JsonProperty("rewards")] public List<LevelReward>? Rewards;
    }

    /// <summary>A reward for winning a level: coins, power-ups or a medallion of the journey.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class LevelReward
    {
        /// <summary>
        /// The <see cref="Type"/> of medallions. Their <see cref="Value"/> is an index into the awards of the journey.
        /// </summary>
        public const string Medallion = "bundle_asset";

        [JsonProperty("type")] public string? Type;
        [JsonProperty("value")] public string? Value;
        [JsonProperty("amount")] public int Amount;
    }
}

namespace Zorvane.Scripts.Managers.Levels
{
    /// <summary>The level that a game is played on.</summary>
    public sealed class LevelInfo(int id, int bankId, Data.Level<IGameLogicComponentsProvider> config)
    {
        /// <summary>The ID of the journey, month or set of bonus levels that contains the level.</summary>
        public int Id => id;
        public int BankId => bankId;
        public Data.Level<IGameLogicComponentsProvider> Config => config;
        public int Number => config.Number;
    }
}
