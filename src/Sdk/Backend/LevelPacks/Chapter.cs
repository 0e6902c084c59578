using Newtonsoft.Json;

namespace Corvantis.Models;

/// <summary>A named sequence of levels.</summary>
/// <inheritdoc cref="ChaptersConfig{TChapterConfig}"/>
public sealed record Chapter<TChapterConfig>
{
    [JsonProperty("id")] public int Id { get; init; }
    [JsonProperty("levels_number")] public int LevelsCount { get; init; }
    [JsonProperty("name")] public string? Name { get; init; }
    [JsonProperty("name_translation_key")] public string? NameTranslationKey { get; init; }
    [JsonProperty("ui_theme")] public string? UITheme { get; init; }
    /// <summary>The rewards for winning all levels of the chapter.</summary>
    [JsonProperty("rewards")] public IReadOnlyList<Reward>? Rewards { get; init; }
    [JsonProperty("config")] public TChapterConfig? Config { get; init; }

    [JsonIgnore] public bool HasRewards => Rewards is [_, ..];
}
