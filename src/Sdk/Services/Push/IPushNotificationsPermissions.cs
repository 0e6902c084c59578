namespace Corvantis.Push;

/// <summary>Whether the player allows notifications, and the way to ask him.</summary>
public interface IPushNotificationsPermissions
{
    event Action<PermissionStatus>? PermissionStatusChanged;

    PermissionStatus PermissionStatus { get; }

    void Init();
    Task<PermissionStatus> RequestPermission();
}
