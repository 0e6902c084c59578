using Newtonsoft.Json;

namespace Zorvane.Scripts.Game;

/// <summary>The player's best classic scores of today, this week, this month, this year and all time.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class UserStats
{
    [JsonProperty] public ScoreInfo BestScoreToday { get; private set; } = new(ScoreInfo.ScoreType.Today);
    [JsonProperty] public ScoreInfo BestScoreThisWeek { get; private set; } = new(ScoreInfo.ScoreType.ThisWeek);
    [JsonProperty] public ScoreInfo BestScoreThisMonth { get; private set; } = new(ScoreInfo.ScoreType.ThisMonth);
    [JsonProperty] public ScoreInfo BestScoreThisYear { get; private set; } = new(ScoreInfo.ScoreType.ThisYear);
    [JsonProperty("BestScoreEver")] public ScoreInfo BestScoreAllTime { get; private set; } = new(ScoreInfo.ScoreType.AllTime);
    /// <summary>The longest period beaten by the last check.</summary>
    [JsonProperty] public ScoreInfo.ScoreType LastBestScoreType { get; private set; }
    [JsonProperty] public long TotalScoreInClassicMode { get; set; }

    /// <summary>From the shortest period to the longest.</summary>
    public IReadOnlyList<ScoreInfo> GetScoresSorted() =>
        [BestScoreToday, BestScoreThisWeek, BestScoreThisMonth, BestScoreThisYear, BestScoreAllTime];

    public ScoreInfo? GetScoreInfoByType(ScoreInfo.ScoreType type) => GetScoresSorted().FirstOrDefault(record => record.Type == type);
    public long GetScoreValueByType(ScoreInfo.ScoreType type) => GetScoreInfoByType(type)!.Score;

    /// <summary>The longest period whose record lies below the score.</summary>
    public ScoreInfo.ScoreType GetBeatenHighScoreType(long score) =>
        GetScoresSorted().LastOrDefault(record => record.Score < score)?.Type ?? ScoreInfo.ScoreType.None;

    /// <summary>The same, with a score that equals a record counting as that record.</summary>
    public ScoreInfo.ScoreType GetRecordedHighScoreType(long score) =>
        GetScoresSorted().LastOrDefault(record => record.Score <= score)?.Type ?? ScoreInfo.ScoreType.None;

    /// <summary>The record to aim at next: the nearest one above the score, for the longest period that shares it.</summary>
    public ScoreInfo GetNextTargetScoreInfo(long score)
    {
        var records = GetScoresSorted();
        var target = records.FirstOrDefault(record => record.Score > score) ?? BestScoreAllTime;
        return records.Last(record => record.Score == target.Score);
    }

    /// <summary>Begins periods that have run out anew, raises every record below the score, and tells the longest one beaten.</summary>
    public ScoreInfo.ScoreType CheckScoreAndSave(long score)
    {
        ResetScoresForPeriods();
        LastBestScoreType = ScoreInfo.ScoreType.None;
        foreach (var record in GetScoresSorted())
        {
            if (record.Score >= score) continue;
            record.Score = score;
            record.ScoreDate = Time.Local;
            LastBestScoreType = record.Type;
        }
        if (SavesManager.UserInfo.Value.MaxScore < score) SavesManager.UserInfo.ChangeValue(user => user.MaxScore = score);
        return LastBestScoreType;
    }

    public void ResetScoresForPeriods()
    {
        var now = Time.Local;
        BeginAnew(BestScoreToday, static (date, now) => date.Date == now.Date);
        BeginAnew(BestScoreThisWeek, static (date, _) => TimeUtils.CheckIfDateIsCurrentWeek(date));
        BeginAnew(BestScoreThisMonth, static (date, now) => (date.Year, date.Month) == (now.Year, now.Month));
        BeginAnew(BestScoreThisYear, static (date, now) => date.Year == now.Year);
        BestScoreAllTime.Score = SavesManager.UserInfo.Value.MaxScore;

        // Never for an earlier period: a clock that has lost its battery would cost every record.
        void BeginAnew(ScoreInfo record, Func<DateTime, DateTime, bool> isSamePeriod)
        {
            if (record.ScoreDate < now && !isSamePeriod(record.ScoreDate, now)) ResetScore(record);
        }
    }

    static void ResetScore(ScoreInfo record)
    {
        record.Score = 0;
        record.ScoreDate = Time.Local.Date;
    }
}
