using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>Which analytics events have been sent for a collection event.</summary>
public sealed class EventAnalyticsData : Savable
{
    [JsonProperty("delivered_fired")] public bool DeliveredFired { get; set => Set(ref field, value); }
    [JsonProperty("start_fired")] public bool StartFired { get; set => Set(ref field, value); }
    [JsonProperty("end_fired")] public bool EndFired { get; set => Set(ref field, value); }
}

/// <summary>Which analytics events have been sent for an objective.</summary>
public sealed class ObjectiveAnalyticsData : Savable
{
    [JsonProperty("start_fired")] public bool StartFired { get; set => Set(ref field, value); }
    [JsonProperty("end_fired")] public bool EndFired { get; set => Set(ref field, value); }
    [JsonProperty("tooltip_shown_fired")] public bool TooltipShownFired { get; set => Set(ref field, value); }
}
