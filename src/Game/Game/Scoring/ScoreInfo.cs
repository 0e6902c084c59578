using System.Globalization;
using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>The best score within a period.</summary>
public sealed class ScoreInfo(ScoreInfo.ScoreType type)
{
    /// <summary>The periods for which a best score is kept, and the other types of badges.</summary>
    public enum ScoreType { None, Today, ThisWeek, ThisMonth, ThisYear, AllTime, Combo, Streak }

    [JsonProperty] public long Score { get; set; }
    [JsonProperty] public ScoreType Type { get; set; } = type;
    /// <summary>The local time that determines when the record expires.</summary>
    [JsonProperty] public DateTime ScoreDate { get; set; }

    public string GetScoreText() => Score.ToString(CultureInfo.InvariantCulture);
}
