/*
 * Runs the game with journeys that carry push settings, leaves it on a chosen day and compares the
 * notifications scheduled by then with an expected list. WithPush adds the settings to a journey,
 * and the tests assign the journeys to the inherited introductions and seasons. They do so before
 * LeaveOn, because that method starts the game. LeaveOn returns one line per notification, sorted
 * by time, with days counted from the inherited dayZero.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>
/// The notifications about journeys that are scheduled when the player leaves. Expected ones contain the journey's ID.
/// </summary>
public sealed class JourneyNotificationTests : JourneyConfigTest
{
    /// <summary>Adds notifications for the start of a journey and for the day before its end.</summary>
    static JObject WithPush(JObject journey)
    {
        // Replaces the config of the journey and returns the same object, so that a call can wrap
        // Season or Introduction in place. The reminder's x is in seconds: 86,400 are one day, so
        // a journey that ends on day 5 gets its reminder on day 4.
        journey["config"] = new JObject
        {
            ["push_settings"] = new JArray(
                new JObject { ["type"] = "event_start", ["translation_key_title"] = "Journey/Begin/Title" },
                new JObject
                {
                    ["type"] = "time_before_end",
                    ["translation_key_title"] = "Journey/EndsSoon/Title",
                    ["x"] = 24 * 60 * 60,
                }),
        };
        return journey;
    }

    /// <summary>
    /// Starts the game on the given day, leaves it and lists the scheduled notifications with their days.
    /// </summary>
    string[] LeaveOn(double day, string settings = "{}")
    {
        StartOn(day, settings);
        Assert.True(SDK.PushNotifications.AskForPermissionsAsync().Result);
        // Losing the focus stands for leaving. The list is read right after it, so the game must
        // have scheduled everything when SetState returns.
        Host.SetState(focused: false, paused: false);
        return [.. NotificationCenter.Instance.Notifications.OrderBy(static planned => planned.At).Select(Describe)];

        static string Describe(PostedNotification planned)
        {
            var data = NotificationInfoExtension.GetData(planned.Content.IntentData);
            // Yields 4 for exactly four days after dayZero. The format below keeps up to two
            // decimals, so half a day later would read "Day 4.5".
            var days = (planned.At - Time.ToLocal(dayZero.UtcDateTime)).TotalDays;
            var message = (string)data["notification_type"]! switch
            {
                "pe_start" => "starts",
                "pe_end_soon" => "ends soon",
                var other => other,
            };
            var journey = data["progression_event_id"];
            return string.Create(CultureInfo.InvariantCulture, $"Day {days:0.##}: {journey} {message}");
        }
    }

    [Fact]
    public void Only_the_highest_priority_journey_of_a_period_is_announced_and_only_until_it_is_completed()
    {
        // Seasons 11 and 12 cover the same days, and only 11, which is given priority 1, may
        // appear.
        seasons =
        [
            WithPush(Season(10, from: -5, to: 5)),
            WithPush(Season(11, from: 5, to: 9, priority: 1)),
            WithPush(Season(12, from: 5, to: 9)),
            WithPush(Season(13, from: 9, to: 9.4)),   // too short to be announced
        ];
        Assert.Equal(["Day 4: 10 ends soon", "Day 5: 11 starts", "Day 8: 11 ends soon"], LeaveOn(day: 0));

        // Asks for more levels than there are, which completes season 10. Its reminder on day 4 is
        // then dropped, although day 3.5 is still before it.
        PreparedJourney.Win(int.MaxValue);
        Host.Frame();   // saves the progress
        Assert.Equal(["Day 5: 11 starts", "Day 8: 11 ends soon"], LeaveOn(day: 3.5));
        AssertNothingFailed();
    }

    /// <summary>
    /// The introduction lasts until day 7, so a season from day 2 is announced on day 7. If it ends
    /// on day 7.9, its reminder would fall on day 6.9, within the introduction, and is left out. If
    /// it ends on day 7.01, hardly anything remains of it, and its start is left out too.
    /// </summary>
    [Theory]
    [InlineData(20, new[] { "Day 6: 1 ends soon", "Day 7: 10 starts", "Day 19: 10 ends soon" })]
    [InlineData(7.9, new[] { "Day 6: 1 ends soon", "Day 7: 10 starts" })]
    [InlineData(7.01, new[] { "Day 6: 1 ends soon" })]
    public void A_season_is_not_announced_while_an_introductory_journey_lasts(double end, string[] expected)
    {
        introductions = [WithPush(Introduction(1, days: 7, isRigid: true))];
        seasons = [WithPush(Season(10, from: 2, to: end))];
        Assert.Equal(expected, LeaveOn(day: 0));
    }

    [Fact]
    public void An_expired_introductory_journey_without_assets_does_not_suppress_other_notifications()
    {
        var introduction = WithPush(Introduction(1, days: 7, isRigid: true));
        introduction["asset_bundle_main"] = "served_no_more";
        introductions = [introduction];
        seasons = [WithPush(Season(10, from: 2, to: 20))];

        // Lets the game meet the introduction while it is current. On day 8 it has been over for a
        // day, and of season 10 only the reminder on day 19 lies ahead.
        StartOn(day: 0);
        Assert.Equal(["Day 19: 10 ends soon"], LeaveOn(day: 8));
    }

    /// <summary>
    /// The season is already on, but 48 hours after the installation is day 2, so its start is
    /// announced for then. A number of wins gives no time that could be scheduled.
    /// </summary>
    [Theory]
    [InlineData("x_hours_after_install", new[] { "Day 2: 10 starts" })]
    [InlineData("with_x_daily_challenge_wins", new string[0])]
    public void A_journey_is_not_announced_before_it_unlocks(string rule, string[] expected)
    {
        seasons = [WithPush(Season(10, from: -1, to: 9))];
        Assert.Equal(expected, LeaveOn(day: 0, $$"""{ "unlock_journey": "{{rule}}", "x_for_unlock_journey": 48 }"""));
    }

    [Fact]
    public void Introductory_journeys_are_announced_when_journeys_unlock_and_when_the_previous_one_ends()
    {
        introductions =
        [
            WithPush(Introduction(1, days: 3, priority: 2)),
            WithPush(Introduction(2, days: 3, isRigid: true)),
        ];
        seasons = [WithPush(Season(10, from: -1, to: 20))];
        var settings = """{ "unlock_journey": "x_hours_after_install", "x_for_unlock_journey": 48 }""";
        // Journeys unlock on day 2, so introduction 1 lasts from day 2 to day 5, when introduction
        // 2 follows. The later notifications appear only when the player leaves again on day 2.
        Assert.Equal(["Day 2: 1 starts"], LeaveOn(day: 0, settings));
        Assert.Equal(["Day 4: 1 ends soon", "Day 5: 2 starts"], LeaveOn(day: 2, settings));
    }

    [Fact]
    public void Opening_a_journey_notification_shows_the_map()
    {
        seasons = [WithPush(Season(10, from: -5, to: 5))];
        LeaveOn(day: 0);
        var id = Assert.Single(NotificationCenter.Instance.Notifications).Id;

        // The notification is opened before Program.Start, so it launches the game instead of
        // reaching a running one.
        Restart();
        Host.OpenNotification($"{id}");
        Program.Start();
        Host.Run(1);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Screens[0]);
    }
}
