using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>The body of every request: identifies the player, and reports attributes and triggers.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record LiveOpsRequest
{
    public required string AppId { get; init; }
    public required string InstallId { get; init; }
    public required string AccountId { get; init; }
    public required string AppVersion { get; init; }
    public string Platform { get; } = "android";
    public required string LanguageCode { get; init; }
    public string SdkVersion { get; } = LiveOps.Version;
    public required string UtcOffset { get; init; }
    public required string Idfv { get; init; }
    public required Attribute[] Attributes { get; init; }
    public Trigger[]? Triggers { get; init; }

    /// <summary>An attribute of the player.</summary>
    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
    public sealed record Attribute(string Key, AttributeArguments Arguments);

    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
    public readonly record struct AttributeArguments(JToken Value);

    /// <summary>A named event in the game. Its arguments are a serialized JSON object.</summary>
    [JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
    public sealed record Trigger(string Key, [property: JsonConverter(typeof(ToStringConverter))] string Arguments);
}
