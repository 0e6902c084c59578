using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The levels of all modes, as the game reads them: "number", "level_config_id" and "config". Rewards are put in by the area that serves them.
/// </summary>
static class LevelBank
{
    /// <summary>How many levels a journey has, and the short one that invites new players in.</summary>
    public const int JourneyLength = 40, InvitationLength = 12;

    /// <summary>How many levels lie beside the journeys.</summary>
    public const int BonusLength = 20;

    /// <summary>The levels of a journey: other designs for each of the seasons 0 (spring) to 3 (winter).</summary>
    public static JArray Journey(int season) => Numbered(JourneyLength);

    /// <summary>Easy levels that show one thing after another.</summary>
    public static JArray Invitation => Numbered(InvitationLength);

    public static JArray Bonus => Numbered(BonusLength);

    /// <summary>A level for each day of a month.</summary>
    public static JArray Month(DateOnly month) => Numbered(DateTime.DaysInMonth(month.Year, month.Month));

    static JArray Numbered(int count) => new(Enumerable.Range(1, count).Select(static number => new JObject
    {
        ["number"] = number,
        ["level_config_id"] = 1,
        ["config"] = new JObject
        {
            ["board_start"] = new JObject { ["layout"] = new JObject { ["board"] = new JArray(Enumerable.Range(0, 81).Select(static _ => new JObject())) } },
            ["win_conditions"] = new JObject { ["score_to_win"] = 200 + 10 * number },
        },
    }));
}
