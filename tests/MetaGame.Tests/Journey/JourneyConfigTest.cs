using System.Net.Http.Headers;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>Base class for tests that define the journeys of the server.</summary>
public abstract class JourneyConfigTest : GameTest
{
    const int LevelsInEvent = 2;

    protected static readonly DateTimeOffset installed = new(2026, 5, 14, 9, 0, 0, TimeSpan.Zero);
    protected JArray invitations = [], seasons = [];

    protected JourneyConfigTest()
    {
        Program.Proxy.Interceptor = (request, _) => Task.FromResult(request.RequestUri!.Segments[^1] switch
        {
            "activation_events" => Answer(invitations),
            "progression_events" => Answer(seasons),
            _ => null,
        });
        static HttpResponseMessage Answer(JArray events) => new()
        {
            Content = new StringContent(new JObject { ["events"] = events }.ToString(), new MediaTypeHeaderValue("application/json")),
        };
    }

    protected static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;

    /// <summary>A journey for all players, with its start and end in days after the install. Its countdown starts a day earlier.</summary>
    protected static JObject Season(int id, double from, double to, int priority = 0) => new(Event(id, priority))
    {
        ["countdown_start_time"] = installed.UtcDateTime.AddDays(from - 1),
        ["start_time"] = installed.UtcDateTime.AddDays(from),
        ["end_time"] = installed.UtcDateTime.AddDays(to),
    };

    /// <summary>A journey for new players that lasts this many days.</summary>
    protected static JObject Invitation(
        int id, int days, int priority = 0, int cohort = 100, bool isRigid = false) => new(Event(id, priority))
    {
        ["duration"] = days * 24 * 60 * 60, ["cohort_day_activation_rule"] = cohort, ["disable_flexible_rule"] = isRigid,
        ["start_time"] = "2020-01-01T00:00:00",
    };

    static JObject Event(int id, int priority) => new()
    {
        ["id"] = id,
        ["priority"] = priority,
        ["levels"] = new JArray(Enumerable.Range(1, LevelsInEvent).Select(static number => new JObject
        {
            ["number"] = number, ["config"] = new JObject { ["board_start"] = new JObject() },
        })),
    };

    /// <summary>Restarts the game on this day after the install and activates the journey that is due.</summary>
    /// <param name="settings">Remote config overrides as JSON.</param>
    protected void StartOn(double day, string settings = "{}")
    {
        Restart(installed.AddDays(day));
        SDK.RemoteConfig.SetLocalOverrides(settings);
        Program.Start();
        Journey.TrySetNewActiveEvent();
    }
}
