using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>Counts how often the player has lost daily challenges today, and the current level of the active journey.</summary>
public sealed class ConsecutiveLossesHistory
{
    public const int NoJourney = -1;

    /// <summary>The day to which <see cref="DcLoseCount"/> applies, in the player's local time.</summary>
    [JsonProperty("dc_date")] public DateTime DcDate;
    [JsonProperty("dc_consec_loss")] public int DcLoseCount;
    [JsonProperty("journey_id")] public int JourneyId;
    [JsonProperty("journey_consec_losses")] public int JourneyLoseCount;
    /// <summary>The number of levels won in this journey. When it changes, the losses are counted from 0 again.</summary>
    [JsonProperty("journey_level")] public int JourneyLevel;
}
