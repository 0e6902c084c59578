using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The levels that ship with the game, in the game's format: "number", "name", "level_config_id" and "config". Rewards
/// are not included.
/// </summary>
public static class LevelBank
{
    /// <summary>
    /// The version of the level designs. Increment it when they change, so that games in progress on an old design are
    /// restarted.
    /// </summary>
    const int Edition = 8;

    /// <summary>The two gem tiles of each journey of the year.</summary>
    static readonly (int Gem, int Other)[] gems =
        [(1, 5), (2, 3), (11, 3), (6, 5), (4, 5), (11, 5), (12, 11), (8, 3), (7, 5), (10, 3), (6, 3), (2, 5), (8, 5)];

    /// <summary>The number of different journeys before they repeat.</summary>
    public static int JourneyCount => gems.Length;

    /// <summary>The figure sets in the order of their ids.</summary>
    public static IEnumerable<JArray> FigureSets => FiguresContent.Ids.Select(FiguresContent.SetOf);

    /// <summary>
    /// The figure settings of events that contain levels: the default set, and the sequences of sets for the levels.
    /// </summary>
    public static JObject FigureSettings => new()
    {
        ["figure_set"] = FiguresContent.SetOf(0),
        ["dynamic_level_configs"] = new JObject(FiguresContent.SetSequences),
    };

    /// <summary>The levels of one of the year's journeys, numbered from 1.</summary>
    public static JArray Journey(int number) =>
        Number(DesignReader.Read($"journey_{number:00}"), gems[number - 1].Gem, gems[number - 1].Other);

    /// <summary>The introductory journey: easy levels that introduce one element at a time.</summary>
    public static JArray IntroductoryJourney => Number(DesignReader.Read("invitation"), 4, 3);

    /// <summary>The bonus levels, which are not part of any journey.</summary>
    public static JArray Bonus => Number(DesignReader.Read("bonus"), 2, 8);

    /// <summary>
    /// One level for each day of a month, with the gems of that month and the next. The design file lists the levels by
    /// weekday, starting with Mondays.
    /// </summary>
    public static JArray Month(DateOnly month)
    {
        var days = Enumerable.Range(0, DateTime.DaysInMonth(month.Year, month.Month))
            .OrderBy(day => Calendar.DayOfWeek(Calendar.MonthOf(month).AddDays(day)));
        var designs = days.Zip(DesignReader.Read($"month_{month.Month:00}"))
            .OrderBy(static level => level.First).Select(static level => level.Second);
        return Number(designs, month.Month, month.Month % 12 + 1);
    }

    /// <summary>Parses level designs from text.</summary>
    public static JArray Read(TextReader designs) => Number(DesignReader.Read(designs), 4, 3);

    static JArray Number(IEnumerable<LevelDesign> designs, int gem, int other) => new(designs.Select((design, index) => new JObject
    {
        ["number"] = index + 1,
        ["name"] = design.Name,
        ["level_config_id"] = Edition,
        ["config"] = design.ToConfig(gem, other),
    }));
}
