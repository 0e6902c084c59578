using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The short journey that every new player has to himself. It also comes with the game, for those whom no server answers.
/// </summary>
public static class Invitation
{
    const int Id = 100000, Day = 24 * 60 * 60;

    /// <summary>The file as it comes with the game, which has a look for it.</summary>
    public static string Shipped => new JObject { ["events"] = new JArray(Make(look: null, rewardsLook: null)) }.ToString(default);

    internal static JObject Make(string? look, string? rewardsLook)
    {
        var journey = JourneyEvent.Make(Id, LevelBank.Invitation, levelsToMedallion: 4, look, rewardsLook);
        journey["duration"] = 7 * Day;
        journey["cohort_day_activation_rule"] = 7;
        journey["disable_flexible_rule"] = true;   // whoever is through goes on with the season at once
        journey["title_translation_key"] = "Journey/Invitation";
        journey["default_title"] = "First steps";
        journey["subtitle_translation_key"] = "Journey/Invitation/Date";
        journey["default_subtitle"] = "The first journey";
        journey["config"]!["not_long_left_before_end"] = Day;
        return journey;
    }
}
