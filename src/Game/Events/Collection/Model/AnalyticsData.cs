using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>Whether the delivery, start and end of a collection event have been logged.</summary>
public sealed class EventAnalyticsData : Savable
{
    [JsonProperty("delivered_fired")] public bool DeliveredFired { get; set => Set(ref field, value); }
    [JsonProperty("start_fired")] public bool StartFired { get; set => Set(ref field, value); }
    [JsonProperty("end_fired")] public bool EndFired { get; set => Set(ref field, value); }
}

/// <summary>Whether the start, end and announcement of an objective have been logged.</summary>
public sealed class ObjectiveAnalyticsData : Savable
{
    [JsonProperty("start_fired")] public bool StartFired { get; set => Set(ref field, value); }
    [JsonProperty("end_fired")] public bool EndFired { get; set => Set(ref field, value); }
    [JsonProperty("tooltip_shown_fired")] public bool TooltipShownFired { get; set => Set(ref field, value); }
}
