using Newtonsoft.Json;

namespace Zorvane.Scripts.Helpers;

/// <summary>Numbers things; it is saved inside the document of its owner.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class IDProvider
{
    [JsonProperty("id")] uint id;

    public uint GetNextId() => id++;
}
