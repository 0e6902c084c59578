using Newtonsoft.Json;

namespace Corvantis.LiveOps;

/// <summary>What the campaigns of the service answer to triggers.</summary>
public sealed record LiveOpsCampaignsResponse([property: JsonProperty("creatives")] CreativeModel[]? Creatives);
