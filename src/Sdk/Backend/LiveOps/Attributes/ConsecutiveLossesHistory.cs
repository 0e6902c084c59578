using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>Counts today's losses in daily challenges, and the losses in the current level of the active journey.</summary>
public sealed class ConsecutiveLossesHistory
{
    public const int NoJourney = -1;

    /// <summary>The day to which <see cref="DcLoseCount"/> applies, in the player's local time.</summary>
    [JsonProperty("dc_date")] public DateTime DcDate;
    [JsonProperty("dc_consec_loss")] public int DcLoseCount;
    [JsonProperty("journey_id")] public int JourneyId;
    [JsonProperty("journey_consec_losses")] public int JourneyLoseCount;
    /// <summary>
    /// The journey progress to which <see cref="JourneyLoseCount"/> applies, in won levels. Starts at 0 when the journey changes.
    /// </summary>
    [JsonProperty("journey_level")] public int JourneyLevel;
}
