using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The levels of all modes, as games read them: "number", "level_config_id" and "config". The area that serves them adds the rewards.
/// </summary>
public static class LevelBank
{
    /// <summary>Raised when designs change: games that were begun on the old ones then begin anew.</summary>
    const int Edition = 8;

    /// <summary>The tiles of both kinds of gems, for each journey of the year. On a journey one is light and one dark.</summary>
    static readonly (int Gem, int Other)[] gems =
        [(1, 5), (2, 3), (11, 3), (6, 5), (4, 5), (11, 5), (12, 11), (8, 3), (7, 5), (10, 3), (6, 3), (2, 5), (8, 5)];

    /// <summary>So many journeys follow each other until one comes again.</summary>
    public static int Journeys => gems.Length;

    /// <summary>The sets of figures that levels go through as they are lost, in the order of their numbers.</summary>
    public static IEnumerable<JArray> FigureSets => FiguresContent.Ids.Select(FiguresContent.SetOf);

    /// <summary>What the levels' events have to say of the figures: the usual set, and the rows that levels go through.</summary>
    public static JObject FigureSettings => new()
    {
        ["figure_set"] = FiguresContent.SetOf(0),
        ["dynamic_level_configs"] = new JObject(FiguresContent.RowsOfSets),
    };

    /// <summary>The levels of one of the year's journeys, counted from 1.</summary>
    public static JArray Journey(int number) =>
        Number(DesignReader.Read($"journey_{number:00}"), gems[number - 1].Gem, gems[number - 1].Other);

    /// <summary>Easy levels that show one thing after another.</summary>
    public static JArray Invitation => Number(DesignReader.Read("invitation"), 4, 3);

    /// <summary>Levels that lie beside the journeys.</summary>
    public static JArray Bonus => Number(DesignReader.Read("bonus"), 2, 8);

    /// <summary>A level for each day of a month, with the month's own gems. Each week climbs from Monday to Sunday.</summary>
    public static JArray Month(DateOnly month)
    {
        var days = Enumerable.Range(0, DateTime.DaysInMonth(month.Year, month.Month))
            .OrderBy(day => Calendar.DayOfWeek(Calendar.MonthOf(month).AddDays(day)));
        var designs = days.Zip(DesignReader.Read($"month_{month.Month:00}"))
            .OrderBy(static level => level.First).Select(static level => level.Second);
        return Number(designs, month.Month, month.Month % 12 + 1);
    }

    /// <summary>Levels as a designer writes them.</summary>
    public static JArray Read(TextReader designs) => Number(DesignReader.Read(designs), 4, 3);

    static JArray Number(IEnumerable<LevelDesign> designs, int gem, int other) => new(designs.Select((design, index) => new JObject
    {
        ["number"] = index + 1,
        ["name"] = design.Name,
        ["level_config_id"] = Edition,
        ["config"] = design.ToConfig(gem, other),
    }));
}
