using System.Globalization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>The best score of one period.</summary>
public sealed class ScoreInfo(ScoreInfo.ScoreType type)
{
    /// <summary>A period for which the best score is kept, or another type of badge.</summary>
    public enum ScoreType { None, Today, ThisWeek, ThisMonth, ThisYear, AllTime, Combo, Streak }

    [JsonProperty] public long Score { get; set; }
    [JsonProperty] public ScoreType Type { get; set; } = type;
    /// <summary>When the record was last raised or reset, in the player's local time.</summary>
    [JsonProperty] public DateTime ScoreDate { get; set; }

    public string GetScoreText() => Score.ToString(CultureInfo.InvariantCulture);
}
