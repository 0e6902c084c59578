using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>
/// The player's best scores in classic mode, for several periods, and their total score in that mode.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UserStats
{
    [JsonProperty] public ScoreInfo BestScoreToday { get; private set; } = new(ScoreInfo.ScoreType.Today);
    [JsonProperty] public ScoreInfo BestScoreThisWeek { get; private set; } = new(ScoreInfo.ScoreType.ThisWeek);
    [JsonProperty] public ScoreInfo BestScoreThisMonth { get; private set; } = new(ScoreInfo.ScoreType.ThisMonth);
    [JsonProperty] public ScoreInfo BestScoreThisYear { get; private set; } = new(ScoreInfo.ScoreType.ThisYear);
    [JsonProperty("BestScoreEver")]
    public ScoreInfo BestScoreAllTime { get; private set; } = new(ScoreInfo.ScoreType.AllTime);

    /// <summary>
    /// The longest period whose record was beaten in the last call to <see cref="CheckScoreAndSave"/>.
    /// </summary>
    [JsonProperty] public ScoreInfo.ScoreType LastBestScoreType { get; private set; }
    [JsonProperty] public long TotalScoreInClassicMode { get; set; }

    /// <summary>Returns the records, ordered from the shortest period to the longest.</summary>
    public IReadOnlyList<ScoreInfo> GetScoresSorted() =>
        [BestScoreToday, BestScoreThisWeek, BestScoreThisMonth, BestScoreThisYear, BestScoreAllTime];

    public ScoreInfo? GetScoreInfoByType(ScoreInfo.ScoreType type) =>
        GetScoresSorted().FirstOrDefault(record => record.Type == type);

    public long GetScoreValueByType(ScoreInfo.ScoreType type) => GetScoreInfoByType(type)!.Score;

    /// <summary>Returns the longest period whose record is lower than the score, or None.</summary>
    public ScoreInfo.ScoreType GetBeatenHighScoreType(long score) =>
        GetScoresSorted().LastOrDefault(record => record.Score < score)?.Type ?? ScoreInfo.ScoreType.None;

    /// <summary>
    /// Like <see cref="GetBeatenHighScoreType"/>, but a score equal to a record is treated as having beaten it.
    /// </summary>
    public ScoreInfo.ScoreType GetRecordedHighScoreType(long score) =>
        GetScoresSorted().LastOrDefault(record => record.Score <= score)?.Type ?? ScoreInfo.ScoreType.None;

    /// <summary>
    /// Returns the next record to beat, or the all-time record if none is left. If several periods share it, returns
    /// the longest of them.
    /// </summary>
    public ScoreInfo GetNextTargetScoreInfo(long score)
    {
        var records = GetScoresSorted();
        var target = records.FirstOrDefault(record => record.Score > score) ?? BestScoreAllTime;
        return records.Last(record => record.Score == target.Score);
    }

    /// <summary>
    /// Resets expired records, raises those below the score, and returns the longest period whose record was beaten.
    /// </summary>
    public ScoreInfo.ScoreType CheckScoreAndSave(long score)
    {
        ResetScoresForPeriods();

        LastBestScoreType = ScoreInfo.ScoreType.None;
        foreach (var record in GetScoresSorted())
        {
            if (record.Score >= score) continue;

            record.Score = score;
            if (!TimeUtils.IsClockReset) record.ScoreDate = Time.Local;
            LastBestScoreType = record.Type;
        }

        if (SavesManager.UserInfo.Value.MaxScore < score)
        {
            SavesManager.UserInfo.ChangeValue(user => user.MaxScore = score);
        }
        return LastBestScoreType;
    }

    public void ResetScoresForPeriods()
    {
        BestScoreAllTime.Score = SavesManager.UserInfo.Value.MaxScore;
        if (TimeUtils.IsClockReset) return;   // the date is wrong, so even current records would be reset

        var now = Time.Local;
        if (BestScoreToday.ScoreDate.Date != now.Date) ResetScore(BestScoreToday);
        if (!TimeUtils.CheckIfDateIsCurrentWeek(BestScoreThisWeek.ScoreDate)) ResetScore(BestScoreThisWeek);

        var monthRecordDate = BestScoreThisMonth.ScoreDate;
        var isThisMonth = monthRecordDate.Year == now.Year && monthRecordDate.Month == now.Month;
        if (!isThisMonth) ResetScore(BestScoreThisMonth);

        if (BestScoreThisYear.ScoreDate.Year != now.Year) ResetScore(BestScoreThisYear);
    }

    static void ResetScore(ScoreInfo record)
    {
        record.Score = 0;
        record.ScoreDate = Time.Local.Date;
    }
}
