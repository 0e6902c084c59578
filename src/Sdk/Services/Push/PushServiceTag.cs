using Newtonsoft.Json;

namespace Corvantis.Push;

/// <summary>A tag that the remote settings give to every player.</summary>
public sealed record PushServiceTag([property: JsonProperty("key")] string Key, [property: JsonProperty("value")] int Value);
