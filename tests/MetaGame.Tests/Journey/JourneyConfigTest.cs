using System.Net.Http.Headers;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests that define the journeys of the server.</summary>
public abstract class JourneyConfigTest : GameTest
{
    const int LevelsInEvent = 2;

    /// <summary>The time from which the tests count days. Most of them install the game then.</summary>
    protected static readonly DateTimeOffset dayZero = new(2026, 5, 14, 9, 0, 0, TimeSpan.Zero);

    protected JArray introductions = [];
    protected JArray seasons = [];

    protected JourneyConfigTest()
    {
        Program.Proxy.Interceptor = (request, _) => Task.FromResult(request.RequestUri!.Segments[^1] switch
        {
            "activation_events" => Answer(introductions),
            "progression_events" => Answer(seasons),
            _ => null,
        });

        static HttpResponseMessage Answer(JArray events)
        {
            var json = new JObject { ["events"] = events }.ToString();
            return new() { Content = new StringContent(json, new MediaTypeHeaderValue("application/json")) };
        }
    }

    protected static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;

    /// <summary>
    /// A journey for all players that lasts from one day to another. Its countdown starts a day earlier.
    /// </summary>
    protected static JObject Season(int id, double from, double to, int priority = 0) => new(Event(id, priority))
    {
        ["countdown_start_time"] = dayZero.UtcDateTime.AddDays(from - 1),
        ["start_time"] = dayZero.UtcDateTime.AddDays(from),
        ["end_time"] = dayZero.UtcDateTime.AddDays(to),
    };

    /// <summary>An introductory journey, which is only for new players.</summary>
    protected static JObject Introduction(
        int id, int days, int priority = 0, int maxInstallAge = 100, bool isRigid = false) => new(Event(id, priority))
    {
        ["duration"] = days * 24 * 60 * 60,
        ["cohort_day_activation_rule"] = maxInstallAge,
        ["disable_flexible_rule"] = isRigid,
        ["start_time"] = "2020-01-01T00:00:00",
    };

    static JObject Event(int id, int priority) => new()
    {
        ["id"] = id,
        ["priority"] = priority,
        ["levels"] = new JArray(Enumerable.Range(1, LevelsInEvent).Select(static number => new JObject
        {
            ["number"] = number,
            ["config"] = new JObject { ["board_start"] = new JObject() },
        })),
    };

    /// <summary>Restarts the game on the given day and activates the journey that is due.</summary>
    /// <param name="settings">Remote config overrides as JSON.</param>
    protected void StartOn(double day, string settings = "{}")
    {
        Restart(dayZero.AddDays(day));
        SDK.RemoteConfig.SetLocalOverrides(settings);
        Program.Start();
        Journey.TrySetNewActiveEvent();
    }
}
