using System.Globalization;

namespace Zorvane.Scripts.Configs;

/// <summary>How many players there are on each level at each hour of the week.</summary>
public sealed class SocialConfigCsvParser
{
    readonly List<TimeUtils.WeekDate> dateTimes;
    readonly Dictionary<int, List<int>> playersPlayingPerLevel = [];

    /// <summary>Fails when the table cannot be read or has no lines.</summary>
    public SocialConfigCsvParser(string path)
    {
        var table = new CsvParser(path);
        dateTimes = [.. table.GetStringList("Day", stopOnEmptyValue: true).Select(ParseDay)
            .Zip(table.GetList<int>("Time", stopOnEmptyValue: true), static (day, hour) => new TimeUtils.WeekDate(day, hour, Minute: 0))];
        if (dateTimes is []) throw new InvalidDataException("The table of players has no lines");
        foreach (var column in table.Columns)
            if (int.TryParse(column, NumberStyles.None, CultureInfo.InvariantCulture, out var level))
                playersPlayingPerLevel[level] = table.GetList<int>(column, stopOnEmptyValue: true);
    }

    /// <summary>What the table says last on that day up to that hour; 0 when it says nothing.</summary>
    public int GetPlayersAmountForLevel(int level, TimeUtils.WeekDate weekDate)
    {
        var row = dateTimes.FindLastIndex(at => at.DayOfWeek == weekDate.DayOfWeek && at.Hour <= weekDate.Hour);
        return playersPlayingPerLevel.TryGetValue(level, out var players) ? players.ElementAtOrDefault(row) : 0;
    }

    static DayOfWeek ParseDay(string day) => Enum.TryParse<DayOfWeek>(day, ignoreCase: true, out var found) ? found : DayOfWeek.Sunday;
}
