using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.Levels.Data
{
    /// <summary>A level's place in its event, its rules and what it gives.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class Level<TLevelConfig>
    {
        [JsonProperty("number")] public int Number;
        /// <summary>Tells one version of the rules from another.</summary>
        [JsonProperty("level_config_id")] public int LevelConfigId;
        [JsonProperty("config")] public TLevelConfig? Config;
        [JsonProperty("rewards")] public LevelReward[]? Rewards;
    }

    /// <summary>What a won level gives: something for the inventory, or a medallion of its event.</summary>
    [JsonObject(MemberSerialization.OptIn)]
    public sealed class LevelReward
    {
        /// <summary>The type of the medallions, whose value is their place among the event's awards.</summary>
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
        /// <summary>The event that holds the level.</summary>
        public int Id => id;
        public int BankId => bankId;
        public Data.Level<IGameLogicComponentsProvider> Config => config;
        public int Number => config.Number;
    }
}
