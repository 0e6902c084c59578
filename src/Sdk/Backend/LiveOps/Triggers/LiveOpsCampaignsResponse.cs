using Newtonsoft.Json;

namespace Corvantis.LiveOps;

/// <summary>
/// The live-ops service's response to triggers: creatives, which are popups or icons. Creatives that cannot be parsed
/// are skipped.
/// </summary>
public sealed record LiveOpsCampaignsResponse(
    [property: JsonProperty("creatives"), JsonConverter(typeof(TolerantListConverter<CreativeModel>))]
    List<CreativeModel>? Creatives);
