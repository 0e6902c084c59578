/*
 * Tests the Android notification registrar and the provider that localises predefined categories.
 * The registrar tests begin with Start, which runs the game and initialises a registrar for the
 * given categories. They then register notifications, move the time on or open a notification, and
 * compare the channels and pending notifications of the shared NotificationCenter or the events
 * that the registrar raises. What is registered is also kept in NotificationStorage, which has to
 * agree with the center.
 */
namespace Zorvane.Game.Tests;

public sealed class NotificationRegistrarTests : GameTest
{
    static readonly DateTime tomorrow = new(2026, 6, 2, 9, 0, 0);

    static NotificationCenter Center => NotificationCenter.Instance;

    /// <summary>
    /// Category and channel share one name, so tests can look up both with the same text.
    /// </summary>
    static NotificationData Category(string name) =>
        new() { CategoryIdentifier = name, ChannelName = name, IntentData = "{}" };

    AndroidNotificationRegistrar Start(params string[] categories)
    {
        Program.Start();
        var registrar = new AndroidNotificationRegistrar([.. categories.Select(Category)]);
        // Initialising brings the channels in line with the categories, so tests can check them
        // right after Start.
        registrar.Initialize();
        return registrar;
    }

    [Fact]
    public void Each_category_has_a_channel_that_is_deleted_with_it()
    {
        Start("Journey", "Daily");
        Assert.Equal(["Journey", "Daily"], Center.Channels.Select(static channel => channel.Id));

        // This channel does not come from the registrar, so it has to survive the cleanup after
        // the restart, which removes "Journey" because its category is gone.
        Center.RegisterChannel(new("Foreign", null, null, IsImportant: false));
        Restart();
        Start("Daily", "News");
        Assert.Equal(["Daily", "Foreign", "News"], Center.Channels.Select(static channel => channel.Id).Order());
    }

    [Fact]
    public void Notifications_can_repeat_a_fixed_number_of_times()
    {
        var registrar = Start("Journey");
        GlobalRandom.Seed(1);   // other seeds can draw the same ID twice, because the clock stands still
        // A fixed count becomes that many single notifications with an ID each, so one of them can
        // be cancelled alone. Starting on day 2, three daily ones fall on days 2, 3 and 4.
        var ids = registrar.RegisterNotification(Category("Journey"), new(tomorrow, 3, TimeSpan.FromDays(1)))!;
        Assert.Equal(3, ids.Distinct().Count());
        Assert.Equal([2, 3, 4], Center.Notifications.Select(static notification => notification.At.Day));

        registrar.CancelNotification(ids[0], "Journey");
        registrar.ResetCategory("Daily");   // does not affect other categories
        Assert.Equal([3, 4], Center.Notifications.Select(static notification => notification.At.Day));

        registrar.ResetCategory("Journey");
        Assert.Empty(Center.Notifications);
    }

    [Fact]
    public void A_notification_without_an_end_repeats_until_it_is_cancelled()
    {
        var registrar = Start("Daily");
        // Without a count, there is a single notification that carries the interval itself.
        var ids = registrar.RegisterNotification(Category("Daily"), new(tomorrow, TimeSpan.FromHours(1)))!;
        Assert.Single(NotificationStorage.Load().GetChannelNotifications("Daily"));

        Host.OpenNotification(ids[0]);
        // Opening a repeating notification must not end it: it is still pending afterwards with
        // the same interval.
        registrar.OnApplicationFocused(focused: true, categoryToCheck: null);
        Assert.Equal(TimeSpan.FromHours(1), Assert.Single(Center.Notifications).Every);

        registrar.CancelAllNotifications();
        Assert.Empty(Center.Notifications);
        Assert.Empty(NotificationStorage.Load().GetChannelNotifications("Daily"));
    }

    [Fact]
    public void Notifications_delivered_in_the_background_are_reported_on_return()
    {
        var registrar = Start("Journey");
        // Due after 60 seconds, so the clock passes it below when it advances by 90. The second
        // notification is still ahead then and must not be reported.
        var id = registrar.RegisterNotification(Category("Journey"), new(Time.Local.AddMinutes(1)))![0];
        registrar.RegisterNotification(Category("Journey"), new(tomorrow));
        IReadOnlyList<NotificationCallbackData>? shown = null;
        registrar.AppLaunchDeliveredDetected += (_, notifications) => shown = notifications;

        Host.Clock.Advance(90);
        registrar.OnApplicationFocused(focused: true, "Journey");
        Assert.Equal(id, Assert.Single(shown!).id);
    }

    /// <summary>A new notification is on the screen for seven seconds.</summary>
    [Theory]
    [InlineData(6, "clicked")]
    [InlineData(8, "launched")]
    public void A_click_is_reported_at_once_only_while_the_notification_is_on_the_screen(int seconds, string expected)
    {
        var registrar = Start("Journey");
        List<string> reports = [];
        registrar.RuntimePushClickDetected += _ => reports.Add("clicked");
        registrar.AppLaunchFromPushDetected += _ => reports.Add("launched");

        NotificationTimeData time = new(Time.Local.AddSeconds(1), repeatInterval: TimeSpan.FromDays(1));
        var id = registrar.RegisterNotification(Category("Journey"), time)![0];
        var hasArrived = false;
        registrar.RuntimePushDetected += _ => hasArrived = true;
        // Waits for the arrival, so that the seconds below count from the moment the notification
        // appears. After 6 of its 7 seconds it is still visible, after 8 it is gone.
        WaitFor(() => hasArrived);

        Host.Run(seconds);
        Host.OpenNotification(id);
        registrar.OnApplicationFocused(focused: true, categoryToCheck: null);
        // Returning a second time must not report the same click again.
        registrar.OnApplicationFocused(focused: true, categoryToCheck: null);
        Assert.Equal(expected, Assert.Single(reports));
    }

    [Fact]
    public void Predefined_categories_are_localised()
    {
        GameResources.Register();
        var provider = new NotificationDataAssetProvider(
        [
            new()
            {
                categoryIdentifier = "Daily",
                titleLocalizationKey = "Lobby/Daily",
                defaultTitle = "?",
                defaultBody = "Come back",
                showBadge = true,
            },
            new() { categoryIdentifier = "Daily", notificationId = "second" },
        ]);
        // The language is set before Initialize, so it applies no matter when the texts are looked
        // up.
        Localization.CurrentCode = "de";
        provider.Initialize();

        // Two entries share this category. The lookup returns the first; the second is checked
        // through the list below.
        var daily = provider.GetNotificationData("Daily");
        // The translation wins over the default title "?". The body has no key and falls back to
        // its default.
        Assert.Equal("Täglich", daily.Title);
        Assert.Equal("Come back", daily.Body);
        Assert.True(daily.ShowBadge);
        // Not set above, so this checks the default value.
        Assert.True(daily.ShowInForeground);
        Assert.Equal("second", provider.LocalCategoriesInfo[1].NotificationId);

        // An unknown category gives an empty result and a logged error, not an exception.
        Assert.Equal(default, provider.GetNotificationData("Weekly"));
        const string error = "Trying to find category: Weekly that doesn't exist in config";
        Assert.Contains(Logged, static line => line.Text == error);
    }
}
