using Newtonsoft.Json;

namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>What the analytics have been told of an event.</summary>
public sealed class EventAnalyticsData : Savable
{
    bool deliveredFired, startFired, endFired;

    [JsonProperty("delivered_fired")] public bool DeliveredFired { get => deliveredFired; set => Set(ref deliveredFired, value); }
    [JsonProperty("start_fired")] public bool StartFired { get => startFired; set => Set(ref startFired, value); }
    [JsonProperty("end_fired")] public bool EndFired { get => endFired; set => Set(ref endFired, value); }
}

/// <summary>What the analytics have been told of an objective.</summary>
public sealed class ObjectiveAnalyticsData : Savable
{
    bool startFired, endFired, tooltipShownFired;

    [JsonProperty("start_fired")] public bool StartFired { get => startFired; set => Set(ref startFired, value); }
    [JsonProperty("end_fired")] public bool EndFired { get => endFired; set => Set(ref endFired, value); }
    [JsonProperty("tooltip_shown_fired")] public bool TooltipShownFired { get => tooltipShownFired; set => Set(ref tooltipShownFired, value); }
}
