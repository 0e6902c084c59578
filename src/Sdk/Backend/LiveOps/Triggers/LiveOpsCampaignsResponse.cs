using Newtonsoft.Json;

namespace Corvantis.LiveOps;

/// <summary>The response of the service's campaigns to triggers. Creatives that cannot be parsed are skipped.</summary>
public sealed record LiveOpsCampaignsResponse(
    [property: JsonProperty("creatives"), JsonConverter(typeof(TolerantListConverter<CreativeModel>))] List<CreativeModel>? Creatives);
