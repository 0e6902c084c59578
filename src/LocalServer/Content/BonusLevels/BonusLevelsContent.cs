/*
 * Switches bonus levels on through a remote config override, the same for any day, and supplies
 * the levels themselves in a separate config file.
 */
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Extra levels outside the journeys, unlocked by progress on a journey.</summary>
sealed class BonusLevelsContent : AreaContent
{
    const int Id = 1;
    const int OpenedByJourneyLevel = 10;

    public override JObject Settings(DateOnly day) => new()
    {
        ["bonus_levels"] = new JObject
        {
            ["enabled"] = true,
            ["unlock_criterias"] = new JObject { ["journey_level"] = OpenedByJourneyLevel },
        },
    };

    /// <summary>
    /// With no edition function given, the file has one edition for all dates, so its URL changes
    /// with the build, not the day.
    /// </summary>
    public override IEnumerable<ContentFile> Configs => [new("bonus_event", MakeEvent)];

    static byte[] MakeEvent()
    {
        var bonusEvent = new JObject
        {
            ["id"] = Id,
            ["level_bank_id"] = Id,
            ["config"] = LevelBank.FigureSettings,
            ["levels"] = LevelBank.Bonus,
        };
        return Encoding.UTF8.GetBytes(bonusEvent.ToString(Formatting.None));
    }
}
