using System.Globalization;

namespace Zorvane.Scripts.Configs;

/// <summary>A table of how many players are on each level at different times of the week.</summary>
public sealed class SocialConfigCsvParser
{
    readonly List<TimeUtils.WeekDate> dateTimes;
    readonly Dictionary<int, List<int>> playersPlayingPerLevel = [];

    /// <summary>Throws if the table cannot be parsed or has no rows.</summary>
    public SocialConfigCsvParser(string path)
    {
        var table = new CsvParser(path);

        var days = table.GetStringList("Day", stopOnEmptyValue: true).Select(ParseDay);
        var hours = table.GetList<int>("Time", stopOnEmptyValue: true);
        dateTimes = [.. days.Zip(hours, static (day, hour) => new TimeUtils.WeekDate(day, hour, Minute: 0))];
        if (dateTimes is []) throw new InvalidDataException("The player count table is empty");

        foreach (var column in table.Columns)
        {
            var isLevel = int.TryParse(column, NumberStyles.None, CultureInfo.InvariantCulture, out var level);
            if (isLevel) playersPlayingPerLevel[level] = table.GetList<int>(column, stopOnEmptyValue: true);
        }
    }

    /// <summary>
    /// Returns the number of players on a level at the given time. Uses the last row for that day that is not after the
    /// given hour. Returns 0 if the table has no such row or level.
    /// </summary>
    public int GetPlayersAmountForLevel(int level, TimeUtils.WeekDate weekDate)
    {
        if (!playersPlayingPerLevel.TryGetValue(level, out var players)) return 0;

        var row = dateTimes.FindLastIndex(at => at.DayOfWeek == weekDate.DayOfWeek && at.Hour <= weekDate.Hour);
        return players.ElementAtOrDefault(row);
    }

    static DayOfWeek ParseDay(string day) =>
        Enum.TryParse<DayOfWeek>(day, ignoreCase: true, out var found) ? found : DayOfWeek.Sunday;
}
