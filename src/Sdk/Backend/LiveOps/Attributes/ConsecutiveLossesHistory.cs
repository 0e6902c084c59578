using Newtonsoft.Json;

namespace Zorvane.LiveOps;

/// <summary>How often the player lost in a row: the daily challenge of a date, and the level that the journey waits at.</summary>
public sealed class ConsecutiveLossesHistory
{
    public const int NoJourney = -1;

    /// <summary>On the player's calendar.</summary>
    [JsonProperty("dc_date")] public DateTime DcDate;
    [JsonProperty("dc_consec_loss")] public int DcLoseCount;
    [JsonProperty("journey_id")] public int JourneyId;
    [JsonProperty("journey_consec_losses")] public int JourneyLoseCount;
    /// <summary>The number of levels that were won.</summary>
    [JsonProperty("journey_level")] public int JourneyLevel;
}
