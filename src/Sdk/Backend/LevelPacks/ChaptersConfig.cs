using Newtonsoft.Json;

namespace Corvantis.Models;

/// <summary>The levels of a game as its server keeps them: told in chapters, stored in packs.</summary>
/// <typeparam name="TChapterConfig">What a game adds to each of its chapters.</typeparam>
public sealed record ChaptersConfig<TChapterConfig>
{
    [JsonProperty("chapters")] public IReadOnlyList<Chapter<TChapterConfig>>? Chapters { get; init; }
    [JsonProperty("levels")] public IReadOnlyList<LevelPack>? LevelPacks { get; init; }
}
