using Newtonsoft.Json;

namespace Corvantis.LiveOps;

/// <summary>
/// The service's response to triggers: the creatives that its campaigns send. Creatives that cannot be parsed are skipped.
/// </summary>
public sealed record LiveOpsCampaignsResponse(
    [property: JsonProperty("creatives"), JsonConverter(typeof(TolerantListConverter<CreativeModel>))] List<CreativeModel>? Creatives);
