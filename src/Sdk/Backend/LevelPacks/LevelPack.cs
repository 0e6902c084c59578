using Newtonsoft.Json;

namespace Corvantis.Models;

/// <summary>A file that contains a range of levels.</summary>
public sealed record LevelPack
{
    /// <summary>The first level in the file.</summary>
    [JsonProperty("from")] public int From { get; init; }
    /// <summary>The last level in the file.</summary>
    [JsonProperty("to")] public int To { get; init; }
    /// <summary>The SHA-256 hash of the file.</summary>
    [JsonProperty("sha256")] public string? Hash { get; init; }
    [JsonProperty("file")] public string? FileUrl { get; init; }
}
