using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>A file of bonus levels.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsResponse
{
    [JsonProperty("id")] public int Id;
    [JsonProperty("config", NullValueHandling = NullValueHandling.Ignore)] public BonusLevelsConfig Config = new();
    [JsonProperty("level_bank_id")] public int LevelBankId;
    /// <summary>In the order in which they are played, numbered from 1.</summary>
    [JsonProperty("levels", NullValueHandling = NullValueHandling.Ignore)] public Level<IGameLogicComponentsProvider>[] Levels = [];

    /// <summary>A level without rules cannot be passed, and so ends the row.</summary>
    [OnDeserialized]
    void OnDeserialized(StreamingContext context) => Levels = [.. Levels.TakeWhile(static level => level?.Config is not null)];
}

/// <summary>What the levels of a file have in common.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsConfig
{
    /// <summary>For the levels that name no figures of their own.</summary>
    [JsonProperty("figure_set")] public ZorvaneConfig.FiguresSetByLevel[]? FiguresSetsArray;
    [JsonProperty("dynamic_level_configs")] public Dictionary<string, ProgressionEventConfig.DynamicLevelConfig>? DynamicLevelConfigs;
}
