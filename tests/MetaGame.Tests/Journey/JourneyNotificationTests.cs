using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

/// <summary>What calls the player back to his journeys while he is away.</summary>
public sealed class JourneyNotificationTests : ServedJourneys
{
    /// <summary>Tells of its begin, and of its end a day before.</summary>
    static JObject Telling(JObject journey)
    {
        journey["config"] = new JObject
        {
            ["push_settings"] = new JArray(
                new JObject { ["type"] = "event_start", ["translation_key_title"] = "Journey/Begin/Title" },
                new JObject { ["type"] = "time_before_end", ["translation_key_title"] = "Journey/EndsSoon/Title", ["x"] = 24 * 60 * 60 }),
        };
        return journey;
    }

    /// <summary>The player plays on a day after the install, and leaves. Tells which journeys call him back, and on which days.</summary>
    string Leave(double day, string settings = "{}")
    {
        PlayOn(day, settings);
        Assert.True(SDK.PushNotifications.AskForPermissionsAsync().Result);
        Host.SetState(focused: false, paused: false);
        return string.Join(", ",
            from planned in NotificationCenter.Instance.Notifications
            orderby planned.At
            let told = NotificationInfoExtension.GetData(planned.Content.IntentData)
            let days = (planned.At - Time.ToLocal(installed.UtcDateTime)).TotalDays
            select string.Create(CultureInfo.InvariantCulture, $"{told["progression_event_id"]} {told["notification_type"]} {days:0.##}"));
    }

    [Fact]
    public void Journeys_tell_of_their_begin_and_their_end_and_of_several_at_once_only_the_one_that_goes_first()
    {
        seasons =
        [
            Telling(Season(10, from: -5, to: 5)), Telling(Season(11, from: 5, to: 9, priority: 1)), Telling(Season(12, from: 5, to: 9)),
            Telling(Season(13, from: 9, to: 9.4)),   // over before anybody has come
        ];
        Assert.Equal("10 pe_end_soon 4, 11 pe_start 5, 11 pe_end_soon 8", Leave(day: 0));
        Assert.Equal("11 pe_start 5, 11 pe_end_soon 8", Leave(day: 4.5));
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(20, "1 pe_end_soon 6, 10 pe_start 7, 10 pe_end_soon 19")]
    [InlineData(7.9, "1 pe_end_soon 6, 10 pe_start 7")]
    [InlineData(7.01, "1 pe_end_soon 6")]
    public void A_season_does_not_call_a_player_who_is_still_invited(double end, string told)
    {
        invitations = [Telling(Invitation(1, days: 7, isRigid: true))];
        seasons = [Telling(Season(10, from: 2, to: end))];
        Assert.Equal(told, Leave(day: 0));
    }

    [Fact]
    public void An_invitation_that_is_over_silences_nobody_when_its_pictures_are_gone()
    {
        var invitation = Telling(Invitation(1, days: 7, isRigid: true));
        invitation["asset_bundle_main"] = "served_no_more";
        (invitations, seasons) = ([invitation], [Telling(Season(10, from: 2, to: 20))]);
        PlayOn(day: 0);
        Assert.Equal("10 pe_end_soon 19", Leave(day: 8));
    }

    [Theory]
    [InlineData("x_hours_after_install", "10 pe_start 2")]
    [InlineData("with_x_daily_challenge_wins", "")]
    public void A_journey_calls_nobody_before_it_is_open_to_him(string rule, string told)
    {
        seasons = [Telling(Season(10, from: -1, to: 9))];
        Assert.Equal(told, Leave(day: 0, $$"""{ "unlock_journey": "{{rule}}", "x_for_unlock_journey": 48 }"""));
    }

    [Fact]
    public void The_first_invitation_calls_when_the_journey_opens()
    {
        invitations = [Telling(Invitation(1, days: 3, priority: 2)), Telling(Invitation(2, days: 3, isRigid: true))];
        seasons = [Telling(Season(10, from: -1, to: 20))];
        Assert.Equal("1 pe_start 2", Leave(day: 0, """{ "unlock_journey": "x_hours_after_install", "x_for_unlock_journey": 48 }"""));
    }

    [Fact]
    public void An_opened_notification_leads_to_the_map()
    {
        seasons = [Telling(Season(10, from: -5, to: 5))];
        Leave(day: 0);
        var id = Assert.Single(NotificationCenter.Instance.Notifications).Id;
        Restart();
        Host.OpenNotification($"{id}");
        Program.Start();
        Host.Run(1);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Screens[0]);
    }
}
