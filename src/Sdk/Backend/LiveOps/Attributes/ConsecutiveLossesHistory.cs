using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>The player's consecutive losses in one day's daily challenge, and at the current level of a journey.</summary>
public sealed class ConsecutiveLossesHistory
{
    public const int NoJourney = -1;

    /// <summary>The date of the daily challenge, in the player's local time.</summary>
    [JsonProperty("dc_date")] public DateTime DcDate;
    [JsonProperty("dc_consec_loss")] public int DcLoseCount;
    [JsonProperty("journey_id")] public int JourneyId;
    [JsonProperty("journey_consec_losses")] public int JourneyLoseCount;
    /// <summary>The number of journey levels won so far. When it changes, the losses are counted from 0 again.</summary>
    [JsonProperty("journey_level")] public int JourneyLevel;
}
