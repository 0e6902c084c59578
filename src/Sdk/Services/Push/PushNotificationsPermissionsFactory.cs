namespace Corvantis.Push;

/// <summary>Creates the permission handling for the platform.</summary>
public static class PushNotificationsPermissionsFactory
{
    public static IPushNotificationsPermissions Create() => new AndroidPushNotificationsPermissions();
}
