using Newtonsoft.Json;

namespace Corvantis.Models;

/// <summary>The server's list of levels, grouped into chapters and stored in level packs.</summary>
/// <typeparam name="TChapterConfig">The game-specific settings of a chapter.</typeparam>
public sealed record ChaptersConfig<TChapterConfig>
{
    [JsonProperty("chapters")] public IReadOnlyList<Chapter<TChapterConfig>>? Chapters { get; init; }
    [JsonProperty("levels")] public IReadOnlyList<LevelPack>? LevelPacks { get; init; }
}
