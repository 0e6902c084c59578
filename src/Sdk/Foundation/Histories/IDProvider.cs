using Newtonsoft.Json;

namespace Zorvane.Scripts.Helpers;

/// <summary>
/// Generates sequential IDs. Saved as part of its owner's document, so that IDs stay unique across launches.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class IDProvider
{
    [JsonProperty("id")] uint id;

    public uint GetNextId() => id++;
}
