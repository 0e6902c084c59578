using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The levels of all modes, as the game reads them: "number", "level_config_id" and "config". Rewards are put in by the area that serves them.
/// </summary>
public static class LevelBank
{
    /// <summary>Raised when designs change: games that were begun on the old ones then begin anew.</summary>
    const int Edition = 2;

    /// <summary>Spring, summer, autumn and winter, with the tiles of their two kinds of gems.</summary>
    static readonly (string Designs, int Gem, int Other)[] seasons = [("spring", 4, 3), ("summer", 7, 6), ("autumn", 10, 9), ("winter", 1, 12)];

    static readonly Lazy<LevelDesign[]> days = new(
        () => [.. seasons.SelectMany(static season => DesignReader.Read(season.Designs)).Where(static design => design.Goals is [("gem", _), ..])]);

    /// <summary>The figures of a level at its first attempt.</summary>
    public static JArray FiguresOf(JToken level) => FiguresContent.SetOf((int)level["config"]!["dynamic_level_config"]!["start_index"]!);

    /// <summary>What the levels' events have to say of the figures: the usual set, and those that levels go to from it.</summary>
    public static JObject FigureSettings => new()
    {
        ["figure_set"] = FiguresContent.SetOf(0),
        ["dynamic_level_configs"] = new JObject(FiguresContent.RowsOfSets),
    };

    /// <summary>The levels of a journey: other designs for each of the seasons 0 (spring) to 3 (winter).</summary>
    public static JArray Journey(int season) => Read(seasons[season].Designs, seasons[season].Gem, seasons[season].Other);

    /// <summary>Easy levels that show one thing after another.</summary>
    public static JArray Invitation => Read("invitation", 4, 3);

    /// <summary>Levels that lie beside the journeys.</summary>
    public static JArray Bonus => Read("bonus", 2, 8);

    /// <summary>A level for each day of a month, with the month's own gems. Months follow each other through all the designs.</summary>
    public static JArray Month(DateOnly month)
    {
        const int Stride = 89;   // a prime beyond their number: all come before one comes again
        var begin = Calendar.MonthOf(month).DayNumber - Calendar.Start.DayNumber;
        var length = days.Value.Length;
        return Number(
            Enumerable.Range(begin, DateTime.DaysInMonth(month.Year, month.Month))
                .Select(day => days.Value[(day * Stride % length + length) % length]),
            month.Month, month.Month % 12 + 1);
    }

    static JArray Read(string designs, int gem, int other) => Number(DesignReader.Read(designs), gem, other);

    static JArray Number(IEnumerable<LevelDesign> designs, int gem, int other) => new(designs.Select((design, index) => new JObject
    {
        ["number"] = index + 1,
        ["level_config_id"] = Edition,
        ["config"] = design.ToConfig(gem, other),
    }));
}
