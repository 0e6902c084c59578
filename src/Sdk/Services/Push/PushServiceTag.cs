using Newtonsoft.Json;

namespace Corvantis.Push;

/// <summary>A tag that is assigned through remote config.</summary>
public sealed record PushServiceTag([property: JsonProperty("key")] string Key, [property: JsonProperty("value")] int Value);
