using Newtonsoft.Json;

namespace Corvantis.LiveOps;

/// <summary>An answer that brings the catalogue.</summary>
public sealed record LiveOpsResponse([property: JsonProperty("catalog")] Shop? Catalog);
