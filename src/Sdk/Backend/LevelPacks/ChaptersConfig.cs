using Newtonsoft.Json;

namespace Corvantis.Models;

/// <summary>The game's levels as the server lists them: grouped into chapters, stored in packs.</summary>
/// <typeparam name="TChapterConfig">The game-specific settings of a chapter.</typeparam>
public sealed record ChaptersConfig<TChapterConfig>
{
    [JsonProperty("chapters")] public IReadOnlyList<Chapter<TChapterConfig>>? Chapters { get; init; }
    [JsonProperty("levels")] public IReadOnlyList<LevelPack>? LevelPacks { get; init; }
}
