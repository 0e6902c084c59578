using System.Globalization;
using Corvantis.Notifications;

namespace Zorvane.Game.Tests;

/// <summary>What calls the player back to his journey while he is away.</summary>
public sealed class JourneyNotificationTests : JourneyOnItsWay
{
    /// <summary>A Monday, at noon.</summary>
    static readonly DateTime now = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Leaves the game, and tells what will come, in the order in which it does.</summary>
    string Leave()
    {
        Host.SetState(focused: false, paused: false);
        return string.Join('\n',
            from planned in NotificationCenter.Instance.Notifications
            let told = NotificationInfoExtension.GetData(planned.Content.IntentData)
            orderby planned.At
            select string.Create(CultureInfo.InvariantCulture, $"{told["notification_type"]} {told["progression_event_id"]} {planned.At:dd HH:mm}"));
    }

    static void AllowNotifications() => Assert.True(SDK.PushNotifications.AskForPermissionsAsync().Result);

    [Fact]
    public void The_end_of_the_journey_is_announced_and_leads_to_its_map()
    {
        SetOut();
        AllowNotifications();
        Host.SetState(focused: false, paused: false);
        var planned = NotificationCenter.Instance.Notifications;
        var end = Assert.Single(planned, static told => told.Content.IntentData!.Contains("pe_end_soon"));
        Assert.Equal("Not long left", end.Content.Title);
        Restart();
        Host.OpenNotification($"{end.Id}");
        Program.Start();
        Host.Run(1);
        Assert.IsType<ProgressionEventNavigationScreen>(RunningGame.Screens[0]);
    }
}
