using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Configs;

/// <summary>A file of bonus levels.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsResponse
{
    [JsonProperty("id")] public int Id;
    [JsonProperty("config", NullValueHandling = NullValueHandling.Ignore)]
    public BonusLevelsConfig Config = new();
    [JsonProperty("level_bank_id")] public int LevelBankId;
    /// <summary>The levels in playing order, numbered from 1.</summary>
    [JsonProperty("levels", NullValueHandling = NullValueHandling.Ignore)]
    public Level<IGameLogicComponentsProvider>[] Levels = [];

    /// <summary>
    /// Drops the first level that has no rules and all levels after it, because the player could not get past it.
    /// </summary>
    [OnDeserialized]
    void OnDeserialized(StreamingContext context) =>
        Levels = [.. Levels.TakeWhile(static level => level?.Config is not null)];
}

/// <summary>The settings shared by all levels of a file.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BonusLevelsConfig
{
    /// <summary>The figure sets for levels that do not define their own.</summary>
    [JsonProperty("figure_set")] public ZorvaneConfig.FiguresSetByLevel[]? FiguresSetsArray;
    [JsonProperty("dynamic_level_configs")]
    public Dictionary<string, ProgressionEventConfig.DynamicLevelConfig>? DynamicLevelConfigs;
}
