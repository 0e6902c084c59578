using System.Globalization;
using System.Text;

namespace Corvantis.Notifications;

/// <summary>
/// Stands in for a phone's notification service. Stores scheduled notifications in a file, logs them when they become
/// due while the game is running, and opens the one specified on the command line.
/// </summary>
public sealed class NotificationCenter : SingletonLazyCreator<NotificationCenter>
{
    /// <summary>The contents of the notifications file.</summary>
    sealed class StoredState
    {
        /// <summary>
        /// The permission to show notifications. Allowed by default, because no prompt asks the player for it.
        /// </summary>
        public PermissionToPost Permission = PermissionToPost.Allowed;
        public List<NotificationChannel> Channels = [];
        public List<PostedNotification> Notifications = [];
    }

    const int CheckMilliseconds = 1000;

    readonly string file = Path.Combine(Folders.Root, "notifications.json");
    readonly StoredState state;
    PostedNotification? lastReceived;
    DateTime checkedUntil = Time.Local;
    bool isChecking;

    public NotificationCenter()
    {
        state = JSON.DeserializeFromFile<StoredState>(file, null) ?? new();
        Open(App.OpenedNotification);
        App.NotificationOpened += Open;
        StartChecking();
    }

    /// <summary>
    /// Raised shortly after a notification becomes due while the game is running, unless it has been cancelled by then.
    /// </summary>
    public event Action<PostedNotification>? Received;

    /// <summary>Raised when the player opens a notification while the game is running.</summary>
    public event Action<PostedNotification>? Opened;

    public PermissionToPost Permission => state.Permission;
    public IReadOnlyList<NotificationChannel> Channels => state.Channels;
    /// <summary>All notifications that have not been cancelled, including those already shown.</summary>
    public IReadOnlyList<PostedNotification> Notifications => state.Notifications;
    /// <summary>The notification the player opened most recently since launch, or null if there is none.</summary>
    public PostedNotification? LastOpened { get; private set; }

    /// <summary>Returns the stored permission. A phone would ask the player first, if necessary.</summary>
    public Task<PermissionToPost> RequestPermission() => Task.FromResult(state.Permission);

    public void RegisterChannel(NotificationChannel channel)
    {
        state.Channels.Add(channel);
        Save();
    }

    public void DeleteChannel(string id)
    {
        if (state.Channels.RemoveAll(channel => channel.Id == id) > 0) Save();
    }

    public void Send(PostedNotification notification)
    {
        state.Notifications.Add(notification);
        Save();
        StartChecking();
    }

    public bool IsDelivered(int id) => Find(id)?.At <= Time.Local;

    public void Cancel(int id)
    {
        if (state.Notifications.RemoveAll(notification => notification.Id == id) > 0) Save();
    }

    public void CancelAll()
    {
        GetNewlyDue();   // logs what has become due since the last check
        if (state.Notifications is []) return;
        state.Notifications.Clear();
        Save();
    }

    /// <summary>
    /// Opens the notification with this id. Ignores other texts, such as the payload of a push message.
    /// </summary>
    void Open(string id)
    {
        if (!int.TryParse(id, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) return;

        var notification = Find(number) ?? lastReceived;
        if (notification?.Id != number)
        {
            Log.Warning($"There is no notification {number} to open; see {file} for all notifications");
            return;
        }

        LastOpened = notification;
        Opened.SafeInvoke(notification);
    }

    PostedNotification? Find(int id) => state.Notifications.Find(notification => notification.Id == id);

    void StartChecking()
    {
        if (!isChecking) TaskExtensions.RunTask(ReportDueNotifications);
    }

    /// <summary>Checks for due notifications at regular intervals, as long as there are any notifications.</summary>
    async Task ReportDueNotifications()
    {
        isChecking = true;
        try
        {
            while (state.Notifications.Count > 0)
            {
                await Time.Delay(CheckMilliseconds);
                foreach (var notification in GetNewlyDue())
                {
                    lastReceived = notification;
                    Received.SafeInvoke(notification);
                }
            }
        }
        finally
        {
            isChecking = false;
        }
    }

    List<PostedNotification> GetNewlyDue()
    {
        var from = checkedUntil;
        var to = Time.Local;
        checkedUntil = to;

        var due = state.Notifications.FindAll(notification => notification.IsDueBetween(from, to));
        foreach (var notification in due)
        {
            var content = notification.Content;
            Log.Info($"Notification {notification.Id} received: {content.Title} {content.Subtitle} {content.Body}");
        }
        return due;
    }

    void Save()
    {
        var text = JSON.Serialize(state, pretty: true);
        DocumentFile.WriteSoon(file, stream => stream.Write(Encoding.UTF8.GetBytes(text)));
    }
}
