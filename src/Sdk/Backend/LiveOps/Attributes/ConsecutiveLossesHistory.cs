using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>
/// Counts today's losses in daily challenges, and the losses in the current level of the active journey.
/// </summary>
public sealed class ConsecutiveLossesHistory
{
    public const int NoJourney = -1;

    /// <summary>The day to which <see cref="DcLoseCount"/> applies, in the player's local time.</summary>
    [JsonProperty("dc_date")] public DateTime DcDate;
    [JsonProperty("dc_consec_loss")] public int DcLoseCount;
    [JsonProperty("journey_id")] public int JourneyId;
    [JsonProperty("journey_consec_losses")] public int JourneyLoseCount;
    /// <summary>
    /// The last won level at the time <see cref="JourneyLoseCount"/> was reset, or 0 if the journey had just changed.
    /// </summary>
    [JsonProperty("journey_level")] public int JourneyLevel;
}
