using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Journeys: a short one for every new player, and for everybody a new one every four weeks, each through another season.</summary>
/// <param name="urlOf">Gives the address of a file that other files name.</param>
sealed class JourneyContent(Func<ContentFile, string> urlOf) : AreaContent
{
    const int Weeks = 4;

    /// <summary>So many days before the end its players are reminded of it.</summary>
    const int Reminded = 3;

    /// <summary>In the order in which they come, with the bundles of their looks.</summary>
    static readonly (string Term, string Title, string Look, string Rewards)[] seasons =
    [
        ("Journey/Season/Spring", "Under the blossom", "journey_spring", "journey_spring_rewards"),
        ("Journey/Season/Summer", "High summer", "journey_summer", "journey_summer_rewards"),
        ("Journey/Season/Autumn", "Falling leaves", "journey_autumn", "journey_autumn_rewards"),
        ("Journey/Season/Winter", "Frost and lanterns", "journey_winter", "journey_winter_rewards"),
    ];

    public override IEnumerable<string> Bundles =>
        seasons.SelectMany(static season => new[] { season.Look, season.Rewards }).Distinct();

    public override IEnumerable<ContentFile> Configs =>
    [
        new("activation_events", () => File(Invitation.Make(look: seasons[0].Look, seasons[0].Rewards))),
        // The one that is on, and the next. On the first day of a journey the last one still runs somewhere: players live by their own clocks.
        new("progression_events", static day => BeginOf(NumberOf(day.AddDays(-1))).AddDays(1),
            day => File(Season(NumberOf(day)), Season(NumberOf(day) + 1))),
    ];

    JObject Season(int number)
    {
        var index = (number % seasons.Length + seasons.Length) % seasons.Length;
        var (term, title, look, rewards) = seasons[index];
        var (begin, end) = (BeginOf(number), BeginOf(number + 1));
        var journey = JourneyEvent.Make(
            id: begin.Year % 100 * 10000 + begin.Month * 100 + begin.Day, LevelBank.Journey(index), levelsToMedallion: 8, look, rewards);
        // Whoever comes to the end of a journey early sees when the next one begins.
        journey["countdown_start_time"] = BeginOf(number - 1).ToDateTime(default);
        journey["start_time"] = begin.ToDateTime(default);
        journey["end_time"] = end.ToDateTime(default);
        journey["title_translation_key"] = term;
        journey["default_title"] = title;
        journey["default_subtitle"] = FormattableString.Invariant($"{begin:dd/MM/yyyy} – {end.AddDays(-1):dd/MM/yyyy}");
        journey["config"]!["not_long_left_time"] = end.AddDays(-Reminded).ToDateTime(default);
        journey["config"]!["social_config"] = new JObject
        {
            ["playing_config_url"] = urlOf(SocialContent.Playing),
            ["retrying_config_url"] = urlOf(SocialContent.Retrying),
            ["end_game_popup_show_info_rate"] = 0.3,
        };
        return journey;
    }

    static int NumberOf(DateOnly day) => (int)Math.Floor(Calendar.WeekOf(day.ToDateTime(default)) / (double)Weeks);
    static DateOnly BeginOf(int number) => DateOnly.FromDateTime(Calendar.BeginOfWeek(number * Weeks));
    static byte[] File(params JObject[] events) => Encoding.UTF8.GetBytes(new JObject { ["events"] = new JArray(events) }.ToString(default));
}
