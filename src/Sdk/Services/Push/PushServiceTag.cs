using Newtonsoft.Json;

namespace Corvantis.Push;

/// <summary>A tag that remote config assigns to the player in the push service.</summary>
public sealed record PushServiceTag(
    [property: JsonProperty("key")] string Key,
    [property: JsonProperty("value")] int Value);
