using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>A file of journey events. Daily challenge levels use the same format.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class ZorvaneProgressionEvent
{
    [JsonProperty("events", NullValueHandling = NullValueHandling.Ignore)]
    public List<ProgressionEvent> Events { get; set; } = [];

    [OnDeserialized]
    void OnDeserialized(StreamingContext context) => Events.RemoveAll(static journey => journey is null);
}
