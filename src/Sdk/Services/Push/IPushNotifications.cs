namespace Corvantis.Push;

/// <summary>Whether the player allows the game to post notifications.</summary>
public enum PermissionStatus { NotDetermined = 0, Denied = 1, Authorized = 2, Provisional = 3, Ephemeral = 4 }

/// <summary>
/// Receives notifications from a server, and manages the notification permission and the player's tags on that server.
/// </summary>
public interface IPushNotifications
{
    /// <summary>
    /// Raised when the player has opened a notification, see <see cref="PopPendingPushNotificationPayload"/>.
    /// </summary>
    event Action? OnPushNotificationOpened;
    /// <summary>Raised when a notification is handled while the game is in the foreground.</summary>
    event Action? OnPushNotificationReceived;
    event Action<PermissionStatus>? OnPermissionStatusChanged;

    /// <summary>Identifies this install to the push service; null until the service has started.</summary>
    string? PushToken { get; }
    string? UserId { get; }
    PermissionStatus PermissionStatus { get; }
    IPushNotificationsAnalyticsDelegate AnalyticsDelegate { get; set; }

    void Init();
    /// <summary>Calls back once the service has started, or immediately if it already has.</summary>
    void OnFinish(Action callback);
    string? GetTag(string name);
    void SetTag(string name, string value);
    void DeleteTag(string name);
    void DeleteAllTags();
    /// <summary>Requests permission to show notifications. Returns true if they are allowed.</summary>
    Task<bool> AskForPermissionsAsync();
    /// <summary>
    /// Returns the payload of the most recently opened notification. Returns null if there is none, or if it has
    /// already been returned.
    /// </summary>
    IReadOnlyDictionary<string, object?>? PopPendingPushNotificationPayload();
}
