namespace Corvantis.Push;

/// <summary>For systems that do not ask for permission: notifications are always allowed.</summary>
public sealed class DummyPushNotificationsPermissions : IPushNotificationsPermissions
{
    public event Action<PermissionStatus>? PermissionStatusChanged { add { } remove { } }

    public PermissionStatus PermissionStatus => PermissionStatus.Authorized;

    public void Init() { }
    public Task<PermissionStatus> RequestPermission() => Task.FromResult(PermissionStatus);
}
