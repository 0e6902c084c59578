namespace Corvantis.Push;

/// <summary>Whether the player lets the game post notifications.</summary>
public enum PermissionStatus { NotDetermined = 0, Denied = 1, Authorized = 2, Provisional = 3, Ephemeral = 4 }

/// <summary>Notifications that a server sends, the permission for all notifications, and the tags by which the server knows players.</summary>
public interface IPushNotifications
{
    /// <summary>May come from any thread.</summary>
    event Action? OnPushNotificationOpened;

    PermissionStatus PermissionStatus { get; }

    void Init();
    void SetTag(string name, string value);
    void DeleteTag(string name);
    /// <summary>What the notification carried that was opened last; only once.</summary>
    IReadOnlyDictionary<string, object?>? PopPendingPushNotificationPayload();
}

/// <summary>Stands in for the push service: nothing ever comes, and nobody needs to be asked.</summary>
public class DummyPushNotifications : IPushNotifications
{
    public event Action? OnPushNotificationOpened { add { } remove { } }

    public PermissionStatus PermissionStatus => PermissionStatus.Authorized;

    public virtual void Init() { }
    public void SetTag(string name, string value) { }
    public void DeleteTag(string name) { }
    public IReadOnlyDictionary<string, object?>? PopPendingPushNotificationPayload() => null;
}
