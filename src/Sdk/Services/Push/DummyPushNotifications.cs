namespace Corvantis.Push;

/// <summary>
/// A push service that never receives any notifications. It only manages the notification permission.
/// </summary>
public class DummyPushNotifications : IPushNotifications
{
    IPushNotificationsPermissions? permissions;

    public event Action? OnPushNotificationOpened { add { } remove { } }
    public event Action? OnPushNotificationReceived { add { } remove { } }
    public event Action<PermissionStatus>? OnPermissionStatusChanged { add { } remove { } }

    public string? PushToken => null;
    public string? UserId => null;
    public PermissionStatus PermissionStatus => permissions?.PermissionStatus ?? PermissionStatus.NotDetermined;
    public IPushNotificationsAnalyticsDelegate AnalyticsDelegate { get; set; } = new PushServiceAnalyticsDelegate();

    public virtual void Init() => permissions = PushNotificationsPermissionsFactory.Create();
    public void OnFinish(Action callback) => callback();
    public string? GetTag(string name) => null;
    public void SetTag(string name, string value) { }
    public void DeleteTag(string name) { }
    public void DeleteAllTags() { }
    public IReadOnlyDictionary<string, object?>? PopPendingPushNotificationPayload() => null;

    public async Task<bool> AskForPermissionsAsync() =>
        permissions is not null && await permissions.RequestPermission() == PermissionStatus.Authorized;
}
