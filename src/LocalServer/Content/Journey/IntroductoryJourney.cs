using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The short introductory journey that every new player starts with. It is also embedded in the game, for players who
/// are offline.
/// </summary>
public static class IntroductoryJourney
{
    const int Id = 100000;
    const int Day = 24 * 60 * 60;

    /// <summary>
    /// The journey in the form that is embedded in the game. It names no map design, because the game contains its own.
    /// </summary>
    public static string EmbeddedJson
    {
        get
        {
            var journey = Make(look: null, rewardsLook: null);
            return new JObject { ["events"] = new JArray(journey) }.ToString(Formatting.None);
        }
    }

    internal static JObject Make(string? look, string? rewardsLook)
    {
        var journey = JourneyEvent.Make(Id, LevelBank.IntroductoryJourney, levelsToMedallion: 4, look, rewardsLook);
        journey["duration"] = 7 * Day;
        journey["cohort_day_activation_rule"] = 7;
        // Players who finish early continue with the current regular journey at once.
        journey["disable_flexible_rule"] = true;
        journey["title_translation_key"] = "Journey/Invitation";
        journey["default_title"] = "First steps";
        journey["subtitle_translation_key"] = "Journey/Invitation/Date";
        journey["default_subtitle"] = "The first journey";
        journey["config"]!["not_long_left_before_end"] = Day;
        return journey;
    }
}
