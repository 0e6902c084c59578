/*
 * Follows local notifications and push messages from scheduling to the action that runs when the
 * player opens one. Start allows notifications and adds a handler that schedules one when the game
 * loses focus, so Leave fills the list of planned notifications and Return empties it. Tests then
 * open a notification through Host, either in the running game or before the next launch, and
 * check the screen and the logged events.
 */
namespace Zorvane.Game.Tests;

public sealed class NotificationTests : GameTest
{
    static ZorvaneNotificationManager Manager => SingleInstance<ZorvaneNotificationManager>.Instance!;
    static IReadOnlyList<PostedNotification> Planned => NotificationCenter.Instance.Notifications;

    /// <summary>Starts the game with notifications allowed, and schedules one whenever the player leaves.</summary>
    void Start()
    {
        Program.Start();
        AllowNotifications();
        // The handler belongs to the manager of this launch. Tests that call Program.Start after a
        // Restart run without it and schedule nothing more.
        Manager.OnPushNotificationSchedule += static () => Schedule("A new journey begins");
    }

    static void AllowNotifications() => Assert.True(SDK.PushNotifications.AskForPermissionsAsync().Result);

    /// <summary>
    /// Returns null if nothing was scheduled. The notification is due three minutes from now and
    /// carries the action that opening it runs.
    /// </summary>
    static IReadOnlyList<string>? Schedule(string body)
    {
        var intentData = new Dictionary<string, string>
        {
            ["action"] = "classic_game_new",
            ["notification_type"] = "pe_start",
        };
        return Manager.CheckAndScheduleNotification(
            ZorvaneNotificationManager.NotificationGroup.Journey,
            new() { Body = body },
            intentData,
            new(Time.Local.AddMinutes(3)),
            fingerprintId: "pe_start_1");
    }

    void Leave() => Host.SetState(focused: false, paused: false);
    void Return() => Host.SetState(focused: true, paused: false);

    [Fact]
    public void Notifications_are_scheduled_only_while_the_player_is_away_and_reported_once()
    {
        Start();
        // The second round shows that leaving again schedules the same notification anew, while
        // the event below may still be logged just once for both.
        for (var i = 0; i < 2; i++)
        {
            Leave();
            Assert.Equal("Journey", Assert.Single(Planned).Content.ChannelName);
            Return();
            Assert.Empty(Planned);
        }

        var scheduled = Assert.Single(Events, static logged => logged.Name == "PushNotification_Scheduled");
        Assert.Equal("pe_start", scheduled.Payload["notification_type"]);
        AssertNothingFailed();
    }

    [Fact]
    public void Nothing_is_scheduled_without_text_or_permission()
    {
        Program.Start();
        // Missing permission is no failure: the single entry expected in Program.Failures below
        // comes from the empty text.
        Assert.Null(Schedule("Nobody has asked the player yet"));

        AllowNotifications();
        Assert.Null(Schedule(""));
        Assert.EndsWith("has empty data, skipping", Assert.Single(Program.Failures), StringComparison.Ordinal);

        var settings = Scene.Container.Resolve<ISettingsManager>();
        // The player's own switch in the settings also prevents scheduling, even though the system
        // permission is still granted.
        settings.GameOptions.ChangeValue(static options => options.NotificationsEnable = false);
        Assert.Null(Schedule("A new journey begins"));
    }

    [Fact]
    public void A_notification_due_while_the_game_runs_in_the_background_can_be_opened()
    {
        Start();
        Leave();
        var id = Assert.Single(Planned).Id;

        // Runs for 181 seconds, one more than the three minutes after which the notification is
        // due.
        Host.Run(3 * 60 + 1);
        Assert.Contains(Logged, line => line.Text.StartsWith($"Notification {id} received", StringComparison.Ordinal));
        // Once delivered, it is no longer planned, but its id must still be enough to open it.
        Assert.Empty(Planned);

        Host.OpenNotification($"{id}");
        Host.Run(1);
        Return();
        Host.Run(1);

        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        Assert.Single(Events, static logged => logged.Name == "PushNotification_Opened");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Opening_a_notification_runs_its_action_once(bool isGameEnded)
    {
        Start();
        Leave();
        var id = $"{Assert.Single(Planned).Id}";
        // In this case the notification is opened while no game runs, and the launch below has to
        // pick it up.
        if (isGameEnded) Restart();

        Host.OpenNotification(id);
        if (isGameEnded) Program.Start();
        Return();
        Host.Run(2);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);

        var navigation = ZorvaneNavigation.Instance!;
        navigation.PushLobby(fade: false, LobbyScreen.Home, animated: true, source: "", skipPopups: true);
        // Leaving and returning once more would start a second game if the opened notification
        // were still remembered.
        Leave();
        Return();
        Host.Run(2);
        Assert.IsNotType<GameScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    /// <summary>
    /// An id that was never scheduled, broken JSON and an object without an action must all lead to
    /// a normal launch.
    /// </summary>
    [Theory]
    [InlineData("12345")]
    [InlineData("{ not json")]
    [InlineData("{}")]
    public void Opening_an_unknown_notification_shows_the_lobby(string opened)
    {
        Start();
        Restart();

        Host.OpenNotification(opened);
        Program.Start();
        Host.Run(1);

        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void Opening_a_push_message_runs_its_action_during_the_game_and_at_launch()
    {
        // A push message carries its action and template in its own text, unlike the local
        // notifications above, which are opened by id.
        const string message = """{ "action": "classic_game_new", "template_id": "spring" }""";
        Start();
        Host.Run(1);

        Host.OpenNotification(message);
        Host.Run(2);

        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        var opened = Assert.Single(Events, static logged => logged.Name == "PushNotification_Opened");
        Assert.Equal("spring", opened.Payload["template_id"]);

        Restart();
        // Opened before the start this time, so the message has to wait until the launch can run
        // its action.
        Host.OpenNotification(message);
        Program.Start();
        Host.Run(2);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }
}
