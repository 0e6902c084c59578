using Newtonsoft.Json;

namespace Corvantis.LiveOps;

/// <summary>A response that contains the catalogue.</summary>
public sealed record LiveOpsResponse([property: JsonProperty("catalog")] Shop? Catalog);
