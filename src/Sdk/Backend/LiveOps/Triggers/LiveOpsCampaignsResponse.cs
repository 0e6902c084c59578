using Newtonsoft.Json;

namespace Corvantis.LiveOps;

/// <summary>What the campaigns of the service answer to triggers. A creative that cannot be read costs only itself.</summary>
public sealed record LiveOpsCampaignsResponse(
    [property: JsonProperty("creatives"), JsonConverter(typeof(TolerantListConverter<CreativeModel>))] List<CreativeModel>? Creatives);
