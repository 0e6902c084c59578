namespace Zorvane.Game.Tests;

public sealed class NotificationTests : GameTest
{
    static ZorvaneNotificationManager Manager => SingleInstance<ZorvaneNotificationManager>.Instance!;
    static IReadOnlyList<PostedNotification> Planned => NotificationCenter.Instance.Notifications;

    /// <summary>The player has allowed notifications, and each time that he leaves one is planned.</summary>
    void Start()
    {
        Program.Start();
        AllowNotifications();
        Manager.OnPushNotificationSchedule += static () => Schedule("A new journey begins");
    }

    static void AllowNotifications() => Assert.True(SDK.PushNotifications.AskForPermissionsAsync().Result);

    static IReadOnlyList<string>? Schedule(string body) => Manager.CheckAndScheduleNotification(
        ZorvaneNotificationManager.NotificationGroup.Journey, new() { Body = body },
        new Dictionary<string, string> { ["action"] = "classic_game_new", ["notification_type"] = "pe_start" },
        new(Time.Local.AddMinutes(3)), "pe_start_1");

    void Leave() => Host.SetState(focused: false, paused: false);
    void Return() => Host.SetState(focused: true, paused: false);

    [Fact]
    public void Notifications_wait_only_while_the_player_is_away_and_are_told_once()
    {
        Start();
        for (var i = 0; i < 2; i++)
        {
            Leave();
            Assert.Equal("Journey", Assert.Single(Planned).Content.ChannelName);
            Return();
            Assert.Empty(Planned);
        }
        Assert.Equal("pe_start",
            Assert.Single(Events, static told => told.Name == "PushNotification_Scheduled").Payload["notification_type"]);
        AssertNothingFailed();
    }

    [Fact]
    public void Nothing_is_scheduled_without_words_or_against_the_players_will()
    {
        Program.Start();
        Assert.Null(Schedule("Nobody has asked the player yet"));
        AllowNotifications();
        Assert.Null(Schedule(""));
        Assert.EndsWith("has empty data, skipping", Assert.Single(Program.Failures), StringComparison.Ordinal);
        Scene.Container.Resolve<ISettingsManager>().GameOptions.ChangeValue(static options => options.NotificationsEnable = false);
        Assert.Null(Schedule("A new journey begins"));
    }

    [Fact]
    public void A_notification_that_is_due_while_the_game_runs_is_told_and_can_be_opened_for_a_moment()
    {
        Start();
        Leave();
        var id = Assert.Single(Planned).Id;
        Host.Run(181);
        Assert.Contains(Logged, line => line.Text.StartsWith($"Notification {id} came", StringComparison.Ordinal));
        Assert.Empty(Planned);
        Host.OpenNotification($"{id}");
        Host.Run(1);
        Return();
        Host.Run(1);
        Assert.IsType<GameScreen>(RunningGame.Shown);
        Assert.Single(Events, static told => told.Name == "PushNotification_Opened");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_opened_notification_leads_to_what_it_names_and_does_so_once(bool isGameEnded)
    {
        Start();
        Leave();
        var id = $"{Assert.Single(Planned).Id}";
        if (isGameEnded) Restart();
        Host.OpenNotification(id);
        if (isGameEnded) Program.Start();
        Return();
        Host.Run(2);
        Assert.IsType<GameScreen>(RunningGame.Shown);
        ZorvaneNavigation.Instance!.PushLobby(fade: false, LobbyScreen.Home, animated: true, source: "", skipPopups: true);
        Leave();
        Return();
        Host.Run(2);
        Assert.IsNotType<GameScreen>(RunningGame.Shown);
        AssertNothingFailed();
    }

    [Theory]
    [InlineData("12345")]
    [InlineData("{ not json")]
    [InlineData("{}")]
    public void What_names_no_notification_leads_to_the_lobby(string opened)
    {
        Start();
        Restart();
        Host.OpenNotification(opened);
        Program.Start();
        Host.Run(1);
        Assert.IsType<HomeScreen>(RunningGame.Shown);
    }

    [Fact]
    public void A_pushed_message_leads_to_what_it_names()
    {
        Start();
        Host.Run(1);
        Host.OpenNotification("""{ "action": "classic_game_new", "template_id": "spring" }""");
        Host.Run(2);
        Assert.IsType<GameScreen>(RunningGame.Shown);
        Assert.Equal("spring", Assert.Single(Events, static told => told.Name == "PushNotification_Opened").Payload["template_id"]);
        AssertNothingFailed();
    }
}
