namespace Corvantis.Push;

/// <summary>Whether the player lets the game post notifications.</summary>
public enum PermissionStatus { NotDetermined = 0, Denied = 1, Authorized = 2, Provisional = 3, Ephemeral = 4 }

/// <summary>Notifications that a server sends, the permission for all notifications, and the tags by which it knows players.</summary>
public interface IPushNotifications
{
    /// <summary>The player opened a notification; <see cref="PopPendingPushNotificationPayload"/> has what it carried.</summary>
    event Action? OnPushNotificationOpened;
    /// <summary>One came while the game was in front.</summary>
    event Action? OnPushNotificationReceived;
    event Action<PermissionStatus>? OnPermissionStatusChanged;

    /// <summary>The address of this install at the service; null until that has started.</summary>
    string? PushToken { get; }
    string? UserId { get; }
    PermissionStatus PermissionStatus { get; }
    IPushNotificationsAnalyticsDelegate AnalyticsDelegate { get; set; }

    void Init();
    /// <summary>Calls back once the service has started, at once when it has.</summary>
    void OnFinish(Action callback);
    string? GetTag(string name);
    void SetTag(string name, string value);
    void DeleteTag(string name);
    void DeleteAllTags();
    /// <summary>True when the player allows notifications.</summary>
    Task<bool> AskForPermissionsAsync();
    /// <summary>What the notification carried that was opened last; only once.</summary>
    IReadOnlyDictionary<string, object?>? PopPendingPushNotificationPayload();
}
