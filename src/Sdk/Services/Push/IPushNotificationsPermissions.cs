namespace Corvantis.Push;

/// <summary>Provides and requests the player's permission for notifications.</summary>
public interface IPushNotificationsPermissions
{
    event Action<PermissionStatus>? PermissionStatusChanged;

    PermissionStatus PermissionStatus { get; }

    void Init();
    Task<PermissionStatus> RequestPermission();
}
