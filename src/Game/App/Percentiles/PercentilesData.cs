namespace Zorvane.Scripts.Managers;

/// <summary>
/// The scores that players need to rank among the top percentiles, for each period (today, this week and so on).
/// </summary>
public sealed class PercentilesData
{
    sealed record PercentileEntry(float Percentile, IReadOnlyDictionary<ScoreInfo.ScoreType, int> Thresholds);

    static readonly (ScoreInfo.ScoreType Type, string Column)[] periods =
    [
        (ScoreInfo.ScoreType.Today, "today"),
        (ScoreInfo.ScoreType.ThisWeek, "week"),
        (ScoreInfo.ScoreType.ThisMonth, "month"),
        (ScoreInfo.ScoreType.ThisYear, "year"),
        (ScoreInfo.ScoreType.AllTime, "alltime"),
    ];

    /// <summary>Sorted from best percentile to worst.</summary>
    readonly PercentileEntry[] entries;

    /// <summary>Throws if the table has no rows, lacks a column or contains a value that is not a number.</summary>
    public PercentilesData(CsvParser table)
    {
        var thresholds =
            periods.Select(period => (period.Type, Scores: table.GetList<int>(period.Column, stopOnEmptyValue: false))).ToArray();
        entries =
        [
            .. table.GetList<float>("percentile", stopOnEmptyValue: false)
                .Select((percentile, line) => new PercentileEntry(percentile, thresholds.ToDictionary(t => t.Type, t => t.Scores[line])))
                .OrderBy(static entry => entry.Percentile),
        ];
        if (entries is []) throw new InvalidDataException("The percentiles table is empty");
    }

    /// <summary>
    /// Finds the best percentile that the score reaches. Ignores table rows that have no threshold for the period.
    /// </summary>
    public bool TryGetPercentileForScore(ScoreInfo.ScoreType type, long score, out float percentile)
    {
        var entry = Array.Find(entries, entry => entry.Thresholds.GetValueOrDefault(type) is > 0 and var threshold && score >= threshold);
        percentile = entry?.Percentile ?? 0;
        return entry is not null;
    }
}
