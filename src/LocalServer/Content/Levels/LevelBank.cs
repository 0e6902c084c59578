using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The levels that ship with the game, in the game's format: "number", "name", "level_config_id" and "config". Rewards
/// are not included.
/// </summary>
public static class LevelBank
{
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
        ["dynamic_level_configs"] = new JObject(FiguresContent.Sequences),
    };

    /// <summary>The levels of one of the year's journeys, numbered from 1.</summary>
    public static JArray Journey(int number)
    {
        var (gem, other) = gems[number - 1];
        return Number(DesignReader.Read($"journey_{number:00}"), gem, other);
    }

    /// <summary>The introductory journey: easy levels that introduce one element at a time.</summary>
    public static JArray IntroductoryJourney => Number(DesignReader.Read("invitation"), gem: 4, other: 3);

    /// <summary>The bonus levels, which are not part of any journey.</summary>
    public static JArray Bonus => Number(DesignReader.Read("bonus"), gem: 2, other: 8);

    /// <summary>
    /// One level for each day of a month, with the gems of that month and the next. The design file lists the levels by
    /// weekday, starting with Mondays.
    /// </summary>
    public static JArray Month(DateOnly month)
    {
        var firstDay = Calendar.MonthOf(month);
        var daysByWeekday = Enumerable.Range(0, DateTime.DaysInMonth(month.Year, month.Month))
            .OrderBy(day => Calendar.DayOfWeek(firstDay.AddDays(day)));
        var designsByDay = daysByWeekday.Zip(DesignReader.Read($"month_{month.Month:00}"))
            .OrderBy(static entry => entry.First)
            .Select(static entry => entry.Second);

        var nextMonth = month.Month % 12 + 1;
        return Number(designsByDay, month.Month, nextMonth);
    }

    /// <summary>Parses level designs from text.</summary>
    public static JArray Read(TextReader designs) => Number(DesignReader.Read(designs), gem: 4, other: 3);

    /// <summary>Converts the designs to numbered levels.</summary>
    /// <param name="gem">The tile for the first kind of gem.</param>
    /// <param name="other">The tile for the second kind of gem.</param>
    static JArray Number(IEnumerable<LevelDesign> designs, int gem, int other)
    {
        var levels = designs.Select((design, index) =>
        {
            var config = design.ToConfig(gem, other);
            return new JObject
            {
                ["number"] = index + 1,
                ["name"] = design.Name,
                ["level_config_id"] = GetVersion(config),
                ["config"] = config,
            };
        });
        return new(levels);
    }

    /// <summary>
    /// Returns a number that changes with the level, so that the game restarts games in progress on an old version.
    /// </summary>
    static int GetVersion(JObject config)
    {
        var json = config.ToString(Formatting.None);
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes(json));
        return BinaryPrimitives.ReadInt32LittleEndian(hash);
    }
}
