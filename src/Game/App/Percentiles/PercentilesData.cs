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
        var columns = periods.ToDictionary(
            static period => period.Type,
            period => table.GetList<int>(period.Column, stopOnEmptyValue: false));
        var percentiles = table.GetList<float>("percentile", stopOnEmptyValue: false);
        if (percentiles.Count == 0) throw new InvalidDataException("The percentiles table is empty");

        entries =
        [
            .. percentiles
                .Select((percentile, line) => new PercentileEntry(percentile, GetThresholds(line)))
                .OrderBy(static entry => entry.Percentile),
        ];

        Dictionary<ScoreInfo.ScoreType, int> GetThresholds(int line) =>
            columns.ToDictionary(static column => column.Key, column => column.Value[line]);
    }

    /// <summary>
    /// Finds the best percentile that the score reaches. Ignores table rows that have no threshold for the period.
    /// </summary>
    public bool TryGetPercentileForScore(ScoreInfo.ScoreType type, long score, out float percentile)
    {
        foreach (var entry in entries)
        {
            var threshold = entry.Thresholds.GetValueOrDefault(type);
            if (threshold <= 0 || score < threshold) continue;

            percentile = entry.Percentile;
            return true;
        }
        percentile = 0;
        return false;
    }
}
