/*
 * Checks how notifications are scheduled while the player is away and where an opened one leads.
 * The nested registrar stands in for the operating system: it records what the manager schedules
 * and raises the event for opened notifications. Each test registers it through Start, and because
 * the test owns it, its state outlasts Restart.
 */
namespace Zorvane.Game.Tests;

public sealed class NotificationTests : GameTest
{
    /// <summary>A system that shows notifications. It keeps them while the program is ended.</summary>
    sealed class System : INotificationRegistrar
    {
        public event Action<NotificationCallbackData>? AppLaunchFromPushDetected;

        public List<NotificationData> Scheduled { get; } = [];
        public NotificationCallbackData? Opened { get; set; }

        /// <summary>
        /// Reports the notification that launched the program, if there is one. Only handlers that
        /// subscribed before this call receive it.
        /// </summary>
        public void Initialize() => Open(Opened);
        public void CancelAllNotifications() => Scheduled.Clear();

        public IReadOnlyList<string> RegisterNotification(NotificationData data, NotificationTimeData time)
        {
            Scheduled.Add(data);
            return ["7"];
        }

        public void Open(NotificationCallbackData? notification)
        {
            if (notification is not null) AppLaunchFromPushDetected?.Invoke(notification);
        }
    }

    readonly System system = new();

    static ZorvaneNotificationManager Manager => SingleInstance<ZorvaneNotificationManager>.Instance!;

    void Start() => Program.Start(services => services.Replace<INotificationRegistrar>().FromInstance(system));

    /// <summary>
    /// Goes through the manager, whose checks decide whether the registrar receives anything.
    /// </summary>
    static void Schedule(string body) => Manager.CheckAndScheduleNotification(
        ZorvaneNotificationManager.NotificationGroup.Journey, new() { Body = body },
        new Dictionary<string, string> { ["action"] = "classic_game", ["notification_type"] = "pe_start" },
        new(Time.Local.AddHours(3)), "pe_start_1");

    [Fact]
    public void Notifications_wait_only_while_the_player_is_away_and_are_told_once()
    {
        Start();
        Manager.OnPushNotificationSchedule += static () => Schedule("A new journey begins");
        // The second round shows that notifications are scheduled again on every loss of focus,
        // while the analytics event below is still sent only once.
        for (var i = 0; i < 2; i++)
        {
            Host.SetState(focused: false, paused: false);
            Assert.Equal("Journey", Assert.Single(system.Scheduled).ChannelName);
            Host.SetState(focused: true, paused: false);
            Assert.Empty(system.Scheduled);
        }
        Assert.Equal("pe_start", Assert.Single(Events, static told => told.Name == "PushNotification_Scheduled").Payload["notification_type"]);
    }

    [Fact]
    public void Nothing_is_scheduled_without_words_or_against_the_players_will()
    {
        Start();
        Schedule("");
        // An empty body is reported as a failure, which also proves that the call got as far as
        // the check.
        Assert.EndsWith("has empty data, skipping", Assert.Single(Program.Failures), StringComparison.Ordinal);
        Scene.Container.Resolve<ISettingsManager>().GameOptions.ChangeValue(static options => options.NotificationsEnable = false);
        Schedule("A new journey begins");
        Assert.Empty(system.Scheduled);
    }

    /// <summary>
    /// The action is either in the data itself or one level deeper in the custom entry, and in
    /// either style of writing.
    /// </summary>
    [Theory]
    [InlineData("""{ "action": "classic_game_new" }""", null)]
    [InlineData("", """{ "a": { "action": "ClassicGameNew", "template_id": "spring" } }""")]
    public void An_opened_notification_leads_to_what_it_names(string data, string? custom)
    {
        var notification = new NotificationCallbackData("7", "Journey", data, custom is null ? null : new Dictionary<string, string> { ["custom"] = custom });
        system.Opened = notification;
        Start();
        Assert.IsType<GameScreen>(RunningGame.Shown);
        // Without this, the next start would count as launched by the notification again.
        // Afterwards the same notification is opened while the game is running, which is the other
        // way to arrive.
        system.Opened = null;
        Restart();
        Start();
        Assert.IsType<HomeScreen>(RunningGame.Shown);
        system.Open(notification);
        Host.Run(1);
        Assert.IsType<GameScreen>(RunningGame.Shown);
        AssertNothingFailed();
    }

    [Fact]
    public void Broken_contents_lead_to_the_lobby()
    {
        // The data is not JSON at all, and the custom entry is valid JSON but an array where an
        // object is expected.
        system.Opened = new("7", "Journey", "{ not json", new Dictionary<string, string> { ["custom"] = "[1]" });
        Start();
        Assert.IsType<HomeScreen>(RunningGame.Shown);
    }
}
