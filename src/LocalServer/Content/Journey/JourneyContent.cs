using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// Journeys: a short one for every new player, and a regular one every four weeks, thirteen per year.
/// </summary>
/// <param name="urlOf">Returns the URL of a file that is referenced from other files.</param>
sealed class JourneyContent(Func<ContentFile, string> urlOf) : AreaContent
{
    const int Weeks = 4;

    /// <summary>How long before the end of a regular journey a reminder popup can appear, in days.</summary>
    const int ReminderDays = 3;

    /// <summary>The journeys of a year in order, each with the season that determines its design.</summary>
    static readonly (string Term, string Title, string Season)[] journeys =
    [
        ("Journey/Season/Winter", "Frost and lanterns", "winter"),
        ("Journey/Season/Snowdrops", "The first snowdrops", "winter"),
        ("Journey/Season/Awakening", "The garden wakes", "spring"),
        ("Journey/Season/Showers", "Sun and showers", "spring"),
        ("Journey/Season/Spring", "Under the blossom", "spring"),
        ("Journey/Season/Roses", "When roses bloom", "summer"),
        ("Journey/Season/Evenings", "Long bright evenings", "summer"),
        ("Journey/Season/Summer", "High summer", "summer"),
        ("Journey/Season/Fruit", "Sweet and ripe", "summer"),
        ("Journey/Season/Harvest", "Harvest time", "autumn"),
        ("Journey/Season/Autumn", "Falling leaves", "autumn"),
        ("Journey/Season/Mist", "Mist and candlelight", "autumn"),
        ("Journey/Season/Stars", "Fir trees and stars", "winter"),
    ];

    /// <summary>Allows journey popups from a returning player's first visit to the lobby each day.</summary>
    public override JObject SettingsForReturningPlayers
    {
        get
        {
            var trigger = new JObject
            {
                ["trigger_name"] = "surfacing_after_x_lobby_stats_views",
                ["x_lobby_stats_view"] = 1,
            };
            return new()
            {
                ["journey_surfacing_popups"] = new JObject { ["triggers"] = new JArray(trigger) },
            };
        }
    }

    public override IEnumerable<string> Bundles => journeys
        .Select(static journey => journey.Season)
        .Distinct()
        .SelectMany(static season => new[] { MapBundleOf(season), RewardsBundleOf(season) });

    public override IEnumerable<ContentFile> Files => JourneyPictures.All;

    public override IEnumerable<ContentFile> Configs =>
    [
        new("activation_events", MakeIntroductoryJourney),
        // The file changes one day after a new journey has begun, because only then has the previous journey ended in
        // all time zones.
        new("progression_events", static day => BeginOf(NumberOf(day.AddDays(-1))).AddDays(1), MakeJourneys),
    ];

    static byte[] MakeIntroductoryJourney() =>
        File(IntroductoryJourney.Make(look: MapBundleOf("spring"), RewardsBundleOf("spring")));

    /// <summary>Creates the file with the current journey and the next one.</summary>
    byte[] MakeJourneys(DateOnly day)
    {
        var number = NumberOf(day);
        return File(Journey(number), Journey(number + 1));
    }

    JObject Journey(int number)
    {
        var index = (number % journeys.Length + journeys.Length) % journeys.Length;
        var (term, title, season) = journeys[index];

        var begin = BeginOf(number);
        var end = BeginOf(number + 1);
        var id = begin.Year % 100 * 10000 + begin.Month * 100 + begin.Day;   // the date as yyMMdd
        var journey = JourneyEvent.Make(
            id,
            LevelBank.Journey(index + 1),
            levelsToMedallion: 16,
            MapBundleOf(season),
            RewardsBundleOf(season));

        // Players who finish a journey early see a countdown to the next one.
        journey["countdown_start_time"] = BeginOf(number - 1).ToDateTime(default);
        journey["start_time"] = begin.ToDateTime(default);
        journey["end_time"] = end.ToDateTime(default);
        journey["title_translation_key"] = term;
        journey["default_title"] = title;
        journey["subtitle_translation_key"] = "Journey/Awards/Dates";
        journey["default_subtitle"] = FormattableString.Invariant($"{begin:dd/MM/yyyy} – {end.AddDays(-1):dd/MM/yyyy}");

        journey["config"]!["not_long_left_time"] = end.AddDays(-ReminderDays).ToDateTime(default);
        journey["config"]!["social_config"] = new JObject
        {
            ["playing_config_url"] = urlOf(SocialContent.Playing),
            ["retrying_config_url"] = urlOf(SocialContent.Retrying),
            // The built-in server has only one player, so there is no crowd to report.
            ["end_game_popup_show_info_rate"] = 0,
        };

        var picture = urlOf(JourneyPictures.Of((string)journey["asset_bundle_main"]!));
        foreach (var notification in journey["config"]!["push_settings"]!) notification["big_picture_url"] = picture;
        return journey;
    }

    static string MapBundleOf(string season) => $"journey_{season}";
    static string RewardsBundleOf(string season) => $"journey_{season}_rewards";

    /// <summary>Returns the number of the journey on a day, counted from <see cref="Calendar.Start"/>.</summary>
    static int NumberOf(DateOnly day) => (int)Math.Floor(Calendar.WeekOf(day) / (double)Weeks);

    static DateOnly BeginOf(int number) => Calendar.BeginOfWeek(number * Weeks);

    static byte[] File(params JObject[] events)
    {
        var file = new JObject { ["events"] = new JArray(events) };
        return Encoding.UTF8.GetBytes(file.ToString(Formatting.None));
    }
}
