using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The levels of the daily challenges, one for each day. Each month has its own file.</summary>
sealed class DailyChallengeContent : AreaContent
{
    public override IEnumerable<ContentFile> Configs => [new("dc_events", Calendar.MonthOf, MakeMonths)];

    /// <summary>
    /// Creates the file for a month. It also contains the previous and the next month, for example for players in other
    /// time zones.
    /// </summary>
    static byte[] MakeMonths(DateOnly month)
    {
        var months = new JArray(MakeMonth(month.AddMonths(-1)), MakeMonth(month), MakeMonth(month.AddMonths(1)));
        var file = new JObject { ["events"] = months };
        return Encoding.UTF8.GetBytes(file.ToString(Formatting.None));
    }

    static JObject MakeMonth(DateOnly month) => new()
    {
        ["id"] = 100 * month.Year + month.Month,
        ["level_bank_id"] = month.Month,
        ["start_time"] = month.ToDateTime(default),
        ["end_time"] = month.AddMonths(1).AddDays(-1).ToDateTime(default),
        ["config"] = LevelBank.FigureSettings,
        ["levels"] = LevelBank.Month(month),
    };
}
